/*
 * Checks how the balancing values come together from a remote table and the built-in one. The
 * remote side is an offline service that serves what Publish() puts into the content folder of the
 * test. The order of calls matters: LoadRemoteData() comes first, then Load() with the built-in
 * text, which fills what the remote table lacks or, if that was complete, is skipped with a line
 * in the log.
 */
#include "game/tables/economy/BalancingData.h"

#include "engine/assets/Assets.h"
#include "engine/assets/TextResources.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"
#include "game/core/service/ServiceLocator.h"
#include "game/services/remote/OfflineRemoteDataService.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using Service::ServiceLocator;

class BalancingDataTest : public EngineTest {
protected:
    BalancingDataTest() {
        // The path starts at the working directory, so the tests have to be run from the folder
        // that holds content.
        _builtIn =
            Files::Read(std::filesystem::current_path() / "content/resources/BALANCING.json");
        ServiceLocator::Current().RegisterOrReplace<IRemoteDataService>(
            MakeShare<OfflineRemoteDataService>());
    }
    // The table and the locator outlive a test. Without Reset() the table of one test would still
    // be there in the next, and Get() would not throw before the first Load().
    ~BalancingDataTest() override {
        BalancingData::Reset();
        ServiceLocator::Renew();
    }

    void Publish(const std::string& table) {
        const auto folder = Application::Options().ContentFolder / "resources";
        Files::CreateFolder(folder);
        Files::Write(folder / "BALANCING.json", table);
        std::vector<std::string> problems;
        // A new file is found by scanning the folder again, so Publish() has to come before
        // LoadRemoteData().
        Assets::Open(AssetIndex::Scan(Application::Options().ContentFolder, problems));
    }

    std::string _builtIn;
};

TEST_F(BalancingDataTest, TheBuiltInTableIsCompleteAndServesWithoutARemoteOne) {
    // Asking before anything is loaded is an error and doesn't give a table of zeros.
    EXPECT_THROW(BalancingData::Get(), InvalidOperation);
    BalancingData::Load(_builtIn);
    EXPECT_GT(BalancingData::Get().attackDuration, 0);
    for (const auto* jitter : {&BalancingData::Get().teamScoreJitterMinBySerie,
                               &BalancingData::Get().teamScoreJitterMaxBySerie})
        EXPECT_GE(jitter->size(), 12u);
}

TEST_F(BalancingDataTest, ACompleteRemoteTableWins) {
    JsonValue table = ParseJson(_builtIn);
    // The 42 marks the remote table: finding it after Load() shows that the built-in value did not
    // replace it.
    table.get_object()["attackDuration"] = 42;
    Publish(ToJson(table));
    BalancingData::LoadRemoteData();
    BalancingData::Load(_builtIn);
    EXPECT_EQ(BalancingData::Get().attackDuration, 42);
    // The comparison is with the whole log, so it also shows that loading the complete remote
    // table reported nothing.
    EXPECT_EQ(TakeProblems(),
              std::vector<std::string>{"BalancingData is already remotely loaded. Skipping"});
}

TEST_F(BalancingDataTest, AListThatIsMissingComesFromTheBuiltInTableToo) {
    JsonValue table = ParseJson(_builtIn);
    table.get_object()["attackDuration"] = 42;
    // A missing list is treated like a missing number: it is filled from the built-in table while
    // the 42 next to it stays.
    table.get_object().erase("dailyShopPrices");
    Publish(ToJson(table));
    BalancingData::LoadRemoteData();
    BalancingData::Load(_builtIn);
    EXPECT_EQ(BalancingData::Get().attackDuration, 42);
    EXPECT_FALSE(BalancingData::Get().dailyShopPrices.empty());
    TakeProblems();
}

TEST_F(BalancingDataTest, WhatTheRemoteTableLacksComesFromTheBuiltInOne) {
    Publish(R"({ "attackDuration": 42, "closeRangeMaxTrophiesBySerie": [7] })");
    BalancingData::LoadRemoteData();
    // The log names a field that is missing, but the two values that were there are not thrown
    // away: the 42 and the list with the 7 survive the Load() that follows.
    EXPECT_EQ(TakeProblems()[0], "BalancingData loading error: Field 'baseStaminaStart' is null.");
    BalancingData::Load(_builtIn);
    const BalancingData& data = BalancingData::Get();
    EXPECT_EQ(data.attackDuration, 42);
    EXPECT_GT(data.baseStaminaStart, 0);
    // Without windows of their own, series share the single value.
    EXPECT_EQ(data.closeRangeMaxTrophiesBySerie, std::vector<std::int32_t>{7});
    EXPECT_TRUE(data.closeRangeMinTrophiesBySerie.empty());
}

}  // namespace
}  // namespace Orvane

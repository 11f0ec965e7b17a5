/*
 * Reads the public profiles of a thousand generated players whose records have mostly been damaged
 * on purpose. A store that stands in for the cloud's player data hands out the records of the
 * current player, PublicProfile reads them, and the test uses whatever parts came out. A part may
 * be missing, but one that is there has to stay within its limits.
 */
#include "game/competition/leagues/PublicProfile.h"

#include "engine/base/Random.h"
#include "engine/base/TaskLoop.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/local/Crowd.h"
#include "game/cards/PlayerTest.h"
#include "game/competition/crowd/CrowdFactory.h"
#include "game/core/assets/CachedAssetLoadingService.h"
#include "game/core/text/OthersName.h"
#include "game/records/teams/Team.h"
#include "game/tables/cards/TeamImageDatabase.h"
#include "game/tables/economy/BalancingData.h"
#include "game/trials/spoilt/SpoiltRecord.h"

namespace Orvane::League {
namespace {

using Engine::Random;
using Engine::Task;
using namespace Engine::Cloud;

/// Answers with one player's records, whoever is asked for.
class SpoiltStore : public IPlayerData {
public:
    // The test keeps its own pointer to the store after giving it to the Backend, so records set
    // here show up in the next load.
    Engine::Cloud::Items Present;

    Task<> Save(Write) override { return {}; }
    Task<Engine::Cloud::Items> Load(std::vector<std::string>, Access) override { return Answer(); }
    Task<Engine::Cloud::Items> LoadAll(Access) override { return Answer(); }
    Task<Engine::Cloud::Items> LoadOfPlayer(std::string, std::vector<std::string>) override {
        return Answer();
    }
    Task<Engine::Cloud::Items> LoadAllOfPlayer(std::string) override { return Answer(); }
    Task<> DeleteKey(std::string) override { return {}; }
    Task<> DeleteAll(Access) override { return {}; }
    Task<std::vector<FoundPlayer>> FindPlayers(PlayerQuery) override {
        co_return std::vector<FoundPlayer>();
    }

private:
    // co_return copies a member instead of moving it away, so the records are still there for the
    // next call.
    Task<Engine::Cloud::Items> Answer() { co_return Present; }
};

class PublicProfileTest : public PlayerTest {
protected:
    template <class T>
    static T Wait(Task<T> task) {
        return Engine::TaskLoop::Main().RunUntilDone(std::move(task));
    }
};

TEST_F(PublicProfileTest, SpoiltRecordsShowWhatCanBeReadOfThem) {
    BalancingData::LoadRemoteData();
    Service::ServiceLocator::Current().RegisterOrReplace<AssetLoading::IAssetLoadingService>(
        Engine::MakeShare<AssetLoading::CachedAssetLoadingService>());
    // Waited for, so the images are ready before the first profile asks for a flag.
    Wait(TeamImageDatabase::InitializeAsync());
    const auto records = Engine::MakeShare<SpoiltStore>();
    Backend::Current().PlayerData = records;

    // The fixed seed makes the same damage in each run, so a failure can be repeated.
    Random random(7);
    int readable = 0;
    for (const CrowdPlayer& player : Crowd::CrowdFactory::Make({.Players = 1000})) {
        for (const auto& [key, json] : player.Public)
            records->Present.Set(
                key, Item(random.Integer(0, 3) == 0 ? json : SpoiltRecord(json, random)));
        const PublicProfile profile = Wait(PublicProfile::OfOther(player.PlayerId));
        if (profile.Player) {
            EXPECT_LE(OthersName(profile.Player->Name).size(), 64);
            EXPECT_NO_THROW(profile.Player->GetCountryFlagSprite());
        }
        if (profile.Series) {
            EXPECT_GE(profile.Series->GetTotalTrophies(), 0);
            EXPECT_GE(profile.Series->GetMostAdvancedSerieID(), 1);
        }
        if (profile.LineUp) {
            EXPECT_LE(Teams::Team(*profile.LineUp).GetScore(), 5000);
        }
        // Counts only profiles of which all three parts could be read.
        readable += profile.Player && profile.Series && profile.LineUp;
    }
    // Guards against a test that passes because nothing was readable and the checks above were
    // skipped.
    EXPECT_GT(readable, 50);
    TakeProblems();
}

}  // namespace
}  // namespace Orvane::League

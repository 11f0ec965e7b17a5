/*
 * Tests how tables and single values are read from remote data, using the offline service and
 * files written for each test. A table is read when its instance is first asked for and is then
 * kept until the service reports fresh data or the game ends. Writing a file alone therefore
 * changes nothing for a table already read, and the tests depend on this order of writing, raising
 * and asking again. Faulty content may cost an entry, a row or the whole table, but has to be
 * reported.
 */
#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "game/core/data/Database.h"
#include "game/core/data/NullableEnum.h"
#include "game/core/data/RemoteConstants.h"
#include "game/services/remote/OfflineRemoteDataService.h"
#include "game/terms/Rarity.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

struct PartData {
    std::uint16_t ID = 0;
    std::string Name;
    OrderedMap<Rarity, int> Copies;
    // Lists the members for the conversion from JSON; one left out here would stay at its default.
    BOOST_DESCRIBE_CLASS(PartData, (), (ID, Name, Copies), (), ())
};

class PartDatabase : public Database<PartData, PartDatabase> {
    std::string_view Key() const override { return "PARTS"; }
};

class CatalogueTest : public EngineTest {
protected:
    CatalogueTest() { Register(); }
    // Ends the game to drop the static tables, then renews the locator so that this test's service
    // isn't found by the next.
    ~CatalogueTest() override {
        OneGame::End();
        Service::ServiceLocator::Renew();
    }

    // Also used within a test to act as a new start: it puts a fresh service in place of the old
    // one.
    void Register() {
        _service = MakeShare<OfflineRemoteDataService>();
        Service::ServiceLocator::Current().RegisterOrReplace<IRemoteDataService>(_service);
    }
    void Write(const std::string& key, const std::string& text) {
        const std::filesystem::path folder = Application::Options().ContentFolder / "resources";
        Files::CreateFolder(folder);
        Files::Write(folder / (key + ".json"), text);
        std::vector<std::string> problems;
        // Opens a new index so that the file is found. Tables already read aren't told about it.
        Assets::Open(AssetIndex::Scan(Application::Options().ContentFolder, problems));
    }

    Share<OfflineRemoteDataService> _service;
};

TEST_F(CatalogueTest, RowsAreFoundByIdInTheOrderOfTheTable) {
    Write("PARTS",
          R"([{"ID":5,"Name":"old"},{"ID":3,"Name":"three"},null,{"ID":5,"Name":"five"}])");
    const auto parts = PartDatabase::GetInstance();
    EXPECT_EQ(TakeProblems(), std::vector<std::string>{"The table PARTS has an empty row."});
    // The second row with ID 5 replaces the contents of the first but keeps its place, so 5 stays
    // before 3 and its name is "five".
    EXPECT_EQ(parts->IDs(), (std::vector<std::uint16_t>{5, 3}));
    EXPECT_EQ(parts->GetDataByID(3)->Name, "three");
    EXPECT_EQ(parts->GetDataByID(9)->Name, "five");  // the first row stands in
    // Neither the unknown 9 nor the repeated 3 is left out, so the result has as many rows as were
    // asked for.
    EXPECT_EQ(parts->GetDatasByIDs({3, 9, 3}).size(), 3u);
    EXPECT_EQ(PartDatabase::GetInstance(), parts);
}

TEST_F(CatalogueTest, WhatOnlyANewerGameKnowsCostsItselfAlone) {
    Write("PARTS", R"([{"ID":5,"Copies":{"MYTHIC":9,"RARE":2}},{"ID":6,"Name":["six"]}])");
    const auto parts = PartDatabase::GetInstance();
    // The unknown rarity costs only its entry in Copies, and row 5 stays. Row 6 has a list for its
    // name and is dropped whole. That makes one problem each.
    EXPECT_EQ(parts->IDs(), std::vector<std::uint16_t>{5});
    EXPECT_EQ(parts->Find(5)->Copies, (OrderedMap<Rarity, int>{{Rarity::RARE, 2}}));
    EXPECT_EQ(TakeProblems().size(), 2u);
}

TEST_F(CatalogueTest, FreshDataOrABootDropsWhatWasRead) {
    Write("PARTS", R"([{"ID":1,"Name":"before"}])");
    const auto before = PartDatabase::GetInstance();
    const auto row = before->GetDataByID(1);
    Write("PARTS", R"([{"ID":1,"Name":"after"}])");
    _service->OnConfigsUpdated.Raise();
    // The old catalogue is emptied and not refilled, so whoever needs the new rows has to call
    // GetInstance again.
    EXPECT_EQ(before->GetDataByID(1), nullptr);
    EXPECT_EQ(row->Name, "before");  // still good for who has it
    EXPECT_EQ(PartDatabase::GetInstance()->GetDataByID(1)->Name, "after");

    Write("PARTS", R"([{"ID":1,"Name":"rebooted"}])");
    // The service is replaced before the game ends, so the old table goes while another service is
    // already registered. The new one must be left without handlers, and the next request reads
    // the file without any signal.
    Register();
    OneGame::End();
    EXPECT_FALSE(_service->OnConfigsUpdated.HasHandlers());
    EXPECT_EQ(PartDatabase::GetInstance()->GetDataByID(1)->Name, "rebooted");
}

TEST_F(CatalogueTest, WhatCantBeReadIsEmptyUntilFreshDataArrives) {
    for (const char* faulty : {"", "null", "{}", R"([{"ID":1},{"I)", R"([{"ID":"one"}])"}) {
        SCOPED_TRACE(faulty);
        if (*faulty) Write("PARTS", faulty);  // at first there is none at all
        EXPECT_TRUE(PartDatabase::GetInstance()->IsEmpty());
        EXPECT_TRUE(PartDatabase::GetInstance()->Items().empty());
        EXPECT_EQ(TakeProblems().size(), 1u) << "it is said once";
        // A table that couldn't be read throws, unlike a readable one, where an unknown ID gets
        // the first row.
        EXPECT_THROW(PartDatabase::GetInstance()->GetDataByID(1), Error);
        EXPECT_THROW(PartDatabase::GetInstance()->Require(), Error);

        Write("PARTS", R"([{"ID":1}])");
        // The good file is in place, but the empty result is kept until the signal comes.
        EXPECT_TRUE(PartDatabase::GetInstance()->IsEmpty());
        _service->OnConfigsUpdated.Raise();
        EXPECT_EQ(PartDatabase::GetInstance()->IDs().size(), 1u);
        // Drops the good table again; otherwise the next round would still see it and never read
        // its own faulty file.
        _service->OnConfigsUpdated.Raise();
    }
}

TEST_F(CatalogueTest, RemoteConstantsConvertOrFallBack) {
    Write("REMOTE_CONSTANTS", R"({"MaxAdSeriesUnlocks":3,"Name":"x"})");
    EXPECT_TRUE(Utils::RemoteConstants::HasKey("MaxAdSeriesUnlocks"));
    EXPECT_EQ(Utils::RemoteConstants::Get("MaxAdSeriesUnlocks", 0), 3);
    // The key exists, but "x" is no number, so the default is returned just as for a missing key.
    EXPECT_EQ(Utils::RemoteConstants::Get("Name", 7), 7);
    EXPECT_EQ(Utils::RemoteConstants::Get("Missing", 8), 8);
}

TEST(NullableEnumTest, IsANameOrNothing) {
    const auto read = [](const char* text) { return FromJson<NullableEnum<Rarity>>(text); };
    // Names are read whatever their case, yet written in capitals, as the last check shows. Blank
    // text and null mean nothing, while an unknown name or a number is an error.
    EXPECT_EQ(read(R"("epic")"), Rarity::EPIC);
    for (const char* none : {R"("")", R"("  ")", "null"})
        EXPECT_FALSE(read(none)) << none;
    EXPECT_THROW(read(R"("shiny")"), Error);
    EXPECT_THROW(read("3"), Error);
    EXPECT_EQ(ToJson(NullableEnum<Rarity>(Rarity::RARE)), R"("RARE")");
}

TEST_F(CatalogueTest, SingleValuesFallBackToTheirDefault) {
    // Capitals and the line break at the end must not keep this from being read as true.
    Write("FLAG", "TRUE\n");
    Write("COUNT", "12");
    Write("WORD", "twelve");
    EXPECT_TRUE(_service->GetBool("FLAG", false));
    EXPECT_EQ(_service->GetInt("COUNT", 1), 12);
    // A value that is there but can't be converted gives the caller's default, the same as one
    // that is missing.
    EXPECT_EQ(_service->GetInt("WORD", 1), 1);
    EXPECT_EQ(_service->GetString("NOTHING", "0.0.0"), "0.0.0");
}

}  // namespace
}  // namespace Orvane

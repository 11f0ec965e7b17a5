/*
 * Runs the six groups of table rules over the content folder's JSON tables, once as published and
 * once for each deliberately broken value. The rules share one Tables object and add to its
 * Problems, so a text has to be changed before they run. The published tables must give no
 * problem, while each broken copy must give the one expected of it. Together this notices a bad
 * row as well as a rule that no longer fires.
 */
#include <gmock/gmock.h>

#include <boost/json/serialize.hpp>

#include "engine/base/Files.h"
#include "engine/base/JsonParse.h"
#include "game/tables/Tables.h"
#include "support/EngineTest.h"

namespace Orvane {

// The texts of the game are opened from their two folders in the initialiser list, and the tables
// are read in the body.
Tables::Tables(const std::filesystem::path& content)
    : _content(content), _english(content / "texts/en"), _names(content / "texts/names") {
    // The key is the bare file name, so SERIES.json is found as "SERIES". Two files with the same
    // stem would leave only the text of the later one.
    for (const std::filesystem::path& file : Engine::Files::List(content / "resources"))
        if (file.extension() == ".json") Texts[file.stem().string()] = Engine::Files::Read(file);
}

namespace {

using namespace Engine;

class TablesTest : public EngineTest {
protected:
    // The content folder is looked for below the working directory, so the tests have to be
    // started from the directory that holds it.
    TablesTest() { Restart(std::filesystem::current_path() / "content"); }

    // Takes its tables by value: the problems of one call don't reach the next, and the fixture's
    // own tables stay as they were read.
    static std::vector<std::string> Check(Tables tables) {
        CheckCompetition(tables);
        CheckCards(tables);
        CheckPacks(tables);
        CheckChallenges(tables);
        CheckRewards(tables);
        CheckShop(tables);
        // A member is not moved by a plain return, so without std::move the list would be copied.
        return std::move(tables.Problems);
    }

    // Initialised before the constructor's body, so the files are read before Restart runs.
    const Tables _tables{std::filesystem::current_path() / "content"};
};

TEST_F(TablesTest, EveryRowIsConsistent) {
    EXPECT_THAT(Check(_tables), testing::IsEmpty());
}

TEST_F(TablesTest, EachFaultIsNamedByTableRowAndRule) {
    // Place is a JSON pointer to the member that is changed and Value is JSON text, which is why
    // strings carry quotes of their own.
    struct Fault {
        std::string Table;
        std::string Place;
        std::string Value;
        std::string Problem;
    };
    // Places count rows from 0 while problems name a row by its ID, so "/4" of SERIES is reported
    // as SERIES 5. A problem may also appear in another table than the changed one: pilot 6 in
    // team 4 is reported for BIKES 4.
    const Fault faults[] = {
        {"SERIES", "/2/ID", "9", "SERIES 9: the IDs have a gap"},
        {"SERIES", "/2/TrophyToUnlock", "0", "SERIES 3: the series before don't hold its trophies"},
        {"SERIES", "/0/DropRates", "[1, 1]", "SERIES 1: packs draw from series that don't exist"},
        {"SERIES", "/4/TrackIDs", "[99]", "SERIES 5: there is no such circuit"},
        {"SERIES", "/4/EntryCost", "1", "SERIES 5: it is cheaper than the series before"},
        {"SERIES", "/4/Cost", "1", R"(SERIES: [4]: unknown member "Cost")"},
        {"TRACKS", "/0/LengthMeters", "1", "TRACKS 1: it is not as long as its circuit"},
        {"TRACKS", "/1/Stats", R"({"BRAKING": 1.1})",
         "TRACKS 2: a factor above 1 would make this stat worse"},
        {"TRACKS", "/1/MaxTemp", "30",
         "TRACKS 2: a weather is outside of its temperatures or never comes"},
        {"GRAND_PRIX", "/5/EndTimeStr", "\"soon\"", "GRAND_PRIX 6: it never takes place"},
        {"GRAND_PRIX", "/5/StartTimeStr", "\"2026-09-16\"",
         "GRAND_PRIX 6: it is not in the first week of a season"},
        {"SEASONS", "/5/ID", "6", "SEASONS 6: the IDs have a gap"},
        {"LEAGUES", "/5/LeaderboardKey", "\"\"", "LEAGUES 5: it has no board"},
        {"BALANCING", "/tirePenalityMax", "90", "BALANCING push: riders fall who only push"},
        {"BALANCING", "/tirePenalityMax", "20", "BALANCING attack: nobody ever falls"},
        {"BIKES", "/3/LiveryName", "\"Nobody\"", "BIKES 4: its team has no picture"},
        {"PILOTS", "/5/TeamID", "40", "PILOTS 6: there is no such team"},
        {"PILOTS", "/5/TeamID", "4", "BIKES 4: its team has not two riders"},
        {"PILOTS", "/5/Number", "\"22\"", "PILOTS 6: the number is that of bikes without a rider"},
        {"PILOTS", "/5/Stats/STAMINA", "30", "PILOTS 6: a stat leaves its bar or doesn't grow"},
        {"PILOTS", "/5/Rarity", "\"EPIC\"", "SERIES 3: it has not two riders of each rarity"},
        {"BIKEPARTS", "/7/BikePartType", "\"BRAKES\"", "BIKEPARTS 107: its ID is of another type"},
        {"BIKEPARTS", "/0/Rarity", "\"RARE\"", "BIKEPARTS 1: a new player can't fill a bike"},
        {"DRINKS", "/2/Stats", R"({"QUALIFICATION": 3})", "DRINKS 3: it comes too late to help"},
        {"PROGRESSION_DATA", "/8/ProgressionByRarity/EPIC/Duplicates", "0",
         "PROGRESSION_DATA 10: an upgrade is free"},
        {"DROP_RATES", "/1/WeightsByQuality/GOLD", "{}",
         "DROP_RATES 1: a quality lacks its weights"},
        {"BOOSTERS", "/1/UpgradeVersionID", "4",
         "BOOSTERS 1: it does not become the next better pack"},
        {"BOOSTERS", "/1/MinPart", "9", "BOOSTERS 1: a range runs backwards"},
        {"BUNDLES_DRINK", "/0/Pools/3/Entries/2/DrinkID", "2",
         "BUNDLES_DRINK 4: a drink is unknown or of another rarity"},
        {"CHALLENGES_DAILY", "/Items/1/Target/Objective", "\"Any\"",
         "CHALLENGES_DAILY 2: nobody reports this"},
        {"CHALLENGES_DAILY", "/Items/18/Amount", "2",
         "CHALLENGES_DAILY 19: a day is too short for it"},
        {"CHALLENGES_SEASON", "/Items/3/Amount", "16",
         "CHALLENGES_SEASON 4: its text doesn't tell the number"},
        {"RACE_PASSES", "/0/racePassLevels/7/ID", "8", "RACE_PASSES 8: the levels have a gap"},
        {"RACE_PASSES", "/0/racePassLevels/0/FreeReward/BaseAmount", "99",
         "RACE_PASSES /0/racePassLevels/0/FreeReward: the reward gives too little"},
        {"WHEEL_SPIN", "/Series/4/Free/Rewards/2/DrinkID", "99",
         "WHEEL_SPIN /Series/4/Free/Rewards/2: there is no such reward"},
        {"WHEEL_SPIN", "/Series/4/Paid/Rewards/0/Weight", "0",
         "WHEEL_SPIN 4: a reward never comes"},
        {"SHOP_HARDCURRENCY", "/Items/0/Cost/CurrencyType", "\"SOFT\"",
         "SHOP_HARDCURRENCY 1: it sells a currency for a lesser one"},
        {"BUDDIES_REWARDS", "/1/BuddiesRewards/2/PointToUnlock", "100",
         "BUDDIES_REWARDS 1: a set has three rewards, each further than the last"},
    };
    for (const Fault& fault : faults) {
        SCOPED_TRACE(fault.Table + fault.Place);
        // A fresh copy for each fault, so that faults don't add up.
        Tables tables = _tables;
        JsonValue table = ParseJson(tables.Texts.at(fault.Table));
        // Splits the place into record and member: "/2/ID" gives "/2" and "ID". For
        // "/tirePenalityMax" the slash is at 0, and the empty pointer that is left means the whole
        // document.
        const std::size_t member = fault.Place.rfind('/');
        JsonValue& record = table.at_pointer(std::string_view(fault.Place).substr(0, member));
        // Adds the member if the record has none, which is how "Cost" gets into a row of SERIES.
        // The last part of a place must name a member of an object, since as_object throws for an
        // array.
        record.as_object()[fault.Place.substr(member + 1)] = ParseJson(fault.Value);
        tables.Texts[fault.Table] = boost::json::serialize(table);
        // One changed value may break several rules, so other problems are allowed beside the
        // expected one.
        EXPECT_THAT(Check(std::move(tables)), testing::Contains(testing::HasSubstr(fault.Problem)));
    }
}

}  // namespace
}  // namespace Orvane

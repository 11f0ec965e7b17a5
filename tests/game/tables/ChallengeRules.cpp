/*
 * Checks that the daily and season challenges can be finished and are told properly. Both tables
 * go through CheckTable, which compares each row with its text and with Deeds, the list of what
 * the game reports. A challenge whose action and objective are not in that list could never
 * advance.
 */
#include <algorithm>
#include <set>

#include "engine/base/NumberText.h"
#include "game/tables/Tables.h"
#include "game/tables/economy/ChallengeData.h"

namespace Orvane {
namespace {

using Challenges::ChallengeAction;
using Challenges::ChallengeData;
using Challenges::ChallengeDefinition;
using Challenges::ChallengeObjective;
using Challenges::ChallengeType;
using enum ChallengeAction;
using Objective = ChallengeObjective;

// What somebody reports, and how much of it a day can bring.
struct Deed {
    ChallengeAction Action;
    // Empty for a deed without an objective, such as Login; it then matches rows whose target has
    // none either.
    NullableEnum<Objective> With;
    std::uint64_t MostInADay;
};
constexpr std::uint64_t Enough = 1'000'000'000;
const Deed Deeds[] = {
    {Play, Objective::Race, 8},
    {Win, Objective::Race, 5},
    {Complete, Objective::Race, 10},
    {Collect, Objective::Currencies, Enough},
    {Collect, Objective::RacePoints, 250},
    {Complete, Objective::Challenge, 4},
    {Open, Objective::Booster, 4},
    {Upgrade, Objective::Pilot, 2},
    {Upgrade, Objective::Part, 2},
    {Login, {}, 1},
    {Use, Objective::Boost, 4},
    {Spin, Objective::Wheel, 1},
    {Watch, Objective::Ad, 3},
    {Buy, Objective::Boost, 2},
};

// shown is the smallest number of rows the table may have.
void CheckTable(Tables& tables, std::string_view table, ChallengeType type, std::size_t shown) {
    const auto rows = tables.Read<ChallengeDefinition>(table).Items;
    tables.Check(rows.size() >= shown, table, rows.size(), "there are too few to choose from");
    std::set<std::uint16_t> ids;
    for (const auto& row : rows) {
        const auto check = [&](bool holds, std::string_view rule) {
            tables.Check(holds, table, row->ID, rule);
        };
        check(ids.insert(row->ID).second, "its ID is taken");
        check(row->Type == type, "it belongs to the other table");
        check(row->Amount > 0 && row->ChallengeCoinsAmount > 0, "it asks or gives nothing");

        // Null if there is no such text, so the checks below test it before they search in it.
        const std::string* text = tables.FindText(row->LocalizationKey);
        // One is told by an article, or by nothing at all.
        const std::string number = Engine::NumberText(static_cast<double>(row->Amount), "#,##0");
        // The number must appear as it is formatted: an amount of 1500 needs "1,500" in the text,
        // and "1500" doesn't do.
        check(text && (row->Amount == 1 || text->find(number) != std::string::npos),
              "its text doesn't tell the number");
        const bool isDuel = row->Action == Play || row->Action == Win;
        check(!isDuel || (text && text->find("highest series") != std::string::npos),
              "its text hides that only the highest series counts");

        const auto* deed = std::ranges::find_if(Deeds, [&](const Deed& known) {
            return known.Action == row->Action && known.With == row->Target.Objective;
        });
        check(deed != std::end(Deeds), "nobody reports this");
        // Only daily challenges are held to the limit of a day. Winning 5 races passes and 6
        // fails, while a season challenge may ask for more.
        if (deed != std::end(Deeds) && type == ChallengeType::Daily)
            check(row->Amount <= deed->MostInADay, "a day is too short for it");
    }
}

}  // namespace

void CheckChallenges(Tables& tables) {
    CheckTable(tables, "CHALLENGES_DAILY", ChallengeType::Daily, 20);
    CheckTable(tables, "CHALLENGES_SEASON", ChallengeType::Season, 30);
}

}  // namespace Orvane

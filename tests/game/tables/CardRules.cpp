/*
 * Reads the tables of bikes, riders, parts, upgrade costs and drinks and reports each row that
 * breaks a rule of the game through tables.Check, whose text tells what is wrong when the
 * condition is false. CheckCards counts the series first, because the series of riders and parts
 * are measured against that count. Rules for a single row are checked while it is read. Rules that
 * span rows, such as two riders for each team, gather sets and maps on the way and are judged
 * after the loop.
 */
#include <array>
#include <map>
#include <set>

#include "engine/base/Files.h"
#include "game/core/constants/K.h"
#include "game/tables/Tables.h"
#include "game/tables/cards/BikeData.h"
#include "game/tables/cards/BikePartData.h"
#include "game/tables/cards/DrinkData.h"
#include "game/tables/cards/PilotData.h"
#include "game/tables/cards/ProgressionData.h"
#include "game/tables/competition/SerieData.h"

namespace Orvane {
namespace {

constexpr std::uint16_t LargestId = 4095;  // that inventories and teams can hold

// Compares the stats at the highest level with the base values: each has to end above its base and
// at or below most. A base of 50 that ends at 118 fails a bar of 100, and a base of 30 that stays
// at 30 fails under any bar. A stat that the card itself lacks counts as 0.
bool FitsBar(const GrowingCardData& card, std::uint32_t most) {
    for (const auto& [stat, value] : card.GetStatsAt(K::MAX_STATS_LEVEL))
        if (value > most || value <= card.Stats.ValueOr(stat, 0)) return false;
    // A card without stats would pass the loop untested, so it is refused here.
    return !card.Stats.IsEmpty();
}

// Bikes have to be read before riders, because the set of their IDs doubles as the list of known
// teams.
void CheckBikesAndRiders(Tables& tables, std::size_t seriesCount) {
    std::set<std::uint16_t> bikes;
    for (const Bikes::BikeData& bike : tables.Read<std::vector<Bikes::BikeData>>("BIKES")) {
        const auto check = [&](bool holds, std::string_view rule) {
            tables.Check(holds, "BIKES", bike.ID, rule);
        };
        // The insertion fails for an ID that was there before, so together the two conditions
        // allow one bike for each series at most.
        check(bikes.insert(bike.ID).second && bike.ID == bike.SerieID, "its ID is not its series");
        check(tables.HasText(bike.NameKey), "its name has no text");
        // The file name joins livery and ID: a livery "Blue" with ID 3 needs
        // pictures/teams/Blue_3.png below the content folder.
        const auto picture = fmt::format("pictures/teams/{}_{}.png", bike.LiveryName, bike.ID);
        check(Engine::Files::Exists(tables.Content() / picture), "its team has no picture");
    }

    std::set<std::uint16_t> ids;
    // Holds racing numbers and not card IDs, so several cards of one rider count once.
    std::map<std::uint16_t, std::set<std::string>> ridersOfTeam;
    std::map<std::string, std::string> nameOfNumber;
    std::map<std::pair<std::uint16_t, Rarity>, int> cardsOfSeries;
    for (const PilotData& rider : tables.Read<std::vector<PilotData>>("PILOTS")) {
        const auto check = [&](bool holds, std::string_view rule) {
            tables.Check(holds, "PILOTS", rider.ID, rule);
        };
        // Valid IDs run from 1 to LargestId, both included; 0 is refused.
        check(ids.insert(rider.ID).second && rider.ID > 0 && rider.ID <= LargestId,
              "its ID is taken or out of range");
        check(bikes.contains(rider.TeamID), "there is no such team");
        check(rider.SerieID >= 1 && rider.SerieID <= seriesCount, "there is no such series");
        // The text has to be the plain decimal form of NumberID, so "07" doesn't match 7.
        check(rider.Number == std::to_string(rider.NumberID) &&
                  rider.NumberID != K::DEFAULT_PILOT_NUMBER_ID,
              "the number is that of bikes without a rider");
        // try_emplace keeps the name that came first and returns it, so the first card is compared
        // with itself and later cards of that number with the first. Cards may share a number as
        // long as they show the same name.
        check(nameOfNumber.try_emplace(rider.Number, rider.GetDisplayName()).first->second ==
                  rider.GetDisplayName(),
              "two riders have one number");
        // GetBoldPatternShortName gives back the name unchanged when it finds no tag, so equal
        // texts mean that there is none.
        check(rider.GetBoldPatternShortName() != rider.ShortName,
              "the short name has no tag of three letters");
        check(rider.Stats.Size() == 5 && FitsBar(rider, K::MAX_STATS_RIDER),
              "a stat leaves its bar or doesn't grow");
        ridersOfTeam[rider.TeamID].insert(rider.Number);
        ++cardsOfSeries[{rider.SerieID, rider.Rarity}];
    }
    // Goes through the bikes and not through the map, so a team without riders is found too:
    // operator[] gives it an empty set, whose size of 0 fails.
    for (const std::uint16_t team : bikes)
        tables.Check(ridersOfTeam[team].size() == 2, "BIKES", team, "its team has not two riders");
    for (const auto& [place, count] : cardsOfSeries)
        tables.Check(count == 2, "SERIES", place.first, "it has not two riders of each rarity");
}

void CheckParts(Tables& tables, std::size_t seriesCount) {
    std::map<std::uint16_t, std::set<BikePartType>> typesOfSeries;
    std::set<BikePartType> plainTypes;  // what the first line-up is filled with
    for (const BikePartData& part : tables.Read<std::vector<BikePartData>>("BIKEPARTS")) {
        const auto check = [&](bool holds, std::string_view rule) {
            tables.Check(holds, "BIKEPARTS", part.ID, rule);
        };
        // The hundreds of the ID are the type plus one: part 307 gives 3 and must have the type
        // with the value 2.
        check(part.ID / 100 == static_cast<int>(part.BikePartType) + 1,
              "its ID is of another type");
        check(tables.HasText(part.NameKey), "its name has no text");
        check(part.Stats.Size() == 2 && FitsBar(part, K::MAX_STATS_PART),
              "a stat leaves its bar or doesn't grow");
        typesOfSeries[part.SerieID].insert(part.BikePartType);
        if (part.SerieID == 1 && part.Rarity == Rarity::COMMON)
            plainTypes.insert(part.BikePartType);
    }
    // A set holds a type once, so its size counts different types, however many parts there are of
    // each.
    constexpr std::size_t Types = 6;
    tables.Check(plainTypes.size() == Types, "BIKEPARTS", 1, "a new player can't fill a bike");
    // A series without parts gets an empty set from operator[] and is reported like one that lacks
    // a single type.
    for (std::uint16_t serie = 1; serie <= seriesCount; ++serie)
        tables.Check(typesOfSeries[serie].size() == Types, "SERIES", serie,
                     "it lacks a type of parts");
}

void CheckUpgrades(Tables& tables) {
    const auto levels = tables.Read<std::vector<ProgressionData>>("PROGRESSION_DATA");
    // A row stands for the level that is reached, and cards begin at 1, so the first row is for
    // level 2.
    std::int32_t next = 2;
    for (const ProgressionData& row : levels) {
        tables.Check(row.Level == next++, "PROGRESSION_DATA", row.Level, "the levels have a gap");
        for (const Rarity rarity :
             {Rarity::COMMON, Rarity::RARE, Rarity::EPIC, Rarity::LEGENDARY}) {
            // A rarity that the row leaves out gives a null pointer and counts as a free upgrade.
            const RarityProgressionData* cost = row.ProgressionByRarity.Find(rarity);
            tables.Check(cost && cost->Duplicates > 0 && cost->Cost > 0, "PROGRESSION_DATA",
                         row.Level, "an upgrade is free");
        }
    }
    // One row fewer than there are levels: a highest level of 10 would need nine rows, 2 to 10.
    // After the loop, next is the level that would follow the last row.
    tables.Check(levels.size() + 1 == K::MAX_STATS_LEVEL, "PROGRESSION_DATA", next,
                 "the last levels are missing");
}

}  // namespace

void CheckCards(Tables& tables) {
    const std::size_t seriesCount = tables.Read<std::vector<SerieData>>("SERIES").size();
    CheckBikesAndRiders(tables, seriesCount);
    CheckParts(tables, seriesCount);
    CheckUpgrades(tables);
    for (const DrinkData& drink : tables.Read<std::vector<DrinkData>>("DRINKS")) {
        tables.Check(tables.HasText(drink.NameKey), "DRINKS", drink.ID, "its name has no text");
        // A drink without stats fails here as well, under the same text.
        tables.Check(
            !drink.Stats.IsEmpty() && !drink.Stats.Contains(StatsSystem::StatsType::QUALIFICATION),
            "DRINKS", drink.ID, "it comes too late to help");
    }
}

}  // namespace Orvane

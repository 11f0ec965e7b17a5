/*
 * Checks what packs are made of: the drop rates of each series, the packs themselves and the pools
 * their contents are drawn from. CheckPacks counts the series once, and drop rates and bundles
 * must match that count. Packs and drinks are first gathered by ID, so that references between
 * rows and tables can be followed whatever the order of the rows.
 */
#include <map>
#include <set>

#include "game/rewards/boosters/BoosterData.h"
#include "game/rewards/drops/DropBundles.h"
#include "game/tables/Tables.h"
#include "game/tables/cards/DrinkData.h"

namespace Orvane {
namespace {

using Boosters::BoosterData;
using Boosters::Quality;

constexpr Quality Qualities[] = {Quality::SILVER, Quality::GOLD, Quality::DIAMOND, Quality::CARBON,
                                 Quality::TITANIUM};
// Its size is also the number of weights and of rarities that the checks below expect, so a new
// rarity has to be added here.
constexpr Rarity Rarities[] = {Rarity::COMMON, Rarity::RARE, Rarity::EPIC, Rarity::LEGENDARY};

void CheckDropRates(Tables& tables, std::size_t seriesCount) {
    const auto rates = tables.Read<std::vector<Drop::Rate::DropRate>>("DROP_RATES");
    std::size_t next = 0;
    for (const Drop::Rate::DropRate& row : rates) {
        tables.Check(row.ID == next++, "DROP_RATES", row.ID, "the IDs have a gap");
        for (const Quality quality : Qualities) {
            // Null if the row leaves out the quality, which is reported like a wrong number of
            // weights.
            const auto* weights = row.WeightsByQuality.Find(quality);
            tables.Check(weights && weights->Weights.Size() == std::size(Rarities), "DROP_RATES",
                         row.ID, "a quality lacks its weights");
            // A quality without a chance counts as 0 and passes. A chance of 1 is refused, because
            // the upgrade would then be certain.
            const float chance = row.UpgradeChance.ValueOr(quality, 0);
            tables.Check(chance >= 0 && chance < 1, "DROP_RATES", row.ID, "a chance is none");
        }
    }
    // IDs start at 0, so next ends as the number of rows.
    tables.Check(next == seriesCount, "DROP_RATES", next, "there is one row for each series");
}

void CheckBoosters(Tables& tables) {
    const auto rows = tables.Read<std::vector<BoosterData>>("BOOSTERS");
    // Points into rows, which must neither change nor go away while the map is in use.
    std::map<std::int32_t, const BoosterData*> packs;
    // This loop has to finish before the next begins, because a pack may become one that stands
    // further down.
    for (const BoosterData& pack : rows)
        tables.Check(packs.emplace(pack.ID, &pack).second, "BOOSTERS", pack.ID, "its ID is taken");
    for (const BoosterData& pack : rows) {
        const auto check = [&](bool holds, std::string_view rule) {
            tables.Check(holds, "BOOSTERS", pack.ID, rule);
        };
        check(tables.HasText(pack.NameKey), "its name has no text");
        // Equal ends are fine and mean a fixed number.
        check(pack.MinRider <= pack.MaxRider && pack.MinPart <= pack.MaxPart &&
                  pack.MinRiderDuplicate <= pack.MaxRiderDuplicate &&
                  pack.MinPartDuplicate <= pack.MaxPartDuplicate &&
                  pack.MinDrink <= pack.MaxDrink &&
                  pack.MinDrinkDuplicate <= pack.MaxDrinkDuplicate &&
                  pack.MinSoft <= pack.MaxSoft && pack.MinHard <= pack.MaxHard,
              "a range runs backwards");
        // Drinks and currencies don't count: at least one rider or part has to be certain.
        check(pack.MinRider + pack.MinPart > 0, "it can be empty");
        // A negative ID marks a pack that doesn't become another.
        if (pack.UpgradeVersionID < 0) continue;
        const auto better = packs.find(pack.UpgradeVersionID);
        // Better means the next value of the enumeration, so this relies on the qualities being
        // numbered upwards without gaps. A pack that skips a quality fails, and so does one that
        // becomes its equal.
        check(better != packs.end() &&
                  static_cast<int>(better->second->Quality) == static_cast<int>(pack.Quality) + 1,
              "it does not become the next better pack");
    }
}

// Serves any type of bundle that has Pools with a Serie and Entries with a Rarity.
template <class Bundle>
void CheckBundle(Tables& tables, std::string_view table, std::size_t seriesCount) {
    const auto bundles = tables.Read<std::vector<Bundle>>(table);
    // The size is tested first, so bundles[0] is not touched in an empty table.
    tables.Check(bundles.size() == 1 && bundles[0].Pools.size() == seriesCount, table, 0,
                 "there is one pool for each series");
    for (const Bundle& bundle : bundles) {
        for (const auto& pool : bundle.Pools) {
            std::set<Rarity> rarities;
            for (const auto& entry : pool.Entries)
                rarities.insert(entry.Rarity);
            // Counts different rarities and not entries: ten entries that are all common count as
            // one.
            tables.Check(rarities.size() == std::size(Rarities), table, pool.Serie,
                         "its pool lacks a rarity");
        }
    }
}

void CheckDrinkPools(Tables& tables) {
    std::map<std::uint16_t, Rarity> drinks;
    for (const DrinkData& drink : tables.Read<std::vector<DrinkData>>("DRINKS"))
        drinks[drink.ID] = drink.Rarity;
    using Drop::Bundles::DrinkDropBundle;
    // contains is asked before operator[], which would otherwise add an unknown drink to the map
    // with a default rarity.
    for (const auto& bundle : tables.Read<std::vector<DrinkDropBundle>>("BUNDLES_DRINK"))
        for (const auto& pool : bundle.Pools)
            for (const auto& entry : pool.Entries)
                tables.Check(
                    drinks.contains(entry.DrinkID) && drinks[entry.DrinkID] == entry.Rarity,
                    "BUNDLES_DRINK", pool.Serie, "a drink is unknown or of another rarity");
}

}  // namespace

void CheckPacks(Tables& tables) {
    using namespace Drop::Bundles;
    const std::size_t seriesCount = tables.Read<std::vector<SerieData>>("SERIES").size();
    CheckDropRates(tables, seriesCount);
    CheckBoosters(tables);
    CheckBundle<DrinkDropBundle>(tables, "BUNDLES_DRINK", seriesCount);
    CheckBundle<CurrencyDropBundle>(tables, "BUNDLES_SOFT_CURRENCY", seriesCount);
    CheckBundle<CurrencyDropBundle>(tables, "BUNDLES_HARD_CURRENCY", seriesCount);
    // CheckBundle has seen that the pools of drinks cover the rarities; this compares their
    // entries with the drinks themselves.
    CheckDrinkPools(tables);
}

}  // namespace Orvane

/*
 * Ranks the player's own cards by the sum of their stats at the level he owns, picks a line-up
 * from the top of that ranking and lists the upgrades that would raise its score. Make builds it
 * all in one pass over riders and one over parts, both sorted best first, which the picking relies
 * on. FindAffordable then walks the upgrades, already ordered by gain per coin, against the
 * current coin balance.
 */
#include "game/records/teams/LineUpPlan.h"

#include <algorithm>
#include <map>

#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/inventory/ProgressionUtils.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/tables/cards/StatsUtils.h"

namespace Orvane {
namespace {

using GameStateSystem::InventoryItemData;

std::uint32_t WorthOf(const IInventoryData& card, std::uint32_t level) {
    return StatsSystem::StatsUtils::Sum(card.GetStatsAt(level));
}

/// A card in his hands, and what it adds to a line-up.
template <class TCard>
struct OwnCard {
    std::shared_ptr<TCard> Card;
    InventoryItemData Owned;
    std::uint32_t Worth;
};

/// The best first.
template <class TDatabase>
auto OwnCards() {
    std::vector<OwnCard<typename TDatabase::Row::element_type>> cards;
    for (const auto& [card, owned] : Record<Inventory>().Data->TryGetItems<TDatabase>())
        cards.push_back({card, owned, WorthOf(*card, owned.Level)});
    // Stable, so cards of equal worth keep the order in which the inventory gave them.
    std::ranges::stable_sort(cards, std::greater(), [](const auto& each) { return each.Worth; });
    return cards;
}

/// All levels that a card's copies allow and with which it would beat what stands in its place.
template <class TCard>
void AddUpgrades(std::vector<UpgradePlan>& plans, const OwnCard<TCard>& card,
                 std::uint32_t present) {
    // Level and price run on from step to step, so each plan holds the whole way from the owned
    // level. With present 100, a card at level 3, steps of 50 and 70 and worths of 95 and 124,
    // level 4 is left out and level 5 costs 120 with a gain of 24 / 120 = 0.2.
    std::uint32_t level = card.Owned.Level;
    std::uint32_t price = 0;
    for (const std::uint32_t step :
         ProgressionUtils::GetPricesWithinCopies(card.Owned, *card.Card)) {
        price += step;
        const std::uint32_t worth = WorthOf(*card.Card, ++level);
        // The difference below is unsigned, so it may only be taken when worth is the greater.
        if (worth > present)
            plans.push_back({card.Card, level, price,
                             static_cast<float>(worth - present) / static_cast<float>(price)});
    }
}

}  // namespace

LineUpPlan LineUpPlan::Make() {
    constexpr std::size_t RidersOfTeam = 2;
    LineUpPlan plan;
    const auto riders = OwnCards<PilotDatabase>();
    for (std::size_t i = 0; i < riders.size(); ++i) {
        const bool isInTeam = i < RidersOfTeam;
        if (isInTeam) plan.Riders.push_back(riders[i].Card);
        // A rider in the team has to beat his own present worth, the others that of the second
        // rider, the weaker of the two. Index 1 is read only from the third rider on, so it
        // exists.
        AddUpgrades(plan.Upgrades, riders[i], riders[isInTeam ? i : RidersOfTeam - 1].Worth);
    }
    std::map<BikePartType, std::uint32_t> filled;
    for (const auto& part : OwnCards<BikePartDatabase>()) {
        // The first part of a type is the best one and takes the place. For later ones emplace
        // changes nothing and returns the entry that is there, so place->second is the worth of
        // the best part either way.
        const auto [place, isBest] = filled.emplace(part.Card->BikePartType, part.Worth);
        if (isBest) plan.Parts.push_back(part.Card);
        AddUpgrades(plan.Upgrades, part, place->second);
    }
    std::ranges::stable_sort(plan.Upgrades, std::greater(), &UpgradePlan::Gain);
    return plan;
}

// Skips upgrades that are too dear and goes on to ones that pay less. With 500 coins to keep, a
// price of 120 needs a balance of 620. The pointer leads into Upgrades, so it holds only while
// this plan lives and that list stays unchanged.
const UpgradePlan* LineUpPlan::FindAffordable(std::uint64_t coinsKept) const {
    const GameStateSystem::CurrencyData& balances = Record<CurrencyData>();
    const auto found = std::ranges::find_if(Upgrades, [&](const UpgradePlan& plan) {
        return balances.HasEnough(CurrencyType::SOFT, plan.Price + coinsKept);
    });
    return found == Upgrades.end() ? nullptr : &*found;
}

bool LineUpPlan::Has(Rarity rarity) const {
    const auto has = [&](const auto& card) { return card->Rarity == rarity; };
    return std::ranges::any_of(Riders, has) || std::ranges::any_of(Parts, has);
}

}  // namespace Orvane

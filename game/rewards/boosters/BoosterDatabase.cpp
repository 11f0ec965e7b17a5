/*
 * Finds packs in the table and turns them into boosters that can be opened, and builds the one for
 * new players by hand. Lookups by ID, quality or rarity work on the loaded rows; the starter pack
 * takes its riders from the series bundle and the rest from fixed IDs.
 */
#include "game/rewards/boosters/BoosterDatabase.h"

#include <algorithm>

#include "game/core/utils/ListExtensions.h"
#include "game/rewards/Keys.h"
#include "game/rewards/drops/BundleDatabases.h"

namespace Orvane::Boosters {

using namespace RewardSystem;
using Drop::Bundles::DropBundleType;

Engine::Share<Booster> BoosterDatabase::CreateBoosterFromID(std::uint16_t id,
                                                            std::uint16_t serieID) const {
    return IsAwaited(id) ? nullptr : Engine::MakeShare<Booster>(GetDataByID(id), serieID);
}

BoosterDatabase::Row BoosterDatabase::FindAsGood(std::uint16_t id, Quality quality) const {
    if (Row pack = Find(id)) return pack;
    const auto qualityOf = [](const Row& pack) { return pack->Quality; };
    std::vector<Row> packs = Items();
    // The sort is stable, so among packs of equal quality the first in table order wins. With
    // qualities of value 0, 1, 1 and 3, asking for 2 gives the 3, and asking for 4 gives the last,
    // again the 3. The table must hold at least one pack.
    std::ranges::stable_sort(packs, {}, qualityOf);
    const auto found = std::ranges::lower_bound(packs, quality, {}, qualityOf);
    return found == packs.end() ? packs.back() : *found;
}

BoosterDatabase::Row BoosterDatabase::GetRandomBooster(Rarity rarity) const {
    std::vector<Row> boosters = Items();
    std::erase_if(boosters, [&](const Row& booster) { return booster->Rarity != rarity; });
    return Utils::GetRandom(boosters);
}

Engine::Share<Booster> BoosterDatabase::CreateStarterBooster() {
    constexpr std::uint16_t FirstSerie = 1;
    const Engine::OrderedMap<Rarity, float> onlyCommon = {{Rarity::COMMON, 1.0f}};
    const auto riders = Drop::Bundles::PilotDropBundleDatabase::GetInstance()
                            ->GetBundleByType(DropBundleType::SERIES)
                            ->Sample(FirstSerie, &onlyCommon, 2);
    if (riders.size() < 2) throw Engine::Error("the first series has no two common riders");
    // Sample makes one copy of each card, so the amounts are set here, on rewards that belong to
    // this pack alone.
    riders[0]->Amount = 5;
    riders[1]->Amount = 2;

    const auto part = [](std::uint16_t id) { return std::make_shared<BikePartReward>(id); };
    Rewards rewards = {riders[0],
                       part(100),
                       part(200),
                       part(300),
                       riders[1],
                       part(400),
                       part(500),
                       part(600),
                       std::make_shared<DrinkReward>(1),
                       std::make_shared<DrinkReward>(3),
                       std::make_shared<CurrencyReward>(CurrencyType::SOFT, 5000),
                       std::make_shared<CurrencyReward>(CurrencyType::HARD, 50)};

    // No row exists for this ID, so the data is made here. The maxima stay 0, which leaves its
    // drop lists empty, and Look() turns 999 into 6.
    const auto data = std::make_shared<BoosterData>();
    data->ID = StarterBoosterId;
    data->NameKey = Keys::LOCA_STARTER_BOOSTER;
    data->MatAsset = "M_StarterBooster";
    data->UpgradeVersionID = -1;
    return Engine::MakeShare<Booster>(std::move(rewards), data);
}

}  // namespace Orvane::Boosters

/*
 * Chooses what the shop of the day offers and turns each stored code back into something that can
 * be sold. Draw lets the rarity weights of the player's series steer cards and packs, adds drinks,
 * and hands out nothing but item codes. Make goes the other way: from one code and its place in
 * that list it works out reward, amount and price afresh. The order of the list matters, because
 * place 0 is the free one and the place becomes the offer's ID.
 */
#include "game/rewards/shop/DailyOffers.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "game/core/utils/ListExtensions.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/rewards/BoosterReward.h"
#include "game/rewards/boosters/BoosterDatabase.h"
#include "game/rewards/drops/BundleDatabases.h"
#include "game/rewards/shop/IsDrinkOnSale.h"
#include "game/rewards/shop/ShopDatabases.h"
#include "game/tables/cards/InventoryUtils.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Shop::DailyOffers {

using namespace RewardSystem;
using Drop::Bundles::DropBundleType;
using Codes = std::vector<InventoryItemID>;
using Weights = Engine::OrderedMap<Rarity, float>;

namespace {

constexpr int OfEachKind = 3;

InventoryItemID CodeOf(const Reward& reward) {
    return InventoryUtils::GetInventoryItemID(reward.ID(), reward.DataType());
}

// A player who has no series yet, with ID 0, is treated as one in series 1.
std::uint16_t Serie() {
    return std::max<std::uint16_t>(Record<SeriesPlayerData>().GetMostAdvancedSerieID(), 1);
}

/// As a silver pack draws them; none when the table doesn't say.
Weights RarityWeights() {
    // A missing rate table or a missing silver row both end in empty weights, which DrawCard reads
    // as "common only". The weights go out as a copy, since silver points into what rates holds.
    const auto rates = Drop::Rate::DropRateDataBase::GetInstance()->GetDropRateBySerie(Serie());
    const auto* silver = rates ? rates->WeightsByQuality.Find(Boosters::Quality::SILVER) : nullptr;
    return silver ? silver->Weights : Weights();
}

template <class TDatabase>
std::shared_ptr<Reward> SampleFrom(Rarity rarity) {
    // Null when the database has no series bundle; callers test for it before they use the card.
    const auto bundle = TDatabase::GetInstance()->GetBundleByType(DropBundleType::SERIES);
    return bundle ? bundle->SampleForRarity(Serie(), rarity) : nullptr;
}

std::shared_ptr<Reward> SampleCard(Rarity rarity) {
    using namespace Drop::Bundles;
    // Integer leaves out its upper bound, so this is 0 for a pilot or 1 for a part.
    return Engine::Random::Shared().Integer(0, 2) == 0 ? SampleFrom<PilotDropBundleDatabase>(rarity)
                                                       : SampleFrom<PartDropBundleDatabase>(rarity);
}

/// One that isn't there yet.
bool DrawCard(Codes& codes, const Weights& weights) {
    // The limit ends the loop when a series has too few different cards to fill the place. A
    // sample that comes back null uses up an attempt as well.
    constexpr int Attempts = 20;
    for (int attempt = 0; attempt < Attempts; ++attempt) {
        // The rarity is rolled again at each attempt, so one whose cards are all taken doesn't
        // block the place.
        const auto card =
            SampleCard(weights.IsEmpty() ? Rarity::COMMON : Orvane::Utils::GetRandom(weights));
        if (card && Orvane::Utils::AddUnique(codes, CodeOf(*card))) return true;
    }
    return false;
}

void DrawCards(Codes& codes, const Weights& weights) {
    using namespace Drop::Bundles;
    for (int slot = 0; slot < OfEachKind; ++slot) {
        if (DrawCard(codes, weights)) continue;
        // Better a common one twice than an empty place.
        auto card = SampleFrom<PilotDropBundleDatabase>(Rarity::COMMON);
        // Pilots are tried before parts. If neither has a common card the place is dropped and
        // what follows moves up: with two cards, the packs start at place 2 and not 3.
        if (!card) card = SampleFrom<PartDropBundleDatabase>(Rarity::COMMON);
        if (card) codes.push_back(CodeOf(*card));
    }
}

void DrawPacks(Codes& codes, const Weights& weights) {
    const auto packs = Boosters::BoosterDatabase::GetInstance();
    std::vector<Rarity> rarities = Orvane::Utils::GetRandomWithoutDuplicates(weights, OfEachKind);
    // Fills up with COMMON when fewer rarities came back than places: two drawn ones become those
    // two and one COMMON.
    rarities.resize(OfEachKind, Rarity::COMMON);
    for (const Rarity rarity : rarities) {
        auto pack = packs->GetRandomBooster(rarity);
        // Steps down from the rolled rarity to a common pack, then to whichever pack there is, so
        // a gap in the table costs the rarity and not the place.
        if (!pack) pack = packs->GetRandomBooster(Rarity::COMMON);
        if (!pack) pack = Orvane::Utils::GetRandom(packs->Items());
        if (pack) codes.push_back(CodeOf(BoosterReward(pack->ID)));
    }
}

void DrawDrinks(Codes& codes) {
    auto drinks = ShopDrinksDatabase::GetInstance()->Offers();
    // The minimum keeps resize from growing the list, which would add null offers that the loop
    // below dereferences. Of five drinks the first three stay, of two both. Their rewards are
    // there because ReadShop drops rows without one.
    drinks.resize(std::min(drinks.size(), std::size_t{OfEachKind}));
    for (const auto& drink : drinks)
        codes.push_back(CodeOf(*drink->Reward));
}

// The ID is the one within its kind, not the whole inventory code. Other kinds give null, which
// Make reports and refuses.
std::shared_ptr<Reward> RewardOf(DataType kind, std::uint16_t id) {
    switch (kind) {
        case DataType::PILOT:
            return std::make_shared<PilotReward>(id);
        case DataType::PART:
            return std::make_shared<BikePartReward>(id);
        case DataType::DRINK:
            return std::make_shared<DrinkReward>(id);
        case DataType::BOOSTER:
            return std::make_shared<BoosterReward>(id);
        default:
            return nullptr;
    }
}

/// In gems; 0 when nobody has set one.
std::uint32_t PriceOf(const Reward& reward) {
    const BalancingData& balancing = BalancingData::Get();
    const auto* const pack = dynamic_cast<const BoosterReward*>(&reward);
    const std::vector<std::uint32_t>& prices =
        pack ? balancing.dailyShopBoosterPrices : balancing.dailyShopPrices;
    // Packs are priced by quality, all else by rarity counted from COMMON: a common card reads
    // entry 0, a rarity one step above it entry 1.
    const int place = pack ? static_cast<int>(pack->Quality())
                           : static_cast<int>(reward.Rarity()) - static_cast<int>(Rarity::COMMON);
    return Orvane::Utils::SafeGet(prices, place);
}

}  // namespace

Codes Draw() {
    Codes codes;
    // Cards and packs share one set of weights. A full draw puts cards at places 0 to 2, packs at
    // 3 to 5 and drinks at 6 to 8, so the present is normally a card.
    const Weights weights = RarityWeights();
    DrawCards(codes, weights);
    DrawPacks(codes, weights);
    DrawDrinks(codes);
    return codes;
}

std::shared_ptr<ShopElementData> Make(std::uint16_t place, InventoryItemID card) {
    const auto kind = InventoryUtils::GetDataType(card);
    const std::uint16_t id = InventoryUtils::GetOriginalID(card);
    const bool isPresent = place == 0;
    std::shared_ptr<Reward> reward = RewardOf(kind, id);
    // The day's present is his, whatever became of the card that was drawn for it.
    if (isPresent && reward && !reward->Exists())
        reward = SampleFrom<Drop::Bundles::PilotDropBundleDatabase>(Rarity::COMMON);
    // A drink has its price on its own shelf.
    const bool hasPrice = kind != DataType::DRINK || IsDrinkOnSale(id);
    if (!reward || !reward->Exists() || !hasPrice) {
        Engine::Log::Error(fmt::format("Invalid reward type {} for daily shop item with ID {}",
                                       Engine::EnumName(kind), id));
        return nullptr;
    }
    const bool isCard = kind == DataType::PILOT || kind == DataType::PART;
    // PriceOf looks at the rarity and not at the amount, so its price is for all three together.
    if (isCard && reward->Rarity() == Rarity::COMMON) reward->SetAmount(3);
    const std::uint32_t price = isPresent ? 0 : PriceOf(*reward);
    // Without this check a missing price would make a second present of the offer.
    if (!isPresent && price == 0) {
        Engine::Log::Error(fmt::format("[SHOP] Today's offer {} has no price.", place));
        return nullptr;
    }
    // The ID is the place in the record, so it stays the same when a neighbour can't be made. The
    // present and cards are sold once; packs and drinks at other places have no limit, whatever
    // Amount says.
    return std::make_shared<ShopElementData>(
        ShopElementData{.ID = place,
                        .Amount = 1,
                        .Cost = {isPresent ? CurrencyType::SOFT : CurrencyType::HARD, price},
                        .Reward = reward,
                        .UnlimitedPurchase = !isPresent && !isCard});
}

}  // namespace Orvane::Shop::DailyOffers

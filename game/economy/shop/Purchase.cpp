/*
 * Decides whether an offer of the shop can still be sold, and sells it. IsOnSale compares the
 * caller's offer with the present shelf, and HasRemaining looks at the limit and at the bikes
 * already owned. Purchase asks both again, then hands Economy::Book the steps that take the price,
 * undo that, and count the sale. Numbers bought live in DailyData and CurrentSeasonData under the
 * offer's ID; other shop types keep no count.
 */
#include "game/economy/shop/Purchase.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/HeldNotices.h"
#include "game/economy/Book.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/records/economy/ReportAction.h"
#include "game/rewards/shop/ShopDatabases.h"
#include "game/rewards/shop/ShopReloadEvent.h"
#include "game/tables/cards/BikeDatabase.h"

namespace Orvane::Shop {

using Utils::Cost;
using Utils::ShopType;

namespace {

/// None where nobody counts.
const Engine::OrderedMap<std::uint16_t, std::uint32_t>* CountsOf(ShopType shopType) {
    if (shopType == ShopType::Daily) return &Record<DailyData>().BoughtShopElements;
    if (shopType == ShopType::Season) return &Record<CurrentSeasonData>().BoughtShopElements;
    return nullptr;
}

// Call it for Daily or Season alone, as another type would be written into the season's counts.
// Purchase keeps to this by calling it only when Remaining gave a number.
void SetCount(const ShopElementData& offer, ShopType shopType, std::uint32_t count) {
    if (shopType == ShopType::Daily) {
        Edit<DailyData>()->BoughtShopElements.Set(offer.ID, count);
    } else {
        Edit<CurrentSeasonData>()->BoughtShopElements.Set(offer.ID, count);
    }
}

// The price of b must be that of a, taken the given number of times. The amounts of the two
// rewards are not compared.
bool IsSame(const ShopElementData& a, const ShopElementData& b, std::uint64_t times) {
    return a.Cost.CurrencyType == b.Cost.CurrencyType && a.Cost.Amount * times == b.Cost.Amount &&
           a.Reward->DataType() == b.Reward->DataType() && a.Reward->ID() == b.Reward->ID();
}

void ReportPurchase(const RewardSystem::Reward& reward) {
    using enum Challenges::ChallengeObjective;
    const DataType kind = reward.DataType();
    Challenges::ReportAction(Challenges::ChallengeAction::Buy,
                             kind == DataType::PILOT   ? Pilot
                             : kind == DataType::BIKE  ? Bike
                             : kind == DataType::PART  ? Part
                             : kind == DataType::DRINK ? Boost
                                                       : Any,
                             reward.GetAmount());
    // The event is built now and held by value, so the callback doesn't need the reward later.
    HeldNotices::Tell(&reward, [event = ShopReloadEvent{.DataType = kind, .ID = reward.ID()}] {
        EventBus<ShopReloadEvent>::Raise(event);
    });
}

}  // namespace

std::optional<std::uint32_t> Remaining(const ShopElementData& offer, ShopType shopType) {
    const auto* const counts = CountsOf(shopType);
    if (!counts || !offer.IsLimited()) return {};
    // Capped so that the unsigned subtraction can't wrap: with a limit of 3, 1 bought leaves 2,
    // and 5 bought leave 0.
    return offer.Amount - std::min(offer.Amount, counts->ValueOr(offer.ID, 0));
}

bool HasRemaining(const ShopElementData& offer, ShopType shopType) {
    if (offer.Reward->DataType() == DataType::BIKE) {
        const auto bike = Bikes::BikeDatabase::GetInstance()->Find(offer.Reward->ID());
        if (bike && Record<Inventory>().HasItem(*bike)) return false;
    }
    // An empty optional differs from 0, so an offer that nobody counts passes.
    return Remaining(offer, shopType) != 0u;
}

bool IsOnSale(const ShopElementData& offer, ShopType shopType) {
    if (shopType == ShopType::DrinksPopup) {
        // An offer of the popup is checked against the Drinks shelf's offer of the same drink. If
        // that gives 1 for 50, a popup offer of 5 for 250 is taken 5 times, and 50 * 5 matches.
        // The max keeps a reward amount of 0 from dividing by zero.
        const auto single = GetShopDatabase(ShopType::Drinks)->GetOfferOfDrink(offer.Reward->ID());
        return single &&
               IsSame(*single, offer,
                      offer.Reward->GetAmount() / std::max(single->Reward->GetAmount(), 1u));
    }
    const auto present = GetShopDatabase(shopType)->GetOffer(offer.ID);
    return present && IsSame(*present, offer, 1);
}

bool IsPurchasable(const Cost& cost) {
    return Record<CurrencyData>().HasEnough(cost.CurrencyType, cost.Amount);
}

bool Purchase(const std::shared_ptr<ShopElementData>& offer, ShopType shopType) {
    // Comes first, so that the checks below count today's purchases and not those of an earlier
    // day.
    DailyData::ResetDataIfNeeded();
    if (!IsOnSale(*offer, shopType) || !HasRemaining(*offer, shopType)) return false;
    const Cost& cost = offer->Cost;
    const auto left = Remaining(*offer, shopType);
    // Stores the number bought, not the number left. With a limit of 3 and 2 left, Take writes 3 -
    // 1 = 2, and GiveBack writes 3 - 2 = 1, the count from before. Without a count it does
    // nothing.
    const auto setLeft = [&](std::uint32_t newLeft) {
        if (left) SetCount(*offer, shopType, offer->Amount - newLeft);
    };
    return Economy::Book({
        .Name = fmt::format("{} {} of the shop for {} {}", Engine::EnumName(shopType), offer->ID,
                            cost.Amount, Engine::EnumName(cost.CurrencyType)),
        .Take =
            [&] {
                if (!CurrencyData::TrySpend(cost.CurrencyType, cost.Amount)) {
                    Engine::Log::Warning(
                        fmt::format("Not enough {} to buy.", Engine::EnumName(cost.CurrencyType)));
                    return false;
                }
                setLeft(left.value_or(1) - 1);
                return true;
            },
        .GiveBack =
            [&] {
                Edit<CurrencyData>()->GiveBack(cost.CurrencyType, cost.Amount);
                setLeft(left.value_or(0));
            },
        .Reward = offer->Reward,
        .Count =
            [&] {
                Engine::Log::Info(fmt::format("Grant Reward. Amount : {}", offer->Amount));
                ReportPurchase(*offer->Reward);
            },
    });
}

}  // namespace Orvane::Shop

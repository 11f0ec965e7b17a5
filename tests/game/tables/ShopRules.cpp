#include "game/core/time/TimeResetUtils.h"
#include "game/rewards/CurrencyReward.h"
#include "game/rewards/shop/ShopElementData.h"
#include "game/tables/Tables.h"

namespace Orvane {
namespace {

struct Shelf {
    TimeReset::Utils::TimeResetConfig Reset;
    std::vector<std::shared_ptr<Shop::ShopElementData>> Items;

    BOOST_DESCRIBE_CLASS(Shelf, (), (Reset, Items), (), ())
};

/// What is worth more comes later: nothing may be sold for less than itself, or a round of
/// purchases could end with more than it began with, because coins grow with the series and prices
/// don't.
int WorthOf(CurrencyType currency) {
    return static_cast<int>(currency);
}

}  // namespace

void CheckShop(Tables& tables) {
    for (const std::string_view table :
         {"SHOP_DRINKS", "SHOP_SOFTCURRENCY", "SHOP_HARDCURRENCY", "SHOP_SEASON", "SHOP_BIKES"}) {
        for (const auto& offer : tables.Read<Shelf>(table).Items) {
            tables.Check(offer->Cost.Amount > 0, table, offer->ID, "it is free");
            const auto* const coins =
                dynamic_cast<const RewardSystem::CurrencyReward*>(offer->Reward.get());
            tables.Check(!coins || coins->Currency == CurrencyType::PREMIUM_WHEEL_SPIN ||
                             WorthOf(coins->Currency) < WorthOf(offer->Cost.CurrencyType),
                         table, offer->ID, "it sells a currency for a lesser one");
        }
    }
}

}  // namespace Orvane

/*
 * Fills the shop's shelves and hands out the one that is asked for. Published tables pass through
 * ReadShop, which drops what can't be sold; the drinks shelf then narrows its table to one offer
 * per rarity, while the daily shelf builds its offers from the player's record. At each
 * GetInstance these two compare what they loaded with the present day or record, and load again
 * when it differs. A pointer that is kept longer may therefore show old offers.
 */
#include "game/rewards/shop/ShopDatabases.h"

#include <boost/json/value.hpp>

#include "engine/base/Random.h"
#include "engine/base/Reflection.h"
#include "game/core/data/RowsOneByOne.h"
#include "game/core/events/HeldNotices.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/rewards/shop/DailyOffers.h"

namespace Orvane::Shop {

using Utils::ShopType;

namespace {

/// As it is published.
struct Table {
    TimeReset::Utils::TimeResetConfig Reset;
    std::vector<Engine::JsonValue> Items;

    BOOST_DESCRIBE_CLASS(Table, (), (Reset, Items), (), ())
};

// The shelves rely on this: they read an offer's reward without testing it for null.
bool IsSound(const ShopElementData& offer) {
    return offer.Cost.Amount > 0 && offer.Reward && offer.Reward->Exists();
}

// The UTC date as one number, 7 March 2024 being 20240307. It is never 0, the value _day starts
// with.
int Today() {
    const Engine::DateTime today = Engine::DateTime::UtcNow();
    return today.Year() * 10000 + today.Month() * 100 + today.Day();
}

}  // namespace

ShopDefinition ReadShop(std::string_view key) {
    const auto table = DataLoadingHelper::LoadData<Table>(key);
    if (!table) return {};
    auto offers = RowsOneByOne<ShopElementData>(table->Items, key);
    std::erase_if(offers, [&](const std::shared_ptr<ShopElementData>& offer) {
        if (IsSound(*offer)) return false;
        Engine::Log::Error(fmt::format(
            "[SHOP] {} {} is left out: it has no price or no reward that exists.", key, offer->ID));
        return true;
    });
    return {.Reset = table->Reset, .Items = std::move(offers)};
}

std::shared_ptr<ShopDrinksDatabase> ShopDrinksDatabase::GetInstance() {
    const auto present = ShopDatabaseBase::GetInstance();
    if (present->_day == Today()) return present;
    // Without this the base would go on handing out the shelf of the old day.
    present->Dispose();
    return ShopDatabaseBase::GetInstance();
}

void ShopDrinksDatabase::LoadDatas() {
    ShopDatabaseBase::LoadDatas();
    _day = Today();
    // With the day as seed, devices that have the same table draw the same drinks. The order of
    // rows and rarities counts too, since each draw moves the sequence on.
    Engine::Random random(_day);
    std::vector<Offer> drawn;
    for (const Rarity rarity : Engine::EnumValues<Rarity>()) {
        std::vector<Offer> candidates = Items();
        std::erase_if(candidates,
                      [&](const Offer& offer) { return offer->Reward->Rarity() != rarity; });
        // A rarity without a drink gets no place, so the shelf may be shorter than the list of
        // rarities.
        if (candidates.empty()) continue;
        const int place = random.Integer(0, static_cast<int>(candidates.size()));
        drawn.push_back(candidates[static_cast<std::size_t>(place)]);
    }
    // The drawn offers outlive this because the list above shares ownership of them.
    Empty();
    for (Offer& offer : drawn)
        Add(std::move(offer));
}

std::shared_ptr<ShopDailyDatabase> ShopDailyDatabase::GetInstance() {
    const auto present = ShopDatabaseBase::GetInstance();
    // A new day has emptied the record.
    if (present->_codes == Record<DailyData>().DailyShop) return present;
    present->Dispose();
    return ShopDatabaseBase::GetInstance();
}

void ShopDailyDatabase::LoadDatas() {
    const HeldNotices untilLoaded;  // whoever hears of the new record asks for these offers
    const DailyData& day = Record<DailyData>();
    if (day.DailyShop.empty()) Edit<DailyData>()->SetDailyShop(DailyOffers::Draw());
    // Copied after the draw, since GetInstance compares it with the record; an earlier copy would
    // differ and cause a reload at each call.
    _codes = day.DailyShop;
    // The base's LoadDatas, which takes this from a table, isn't called here.
    _resetConfig = {.ResetType = TimeReset::Utils::TimeResetType::Daily};
    Empty();
    // Counts codes that give no offer too: if place 4 fails, its neighbours keep the IDs 3 and 5.
    for (std::size_t place = 0; place < _codes.size(); ++place)
        if (Offer offer = DailyOffers::Make(static_cast<std::uint16_t>(place), _codes[place]))
            Add(std::move(offer));
}

std::shared_ptr<IShopDatabase> GetShopDatabase(ShopType shopType) {
    switch (shopType) {
        case ShopType::Daily:
            return ShopDailyDatabase::GetInstance();
        case ShopType::Drinks:
            return ShopDrinksDatabase::GetInstance();
        case ShopType::SoftCurrency:
            return ShopSoftCurrencyDatabase::GetInstance();
        case ShopType::HardCurrency:
            return ShopHardCurrencyDatabase::GetInstance();
        case ShopType::Season:
            return ShopSeasonDatabase::GetInstance();
        case ShopType::Bikes:
            return ShopBikesDatabase::GetInstance();
        // NONE and DrinksPopup end here.
        default:
            throw Engine::InvalidOperation(
                fmt::format("shopType {} has no catalogue", static_cast<int>(shopType)));
    }
}

}  // namespace Orvane::Shop

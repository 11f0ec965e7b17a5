#pragma once

#include "game/core/data/Database.h"
#include "game/rewards/Keys.h"
#include "game/rewards/shop/IShopDatabase.h"
#include "game/rewards/shop/ShopType.h"
#include "game/tables/cards/InventoryItemID.h"

namespace Orvane::Shop {

struct ShopDefinition {
    TimeReset::Utils::TimeResetConfig Reset;
    std::vector<std::shared_ptr<ShopElementData>> Items;
};

/// What is sold under a key. Broken rows, rewards that don't exist and what has no price are left
/// out, and the log says so: only the day's present is free.
ShopDefinition ReadShop(std::string_view key);

/// A shelf that is published as a table. Without its table it is empty.
template <class TDatabase>
class ShopDatabaseBase : public Database<ShopElementData, TDatabase>, public IShopDatabase {
public:
    std::vector<Offer> Offers() const override { return this->Items(); }
    Offer GetOffer(std::uint16_t id) const override { return this->Find(id); }
    Offer GetOfferOfDrink(std::uint16_t drinkID) const override {
        for (const Offer& offer : Offers())
            if (offer->Reward->DataType() == DataType::DRINK && offer->Reward->ID() == drinkID)
                return offer;
        return nullptr;
    }
    const TimeReset::Utils::TimeResetConfig& ResetConfig() const override { return _resetConfig; }

protected:
    void LoadDatas() override {
        this->Empty();
        ShopDefinition shop = ReadShop(this->Key());
        _resetConfig = shop.Reset;
        for (Offer& offer : shop.Items)
            this->Add(std::move(offer));
    }

    TimeReset::Utils::TimeResetConfig _resetConfig;
};

class ShopSoftCurrencyDatabase : public ShopDatabaseBase<ShopSoftCurrencyDatabase> {
    std::string_view Key() const override { return Keys::SHOP_SOFTCURRENCY; }
};

class ShopHardCurrencyDatabase : public ShopDatabaseBase<ShopHardCurrencyDatabase> {
    std::string_view Key() const override { return Keys::SHOP_HARDCURRENCY; }
};

class ShopSeasonDatabase : public ShopDatabaseBase<ShopSeasonDatabase> {
    std::string_view Key() const override { return Keys::SHOP_SEASON; }
};

class ShopBikesDatabase : public ShopDatabaseBase<ShopBikesDatabase> {
    std::string_view Key() const override { return Keys::SHOP_BIKES; }
};

/// One drink of each rarity, the same for all players, until midnight.
class ShopDrinksDatabase : public ShopDatabaseBase<ShopDrinksDatabase> {
public:
    /// Ask for it at each use.
    static std::shared_ptr<ShopDrinksDatabase> GetInstance();

private:
    std::string_view Key() const override { return Keys::SHOP_DRINKS; }
    void LoadDatas() override;

    int _day = 0;
};

/// Cards, packs and drinks that are drawn for each player each day; the first one is a present. The
/// record of the day keeps them over a restart.
class ShopDailyDatabase : public ShopDatabaseBase<ShopDailyDatabase> {
public:
    /// Ask for it at each use.
    static std::shared_ptr<ShopDailyDatabase> GetInstance();

private:
    std::string_view Key() const override { return Keys::SHOP_DAILY; }
    void LoadDatas() override;

    std::vector<InventoryItemID> _codes;  // as they stand in the record
};

/// Of the shelves that have a catalogue; fails for any other.
std::shared_ptr<IShopDatabase> GetShopDatabase(Utils::ShopType shopType);

}  // namespace Orvane::Shop

#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Task.h"

namespace Engine::Cloud {

struct CurrencyDefinition {
    std::string Id;
    std::string Name;
    std::int64_t InitialAmount = 0;
    std::int64_t Maximum = 0;

    BOOST_DESCRIBE_CLASS(CurrencyDefinition, (), (Id, Name, InitialAmount, Maximum), (), ())
};

/// Something that players can own, or buy.
struct GoodsDefinition {
    std::string Id;
    std::string Name;

    BOOST_DESCRIBE_CLASS(GoodsDefinition, (), (Id, Name), (), ())
};

struct EconomyDefinitions {
    std::vector<CurrencyDefinition> Currencies;
    std::vector<GoodsDefinition> Items;
    std::vector<GoodsDefinition> Purchases;

    BOOST_DESCRIBE_CLASS(EconomyDefinitions, (), (Currencies, Items, Purchases), (), ())
};

struct OwnedItem {
    std::string InstanceId;
    std::string ItemId;
};
struct ItemPage {
    std::vector<OwnedItem> Items;
    bool HasMore = false;
};

/// Money and goods of the signed-in player, out of reach of whoever tampers with his device.
class IEconomy : public Counted {
public:
    virtual Task<> Sync() = 0;
    /// As of the last Sync.
    virtual const EconomyDefinitions& Definitions() const = 0;

    virtual Task<std::int64_t> Balance(std::string currency) = 0;
    // A balance stays between nothing and the currency's maximum.
    virtual Task<> Increment(std::string currency, std::int64_t amount) = 0;
    virtual Task<> SetBalance(std::string currency, std::int64_t amount) = 0;

    /// The items that follow this one, or the first ones.
    virtual Task<ItemPage> Inventory(int pageSize, std::string afterInstanceId = "") = 0;
    virtual Task<> DeleteItem(std::string instanceId) = 0;
};

}  // namespace Engine::Cloud

/*
 * Declares an economy whose balances and items live in the store, while its definitions are held
 * in memory. Sync fills these, and methods that take a currency look it up in them first.
 */
#pragma once

#include "engine/cloud/IEconomy.h"
#include "engine/cloud/local/LocalStore.h"

namespace Engine::Cloud {

/// Its definitions are the text resource ECONOMY.
class LocalEconomy : public IEconomy {
public:
    explicit LocalEconomy(Share<LocalStore> store) : _store(std::move(store)) {}

    Task<> Sync() override;
    // Refers to the member itself, so a later Sync changes what the caller sees.
    const EconomyDefinitions& Definitions() const override { return _definitions; }
    Task<std::int64_t> Balance(std::string currency) override;
    Task<> Increment(std::string currency, std::int64_t amount) override;
    Task<> SetBalance(std::string currency, std::int64_t amount) override;
    Task<ItemPage> Inventory(int pageSize, std::string afterInstanceId) override;
    Task<> DeleteItem(std::string instanceId) override;

    /// What a purchase would do.
    Task<> GiveItem(std::string itemId);

private:
    // Throws a Failure with status 404 for an undefined currency.
    const CurrencyDefinition& Find(const std::string& currency) const;

    Share<LocalStore> _store;
    EconomyDefinitions _definitions;
};

}  // namespace Engine::Cloud

#pragma once

#include "engine/base/Signal.h"
#include "game/boot/economy/IEconomyService.h"

namespace Orvane {

class CloudEconomyService : public IEconomyService {
public:
    /// A balance is being changed; the cloud may not have answered yet.
    static Engine::Signal<>& OnReloadCurrencies();

    Engine::Task<int> GetCurrencyBalance(CurrencyType currency) override;
    Engine::Task<> AddCurrency(CurrencyType currency, int amount) override;
    Engine::Task<> SetCurrency(CurrencyType currency, int amount) override;
    Engine::Task<Items> GetOrLoadInventory() override;
    const Definitions& GetInventoryDefinitions() const override { return _definitions.Items; }
    const Definitions& GetVirtualPurchaseDefinitions() const override {
        return _definitions.Purchases;
    }

    Engine::Task<Items> LoadInventory();
    Engine::Task<> RemoveItemFromInventory(std::string itemId);
    /// Takes all items away and gives every currency its first amount.
    Engine::Task<> ResetPlayerProfile();
    Engine::Task<> SyncEconomyConfiguration();

    Engine::Task<> OnRegistered() override { return SyncEconomyConfiguration(); }
    Engine::Task<> OnUnregistered() override;

private:
    Engine::Cloud::EconomyDefinitions _definitions;
    Items _playerItems;
};

}  // namespace Orvane

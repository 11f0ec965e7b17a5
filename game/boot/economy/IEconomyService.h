#pragma once

#include <vector>

#include "engine/cloud/IEconomy.h"
#include "game/core/service/IService.h"
#include "game/terms/CurrencyType.h"

namespace Orvane {

/// Money and goods that the cloud keeps for the player. The game itself counts in the player's own
/// records and registers no such service.
class IEconomyService : public Service::IService {
public:
    using Items = std::vector<Engine::Cloud::OwnedItem>;
    using Definitions = std::vector<Engine::Cloud::GoodsDefinition>;

    virtual Engine::Task<int> GetCurrencyBalance(CurrencyType currency) = 0;
    virtual Engine::Task<> AddCurrency(CurrencyType currency, int amount) = 0;
    virtual Engine::Task<> SetCurrency(CurrencyType currency, int amount) = 0;
    /// Asks the cloud only while it knows of no item.
    virtual Engine::Task<Items> GetOrLoadInventory() = 0;
    virtual const Definitions& GetInventoryDefinitions() const = 0;
    virtual const Definitions& GetVirtualPurchaseDefinitions() const = 0;
};

}  // namespace Orvane

/*
 * Declares the service that holds global modifiers and the managers they apply to. The managers
 * are plain pointers, so each must unregister before it is destroyed, as the destructor of
 * StatsManager does.
 */
#pragma once

#include <vector>

#include "game/records/stats/IStatsService.h"
#include "game/records/stats/StatsHelper.h"

namespace Orvane::StatsSystem {

class GlobalStatsService : public IStatsService {
public:
    // Without a helper the service works as usual, but GetStatIcon finds no icon.
    explicit GlobalStatsService(Engine::Share<StatsHelper> statsHelper = nullptr)
        : _statsHelper(std::move(statsHelper)) {}

    void RegisterStatsManager(StatsManager& manager) override;
    void UnregisterStatsManager(StatsManager& manager) override;
    void RegisterGlobalModifier(StatsType type, Engine::Share<StatsModifier> modifier) override;
    void UnregisterGlobalModifier(StatsType type,
                                  const Engine::Share<StatsModifier>& modifier) override;
    Engine::Share<Engine::Picture> GetStatIcon(StatsType type) const override;

    Engine::Task<> OnUnregistered() override;

private:
    Engine::Share<StatsHelper> _statsHelper;
    std::vector<StatsManager*> _statsManagers;  // they take themselves out
    // Kept even while no manager is registered, so that riders who come later still receive them.
    Engine::OrderedMap<StatsType, std::vector<Engine::Share<StatsModifier>>> _globalModifiers;
};

}  // namespace Orvane::StatsSystem

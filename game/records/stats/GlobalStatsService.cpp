/*
 * Spreads modifiers that apply to everybody over all registered stats managers. It keeps two
 * lists, the managers and the modifiers by stat, and whichever side arrives later is matched with
 * what is already there. Taking out a manager or a modifier undoes the same pairing, so the
 * managers hold a global modifier as often as it is listed here.
 */
#include "game/records/stats/GlobalStatsService.h"

#include <algorithm>

#include "engine/assets/RegisterData.h"
#include "game/records/stats/StatsManager.h"

namespace Orvane::StatsSystem {

using Engine::Share;

REGISTER_DATA(StatsHelper);

void GlobalStatsService::RegisterStatsManager(StatsManager& manager) {
    // A second registration would add every modifier again, and each would count twice.
    if (std::ranges::find(_statsManagers, &manager) != _statsManagers.end()) return;
    _statsManagers.push_back(&manager);
    for (const auto& [type, modifiers] : _globalModifiers)
        for (const Share<StatsModifier>& modifier : modifiers)
            manager.RegisterModifier(type, modifier);
}

void GlobalStatsService::UnregisterStatsManager(StatsManager& manager) {
    // Managers share ownership of the service and may leave after OnUnregistered has emptied the
    // lists; they are then unknown here and nothing more happens.
    if (std::erase(_statsManagers, &manager) == 0) return;
    for (const auto& [type, modifiers] : _globalModifiers)
        for (const Share<StatsModifier>& modifier : modifiers)
            manager.UnregisterModifier(type, modifier);
}

void GlobalStatsService::RegisterGlobalModifier(StatsType type, Share<StatsModifier> modifier) {
    _globalModifiers[type].push_back(modifier);
    for (StatsManager* manager : _statsManagers)
        manager->RegisterModifier(type, modifier);
}

void GlobalStatsService::UnregisterGlobalModifier(StatsType type,
                                                  const Share<StatsModifier>& modifier) {
    std::vector<Share<StatsModifier>>* modifiers = _globalModifiers.Find(type);
    if (!modifiers) return;
    // Takes out one entry only; a modifier registered twice stays in force once.
    const auto found = std::ranges::find(*modifiers, modifier);
    if (found == modifiers->end()) return;
    const Share<StatsModifier> removed = *found;  // `modifier` may be this very entry
    modifiers->erase(found);
    for (StatsManager* manager : _statsManagers)
        manager->UnregisterModifier(type, removed);
}

Share<Engine::Picture> GlobalStatsService::GetStatIcon(StatsType type) const {
    if (!_statsHelper) return nullptr;
    // The first entry for a stat wins.
    const auto entry = std::ranges::find(_statsHelper->StatIcons, type, &StatIconEntry::StatsType);
    return entry == _statsHelper->StatIcons.end() ? nullptr : entry->Icon;
}

Engine::Task<> GlobalStatsService::OnUnregistered() {
    _globalModifiers.Clear();
    _statsManagers.clear();
    return {};
}

}  // namespace Orvane::StatsSystem

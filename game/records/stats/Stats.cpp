/*
 * Works out a stat by passing the base value through its modifiers, which are kept sorted by
 * priority.
 */
#include "game/records/stats/Stats.h"

#include <algorithm>

namespace Orvane::StatsSystem {

std::int32_t Stats::Value() const {
    std::int32_t value = _baseValue;
    // Order matters: from 30, adding 5 and then doubling gives 70, the other way round 65.
    for (const Engine::Share<StatsModifier>& modifier : _modifiers)
        value = modifier->Modify(value);
    return value;
}

void Stats::AddModifier(Engine::Share<StatsModifier> modifier) {
    // Behind those of the same priority.
    const auto place = std::ranges::upper_bound(
        _modifiers, modifier->Priority(), {},
        [](const Engine::Share<StatsModifier>& present) { return present->Priority(); });
    _modifiers.insert(place, std::move(modifier));
}

// Removes one entry at most; an unknown modifier is ignored.
void Stats::RemoveModifier(const Engine::Share<StatsModifier>& modifier) {
    const auto found = std::ranges::find(_modifiers, modifier);
    if (found != _modifiers.end()) _modifiers.erase(found);
}

}  // namespace Orvane::StatsSystem

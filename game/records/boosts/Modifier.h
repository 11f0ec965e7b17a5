/*
 * Collects boosts and applies them one after another to a gain.
 */
#pragma once

#include <algorithm>
#include <vector>

#include "game/records/boosts/TempModifier.h"

namespace Orvane {

/// The boosts of one kind of gain, in the order in which they came.
class Modifier {
public:
    void Add(Engine::Share<TempModifier> modifier) { _modifiers.push_back(std::move(modifier)); }
    // Compares addresses, not values, so an equal boost of another object stays. One that isn't in
    // the list is ignored.
    void Remove(const TempModifier& modifier) {
        const auto found =
            std::ranges::find(_modifiers, &modifier, &Engine::Share<TempModifier>::Get);
        if (found != _modifiers.end()) _modifiers.erase(found);
    }
    void Clear() { _modifiers.clear(); }

    // The multipliers work on each other's result: 100 with boosts of 2 and 1.5 gives 300. Without
    // boosts the value comes back unchanged. Expiry isn't checked here.
    float GetFinalValue(float initialValue) const {
        float value = initialValue;
        for (const Engine::Share<TempModifier>& modifier : _modifiers)
            value = modifier->Query(value);
        return value;
    }

private:
    std::vector<Engine::Share<TempModifier>> _modifiers;
};

}  // namespace Orvane

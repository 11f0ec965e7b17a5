/*
 * Works out a base value changed by modifiers, and keeps the result until the stat is marked
 * dirty.
 */
#include "game/bike/model/CompositeStat.h"

namespace Orvane::Race {

void CompositeStat::AddModifier(Zelvic::FloatProvider provider, ModifierType type) {
    _modifiers.push_back({std::move(provider), type});
    SetDirty();
}

void CompositeStat::RemoveModifier(const Zelvic::FloatProvider& provider) {
    // The cached value stays valid when nothing matched.
    if (std::erase_if(_modifiers,
                      [&](const Modifier& modifier) { return modifier.Provider == provider; }) > 0)
        SetDirty();
}

float CompositeStat::Value() const {
    if (!_isDirty) return _value;
    _value = _baseValue;
    // Two passes make the result independent of the order of adding. With a base of 1, additive
    // 1.2 and 1.1 and multiplicative 2, it is (1 + 0.2 + 0.1) * 2 = 2.6. Modifiers that have ended
    // are passed over but stay in the list.
    for (const Modifier& modifier : _modifiers)
        if (modifier.Type == ModifierType::Additive && !modifier.Provider.HasEnded())
            _value += modifier.Provider.Value() - 1;
    for (const Modifier& modifier : _modifiers)
        if (modifier.Type == ModifierType::Multiplicative && !modifier.Provider.HasEnded())
            _value *= modifier.Provider.Value();
    _isDirty = false;
    return _value;
}

}  // namespace Orvane::Race

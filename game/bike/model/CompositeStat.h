#pragma once

#include <vector>

#include "game/driving/controllers/FloatProvider.h"

namespace Orvane::Race {

enum class ModifierType { Additive, Multiplicative };

/// A value that others change: some add what they have above 1, and then the rest multiply it. They
/// are asked once; call SetDirty when one of them gives something else.
class CompositeStat {
public:
    explicit CompositeStat(float baseValue) : _baseValue(baseValue) {}

    void AddModifier(Zelvic::FloatProvider provider, ModifierType type);
    /// Every one that equals it.
    void RemoveModifier(const Zelvic::FloatProvider& provider);
    void SetDirty() { _isDirty = true; }

    float Value() const;
    operator float() const { return Value(); }

private:
    struct Modifier {
        Zelvic::FloatProvider Provider;
        ModifierType Type;
    };

    float _baseValue;
    std::vector<Modifier> _modifiers;
    mutable bool _isDirty = true;
    mutable float _value = 0;
};

}  // namespace Orvane::Race

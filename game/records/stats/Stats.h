#pragma once

#include <vector>

#include "game/records/stats/StatsModifier.h"

namespace Orvane::StatsSystem {

/// One stat of one rider: what he brings along, and what changes it.
class Stats {
public:
    explicit Stats(std::int32_t baseValue = 0) : _baseValue(baseValue) {}

    std::int32_t Value() const;
    void SetBaseValue(std::int32_t value) { _baseValue = value; }
    /// In the order in which they count.
    const std::vector<Engine::Share<StatsModifier>>& GetModifiers() const { return _modifiers; }
    /// One that is added twice counts twice.
    void AddModifier(Engine::Share<StatsModifier> modifier);
    void RemoveModifier(const Engine::Share<StatsModifier>& modifier);

private:
    std::int32_t _baseValue;
    std::vector<Engine::Share<StatsModifier>> _modifiers;
};

}  // namespace Orvane::StatsSystem

#pragma once

#include <string_view>

#include "engine/base/Color.h"
#include "game/tables/economy/BalancingData.h"
#include "game/terms/PaceMode.h"

namespace Orvane::Race {

/// What belongs to a pace: how it looks, and its numbers in the designers' table.
struct PaceRow {
    using Balance = float BalancingData::*;

    PaceMode Type;
    std::string_view Symbol;  // of the icons' font
    Engine::Color Color;
    Balance StaminaRate = nullptr;  // none: nothing changes until the next pace
    Balance TireWear = nullptr;
    Balance SpeedOnWornTires = nullptr;
    Balance SpeedOnNewTires = nullptr;
    Balance TurnPrediction = nullptr;
    Balance SpeedLimitOffset = nullptr;
    Balance TurnAngleLimitOffset = nullptr;
    bool IsTiring = false;
    bool IsFromStandstill = false;
};

const PaceRow& RowOf(PaceMode pace);

}  // namespace Orvane::Race

namespace UIColors {

Engine::Color GetPaceModeColor(Orvane::PaceMode mode);

}  // namespace UIColors

/*
 * Lists what each pace looks like and which columns of the balancing table hold its numbers. The
 * rows store pointers to members, not values, so RacePaceStrategy::SetMode reads the numbers from
 * BalancingData at the moment a pace is chosen. The yellow flag and the three starts are derived
 * from the basic paces at compile time. RowOf serves the race, and GetPaceModeColor serves the
 * display.
 */
#include "game/bike/model/PaceModes.h"

#include "engine/base/EnumRows.h"
#include "game/core/constants/UIColors.h"

namespace Orvane::Race {
namespace {

// SetMode tests only StaminaRate before it reads all seven columns, so a row that sets this one
// must set the other six as well.
constexpr PaceRow Eco{.Type = PaceMode::Eco,
                      .Symbol = "eco",
                      .Color = UIColors::EcoModeColor,
                      .StaminaRate = &BalancingData::ecoStaminaRate,
                      .TireWear = &BalancingData::ecoTireWearMultiplier,
                      .SpeedOnWornTires = &BalancingData::ecoLowDurabilitySpeedMultiplier,
                      .SpeedOnNewTires = &BalancingData::ecoHighDurabilitySpeedMultiplier,
                      .TurnPrediction = &BalancingData::ecoTurnPreditionMultiplier,
                      .SpeedLimitOffset = &BalancingData::ecoSpeedLimitOffset,
                      .TurnAngleLimitOffset = &BalancingData::ecoTurnAngleLimitOffset};
constexpr PaceRow Fast{.Type = PaceMode::Fast,
                       .Symbol = "speed",
                       .Color = UIColors::FastModeColor,
                       .StaminaRate = &BalancingData::fastStaminaRate,
                       .TireWear = &BalancingData::fastTireWearMultiplier,
                       .SpeedOnWornTires = &BalancingData::fastLowDurabilitySpeedMultiplier,
                       .SpeedOnNewTires = &BalancingData::fastHighDurabilitySpeedMultiplier,
                       .TurnPrediction = &BalancingData::fastTurnPreditionMultiplier,
                       .SpeedLimitOffset = &BalancingData::fastSpeedLimitOffset,
                       .TurnAngleLimitOffset = &BalancingData::fastTurnAngleLimitOffset};
// IsTiring turns the effect of stamina around: SetMode divides the rate by the rider's stamina
// here, where it multiplies the rate of Eco and Fast by it.
constexpr PaceRow Push{.Type = PaceMode::Push,
                       .Symbol = "bolt",
                       .Color = UIColors::PushModeColor,
                       .StaminaRate = &BalancingData::pushStaminaRate,
                       .TireWear = &BalancingData::pushTireWearMultiplier,
                       .SpeedOnWornTires = &BalancingData::pushLowDurabilitySpeedMultiplier,
                       .SpeedOnNewTires = &BalancingData::pushHighDurabilitySpeedMultiplier,
                       .TurnPrediction = &BalancingData::pushTurnPreditionMultiplier,
                       .SpeedLimitOffset = &BalancingData::pushSpeedLimitOffset,
                       .TurnAngleLimitOffset = &BalancingData::pushTurnAngleLimitOffset,
                       .IsTiring = true};
constexpr PaceRow Attack{.Type = PaceMode::Attack,
                         .Symbol = "local_fire_department",
                         .Color = UIColors::AttackModeColor,
                         .StaminaRate = &BalancingData::attackStaminaRate,
                         .TireWear = &BalancingData::attackTireWearMultiplier,
                         .SpeedOnWornTires = &BalancingData::attackLowDurabilitySpeedMultiplier,
                         .SpeedOnNewTires = &BalancingData::attackHighDurabilitySpeedMultiplier,
                         .TurnPrediction = &BalancingData::attackTurnPreditionMultiplier,
                         .SpeedLimitOffset = &BalancingData::attackSpeedLimitOffset,
                         .TurnAngleLimitOffset = &BalancingData::attackTurnAngleLimitOffset,
                         .IsTiring = true};

// Takes its numbers and its symbol from Eco, so a change to the Eco columns also changes how the
// field rides under a yellow flag.
constexpr PaceRow YellowFlag() {
    PaceRow pace = Eco;
    pace.Type = PaceMode::YellowFlag;
    pace.Color = UIColors::YellowFlagMode;
    return pace;
}

/// Rides like Fast, but leaves the grid as well as its rider can.
constexpr PaceRow Start(PaceMode type, const PaceRow& look, PaceRow::Balance speed) {
    // Being a copy of Fast, a start is not tiring, and its rate is multiplied by stamina.
    PaceRow pace = Fast;
    pace.Type = type;
    pace.Symbol = look.Symbol;
    pace.Color = look.Color;
    // With the same column at both ends, the blend by tire durability in SetMode gives the same
    // speed on worn and on new tires.
    pace.SpeedOnWornTires = pace.SpeedOnNewTires = speed;
    // Makes SetMode scale the speed down on engines with more torque than the wheel can use from a
    // standstill.
    pace.IsFromStandstill = true;
    return pace;
}

// RaceStart names no columns. SetMode then keeps the numbers of the pace before it, but still
// makes it the current mode and tells the listeners.
constexpr Engine::EnumRows Paces(std::to_array<PaceRow>({
    Eco,
    Fast,
    Push,
    Attack,
    {.Type = PaceMode::RaceStart, .Symbol = "sports_score", .Color = UIColors::FastModeColor},
    YellowFlag(),
    Start(PaceMode::PoorStart, Eco, &BalancingData::poorStartSpeedMultiplier),
    Start(PaceMode::NormalStart, Fast, &BalancingData::normalStartSpeedMultiplier),
    Start(PaceMode::PerfectStart, Push, &BalancingData::excellentStartSpeedMultiplier),
}));

}  // namespace

const PaceRow& RowOf(PaceMode pace) {
    return Paces[pace];
}

}  // namespace Orvane::Race

Engine::Color UIColors::GetPaceModeColor(Orvane::PaceMode mode) {
    // Goes through Find rather than RowOf, so that a mode without a row gets the colour of Fast.
    const Orvane::Race::PaceRow* const pace = Orvane::Race::Paces.Find(mode);
    return pace ? pace->Color : FastModeColor;
}

/*
 * Keeps a rider's current pace and turns its row of balancing columns into numbers for the engine,
 * the tires and the steering. The constructor registers methods of the strategy as providers with
 * those parts. SetMode then works out the numbers anew at each change of pace and tells the
 * listeners. It also remembers the pace before, which Leave can clear of a mode that is over.
 */
#include "game/bike/model/RacePaceStrategy.h"

#include <algorithm>

#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/model/PaceModes.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/bike/vehicle/RaceSession.h"

namespace Orvane::Race {

namespace {

// These modes are not remembered as the previous one. After Fast, Attack and YellowFlag in turn,
// the previous mode is still Fast.
bool IsPassing(PaceMode mode) {
    return mode == PaceMode::Attack || mode == PaceMode::YellowFlag;
}

/// How much of its torque an engine can use from a standstill. The rest would only spin the wheel,
/// so that on strong bikes a better start would win nothing.
float ShareThatGripsAtStart(const Vehicle::BikeControllerComponent& bike) {
    constexpr float MostTorque = 1.2f;  // of an average engine's
    // At 1.6 times the average torque the share is 0.75; up to 1.2 it stays 1.
    return std::min(1.0f, MostTorque / bike.Engine.MotorTorqueFromRpmCurve.At(0));
}

using Zelvic::FloatProvider;

}  // namespace

RacePaceStrategy::RacePaceStrategy(Vehicle::BikeControllerComponent& bike) : _bike(bike) {
    SetDefaultMode();
    // Comes after the default mode is set, because SetMode writes the previous mode itself.
    _previousMode = PaceMode::Push;
    _bike.AddEngineMaxTorqueMultiplierGenerator(
        FloatProvider::Of<&RacePaceStrategy::SpeedMultiplier>(*this));
    _bike.RaceTires().AddTireDegradationMultiplier(
        FloatProvider::Of<&RacePaceStrategy::TireWearMultiplier>(*this));
    Vehicle::AI::AIFollowSpline& rider = _bike.FollowSpline();
    rider.TurnPredictionMultipliers.Add(
        FloatProvider::Of<&RacePaceStrategy::TurnPredictionMultiplier>(*this));
    rider.SpeedLimitOffsets.Add(FloatProvider::Of<&RacePaceStrategy::SpeedLimitOffset>(*this));
    rider.TurnAngleLimitOffsets.Add(
        FloatProvider::Of<&RacePaceStrategy::TurnAngleLimitOffset>(*this));
}

PaceMode RacePaceStrategy::DefaultMode() const {
    return _bike.RacingVehicle().Session().Rules.FirstPace;
}

void RacePaceStrategy::Leave(PaceMode mode) {
    if (_currentMode == mode) {
        SetDefaultMode();
    } else if (_previousMode == mode) {
        // The mode is over but only remembered: if a rider went from PoorStart to Attack, he keeps
        // attacking, and the default takes the place of PoorStart.
        _previousMode = DefaultMode();
    }
}

void RacePaceStrategy::SetMode(PaceMode newMode, bool forced) {
    // A yellow flag holds until a forced call; others are dropped without telling the listeners.
    if (_currentMode == PaceMode::YellowFlag && !forced) return;
    if (!IsPassing(_currentMode)) _previousMode = _currentMode;
    _currentMode = newMode;

    const PaceRow& pace = RowOf(newMode);
    if (pace.StaminaRate) {
        const BalancingData& balancing = BalancingData::Get();
        // The floor keeps the division for tiring paces away from zero.
        const float stamina = std::max(StaminaMultipliers.SumOfOffsets(), 0.01f);
        const float rate = balancing.*pace.StaminaRate;
        // More stamina helps both ways. At 1.25, a tiring rate of 2 falls to 1.6, and a rate of 2
        // in the other paces rises to 2.5.
        _staminaRate = pace.IsTiring ? rate / stamina : rate * stamina;
        _tireWearMultiplier = balancing.*pace.TireWear;
        const float durability = _bike.RaceTires().GetAvgTireDurability();
        // A durability of 0.75 between 0.8 on worn and 1.0 on new tires gives 0.95. It is read at
        // the change of pace, so later wear doesn't alter this number until the next SetMode.
        _speedMultiplier = std::lerp(balancing.*pace.SpeedOnWornTires,
                                     balancing.*pace.SpeedOnNewTires, durability);
        if (pace.IsFromStandstill) _speedMultiplier *= ShareThatGripsAtStart(_bike);
        _turnPredictionMultiplier = balancing.*pace.TurnPrediction;
        _speedLimitOffset = balancing.*pace.SpeedLimitOffset;
        _turnAngleLimitOffset = balancing.*pace.TurnAngleLimitOffset;
    }
    // Raised last, so that listeners find the new mode and its numbers in place.
    OnPaceModeChanged.Raise(newMode);
}

}  // namespace Orvane::Race

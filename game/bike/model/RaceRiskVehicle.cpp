/*
 * Gathers worn tyres, bends, nearby bikes and speed into one gauge from 0 to 100, and asks for the
 * rider's fall once it is full. UpdateRisk scales the sum of the penalties by the pace he rides
 * at, and the gauge glides after that target instead of jumping. It runs in a timed qualifying, or
 * wherever a debug preference turns it on.
 */
#include "game/bike/model/RaceRiskVehicle.h"

#include <algorithm>

#include "engine/base/Preferences.h"
#include "game/bike/model/RaceCrashVehicle.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Race {

namespace {

constexpr float SmoothTime = 0.3f;  // s

/// Follows the target like a spring that never swings past it.
float SmoothDamp(float current, float target, float& speed, float deltaTime) {
    // From 0 at rest towards 50, a step of 0.03 s has an omega of 6.67, an x of 0.2 and a decay of
    // 0.819, so the value moves to about 0.86 and its speed to 54.6.
    const float omega = 2 / SmoothTime;
    const float x = omega * deltaTime;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const float gap = current - target;
    const float change = (speed + omega * gap) * deltaTime;
    speed = (speed - omega * change) * decay;
    const float next = target + (gap + change) * decay;
    // When both tests agree, the step has reached or crossed the target: it stops there and loses
    // its speed.
    if ((target > current) != (next > target)) return next;
    speed = 0;
    return target;
}

}  // namespace

RaceRiskVehicle::RaceRiskVehicle(Vehicle::BikeControllerComponent& bike) : _bike(bike) {
    // RacePaceVehicle reads this once, while it is built, to choose between risk and stamina.
    _isActive = Engine::Preferences::Shared().Integer("DEBUG_RISKGAUGE", 0) == 1 ||
                bike.RacingVehicle().Session().Rules.IsTimedQualifying;
}

float RaceRiskVehicle::TotalPenalties() const {
    const BalancingData& most = BalancingData::Get();
    const RaceCrashVehicle& crash = _bike.RaceCrashVehicle();
    const float fastest = _bike.MaxTheoreticalSpeed();
    // A top speed of 0 would divide by zero, so it adds no penalty.
    const float speed = fastest > 0 ? std::clamp(_bike.CurrentSpeed() / fastest, 0.0f, 1.0f) : 0;
    return most.tirePenalityMax * (1 - _bike.RaceTires().GetAvgTireDurability()) +
           most.gForcePenaltyMax * crash.GForceLerp() +
           most.proximityPenaltyMax * crash.ProximityLerp() + most.bikeSpeedPenaltyMax * speed;
}

void RaceRiskVehicle::UpdateRisk(float deltaTime) {
    if (!_isActive || deltaTime <= 0) return;
    const float target = TotalPenalties() * _bike.RacePaceVehicle().Strategy.SpeedMultiplier();
    _currentValue =
        std::clamp(SmoothDamp(_currentValue, target, _speed, deltaTime), 0.0f, BaseMaxValue);
    if (_currentValue < BaseMaxValue) return;
    // Switched off before anyone is told, so that a full gauge asks for one fall and not for one
    // in each frame.
    _isActive = false;
    OnRiskMaxValue.Raise();
    _bike.RequestCrash();
}

}  // namespace Orvane::Race

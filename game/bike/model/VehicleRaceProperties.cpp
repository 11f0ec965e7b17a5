/*
 * Puts a bike's stats to work on its wheels, engine, tyres and cornering. Torque and braking are
 * written into the bike from one of two sets, the figures it was built with or the tuned ones, and
 * DisableVehicleStats switches between them. Tyre wear, G-force and cornering bonus go another
 * way: the constructor registers providers bound to this object, which has to live as long as they
 * are asked.
 */
#include "game/bike/model/VehicleRaceProperties.h"

#include <algorithm>

#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/model/RaceCrashVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

using StatsSystem::StatsType;
using Zelvic::FloatProvider;

namespace {

constexpr std::size_t SpeedKeys = 2;  // of the curve of torque: where a race bike pulls hardest

}  // namespace

// The defaults are taken from the bike as it stands now, so nothing may have tuned it before.
// Since _tuned copies _default, the latter has to be declared first.
VehicleRaceProperties::VehicleRaceProperties(Vehicle::BikeControllerComponent& bike)
    : _bike(bike),
      _default{{bike.FrontWheel().MaxBrakeTorque, bike.RearWheel().MaxBrakeTorque},
               bike.Engine.MotorTorqueFromRpmCurve},
      _tuned(_default) {
    _bike.RaceTires().AddTireDegradationMultiplier(
        FloatProvider::Of<&VehicleRaceProperties::TireWearMultiplier>(*this));
    _bike.RaceCrashVehicle().GForceMultipliers.Add(
        FloatProvider::Of<&VehicleRaceProperties::GForceMultiplier>(*this));
    _bike.FollowSpline().MinSpeedCorneringBonus.Add(
        FloatProvider::Of<&VehicleRaceProperties::MinSpeedCorneringBonus>(*this));
}

void VehicleRaceProperties::SetStat(StatsType type, float value) {
    // A new figure doesn't compile until it says here what it does.
#pragma clang diagnostic push
#pragma clang diagnostic error "-Wswitch"
    switch (type) {
        case StatsType::SPEED: {
            // Only the values of the first two keys change: 80, 100, 60 with a stat of 120 become
            // 120, 120, 60.
            std::vector<Engine::Curve::Key> keys = _tuned.MotorTorque.Keys();
            for (std::size_t i = 0; i < std::min(SpeedKeys, keys.size()); ++i)
                keys[i].Value = value;
            _tuned.MotorTorque.SetKeys(std::move(keys));
            break;
        }
        case StatsType::BRAKING:
            // Both wheels get the same torque, whatever split the bike came with.
            _tuned.BrakeTorque = {value, value};
            break;
        case StatsType::CORNERING:
            _minSpeedCorneringBonus = value;
            break;
        case StatsType::STABILITY:
            _gForceMultiplier = value;
            break;
        case StatsType::TIRE_DEGRADATION:
            _tireWearMultiplier = value;
            break;
        // Its rider's.
        case StatsType::QUALIFICATION:
        case StatsType::RACE_START:
        case StatsType::OVERTAKING:
        case StatsType::DEFENDING:
        case StatsType::STAMINA:
            break;
    }
#pragma clang diagnostic pop
    // While the stats are disabled, a new one is kept in _tuned and reaches the bike once they are
    // enabled again.
    if (!_isDisabled) Apply(_tuned);
}

void VehicleRaceProperties::DisableVehicleStats(bool disable) {
    _isDisabled = disable;
    Apply(disable ? _default : _tuned);
}

void VehicleRaceProperties::Apply(const Machine& machine) {
    _bike.FrontWheel().MaxBrakeTorque = machine.BrakeTorque[0];
    _bike.RearWheel().MaxBrakeTorque = machine.BrakeTorque[1];
    _bike.Engine.MotorTorqueFromRpmCurve = machine.MotorTorque;
    // Comes last, so that the top speed is next worked out from the new torque; RaceRiskVehicle
    // measures the current speed against it.
    _bike.ForgetMaxTheoreticalSpeed();
}

}  // namespace Orvane::Race

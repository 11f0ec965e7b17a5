#pragma once

#include <limits>

#include "engine/physics/RigidBody.h"
#include "game/bike/model/RaceTiresData.h"
#include "game/core/timer/LoopingTimer.h"
#include "game/driving/controllers/FloatProvider.h"
#include "game/terms/PaceMode.h"

namespace Orvane::Vehicle {
class BikeControllerComponent;
}

namespace Orvane::Race {

/// Feels how hard a bike is pressed in bends, and how close it is to the one ahead. In duels that
/// have falls it draws now and then whether its rider falls.
class RaceCrashVehicle : public Engine::Owner {
public:
    RaceCrashVehicle(Vehicle::BikeControllerComponent& bike, const RaceTiresData& tuning);

    /// In each physics step.
    void Update();
    float GForceX() const { return _gForceX; }  // across the bike, in g
    float DistanceToAheadSqr() const { return _distanceToAheadSqr; }
    bool IsAttacking() const { return _isAttacking; }

    // From 0 to 1, which is as much as he can bear.
    float GForceLerp() const;
    float ProximityLerp() const;

    /// By how much his skill raises what he can bear: a smaller one raises it more.
    Zelvic::FloatProviders GForceMultipliers;
    /// The weather has a say here.
    Zelvic::FloatProviders CrashChanceMultipliers;

private:
    void StartRacing();
    void FinishRacing();
    void PaceModeChanged(PaceMode mode);
    void TryCrash();
    float GForceLimit() const;
    float ProximityFactor() const;

    Vehicle::BikeControllerComponent& _bike;
    const RaceTiresData& _tuning;
    const bool _isActive;  // the gauge of risk decides otherwise
    float _trackStability = 1;
    Engine::Vector3 _previousVelocity;
    bool _isRacing = false;
    bool _isAttacking = false;
    float _gForceX = 0;
    float _distanceToAheadSqr = std::numeric_limits<float>::max();  // m²
    Engine::Share<Timer::LoopingTimer> _timer;

    // For the log, where tuners read them.
    float _maxGForceX = 0;
    int _saveCount = 0;
    int _crashTestedCount = 0;
};

}  // namespace Orvane::Race

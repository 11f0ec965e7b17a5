#pragma once

#include "engine/physics/RigidBody.h"
#include "game/bike/vehicle/IOrvaneCarControl.h"
#include "game/bike/vehicle/IVehicleControllerComponent.h"
#include "game/driving/controllers/VehicleController.h"

namespace Orvane::Vehicle::AI {

/// Decides whether a rider passes somebody. While he does, the line is beside the usual one, and he
/// steers a little more to that side.
class AIOvertake final : public IOrvaneCarControl {
public:
    AIOvertake(const Zelvic::RaceAIConfigAsset& config, IVehicleControllerComponent& vehicle,
               const Zelvic::VehicleController& controller);

    bool IsOvertaking() const { return _isOvertaking; }
    bool NeedOvertaking(const Engine::RigidBody* aheadCar, float distanceToAheadCar) const;
    /// By what he sees: who is ahead, whether somebody is ahead beside him, and where he wants to
    /// ride, in m to the right of the line.
    void SetOvertaking(const Engine::RigidBody* aheadCar, bool leftOrRightCar,
                       float distanceToAheadCar, float targetOffset);
    /// A little back toward the line.
    void DecreaseInputs();

    void EnableControls(bool enabled) override { _isLocked = !enabled; }
    bool IsLock() const override { return _isLocked; }
    float AccelerationInputWeight() const override { return 0; }
    float BrakeReverseInputWeight() const override { return 0; }
    float HorizontalInputWeight() const override { return _inputWeight; }
    float PitchInputWeight() const override { return 0; }
    float Acceleration() const override { return 0; }
    float BrakeReverse() const override { return 0; }
    float Horizontal() const override { return _horizontal; }
    float Pitch() const override { return 0; }
    bool HandBrake() const override { return false; }
    bool Boost() const override { return false; }

private:
    const Zelvic::RaceAIConfigAsset& _config;
    const Engine::RigidBody& _body;
    AIFollowSpline& _followSpline;
    bool _isLocked = false;
    bool _isOvertaking = false;
    float _horizontal = 0;
    float _targetOffset = 0;  // m; its sign is the side on which he passes
    float _inputWeight = 0;
};

}  // namespace Orvane::Vehicle::AI

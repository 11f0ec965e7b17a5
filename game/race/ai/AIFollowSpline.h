#pragma once

#include "engine/base/Vector2.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/race/vehicle/CarInputWeights.h"
#include "game/race/vehicle/IOrvaneCarControl.h"
#include "game/race/vehicle/IVehicleControllerComponent.h"
#include "game/race/vehicle/RacingVehicle.h"

namespace Orvane::Vehicle::AI {

/// The computer's rider. In each physics step he chooses a speed by the line's limit, the bend
/// ahead and whoever rides in front, and steers and leans toward points ahead on the line, or
/// beside it while he passes someone.
class AIFollowSpline final : public IOrvaneCarControl, public Engine::Owner {
public:
    AIFollowSpline(const Zelvic::RaceAIConfigAsset& config, const CarInputWeights& weights,
                   Zelvic::CarController& car, RacingVehicle& racingVehicle);

    /// From where the bike stands. Steering sets in gently, then the start's lane leads to the
    /// line.
    void StartFollowSpline();
    /// Throttle and brake stay as they are.
    void StopFollowSpline();
    bool IsStarted() const { return _isStarted; }
    void UpdateFollowSpline();
    void ForwardMove();

    Zelvic::AIPath* AIPath() const { return _path.Get(); }
    void SwitchCurrentAIPath(std::same_as<bool> auto excludesCurrent) {  // a text is no bool
        _racingVehicle.UpdateNewPath(excludesCurrent);
        _path = _racingVehicle.AIPath();
    }
    void SwitchCurrentAIPath(std::string_view pathName);
    Zelvic::RoutePoint CurrentRoutePoint() const;
    /// Ahead on the line: what he steers for, and by what he judges the bend. He keeps beside it.
    const Zelvic::RoutePoint& TargetPoint() const { return _targetPoint; }
    const Zelvic::RoutePoint& TurnPredictionPoint() const { return _turnPredictionPoint; }
    Engine::Vector3 BesideLine() const;  // m

    // What his eyes tell him.
    Engine::Ref<Engine::RigidBody> AheadCar;
    Engine::Ref<IVehicleControllerComponent> AheadVehicleController;
    float DistanceToAheadCollider = std::numeric_limits<float>::max();  // m
    float HorizontalInputOffset = 0;         // away from those beside him
    Engine::Vector2 HorizontalClamp{-1, 1};  // as far as they let him steer

    // Metres beside the line, to the right.
    float TargetOffset = 0;
    float VehicleOffset() const { return _vehicleOffset; }
    float CurrentHorizontalOffset() const { return _currentHorizontalOffset; }

    float AccelSensitivity = 20;  // m/s too slow at which he opens up fully
    float BrakeSensitivity = 20;  // m/s too fast at which he brakes fully
    // Under yellow flags.
    float YellowFlagModifier = 1;
    float YellowFlagSpeedLimiter = 1;

    // Each counts as 1 and what its providers add.
    Zelvic::FloatProviders TurnPredictionMultipliers;
    Zelvic::FloatProviders SpeedLimitOffsets;       // km/h
    Zelvic::FloatProviders TurnAngleLimitOffsets;   // degrees
    Zelvic::FloatProviders OvertakeLimitOffsets;    // nobody reads them yet
    Zelvic::FloatProviders MinSpeedCorneringBonus;  // m/s

    void EnableControls(bool enabled) override { _isLocked = !enabled; }
    bool IsLock() const override { return _isLocked; }
    float AccelerationInputWeight() const override { return _weights.AccelerationInputWeight; }
    float BrakeReverseInputWeight() const override { return _weights.BrakeReverseInputWeight; }
    float HorizontalInputWeight() const override { return _weights.HorizontalInputWeight; }
    float PitchInputWeight() const override { return _weights.PitchInputWeight; }
    float Acceleration() const override { return _acceleration; }
    float BrakeReverse() const override { return _brakeReverse; }
    float Horizontal() const override { return _horizontal; }
    float Pitch() const override { return 0; }
    bool HandBrake() const override { return false; }
    bool Boost() const override { return false; }

private:
    struct Bearings;

    void LookAhead(const Bearings& now);
    float WantedSpeed(const Bearings& now) const;
    float SpeedBehind(float wanted) const;
    float SpeedUnderFlag(float wanted) const;
    float InZone(float offset) const;  // where there is room to overtake
    void ChooseOffset();
    void WatchEdges();
    float ThrottleOutOfBend() const;  // share of it that he dares
    void Steer(const Bearings& now);
    void MeasureStartOffset();
    void BeginMerge();
    void Merge();
    void EndMerge();
    void OnTouched();
    void ResetCurrentHorizontalOffset();

    const Zelvic::RaceAIConfigAsset& _config;
    const CarInputWeights& _weights;
    Zelvic::CarController& _car;
    RacingVehicle& _racingVehicle;
    Engine::Ref<Zelvic::AIPath> _path;

    bool _isLocked = true;
    bool _isStarted = false;
    float _acceleration = 0;
    float _brakeReverse = 0;
    float _horizontal = 0;
    Zelvic::RoutePoint _targetPoint;
    Zelvic::RoutePoint _turnPredictionPoint;

    float _vehicleOffset = 0;
    float _soonTooWide = 0;  // by how much he is about to leave the zone
    float _currentHorizontalOffset = 0;
    float _startOffset = 0;  // of the grid place; falls to 0 while he merges
    float _startOffsetAtMerge = 0;
    float _lateralWander;  // the habit of riding a little beside the line
    Engine::Share<Timer::CountdownTimer> _startTimer;
    Engine::Share<Timer::CountdownTimer> _mergeTimer;
};

}  // namespace Orvane::Vehicle::AI

#pragma once

#include "engine/animation/Tween.h"
#include "engine/assets/Event.h"
#include "engine/scene/Object.h"
#include "game/economy/wheel/WheelSpinCameraController.h"
#include "game/economy/wheel/WheelSpinSkidmarksController.h"

namespace Orvane::WheelSpin {

/// Turns the player's bike on its stage: it breaks into a first turn, goes round until he lets go,
/// and comes to rest before what he has won. Whatever else moves or sounds follows its speed.
class WheelSpinAnimationController final : public Engine::Component {
public:
    /// It stands before the reward.
    Engine::Event<> OnStopped;

    /// Back in its place, at once.
    void Init();
    void StartSpinLoop();
    /// Not in the first moments. Who has stopped it once may do so at any time.
    bool CanStopSpin() const;
    /// Once the first turn is over.
    void SpinToReward(Engine::Object& reward);
    /// It rolls back to its place.
    void CancelSpin();
    void ReturnBikeToIdlePosition();

    /// Clockwise, as a share of full speed: from -1 to 1.
    float CurrentRotationSpeed() const { return _rotationSpeed; }

    void OnFrame() override;

private:
    float Sense() const { return _clockwise ? 1 : -1; }
    /// By an angle, clockwise.
    void Turn(float angle, float seconds, Engine::TweenOptions options);
    void StartContinuousSpin();
    void Stop();
    float YawTo(const Engine::Object& reward) const;
    void SetYaw(float yaw);

    Engine::Ref<Engine::Object> _bikeRoot;
    Engine::Ref<WheelSpinCameraController> _camera;
    Engine::Ref<WheelSpinSkidmarksController> _skidmarks;
    float _idleYaw = 60;  // degrees
    bool _clockwise = true;
    bool _rearTowardReward = false;
    Engine::Ease _ease = Engine::Ease::OutCubic;  // of the last turns
    float _spinLoopDuration = 0.5f;               // s for a turn at full speed
    float _firstLoopDuration = 1;                 // s
    std::int32_t _minLoops = 3;                   // before it stops
    std::int32_t _maxLoops = 5;
    float _minimumSpinTime = 1;            // s
    float _returnToCenterDuration = 0.6f;  // s
    float _rewardCameraTransition =
        0.75f;  // the share of the last turns after which it is looked at

    Engine::Tween _turn;
    float _yaw = 0;
    float _yawBefore = 0;
    float _rotationSpeed = 0;
    double _startTime = 0;
    bool _isInFirstTurn = false;
    bool _hasStoppedBefore = false;
    Engine::Ref<Engine::Object> _reward;

    BOOST_DESCRIBE_CLASS(WheelSpinAnimationController, (Component), (OnStopped), (),
                         (_bikeRoot, _camera, _skidmarks, _idleYaw, _clockwise, _rearTowardReward,
                          _ease, _spinLoopDuration, _firstLoopDuration, _minLoops, _maxLoops,
                          _minimumSpinTime, _returnToCenterDuration, _rewardCameraTransition))
};

}  // namespace Orvane::WheelSpin

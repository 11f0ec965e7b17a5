/*
 * Moves the bike through one tween at a time, each of which changes the yaw by a relative angle.
 * StartSpinLoop plays the first turn; when that ends, the bike goes on in endless turns or, if
 * SpinToReward has named a reward by then, straight into the stop, which ends with OnStopped.
 * OnFrame measures the speed from the yaw really covered, so whatever follows it needn't know the
 * phase.
 */
#include "game/economy/wheel/WheelSpinAnimationController.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "engine/base/Angle.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/economy/wheel/SpinTurn.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinAnimationController);

using Engine::Ease;

void WheelSpinAnimationController::Init() {
    _turn.Stop();
    _isInFirstTurn = false;
    _hasStoppedBefore = false;
    SetYaw(_idleYaw);
    // Otherwise the jump to the idle yaw would be measured as speed on the next frame.
    _yawBefore = _yaw;
    _skidmarks->SetAlpha(0);
    _camera->Focus(WheelSpinCameraFocus::MAIN);
}

void WheelSpinAnimationController::StartSpinLoop() {
    _startTime = Engine::Time::GameTime();
    _isInFirstTurn = true;
    // A reward left from the last spin would stop this one right after its first turn.
    _reward = nullptr;
    _skidmarks->SetAlpha(0);
    Turn(360 * Sense(), _firstLoopDuration,
         {.Ease =
              [this](float time) {
                  return FirstTurnShare(time, _firstLoopDuration, _spinLoopDuration);
              },
          .OnCompleted =
              [this] {
                  _isInFirstTurn = false;
                  // Named during the first turn, it has waited until here.
                  if (_reward) {
                      Stop();
                  } else {
                      StartContinuousSpin();
                  }
              }});
    _camera->Focus(WheelSpinCameraFocus::SPIN);
}

// Each round adds to the one before, so the yaw runs on past 360 and OnFrame sees no jump back.
void WheelSpinAnimationController::StartContinuousSpin() {
    Turn(360 * Sense(), _spinLoopDuration,
         {.Ease = Ease::Linear,
          .Rounds = Engine::TweenOptions::Endless,
          .Repeat = Engine::Repeat::Incremental});
}

bool WheelSpinAnimationController::CanStopSpin() const {
    return _hasStoppedBefore || Engine::Time::GameTime() - _startTime >= _minimumSpinTime;
}

void WheelSpinAnimationController::SpinToReward(Engine::Object& reward) {
    Engine::Log::Info(fmt::format("[Wheel] Targetting {}.", reward.Name()));
    _reward = &reward;
    // During the first turn the reward is only remembered; its completion calls Stop.
    if (!_isInFirstTurn) Stop();
}

// Needs _reward to be set. With 0.5 s a turn, an angle of 1260 and OutCubic, whose slope is 3, it
// takes 0.5 * 3.5 * 3 = 5.25 s: a mean of 240 degrees/s that begins at 720, the speed of the
// endless turns.
void WheelSpinAnimationController::Stop() {
    // The upper bound is left out of the draw, hence the + 1. At least one whole turn is made
    // whatever the settings.
    const int loops = std::max(1, Engine::Random::Shared().Integer(_minLoops, _maxLoops + 1));
    const float aim = YawTo(*_reward) + (_rearTowardReward ? 180 : 0);
    // Both signs are turned for the other way round, and Turn gets the sign back: against the
    // clock from 60 to 30, the rest is 30 and not 330.
    const float angle = AngleToStop(Sense() * _yaw, Sense() * aim, loops);
    // It begins as fast as the bike turns now.
    const float seconds = _spinLoopDuration * angle / 360 * GetEaseStartSlope(_ease);
    _skidmarks->SkidmarksAnimation();
    Turn(Sense() * angle, seconds,
         {.Ease = _ease,
          .OnStep =
              [this](float share) {
                  // Called again on each step past that share, so the camera's focus is set from
                  // the bike's place and the reward's each time.
                  if (share >= _rewardCameraTransition && _reward) _camera->FocusReward(*_reward);
              },
          .OnCompleted =
              [this] {
                  // Set before the event, so a listener that asks CanStopSpin already gets true.
                  _hasStoppedBefore = true;
                  OnStopped.Raise();
              }});
}

void WheelSpinAnimationController::CancelSpin() {
    _hasStoppedBefore = false;
    ReturnBikeToIdlePosition();
}

void WheelSpinAnimationController::ReturnBikeToIdlePosition() {
    // The first turn may be cut off here, before its own completion could clear this.
    _isInFirstTurn = false;
    _camera->Focus(WheelSpinCameraFocus::MAIN);
    Turn(Engine::TurnBetween(_yaw, _idleYaw), _returnToCenterDuration, {.Ease = Ease::OutCubic});
}

void WheelSpinAnimationController::Turn(float angle, float seconds, Engine::TweenOptions options) {
    // Two tweens at once would both write the yaw.
    _turn.Stop();
    _turn = Engine::Tweens::Change(
        *this, _yaw, _yaw + angle, seconds, [this](float yaw) { SetYaw(yaw); }, std::move(options));
}

// Worked out in the stage's space, where the bike's yaw is set too, so it holds however the stage
// itself is turned.
float WheelSpinAnimationController::YawTo(const Engine::Object& reward) const {
    const Engine::Object* const stage = _bikeRoot->Parent();
    return Engine::HeadingOf(stage->ToLocal(reward.Position()) - _bikeRoot->LocalPosition());
}

void WheelSpinAnimationController::SetYaw(float yaw) {
    _yaw = yaw;
    _bikeRoot->SetLocalRotation(Engine::Quaternion::Euler(0, yaw, 0));
}

void WheelSpinAnimationController::OnFrame() {
    const float seconds = Engine::Time::FrameTime();
    // With no time passed there is nothing to divide by, and the last speed stands.
    if (seconds <= 0) return;
    // 720 degrees/s are 2 turns/s; at 0.5 s a turn that makes a share of 1.
    const float turns = (_yaw - _yawBefore) / seconds / 360;
    _rotationSpeed = std::clamp(turns * _spinLoopDuration, -1.0f, 1.0f);
    _yawBefore = _yaw;
}

}  // namespace Orvane::WheelSpin

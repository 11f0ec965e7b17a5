/*
 * Holds the commands that a computer driver gives his car, and decides when he may give them. He
 * takes the wheel only while the car has no other control, and tries again in each physics step;
 * the derived class's Drive runs only while he has it. Drive turns places and speeds into commands
 * through the helpers here. BeginsToBackOff judges by the commands already set, so it has to come
 * after them, while BacksOff relies on them staying as they were. Both share one timer.
 */
#include "game/proving_ground/riders/BaseAIControl.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/base/Angle.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/physics/Collider.h"
#include "engine/render/LineColors.h"
#include "engine/render/WorldLines.h"
#include "engine/scene/Object.h"
#include "game/core/utils/MathExtensions.h"
#include "game/driving/controllers/Settings.h"

using Engine::Vector3;

namespace Zelvic {
namespace {

constexpr float StuckSpeed = 1;      // m/s
constexpr float StuckDemand = 0.1f;  // below it he doesn't want to move

}  // namespace

void BaseAIControl::OnEnabled() {
    Component::OnEnabled();
    _car = GetObject().Get<CarController>();
    TakeWheel();
}

// Without a car or a configuration he switches himself off, since the helpers below use both
// unchecked.
void BaseAIControl::OnStarted() {
    _car ? Prepare() : StayOff(fmt::format("{} has no car to drive", GetObject().Path()));
}

void BaseAIControl::Prepare() {
    if (!AIConfigAsset) StayOff("AIConfigAsset is Null");
}

void BaseAIControl::StayOff(std::string_view reason) {
    Engine::Log::Error(reason);
    SetEnabled(false);
}

void BaseAIControl::OnDisabled() {
    // Only his own control is taken away; somebody else who has the wheel by now keeps it.
    if (IsAtWheel()) _car->CarControl = nullptr;
    Component::OnDisabled();
}

void BaseAIControl::TakeWheel() {
    if (_car && !_car->CarControl) _car->CarControl = this;
}

void BaseAIControl::OnPhysics() {
    TakeWheel();
    if (IsAtWheel()) Drive();
}

void BaseAIControl::SetVertical(float demand) {
    // A demand of -0.4 becomes throttle 0 and brake 0.4, so the two are never above 0 together.
    _acceleration = std::max(demand, 0.0f);
    _brakeReverse = std::max(-demand, 0.0f);
}

// Who stands has nothing to brake: in a car that stands, the brake drives backwards.
float BaseAIControl::DemandFor(float speed) const {
    if (_car->VehicleDirection() == 0) return speed > 0 ? 1 : 0;
    // Wanting 20 m/s at 25 gives -0.2, a light brake; wanting 20 at 10 gives full throttle.
    return std::clamp(speed / _car->CurrentSpeed() - 1, -1.0f, 1.0f);
}

void BaseAIControl::SteerTo(float angle) {
    _horizontal = std::clamp(angle / _car->Steer.MaxSteerAngle * Config().SetSteerAngleMultiplier,
                             -1.0f, 1.0f);
}

void BaseAIControl::Stand() {
    SetVertical(0);
    _horizontal = 0;
    _handBrake = true;
}

float BaseAIControl::AngleTo(Vector3 place) const {
    return Engine::HeadingOf(_car->RB().Place().ToLocal(place));
}

float BaseAIControl::SpeedForBend(float angle, float limit) const {
    const BaseAIConfig& config = Config();
    // Beyond twice that angle it counts as no bend.
    const float share = Orvane::Utils::AbsClamp(1 - std::abs(angle) / config.LookAngleSpeedFactor);
    // With a LookAngleSpeedFactor of 30, a bend of 15 degrees gives a speed halfway between
    // MinSpeed and the limit. A limit below MinSpeed is still raised to MinSpeed.
    return Orvane::Utils::Clamp(std::lerp(config.MinSpeed, limit, share), config.MinSpeed,
                                config.MaxSpeed);
}

Engine::Ray BaseAIControl::ViewOfVehicles(Vector3 origin, Vector3 direction, float length) const {
    const int layer = Settings::Shared().GameSettings.LayerForAiDetection;
    return {.Origin = origin,
            .Direction = direction,
            .Length = length,
            .Layers = Layers::Mask(layer),
            .Ignored = &_car->RB()};
}

void BaseAIControl::DrawLines(Engine::WorldLines& lines) const {
    if (IsAtWheel()) DrawView(lines);
}

void BaseAIControl::DrawRay(Engine::WorldLines& lines, const Engine::Ray& ray) {
    lines.AddLine(ray.Origin, ray.Origin + ray.Direction.Normalized() * ray.Length,
                  Engine::LineColors::Blue);
}

void BaseAIControl::DrawPoint(Engine::WorldLines& lines, Vector3 point, Engine::Color color) {
    lines.AddSphere(point, 0.5f, color);
}

bool BaseAIControl::BacksOff() {
    if (!_isReversing) return false;
    _reverseTimer += Engine::Time::PhysicsStep;
    // The step in which the time runs out also returns true, so the old commands hold until its
    // end. The timer is cleared because BeginsToBackOff counts its waiting with it.
    if (_reverseTimer < Config().ReverseTime) return true;
    _lastReverseTime = Engine::Time::GameTime();
    _isReversing = false;
    _reverseTimer = 0;
    return true;
}

bool BaseAIControl::BeginsToBackOff() {
    // SetVertical leaves one of the two at 0, so the sum is the size of the demand, whichever way
    // he wants to go.
    const float demand = _acceleration + _brakeReverse;
    if (_car->CurrentSpeed() >= StuckSpeed || demand <= StuckDemand) {
        _reverseTimer = 0;
        return false;
    }
    if (_reverseTimer < Config().ReverseWaitTime) {
        _reverseTimer += Engine::Time::PhysicsStep;
        return false;
    }
    _reverseTimer = 0;
    // With 6 s configured, getting stuck 4 s after the last retreat leads to a reset instead of
    // another retreat. The start value of -1e9 lets the first attempt always be a retreat.
    _isReversing =
        Engine::Time::GameTime() - _lastReverseTime > Config().BetweenReverseTimeForReset;
    if (_isReversing) {
        // Along a wall the wheels must point straight, or he presses against it backwards, too.
        _horizontal = std::exchange(_hasResetInVain, false) ? 0 : -_horizontal;
        // The demand has lost its sign, so this is always the brake, which drives a standing car
        // backwards.
        SetVertical(-demand);
    } else {
        _hasResetInVain = true;
        _horizontal = 0;
        SetVertical(0);
        // A wreck would stand there for ever.
        _car->IsWrecked() ? _car->RestoreVehicle() : _car->ResetVehicle();
    }
    return _isReversing;
}

void BaseAIControl::SetActiveTrigger(AITrigger* trigger) {
    // The old zone's boost has to end before the new zone decides. Chance is drawn once on entry,
    // not in each step: at 0.25, about one entry in four boosts.
    if (_activeTrigger && _activeTrigger->Boost()) _boost = false;
    _activeTrigger = trigger;
    if (trigger && trigger->Boost())
        _boost = Engine::Random::Shared().Float(0, 1) < trigger->BoostProbability;
}

void BaseAIControl::OnTriggerEntered(Engine::Collider& other) {
    auto* trigger = other.GetObject().Get<AITrigger>();
    if (trigger && _activeTrigger != trigger) SetActiveTrigger(trigger);
}

void BaseAIControl::OnTriggerLeft(Engine::Collider& other) {
    // Where zones overlap he may already be in the next one when he leaves the first, and that
    // must not clear the new one.
    if (_activeTrigger && &_activeTrigger->GetObject() == &other.GetObject())
        SetActiveTrigger(nullptr);
}

}  // namespace Zelvic

/*
 * Lets a driver stand until his target is close or in open view, and then chase it without looking
 * again. Drive repeats SeesTarget until it succeeds once. From then on Chase steers to one point
 * on the target's way and picks the speed by the angle to another.
 */
#include "game/proving_ground/riders/PursuitAIControl.h"

#include "engine/base/Time.h"
#include "engine/render/LineColors.h"
#include "engine/scene/Register.h"

using Engine::Vector3;

namespace Zelvic {

REGISTER_COMPONENT(PursuitAIControl);

namespace {

constexpr float BumperGap = 0.1f;  // m before the car

}  // namespace

void PursuitAIControl::Drive() {
    // Losing the target doesn't clear _inPursuit, so a new one is chased at once.
    if (!TargetRB) return Stand();
    if (!_inPursuit) _inPursuit = SeesTarget();
    if (!_inPursuit) return Stand();
    if (!BacksOff()) Chase();
}

void PursuitAIControl::Chase() {
    SetHandBrake(false);
    const BaseAIConfig& config = Config();
    const float angle = AngleTo(TargetPoint());
    const float bend = AngleTo(TurnPredictionPoint());
    // At 120 degrees the point lies behind and he turns at MinSpeed; at 60 the bend decides, up to
    // MaxSpeed.
    const bool isBehind = std::abs(angle) > 90;
    SetVertical(DemandFor(isBehind ? config.MinSpeed : SpeedForBend(bend, config.MaxSpeed)));
    SteerTo(angle);
    BeginsToBackOff();
}

// Both offsets are seconds of the target's way, here.
Vector3 PursuitAIControl::TargetPoint() const {
    // With offsets of 0.5 and 0.3 and a target at 20 m/s he aims 16 m ahead of it; a standing
    // target is aimed at directly.
    return TargetRB->Position() + TargetRB->Velocity() * (Config().OffsetToTargetPoint +
                                                          Config().SpeedFactorToTargetPoint);
}

Vector3 PursuitAIControl::TurnPredictionPoint() const {
    return TargetRB->Position() + TargetRB->Velocity() * (Config().OffsetTurnPrediction +
                                                          Config().SpeedFactorToTurnPrediction);
}

bool PursuitAIControl::SeesTarget() {
    const PursuitAIConfig& config = PursuitConfig();
    const Vector3 way = TargetRB->Position() - Car().Position();
    // This near, neither the delay nor the direction nor an obstacle matters.
    if (way.Length() <= config.VisibilityAreaIgnoreObstacle) return true;
    const double now = Engine::Time::GameTime();
    if (now - _lastHitTime < config.HitDelayTime) return false;
    // Set before the checks below, so a look that fails also costs the full delay. The very early
    // start value lets the first look happen at once.
    _lastHitTime = now;
    if (Dot(way, Car().Rotation() * Vector3::Forward) <= 0) return false;
    Engine::RayHit hit;
    // The ray has to report the target's own body; an obstacle reported instead leaves him
    // waiting.
    return Engine::Physics::Raycast(ViewOfTarget(), hit) && hit.Body == TargetRB.Get();
}

Engine::Ray PursuitAIControl::ViewOfTarget() const {
    const PursuitAIConfig& config = PursuitConfig();
    const Vector3 direction = (TargetRB->Position() - Car().Position()).Normalized();
    // Moves the start out of the car towards the target: with a Size of 4 by 2.1 m.
    const Vector3 eye = Car().Position() + direction * (Car().Size * 0.5f + BumperGap) +
                        Vector3::Up * config.HitPointHeight;
    return {.Origin = eye,
            .Direction = direction,
            .Length = config.VisibilityArea,
            .Layers = config.ObstacleHitMask,
            .Ignored = &Car().RB()};
}

void PursuitAIControl::DrawView(Engine::WorldLines& lines) const {
    if (!TargetRB) return;
    DrawPoint(lines, TargetPoint(), Engine::LineColors::Yellow);
    DrawPoint(lines, TurnPredictionPoint(), Engine::LineColors::Yellow);
    // Once the pursuit is on, this ray decides nothing any more.
    if (!_inPursuit) DrawRay(lines, ViewOfTarget());
}

}  // namespace Zelvic

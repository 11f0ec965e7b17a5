/*
 * Stands until the target is seen, then chases the place where it will be. Drive() sets _inPursuit
 * at the first sighting and doesn't ask SeesTarget() again while it holds, so a target that hides
 * later is still followed. While BacksOff() is true, Chase() is left out and its controls aren't
 * touched.
 */
#include "game/driving/riders/PursuitAIControl.h"

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

using Engine::Vector3;

namespace Zelvic {

REGISTER_COMPONENT(PursuitAIControl);

namespace {

constexpr float BumperGap = 0.1f;  // m before the car

}  // namespace

void PursuitAIControl::Drive() {
    if (!TargetRB) return Stand();
    if (!_inPursuit) _inPursuit = SeesTarget();
    if (!_inPursuit) return Stand();
    if (!BacksOff()) Chase();
}

void PursuitAIControl::Chase() {
    SetHandBrake(false);
    const BaseAIConfig& config = Config();
    // Seconds of the target's way, here.
    const auto ahead = [&](float time) {
        return TargetRB->Position() + TargetRB->Velocity() * time;
    };
    // Offset and factor are simply added up as seconds: 5 + 0.5 looks 5.5 s ahead with the
    // defaults, and the bend 11 + 0.6 = 11.6 s.
    const float angle =
        AngleTo(ahead(config.OffsetToTargetPoint + config.SpeedFactorToTargetPoint));
    const float bend =
        AngleTo(ahead(config.OffsetTurnPrediction + config.SpeedFactorToTurnPrediction));
    // With the aim point behind him he creeps at MinSpeed while he turns round, whatever the bend
    // would allow.
    const bool isBehind = std::abs(angle) > 90;
    SetVertical(DemandFor(isBehind ? config.MinSpeed : SpeedForBend(bend, config.MaxSpeed)));
    SteerTo(angle);
    BeginsToBackOff();
}

bool PursuitAIControl::SeesTarget() {
    const PursuitAIConfig& config = PursuitConfig();
    const Vector3 way = TargetRB->Position() - Car().Position();
    // So near, neither walls, nor the delay, nor the way he faces matter.
    if (way.Length() <= config.VisibilityAreaIgnoreObstacle) return true;
    const double now = Engine::Time::GameTime();
    if (now - _lastHitTime < config.HitDelayTime) return false;
    // Set before the test of direction, so a look that fails there also uses up the delay.
    _lastHitTime = now;

    const Vector3 direction = way.Normalized();
    // A target exactly to the side, at 90 degrees, already counts as unseen.
    if (Dot(direction, Car().Rotation() * Vector3::Forward) <= 0) return false;
    const Vector3 eye = Car().Position() + direction * (Car().Size * 0.5f + BumperGap) +
                        Vector3::Up * config.HitPointHeight;
    Engine::RayHit hit;
    // The first body hit must be the target itself; anything in ObstacleHitMask before it hides
    // it.
    return Engine::Physics::Raycast({.Origin = eye,
                                     .Direction = direction,
                                     .Length = config.VisibilityArea,
                                     .Layers = config.ObstacleHitMask,
                                     .Ignored = &Car().RB()},
                                    hit) &&
           hit.Body == TargetRB.Get();
}

}  // namespace Zelvic

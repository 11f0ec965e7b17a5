/*
 * Drives a car along its line and throws it into sharp bends with the handbrake. DriveOn() takes
 * one angle, to a place between a near and a far point of the line, for both speed and steering.
 * LookAhead() runs last and at intervals, so the vehicle it finds slows him from the next step on.
 * Until the next look, _aheadRB and _distanceToAhead keep what the last one found.
 */
#include "game/driving/riders/DriftAIControl.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"

using Engine::Vector3;

namespace Zelvic {

REGISTER_COMPONENT(DriftAIControl);

namespace {

constexpr float SlidingAngle = 15;      // degrees from where the car points to where it moves
constexpr float ExcessForDrift = 0.1f;  // of the speed, from which on he pulls the handbrake
constexpr float EyeAhead = 0.5f;        // m before the car

}  // namespace

void DriftAIControl::DriveOn() {
    const BaseAIConfig& config = Config();
    const RoutePoint near = PointAhead(config.OffsetToTargetPoint, config.SpeedFactorToTargetPoint);
    const RoutePoint far =
        PointAhead(config.OffsetTurnPrediction, config.SpeedFactorToTurnPrediction);
    const float angle = AngleTo(Lerp(near.Position, far.Position, 0.5f));

    float speed = SpeedForBend(angle, config.MaxSpeed);
    if (_aheadRB) {
        // Halfway to ObstacleHitDistance the share is 0.5: with 10 m/s ahead and 30 of his own he
        // aims at 20. The minimum keeps a faster vehicle ahead from speeding him up.
        const float share =
            Orvane::Utils::Clamp(_distanceToAhead / DriftConfig().ObstacleHitDistance);
        speed = std::min(speed, std::lerp(_aheadRB->Velocity().Length(), speed, share));
    }
    float demand = DemandFor(std::min(SpeedLimit(), speed));
    const bool isSharp = std::abs(angle) > config.LookAngleSpeedFactor;
    // In a sharp bend, until the car slides by 15 degrees, the handbrake does the slowing. The
    // negative demand is cut to 0, so that he doesn't brake or reverse as well.
    if (isSharp && std::abs(Car().VelocityAngle()) < SlidingAngle) {
        SetHandBrake(demand < -ExcessForDrift);
        demand = std::max(demand, 0.0f);
    }
    SetVertical(demand);
    SteerTo(angle);
    // Must follow SetVertical(demand), which would otherwise undo the reverse.
    if (BeginsToBackOff()) SetVertical(-1);
    LookAhead();
}

void DriftAIControl::LookAhead() {
    const DriftAIConfig& config = DriftConfig();
    const double now = Engine::Time::GameTime();
    if (now - _lastHitTime < config.HitDelayTime) return;
    _lastHitTime = now;
    const Engine::Pose place = Car().RB().Place();
    // Between where the car points and where it slides.
    const Vector3 direction =
        (place.Rotation * Vector3::Forward + Car().RB().Velocity().Normalized()) * 0.5f;
    const Vector3 eye =
        place.ToWorld({0, config.HitPointHeight, 0}) + direction * (Car().Size * 0.5f + EyeAhead);
    Engine::RayHit hit;
    const bool seesOne = SeesVehicle(eye, direction, config.ObstacleHitDistance, hit);
    // The distance below counts only while there is a body; DriveOn() checks that first.
    _aheadRB = seesOne ? hit.Body : nullptr;
    _distanceToAhead = hit.Distance;
}

}  // namespace Zelvic

/*
 * Drives along the line and starts slides in sharp bends with the handbrake. DriveOn takes the
 * lowest of the speeds that the bend, the vehicle ahead and the limit allow, turns it into
 * commands, and only then checks whether the car is stuck. LookAhead comes last, so what it sees
 * counts from the next call on.
 */
#include "game/proving_ground/riders/DriftAIControl.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/render/LineColors.h"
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
    const float angle = AngleTo(Lerp(TargetPoint().Position, TurnPredictionPoint().Position, 0.5f));

    float speed = SpeedForBend(angle, config.MaxSpeed);
    if (_aheadRB) {
        // Behind a vehicle doing 10 m/s, with 30 allowed and 7.5 m of a 15 m view left, he aims
        // for 20; at no distance he matches its speed.
        const float share =
            Orvane::Utils::Clamp(_distanceToAhead / DriftConfig().ObstacleHitDistance);
        speed = std::min(speed, std::lerp(_aheadRB->Velocity().Length(), speed, share));
    }
    float demand = DemandFor(std::min(SpeedLimit(), speed));
    const bool isSharp = std::abs(angle) > config.LookAngleSpeedFactor;
    // Until the car slides by 15 degrees, the handbrake replaces the foot brake. Wanting 17 m/s at
    // 20 gives -0.15, which is enough to pull it.
    if (isSharp && std::abs(Car().VelocityAngle()) < SlidingAngle) {
        SetHandBrake(demand < -ExcessForDrift);
        demand = std::max(demand, 0.0f);
    }
    SetVertical(demand);
    SteerTo(angle);
    // Full reverse replaces the weaker demand with which he got stuck.
    if (BeginsToBackOff()) SetVertical(-1);
    LookAhead();
}

void DriftAIControl::LookAhead() {
    const double now = Engine::Time::GameTime();
    // Between two looks the last vehicle and its distance go on being used.
    if (now - _lastHitTime < DriftConfig().HitDelayTime) return;
    _lastHitTime = now;
    Engine::RayHit hit;
    const bool seesOne = Engine::Physics::Raycast(View(), hit);
    _aheadRB = seesOne ? hit.Body : nullptr;
    _distanceToAhead = hit.Distance;
}

Engine::Ray DriftAIControl::View() const {
    const DriftAIConfig& config = DriftConfig();
    const Engine::Pose place = Car().RB().Place();
    const Vector3 direction =
        (place.Rotation * Vector3::Forward + Car().RB().Velocity().Normalized()) * 0.5f;
    // A 4 m car that isn't sliding has its eye 2.5 m ahead of its own place, beyond its nose.
    const Vector3 eye =
        place.ToWorld({0, config.HitPointHeight, 0}) + direction * (Car().Size * 0.5f + EyeAhead);
    return ViewOfVehicles(eye, direction, config.ObstacleHitDistance);
}

void DriftAIControl::DrawView(Engine::WorldLines& lines) const {
    DrawPoint(lines, TargetPoint().Position, Engine::LineColors::Yellow);
    DrawPoint(lines, TurnPredictionPoint().Position, Engine::LineColors::Yellow);
    DrawRay(lines, View());
}

}  // namespace Zelvic

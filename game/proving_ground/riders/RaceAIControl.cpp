/*
 * Drives along the route with a sideways offset, by which it passes vehicles that its rays find
 * ahead. DriveOn fixes the target point first; speed, offset and steering then use what the rays
 * found in an earlier step. The rays come last and on two timers of their own, so their results
 * stay in use until the next look.
 */
#include "game/proving_ground/riders/RaceAIControl.h"

#include <algorithm>
#include <limits>

#include "engine/base/Time.h"
#include "engine/render/LineColors.h"
#include "engine/render/WorldLines.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"

using Engine::Vector3;

namespace Zelvic {

REGISTER_COMPONENT(RaceAIControl);

namespace {

constexpr float GapBehind = 2;          // m that he keeps to whoever is ahead
constexpr float FreeOffsetRate = 0.2f;  // of ChangeHorizontalOffsetSpeed, with nobody ahead
constexpr float MiddleViewAhead = 1;    // m before the car

}  // namespace

void RaceAIControl::DriveOn() {
    // UpdateOffset and SteeringTarget both read this member, so it must be fresh before them.
    _targetPoint = TargetPoint();
    UpdateSpeed();
    UpdateOffset();
    SteerTo(AngleTo(SteeringTarget()));
    BeginsToBackOff();
    LookAhead();
    LookFromRear();
}

Vector3 RaceAIControl::SteeringTarget() const {
    // An up of (0, 1, 0) crossed with a direction of (0, 0, 1) gives (1, 0, 0), so a positive
    // offset goes to the right.
    const Vector3 right = Cross(Car().Rotation() * Vector3::Up, _targetPoint.Direction);
    return _targetPoint.Position + right * _currentHorizontalOffset;
}

void RaceAIControl::UpdateSpeed() {
    float speed = SpeedForBend(AngleTo(TurnPredictionPoint().Position), SpeedLimit());
    if (_aheadRB) {
        // With an ObstacleHitDistance of 20 and a gap of 12 m the share is 0.5: between 10 m/s
        // ahead and 30 m/s of his own he takes 20. At 2 m it is 0 and he matches the one ahead.
        const float share =
            Orvane::Utils::Clamp((_distanceToAhead - GapBehind) / RaceConfig().ObstacleHitDistance);
        // The minimum keeps a faster vehicle ahead from pulling him through a bend above his own
        // speed.
        speed = std::min(speed, std::lerp(_aheadRB->Velocity().Length(), speed, share));
    }
    SetVertical(DemandFor(std::min(SpeedLimit(), speed)));
}

void RaceAIControl::UpdateOffset() {
    const RaceAIConfig& config = RaceConfig();
    // The nearer the vehicle, the quicker he moves aside: at 5 m of 20 the rate is 0.75.
    const float rate =
        _aheadRB ? 1 - _distanceToAhead / config.ObstacleHitDistance : FreeOffsetRate;
    const float offset = Orvane::Utils::MoveTowards(
        _currentHorizontalOffset, WantedOffset(),
        rate * Engine::Time::PhysicsStep * config.ChangeHorizontalOffsetSpeed);
    // Clamped after the move, so where the zone narrows the offset follows at once, whatever the
    // rate.
    _currentHorizontalOffset = Orvane::Utils::Clamp(offset, -_targetPoint.OvertakeZoneLeft,
                                                    _targetPoint.OvertakeZoneRight);
}

float RaceAIControl::WantedOffset() const {
    const float left = -_targetPoint.OvertakeZoneLeft;
    const float right = _targetPoint.OvertakeZoneRight;
    const auto& [leftView, rightView, middleView] = _seenAhead;
    if (leftView && rightView)
        return Config().OffsetToTargetPoint != 0 && *leftView < *rightView ? right : left;
    // With one corner blocked he passes on the other side.
    if (leftView) return right;
    if (rightView) return left;
    // Seen from the middle alone, the vehicle is passed on the side he is already on; from an
    // offset of exactly 0 he goes left.
    if (middleView) return _currentHorizontalOffset > 0 ? right : left;
    // Back to the line once whom he has passed is behind.
    const bool isWayBackFree = _isRearFree[_currentHorizontalOffset > 0 ? 0 : 1];
    // At an offset of 2 the way back leads to the left, so the left rear view decides. While it is
    // blocked he keeps his offset.
    return isWayBackFree ? 0 : _currentHorizontalOffset;
}

void RaceAIControl::LookAhead() {
    const double now = Engine::Time::GameTime();
    // Until the delay is over, the last findings stay as they are, and so does the vehicle ahead.
    if (now - _lastFrontTime < RaceConfig().MainHitDelayTime) return;
    _lastFrontTime = now;
    _aheadRB = nullptr;
    // The largest float lets any first hit count as the nearest.
    _distanceToAhead = std::numeric_limits<float>::max();
    const std::array views = FrontViews();
    for (std::size_t i = 0; i < views.size(); ++i) {
        Engine::RayHit hit;
        _seenAhead[i].reset();
        if (!Engine::Physics::Raycast(views[i], hit)) continue;
        _seenAhead[i] = hit.Distance;
        // Each view keeps its own distance above, but only the nearest hit names the vehicle
        // ahead: of 12 m and 9 m it is the one at 9.
        if (hit.Distance >= _distanceToAhead) continue;
        _distanceToAhead = hit.Distance;
        _aheadRB = hit.Body;
    }
}

std::array<Engine::Ray, 3> RaceAIControl::FrontViews() const {
    const RaceAIConfig& config = RaceConfig();
    const Engine::Pose place = Car().RB().Place();
    const Vector3 extents = Car().Bounds.Size() * 0.5f;
    const float side = extents.X + config.OffsetForMainHitPoints;
    const auto from = [&](Vector3 eye, float length) {
        // Sends the corner rays inwards for a positive factor. With a factor of 1 they reach the
        // car's middle line after ObstacleHitDistance.
        const Vector3 direction{-eye.X * config.OffsetForMainHitDirections, 0,
                                config.ObstacleHitDistance};
        return ViewOfVehicles(place.ToWorld(eye), place.Rotation * direction, length);
    };
    return {from({-side, config.HitPointHeight, extents.Z}, config.ObstacleHitDistance),
            from({side, config.HitPointHeight, extents.Z}, config.ObstacleHitDistance),
            from({Car().Bounds.Center().X, config.HitPointHeight, extents.Z + MiddleViewAhead},
                 config.ObstacleHitDistance * 0.5f)};
}

void RaceAIControl::LookFromRear() {
    const double now = Engine::Time::GameTime();
    if (now - _lastRearTime < RaceConfig().AdditionalHitDelayTime) return;
    _lastRearTime = now;
    const std::array views = RearViews();
    for (std::size_t i = 0; i < views.size(); ++i) {
        Engine::RayHit hit;
        // Any hit blocks this side until the next look from the rear.
        _isRearFree[i] = !Engine::Physics::Raycast(views[i], hit);
    }
}

std::array<Engine::Ray, 2> RaceAIControl::RearViews() const {
    const RaceAIConfig& config = RaceConfig();
    const Engine::Pose place = Car().RB().Place();
    const Vector3 extents = Car().Bounds.Size() * 0.5f;
    const auto from = [&](float side) {
        // Starts at the rear corner but points forward, along the car's whole side: with a 4 m car
        // and an ObstacleHitDistance of 20 it is 24 m long.
        return ViewOfVehicles(place.ToWorld({side, config.HitPointHeight, -extents.Z}),
                              place.Rotation * Vector3::Forward,
                              config.ObstacleHitDistance + 2 * extents.Z);
    };
    const float side = extents.X + config.OffsetForAdditionalHitPoints;
    return {from(-side), from(side)};
}

void RaceAIControl::DrawView(Engine::WorldLines& lines) const {
    using namespace Engine::LineColors;
    lines.AddLine(Car().GetObject().Position(), SteeringTarget(), Green);
    DrawPoint(lines, SteeringTarget(), Green);
    DrawPoint(lines, _targetPoint.Position, Yellow);
    DrawPoint(lines, TurnPredictionPoint().Position, Yellow);
    // Built anew from the present pose, so these may differ from the rays that were cast last.
    for (const Engine::Ray& view : FrontViews())
        DrawRay(lines, view);
    for (const Engine::Ray& view : RearViews())
        DrawRay(lines, view);
}

}  // namespace Zelvic

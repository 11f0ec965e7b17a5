/*
 * Drives a racer along his line and moves him sideways to pass others. DriveOn() first fetches
 * _targetPoint, whose zones bound the offset, then sets speed, offset and steering. The two looks
 * come last, each at its own interval, so every step acts on what earlier ones saw. The front look
 * fills _frontViews, _aheadRB and _distanceToAhead for speed and offset; the rear look tells
 * whether the way back to the line is free.
 */
#include "game/driving/riders/RaceAIControl.h"

#include <algorithm>
#include <limits>

#include "engine/base/Time.h"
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
    const BaseAIConfig& config = Config();
    _targetPoint = PointAhead(config.OffsetToTargetPoint, config.SpeedFactorToTargetPoint);
    UpdateSpeed();
    UpdateOffset();
    // Up cross forward points right, so a positive offset lies to the right. Beyond the end of an
    // open line Direction is zero, and the offset then has no effect.
    const Vector3 right = Cross(Car().Rotation() * Vector3::Up, _targetPoint.Direction);
    SteerTo(AngleTo(_targetPoint.Position + right * _currentHorizontalOffset));
    BeginsToBackOff();
    LookAhead();
    LookFromRear();
}

void RaceAIControl::UpdateSpeed() {
    const BaseAIConfig& config = Config();
    const RoutePoint bend =
        PointAhead(config.OffsetTurnPrediction, config.SpeedFactorToTurnPrediction);
    float speed = SpeedForBend(AngleTo(bend.Position), SpeedLimit());
    if (_aheadRB) {
        // With a reach of 15 m, a vehicle 9.5 m ahead gives (9.5 - 2) / 15 = 0.5: at 20 m/s there
        // and 40 allowed by the bend he aims at 30. At 2 m the share is 0 and he matches its
        // speed.
        const float share =
            Orvane::Utils::Clamp((_distanceToAhead - GapBehind) / RaceConfig().ObstacleHitDistance);
        speed = std::min(speed, std::lerp(_aheadRB->Velocity().Length(), speed, share));
    }
    SetVertical(DemandFor(std::min(SpeedLimit(), speed)));
}

void RaceAIControl::UpdateOffset() {
    const RaceAIConfig& config = RaceConfig();
    // The nearer the vehicle, the quicker he moves over: at 3 of 15 m the rate is 0.8, which at a
    // ChangeHorizontalOffsetSpeed of 3 makes 2.4 m/s. With nobody ahead it is 0.6 m/s.
    const float rate =
        _aheadRB ? 1 - _distanceToAhead / config.ObstacleHitDistance : FreeOffsetRate;
    const float offset = Orvane::Utils::MoveTowards(
        _currentHorizontalOffset, WantedOffset(),
        rate * Engine::Time::PhysicsStep * config.ChangeHorizontalOffsetSpeed);
    // Clamped after the move, because the zones change along the line: where they narrow, the
    // offset is cut at once and not at the rate above.
    _currentHorizontalOffset = Orvane::Utils::Clamp(offset, -_targetPoint.OvertakeZoneLeft,
                                                    _targetPoint.OvertakeZoneRight);
}

// Offsets to the left are negative. A vehicle seen at one side sends him to the far edge of the
// other; one seen only in the middle lets him keep to the side he is on, and from the line itself
// he goes left.
float RaceAIControl::WantedOffset() const {
    const float left = -_targetPoint.OvertakeZoneLeft;
    const float right = _targetPoint.OvertakeZoneRight;
    const auto& [leftView, rightView, middleView] = _frontViews;
    if (leftView && rightView)
        return Config().OffsetToTargetPoint != 0 && *leftView < *rightView ? right : left;
    if (leftView) return right;
    if (rightView) return left;
    if (middleView) return _currentHorizontalOffset > 0 ? right : left;
    // Back to the line once whom he has passed is behind.
    const bool isWayBackFree = _isRearFree[_currentHorizontalOffset > 0 ? 0 : 1];
    return isWayBackFree ? 0 : _currentHorizontalOffset;
}

void RaceAIControl::LookAhead() {
    const RaceAIConfig& config = RaceConfig();
    const double now = Engine::Time::GameTime();
    if (now - _lastFrontTime < config.MainHitDelayTime) return;
    _lastFrontTime = now;
    _aheadRB = nullptr;
    // The largest value lets the first hit below win, and after it only a nearer one.
    _distanceToAhead = std::numeric_limits<float>::max();

    const Engine::Pose place = Car().RB().Place();
    const Vector3 extents = Car().Bounds.Size() * 0.5f;
    const float side = extents.X + config.OffsetForMainHitPoints;
    const Vector3 eyes[] = {
        {-side, config.HitPointHeight, extents.Z},
        {side, config.HitPointHeight, extents.Z},
        {Car().Bounds.Center().X, config.HitPointHeight, extents.Z + MiddleViewAhead}};
    for (std::size_t i = 0; i < _frontViews.size(); ++i) {
        // Turns the side rays inwards: at a half width of 0.4 m an eye sits 1.1 m out, and over 15
        // m its ray comes in by 1.1 * 0.8 = 0.88 m.
        const Vector3 direction{-eyes[i].X * config.OffsetForMainHitDirections, 0,
                                config.ObstacleHitDistance};
        // The middle ray reaches only half as far, 7.5 m by default.
        const float length = config.ObstacleHitDistance * (i == 2 ? 0.5f : 1);
        Engine::RayHit hit;
        _frontViews[i].reset();
        if (!SeesVehicle(place.ToWorld(eyes[i]), place.Rotation * direction, length, hit)) continue;
        // Kept even if another view is nearer, since WantedOffset() compares the sides.
        _frontViews[i] = hit.Distance;
        if (hit.Distance >= _distanceToAhead) continue;
        _distanceToAhead = hit.Distance;
        _aheadRB = hit.Body;
    }
}

void RaceAIControl::LookFromRear() {
    const RaceAIConfig& config = RaceConfig();
    const double now = Engine::Time::GameTime();
    if (now - _lastRearTime < config.AdditionalHitDelayTime) return;
    _lastRearTime = now;
    const Engine::Pose place = Car().RB().Place();
    const Vector3 extents = Car().Bounds.Size() * 0.5f;
    for (std::size_t i = 0; i < _isRearFree.size(); ++i) {
        const float side = extents.X + config.OffsetForAdditionalHitPoints;
        const Vector3 eye{i == 0 ? -side : side, config.HitPointHeight, -extents.Z};
        Engine::RayHit hit;
        // The ray starts beside the tail, so the car's whole length is added to reach as far
        // beyond the nose: 15 + 2 = 17 m for a car 2 m long. A side is free only with nobody
        // alongside or that far ahead.
        _isRearFree[i] = !SeesVehicle(place.ToWorld(eye), place.Rotation * Vector3::Forward,
                                      config.ObstacleHitDistance + 2 * extents.Z, hit);
    }
}

}  // namespace Zelvic

/*
 * Keeps a driver's place on a route as a distance and the route point that belongs to it. Prepare
 * settles the route and the config and searches the whole route once. After that Drive only moves
 * the place forward, before DriveOn of the derived class steers by points ahead of it.
 */
#include "game/proving_ground/riders/PositioningAIControl.h"

#include <algorithm>
#include <limits>

#include "engine/base/Time.h"

namespace Zelvic {
namespace {

constexpr float SearchStep = 0.5f;  // m

}  // namespace

void PositioningAIControl::Prepare() {
    if (!AIPath) AIPath = Zelvic::AIPath::GetPath(Car());
    if (!AIPath || AIPath->Length() <= 0) return StayOff("AIPath not found");
    // The config can come from the path, so the path has to be settled first.
    if (!AIConfigAsset) AIConfigAsset = AIPath->AIConfigAsset;
    if (!AIConfigAsset) return StayOff("AIConfig not found");
    FindProgress();
}

bool PositioningAIControl::Finished() const {
    return !AIPath->LoopedPath && _progressDistance >= AIPath->Length();
}

void PositioningAIControl::FindProgress() {
    float nearest = std::numeric_limits<float>::max();
    for (float distance = 0; distance <= AIPath->Length(); distance += SearchStep) {
        const RoutePoint point = AIPath->GetRoutePoint(distance);
        const float squared = (point.Position - Car().Position()).SquaredLength();
        // Of equally near points the one with the smaller distance stays.
        if (squared >= nearest) continue;
        nearest = squared;
        _progressDistance = distance;
        _progressPoint = point;
    }
}

void PositioningAIControl::UpdateProgress() {
    // At 30 m/s and a physics step of 0.02 s this is 0.6 m. The lower bound of 0.5 m lets the loop
    // get on even when the car hardly moves.
    const float step = std::max(Car().CurrentSpeed() * Engine::Time::PhysicsStep, SearchStep);
    // The product is negative while the point lies behind the car, so progress never runs
    // backwards.
    while (Dot(_progressPoint.Position - Car().Position(), _progressPoint.Direction) < 0) {
        _progressDistance += step;
        _progressPoint = AIPath->GetRoutePoint(_progressDistance);
    }
}

RoutePoint PositioningAIControl::TargetPoint() const {
    return PointAhead(Config().OffsetToTargetPoint, Config().SpeedFactorToTargetPoint);
}

RoutePoint PositioningAIControl::TurnPredictionPoint() const {
    return PointAhead(Config().OffsetTurnPrediction, Config().SpeedFactorToTurnPrediction);
}

RoutePoint PositioningAIControl::PointAhead(float offset, float speedFactor) const {
    // With an offset of 5, a factor of 0.5 and 20 m/s the point lies 15 m ahead.
    return AIPath->GetRoutePoint(_progressDistance + offset + speedFactor * Car().CurrentSpeed());
}

void PositioningAIControl::Drive() {
    if (Finished()) return Stand();
    SetHandBrake(false);
    UpdateProgress();
    if (!BacksOff()) DriveOn();
}

}  // namespace Zelvic

/*
 * Turns waypoints into a curve that can be asked by distance, and keeps a list of the lines that
 * are open. OnCreated enters the line there and caches points and running distances, which the
 * later queries rely on. GetRoutePosition finds the segment for a distance through FirstBeyond and
 * blends the places and numbers of its two ends; GetRoutePoint calls it twice to get a direction.
 * The static methods search the list and skip lines that are gone.
 */
#include "game/driving/line/AIPath.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

#include "engine/base/Log.h"
#include "engine/physics/Units.h"
#include "engine/scene/Register.h"
#include "game/driving/controllers/CarController.h"

using Engine::Vector3;

namespace Zelvic {

REGISTER_COMPONENT(AIPath);

namespace {

constexpr float DirectionStep = 0.1f;  // m
constexpr float Far = std::numeric_limits<float>::max();

// Runs from p1 at t = 0 to p2 at t = 1; p0 and p3 only shape the bend.
Vector3 CatmullRom(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) {
    return 0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * (t * t) +
                   (3 * p1 - p0 - 3 * p2 + p3) * (t * t * t));
}

float Between(float from, float to, float share) {
    return from + (to - from) * share;
}

// The distance is squared and goes both ways: only points nearer than what is passed in count, and
// it is lowered to the best one. Without any such point it stays as it was and the answer is 0.
std::size_t NearestPoint(const std::vector<Vector3>& points, Vector3 position, float& distance) {
    std::size_t nearest = 0;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const float squared = (points[i] - position).SquaredLength();
        if (squared >= distance) continue;
        distance = squared;
        nearest = i;
    }
    return nearest;
}

}  // namespace

void AIPath::OnCreated() {
    if (IsPerfectPath) _firstPath = this;
    // Lines of an earlier scene must go first, or this one wouldn't be seen as the first.
    std::erase_if(_paths, [](const Engine::Ref<AIPath>& path) { return !path; });
    if (_paths.empty()) _firstPath = this;
    _paths.push_back(this);

    _pointsCount = static_cast<int>(Waypoints.size());
    if (_pointsCount > 1) CachePositionsAndDistances();
    for (WaypointData& waypoint : Waypoints)
        waypoint.SpeedLimit = std::clamp(waypoint.SpeedLimit, 0.0f, MaxSpeedLimit);
}

void AIPath::CachePositionsAndDistances() {
    float distance = 0;
    for (const WaypointData& waypoint : Waypoints) {
        const Vector3 position = waypoint.Position();
        if (!_points.empty()) distance += Distance(_points.back(), position);
        _points.push_back(position);
        _distances.push_back(distance);
    }
    if (!LoopedPath) return;
    // The way back to the start is a segment as well: a square with sides of 10 m gets 0, 10, 20,
    // 30, 40.
    _distances.push_back(distance + Distance(_points.back(), _points.front()));
    _points.push_back(_points.front());
}

// Waypoints stand about evenly, so the place is nearly known before anything is compared.
int AIPath::FirstBeyond(float distance) const {
    const int count = static_cast<int>(_distances.size());
    const float share = Length() > 0 ? distance / Length() : 0;
    // The guess may be off to either side, so one loop walks back and the other forward. The
    // result is the first place whose distance is greater, or the count if there is none.
    int place = std::clamp(static_cast<int>(share * static_cast<float>(count - 1)), 0, count);
    while (place > 0 && _distances[place - 1] > distance)
        --place;
    while (place < count && _distances[place] <= distance)
        ++place;
    return place;
}

RoutePoint AIPath::GetRoutePosition(float distance) const {
    const int count = _pointsCount;
    const float length = Length();
    float along = std::min(distance, length);
    if (LoopedPath)
        along = std::clamp(distance - length * std::floor(distance / length), 0.0f, length);

    // On that square 25 m gives segment 3, so it runs from waypoint 2 to 3 with a share of 0.5. At
    // exactly 40 m the segment is 5, and the remainders lead back to waypoint 0 with a share of 0.
    const int segment = FirstBeyond(along);
    const int from = (segment + count - 1) % count;
    const int to = segment % count;
    const float fromDistance = _distances[from];
    // Taken by the size of _distances and not by count: a closed line's last segment ends at its
    // full length, not at 0.
    const float toDistance = _distances[segment % _distances.size()];
    const float share =
        fromDistance == toDistance
            ? 0
            : std::clamp((along - fromDistance) / (toDistance - fromDistance), 0.0f, 1.0f);

    // An open line has nothing before its first point and nothing after its last one.
    const int before =
        LoopedPath ? (segment + count - 2) % count : (std::max(segment, 2) + count - 2) % count;
    const int after = LoopedPath ? (segment + 1) % count
                                 : std::min(segment + 1, static_cast<int>(_points.size()) - 1);

    const WaypointData& a = Waypoints[from];
    const WaypointData& b = Waypoints[to];
    return {
        .Position = CatmullRom(_points[before], _points[from], _points[to], _points[after], share),
        .Distance = along,
        .OvertakeZoneLeft = Between(a.OvertakeZoneLeft, b.OvertakeZoneLeft, share),
        .OvertakeZoneRight = Between(a.OvertakeZoneRight, b.OvertakeZoneRight, share),
        .SpeedLimit = Between(a.SpeedLimit, b.SpeedLimit, share) / Engine::KilometresPerHour};
}

RoutePoint AIPath::GetRoutePoint(float distance) const {
    RoutePoint point = GetRoutePosition(distance);
    const Vector3 way = GetRoutePosition(distance + DirectionStep).Position - point.Position;
    const float length = way.Length();
    // At the end of an open line both places are the same, and the direction keeps its initial
    // value.
    if (length > 0.00001f) point.Direction = way / length;
    return point;
}

AIPath* AIPath::GetPath(std::string_view name) {
    for (const Engine::Ref<AIPath>& path : _paths)
        if (path && path->GetObject().Name().find(name) != std::string::npos) return path.Get();
    return nullptr;
}

AIPath* AIPath::GetClosestPath(const CarController& vehicle) {
    const Vector3 position = vehicle.Position();
    AIPath* closest = nullptr;
    float best = Far;
    for (const Engine::Ref<AIPath>& path : _paths) {
        if (!path) continue;
        // A fallback, so that a line without cached points is still returned when no other has
        // any.
        if (!closest) closest = path.Get();
        if (path->_points.empty()) continue;
        const float squared = (path->_points.front() - position).SquaredLength();
        if (squared >= best) continue;
        best = squared;
        closest = path.Get();
    }
    return closest;
}

AIPath* AIPath::GetClosestPath(AIPath* current, Vector3 position, bool excludesCurrent) {
    AIPath* closest = current;
    float best = Far;
    for (const Engine::Ref<AIPath>& path : _paths) {
        if (!path || (excludesCurrent && path == current)) continue;
        const float bestBefore = best;
        NearestPoint(path->_points, position, best);
        // Since best carries over from line to line, it only falls when this one comes nearer than
        // all before; on a tie the earlier line stays.
        if (best < bestBefore) closest = path.Get();
    }
    return closest;
}

float AIPath::PathProgressDistance(const AIPath* path, Vector3 position) {
    if (!path || path->_points.empty()) return 0;
    float squared = Far;
    // Jumps from waypoint to waypoint. At the start of a closed line the first point wins over its
    // repetition at the end, so the answer is 0 and not the whole length.
    return path->_distances[NearestPoint(path->_points, position, squared)];
}

Engine::Object* AIPath::GetLastPoint() const {
    return Waypoints.empty() ? nullptr : Waypoints.back().Point.Get();
}

void AIPath::AddWaypointAtPosition(Vector3 position, float leftOvertakeZone,
                                   float rightOvertakeZone, float speedLimit) {
    Engine::Object& point =
        Engine::Object::Create(fmt::format("Waypoint-{}", Waypoints.size()), GetObject());
    point.SetPosition(position);
    WaypointData waypoint{&point, leftOvertakeZone, rightOvertakeZone, speedLimit};
    if (!Waypoints.empty()) {
        // Copies all of the last waypoint, so its point has to be replaced afterwards.
        waypoint = Waypoints.back();
        waypoint.Point = &point;
    }
    Waypoints.push_back(waypoint);
}

void AIPath::DebugSplineLength() const {
    Engine::Log::Info(fmt::format("Spline Length: {}", Length()));
}

}  // namespace Zelvic

#pragma once

#include "game/driving/line/RoutePoint.h"
#include "game/driving/line/WaypointData.h"
#include "game/driving/riders/RaceAIConfigAsset.h"

namespace Zelvic {

class CarController;

/// A line along a track, which riders follow and by which their progress is measured: a smooth
/// curve through its waypoints. Distances count straight from waypoint to waypoint.
class AIPath : public Engine::Component {
public:
    bool IsPerfectPath = false;
    bool LoopedPath = true;
    float MaxSpeedLimit = 150;                       // km/h, for all its waypoints
    Engine::Share<RaceAIConfigAsset> AIConfigAsset;  // for drivers without one of their own
    std::vector<WaypointData> Waypoints;             // as driven

    /// The track's racing line: the last one marked as perfect, or else the first one.
    static AIPath* FirstPath() { return _firstPath.Get(); }
    static AIPath* GetPath(const CarController&) { return FirstPath(); }
    /// Whose name contains this; the first such line, or none.
    static AIPath* GetPath(std::string_view name);
    /// The one that starts nearest to the vehicle.
    static AIPath* GetClosestPath(const CarController& vehicle);
    /// The one that comes nearest to a place; the present one when there is no other.
    static AIPath* GetClosestPath(AIPath* current, Engine::Vector3 position, bool excludesCurrent);
    /// Of the waypoint that is nearest to a place.
    static float PathProgressDistance(const AIPath* path, Engine::Vector3 position);

    float Length() const { return _distances.empty() ? 0 : _distances.back(); }  // m
    const std::vector<Engine::Vector3>& Points() const { return _points; }
    const std::vector<float>& Distances() const { return _distances; }
    Engine::Object* GetLastPoint() const;

    /// Any distance: a closed line goes on from its start. Needs a line of two waypoints or more.
    RoutePoint GetRoutePoint(float distance) const;
    /// The same without a direction, for half the price.
    RoutePoint GetRoutePosition(float distance) const;

    /// For those who make tracks: the first waypoint takes the numbers, later ones those of the
    /// last.
    void AddWaypointAtPosition(Engine::Vector3 position, float leftOvertakeZone,
                               float rightOvertakeZone, float speedLimit);
    void DebugSplineLength() const;

    void OnCreated() override;

private:
    void CachePositionsAndDistances();
    int FirstBeyond(float distance) const;

    static inline Engine::Ref<AIPath> _firstPath;
    static inline std::vector<Engine::Ref<AIPath>> _paths;  // as they were opened

    // A closed line ends with its first point once more.
    std::vector<Engine::Vector3> _points;
    std::vector<float> _distances;
    int _pointsCount = 0;

    BOOST_DESCRIBE_CLASS(AIPath, (Component),
                         (IsPerfectPath, LoopedPath, MaxSpeedLimit, AIConfigAsset, Waypoints,
                          DebugSplineLength),
                         (), ())
};

}  // namespace Zelvic

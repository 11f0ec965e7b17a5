#pragma once

#include "engine/scene/Object.h"

namespace Zelvic {

/// One authored place on a line.
struct WaypointData {
    Engine::Ref<Engine::Object> Point;
    float OvertakeZoneLeft = 0;  // m beside the line
    float OvertakeZoneRight = 0;
    float SpeedLimit = 0;  // km/h

    /// The world's origin when the point is gone.
    Engine::Vector3 Position() const { return Point ? Point->Position() : Engine::Vector3{}; }
    Engine::Vector3 LocalPosition() const {
        return Point ? Point->LocalPosition() : Engine::Vector3{};
    }

    BOOST_DESCRIBE_CLASS(WaypointData, (), (Point, OvertakeZoneLeft, OvertakeZoneRight, SpeedLimit),
                         (), ())
};

}  // namespace Zelvic

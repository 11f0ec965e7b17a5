#pragma once

#include "engine/base/Vector3.h"

namespace Zelvic {

/// What a line looks like at one distance along it.
struct RoutePoint {
    Engine::Vector3 Position;
    Engine::Vector3 Direction;   // of travel; zero beyond the end of an open line
    float Distance = 0;          // m, within the line's length
    float OvertakeZoneLeft = 0;  // m beside the line
    float OvertakeZoneRight = 0;
    float SpeedLimit = 0;  // m/s
};

}  // namespace Zelvic

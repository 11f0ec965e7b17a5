#pragma once

#include <optional>

#include "engine/base/Vector3.h"
#include "game/bike/vehicle/RacingVehicle.h"

namespace Orvane::Race {

/// Where a bike is seen to touch the road.
struct WheelMarks {
    Engine::Vector3 Front;
    Engine::Vector3 Rear;
    Engine::Vector3 Up;  // off the road
    float Opacity;       // of the bike, which fades out of the camera's way

    /// None while it jumps, lies there, or isn't shown.
    static std::optional<WheelMarks> Of(const Vehicle::RacingVehicle& vehicle);
};

}  // namespace Orvane::Race

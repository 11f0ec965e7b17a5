#pragma once

#include "engine/scene/Object.h"

namespace Orvane::Vehicle {
class RacingVehicle;
}

namespace Orvane::Race {

/// A rider fell out of the race, which is worth a picture within the picture.
struct RacePIPCrashEvent {
    Engine::Ref<Engine::Object> Target;
    Engine::Ref<Vehicle::RacingVehicle> RacingVehicle;
};

}  // namespace Orvane::Race

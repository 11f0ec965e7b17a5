#pragma once

#include "game/bike/vehicle/RacingVehicle.h"

namespace Orvane::Race {

/// The picture of a fallen rider closes.
struct RacePIPCrashHideEvent {
    Engine::Ref<Vehicle::RacingVehicle> CrashVehicle;
};

}  // namespace Orvane::Race

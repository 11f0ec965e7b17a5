#pragma once

#include "game/driving/riders/RaceAIConfigAsset.h"

namespace Orvane::Race {
class RacePaceVehicle;
}

namespace Orvane::Vehicle {

class VehicleControlInput;

namespace AI {
class AIFollowSpline;
class AIOvertake;
class AISensor;
}  // namespace AI

/// What the parts of a computer's rider know of their own bike and of those around it.
class IVehicleControllerComponent {
public:
    virtual AI::AIFollowSpline& FollowSpline() = 0;
    virtual AI::AIOvertake& OvertakeControl() = 0;
    virtual AI::AISensor& Sensor() = 0;
    virtual const Zelvic::RaceAIConfigAsset& AIConfig() = 0;
    virtual Vehicle::VehicleControlInput& VehicleControlInput() = 0;
    virtual Race::RacePaceVehicle& RacePaceVehicle() = 0;

protected:
    ~IVehicleControllerComponent() = default;
};

}  // namespace Orvane::Vehicle

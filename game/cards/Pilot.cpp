#include "game/cards/Pilot.h"

#include "game/vehicle/BikeControllerComponent.h"

namespace Orvane {

void Pilot::SetBikeController(Vehicle::BikeControllerComponent& controller) {
    _bikeController = &controller;
}

}  // namespace Orvane

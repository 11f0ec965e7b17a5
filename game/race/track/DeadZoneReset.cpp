/*
 * Lifts a bike that has entered the zone to just above its progress point and takes all its
 * motion, so that the fall doesn't go on from there.
 */
#include "game/race/track/DeadZoneReset.h"

#include "engine/physics/Collider.h"
#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(DeadZoneReset);

void DeadZoneReset::OnTriggerEntered(Engine::Collider& other) {
    // Moves the layer's bit to the lowest place: a mask of 8 lets layer 3 through, as 8 >> 3 & 1
    // is 1.
    if (_vehicleLayer >> other.GetObject().Layer() & 1) BikeTrigger::OnTriggerEntered(other);
}

void DeadZoneReset::OnBikeEntered(Vehicle::BikeControllerComponent& bike) {
    Engine::Vector3 place = bike.RacingVehicle().ProgressPoint().Position;
    place.Y += _resetY;
    bike.RB().SetPosition(place);
    bike.RB().SetVelocity({});
    bike.RB().SetAngularVelocity({});
}

}  // namespace Orvane::Race

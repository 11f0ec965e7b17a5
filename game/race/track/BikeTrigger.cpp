/*
 * Finds the race bike behind a collider and passes it on to the derived trigger; anything else is
 * ignored.
 */
#include "game/race/track/BikeTrigger.h"

#include "engine/physics/Collider.h"

namespace Orvane::Race {

void BikeTrigger::OnTriggerEntered(Engine::Collider& other) {
    const Engine::RigidBody* body = other.Body();
    if (auto* bike = body ? body->GetObject().Get<Vehicle::BikeControllerComponent>() : nullptr)
        OnBikeEntered(*bike);
}

}  // namespace Orvane::Race

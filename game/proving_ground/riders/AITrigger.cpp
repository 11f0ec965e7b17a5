/*
 * Fills the boost of a car that enters the zone, provided the zone grants any; colliders without a
 * body or a CarController are ignored.
 */
#include "game/proving_ground/riders/AITrigger.h"

#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Register.h"
#include "game/driving/controllers/CarController.h"

namespace Zelvic {

REGISTER_COMPONENT(AITrigger);

void AITrigger::OnTriggerEntered(Engine::Collider& other) {
    const Engine::RigidBody* body = other.Body();
    auto* car = body ? body->GetObject().Get<CarController>() : nullptr;
    if (car && Boost()) car->FillBoost();
}

}  // namespace Zelvic

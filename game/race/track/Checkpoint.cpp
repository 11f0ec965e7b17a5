#include "game/race/track/Checkpoint.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/Register.h"
#include "game/race/track/CheckpointController.h"
#include "game/race/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

REGISTER_COMPONENT(Checkpoint);

void Checkpoint::OnCreated() {
    _controller = GetObject().GetAbove<CheckpointController>();
    CheckpointController::OnRaceFinished.Add(*this, &Checkpoint::DisableVisual);
}

void Checkpoint::OnChildTriggerEnter(const Engine::Collider& collider) {
    const Engine::RigidBody* body = collider.Body();
    auto* bike = body ? body->GetObject().Get<Vehicle::BikeControllerComponent>() : nullptr;
    if (bike && _controller) _controller->CheckpointTriggered(bike->RacingVehicle(), *this);
}

}  // namespace Orvane::Race

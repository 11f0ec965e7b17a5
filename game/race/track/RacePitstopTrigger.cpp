#include "game/race/track/RacePitstopTrigger.h"

#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Register.h"
#include "game/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RacePitstopTrigger);

void RacePitstopTrigger::OnTriggerEntered(Engine::Collider& other) {
    const Engine::RigidBody* body = other.Body();
    if (auto* bike = body ? body->GetObject().Get<Vehicle::BikeControllerComponent>() : nullptr)
        bike->FollowSpline().SwitchCurrentAIPath(_pathName);
}

}  // namespace Orvane::Race

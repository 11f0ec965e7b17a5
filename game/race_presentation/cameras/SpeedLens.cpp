/*
 * Widens the picture with the bike's speed: the final stage of a shot gets a field of view between
 * two limits, while earlier stages, and targets without a rigid body, leave it as it was.
 */
#include "game/race_presentation/cameras/SpeedLens.h"

#include <algorithm>
#include <cmath>

#include "engine/physics/RigidBody.h"
#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(SpeedLens);

void SpeedLens::Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                       Engine::CameraShot& shot) {
    const Engine::Object* const bike = camera.LookTarget();
    const auto* const body = bike ? bike->Get<Engine::RigidBody>() : nullptr;
    if (stage != Engine::CameraStage::Final || !body) return;
    // With the values of the header, 37.5 m/s gives a share of 0.5 and 71 degrees; from 75 m/s on
    // it stays at 80.
    const float share = std::min(body->Velocity().Length() / _topSpeed, 1.0f);
    shot.FieldOfView = std::lerp(_narrowest, _widest, share);
}

}  // namespace Orvane::Race

/*
 * Pushes the vehicle above it in each physics step with a force that grows with speed. It acts at
 * this object's position, so an object away from the centre of mass also turns the vehicle.
 */
#include "game/proving_ground/bodies/AerodynamicForce.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/driving/controllers/VehicleController.h"

namespace Zelvic {

REGISTER_COMPONENT(AerodynamicForce);

void AerodynamicForce::OnStarted() {
    _vehicle = GetObject().GetAbove<VehicleController>();
    if (_vehicle) return;
    Engine::Log::Error("VehicleController not found");
    Destroy();
}

void AerodynamicForce::OnPhysics() {
    // Set along the object's own axes, so the force tilts with it.
    const Engine::Vector3 force =
        GetObject().Rotation() * Engine::Vector3{0, MaxUpForce, MaxForwardForce};
    // With the defaults, 50 m/s is half of MaxSpeed and gives -500 N upwards, which presses down.
    const float share = Orvane::Utils::ShareOf(_vehicle->CurrentSpeed(), MaxSpeed);
    _vehicle->RB().AddForceAt(force * share, GetObject().Position());
}

}  // namespace Zelvic

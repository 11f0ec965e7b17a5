/*
 * Keeps the camera behind the bike and turned to the rider's hips. After a crash only the turning
 * goes on, and the position is left to others, such as MotorcycleController. Without a bike or a
 * rider the camera stays still.
 */
#include "game/proving_ground/motorcycle/MotorcycleCamera.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/driving/riders/Ragdoll.h"
#include "game/proving_ground/motorcycle/MotorcycleController.h"

using Engine::Vector3;

namespace Orvane::Vehicle {

REGISTER_COMPONENT(MotorcycleCamera);

namespace {

constexpr float NearestSpeed = 90;  // km/h, at which it has come a metre nearer

}  // namespace

void MotorcycleCamera::OnStarted() {
    _motorcycle = Engine::Scenes::FindFirst<MotorcycleController>();
    const auto* rider = Engine::Scenes::FindFirst<Ragdoll>();
    if (rider) _target = rider->GetObject().FindDeep("Hips");
}

void MotorcycleCamera::OnLate() {
    if (!_motorcycle || !_target) return;
    const Engine::Object& bike = _motorcycle->GetObject();
    if (!_motorcycle->IsCrashed()) {
        const Vector3 forward = bike.Forward();
        // Level, so that the bike's pitch doesn't lift or lower the camera.
        const Vector3 along = Vector3{forward.X, 0, forward.Z}.Normalized();
        // With an offset of -4.2, 45 km/h gives -3.7 m and anything from 90 km/h gives -3.2 m.
        const float nearer = std::min(_motorcycle->Speed() / NearestSpeed, 1.0f);
        GetObject().SetPosition(bike.Position() + along * (nearer + Offset.Z) +
                                Vector3::Up * Offset.Y);
    }
    // Comes after the move, since the direction depends on the new position.
    GetObject().SetRotation(Engine::Quaternion::LookRotation(_target->Position() + RotationOffset -
                                                             GetObject().Position()));
}

}  // namespace Orvane::Vehicle

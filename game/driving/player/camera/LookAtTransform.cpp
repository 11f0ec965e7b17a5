/*
 * Turns its object towards a target in the late update, and leaves the rotation as it is without
 * one.
 */
#include "game/driving/player/camera/LookAtTransform.h"

#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(LookAtTransform);

void LookAtTransform::OnLate() {
    if (!TargetTransform) return;
    Engine::Object& object = GetObject();
    Engine::Vector3 way = TargetTransform->Position() - object.Position();
    // The result is set as a local rotation, so the way must be in the parent's space;
    // LocalPositionOffset counts along the parent's axes too.
    if (const Engine::Object* parent = object.Parent()) way = parent->Rotation().Inverse() * way;
    object.SetLocalRotation(Engine::Quaternion::LookRotation(way + LocalPositionOffset) *
                            Engine::Quaternion::Euler(RotationOffset));
}

}  // namespace Zelvic

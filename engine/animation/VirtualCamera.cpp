#include "engine/animation/VirtualCamera.h"

#include <algorithm>

#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(VirtualCamera);

}  // namespace

CameraShot VirtualCamera::Shoot(bool jumps) {
    Object& object = GetObject();
    CameraShot shot{object.Position(), object.Rotation(), FieldOfView};
    std::vector<ICameraMove*> moves;
    std::vector<ICameraExtension*> extensions;
    for (const Share<Component>& component : object.Components()) {
        if (!component->IsEnabled()) continue;
        if (auto* move = dynamic_cast<ICameraMove*>(component.Get())) moves.push_back(move);
        if (auto* extension = dynamic_cast<ICameraExtension*>(component.Get()))
            extensions.push_back(extension);
    }

    for (const CameraStage stage : {CameraStage::Follow, CameraStage::Aim, CameraStage::Final}) {
        for (ICameraMove* move : moves)
            move->Move(*this, stage, shot, jumps);
        // The camera keeps what moved it, so that it stays there once its target is gone; what
        // extensions add must not add up from frame to frame.
        if (!moves.empty() && stage == CameraStage::Follow) object.SetPosition(shot.Position);
        if (!moves.empty() && stage == CameraStage::Aim) object.SetRotation(shot.Rotation);
        for (ICameraExtension* extension : extensions)
            extension->Adjust(*this, stage, shot);
    }
    if (const Object* const sought = LookTarget())
        shot.Focus = std::max(
            Dot(sought->Position() - shot.Position, shot.Rotation * Vector3::Forward), 0.0f);
    return shot;
}

}  // namespace Engine

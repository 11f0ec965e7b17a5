/*
 * Places its object at the camera's eye, but no further than _farthest from what the live camera
 * looks at.
 */
#include "game/race_presentation/cameras/CloseEar.h"

#include "engine/animation/BestShotGroup.h"
#include "engine/animation/VirtualCamera.h"
#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(CloseEar);

namespace {

const Engine::Object* ShownBy(const Engine::RigCamera* live) {
    // A group is asked for the camera it shows at present; any other live camera must itself be a
    // VirtualCamera.
    const auto* const group = dynamic_cast<const Engine::BestShotGroup*>(live);
    const auto* const camera =
        group ? group->Shown() : dynamic_cast<const Engine::VirtualCamera*>(live);
    return camera ? camera->LookTarget() : nullptr;
}

}  // namespace

void CloseEar::OnLate() {
    const auto* const director = GetObject().GetAbove<Engine::CameraDirector>();
    if (!director) return;
    const Engine::Vector3 eye = director->GetObject().Position();
    const Engine::Object* const shown = ShownBy(director->Live());
    // With nothing shown the way is zero, so isFar stays false and shown is not dereferenced
    // below.
    const Engine::Vector3 way = shown ? eye - shown->Position() : Engine::Vector3();
    const bool isFar = way.Length() > _farthest;
    // With a limit of 5 and an eye 20 away, the object sits 5 from the target, on the line to the
    // eye.
    GetObject().SetPosition(isFar ? shown->Position() + way.Normalized() * _farthest : eye);
}

}  // namespace Orvane::Race

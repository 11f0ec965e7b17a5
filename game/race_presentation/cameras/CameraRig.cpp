/*
 * Aims a rider's cameras and chooses between them by priority. Missing cameras are skipped
 * throughout, so callers need not check for them.
 */
#include "game/race_presentation/cameras/CameraRig.h"

#include "engine/scene/Register.h"

using Engine::Object;
using Engine::VirtualCamera;

namespace Orvane::Race {

REGISTER_COMPONENT(CameraRig);

VirtualCamera* CameraRig::GetCamera(CameraType type) const {
    const auto index = static_cast<std::size_t>(type);
    // The order of AllCameras must match that of CameraType. A negative type turns into a huge
    // index, so this one check covers both ends.
    return index < AllCameras().size() ? AllCameras()[index] : nullptr;
}

void CameraRig::SetTarget(Object* target) {
    for (VirtualCamera* camera : AllCameras())
        SetCameraTarget(camera, target);
}

void CameraRig::SetCameraTarget(VirtualCamera* camera, Object* target) {
    SetTrackingTarget(camera, target);
    SetLookAtTarget(camera, target);
}

void CameraRig::SetTrackingTarget(VirtualCamera* camera, Object* target) {
    if (camera) camera->Target = target;
}

void CameraRig::SetLookAtTarget(VirtualCamera* camera, Object* target) {
    if (camera) camera->LookAt = target;
}

void CameraRig::SwitchCamera(CameraType type) {
    // Clearing first leaves at most one camera at LivePriority. If the wanted one is missing, all
    // stay at 0.
    ResetAllPriorities();
    if (VirtualCamera* camera = GetCamera(type)) camera->SetPriority(LivePriority);
}

void CameraRig::ResetAllPriorities() {
    for (VirtualCamera* camera : AllCameras())
        if (camera) camera->SetPriority(0);
}

}  // namespace Orvane::Race

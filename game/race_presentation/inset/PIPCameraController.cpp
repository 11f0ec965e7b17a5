/*
 * Switches the inset's camera on and off and aims its rig. The two are independent, so a target
 * can be set while the camera is off.
 */
#include "game/race_presentation/inset/PIPCameraController.h"

#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(PIPCameraController);

void PIPCameraController::ToggleCamera(bool isOn) {
    if (_pipCamera) _pipCamera->GetObject().SetActive(isOn);
}

void PIPCameraController::Show(Engine::Object* target, CameraType type) {
    if (!target || !_pipCameraRig) return;
    _pipCameraRig->SetTarget(target);
    _pipCameraRig->SwitchCamera(type);
}

}  // namespace Orvane::Race

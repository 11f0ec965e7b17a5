#include "game/race_presentation/cameras/CameraCullingController.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/race_presentation/cameras/RaceCameraFOVSetter.h"

namespace Orvane::Race {

REGISTER_COMPONENT(CameraCullingController);
REGISTER_COMPONENT(RaceCameraFOVSetter);

void CameraCullingController::TellMissing() {
    Engine::Log::Error("Camera is not assigned in CameraCullingController.");
}

}  // namespace Orvane::Race

/*
 * Logs that neither an assigned nor a main camera was found; the mask changes are in the header.
 */
#include "game/race_presentation/cameras/CameraCullingController.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(CameraCullingController);

void CameraCullingController::TellMissing() {
    Engine::Log::Error("Camera is not assigned in CameraCullingController.");
}

}  // namespace Orvane::Race

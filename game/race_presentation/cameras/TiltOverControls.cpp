#include "game/race_presentation/cameras/TiltOverControls.h"

#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(TiltOverControls);

void TiltOverControls::Adjust(const Engine::VirtualCamera&, Engine::CameraStage stage,
                              Engine::CameraShot& shot) {
    if (stage == Engine::CameraStage::Final)
        shot.Rotation = shot.Rotation * Engine::Quaternion::Euler(_angle, 0, 0);
}

}  // namespace Orvane::Race

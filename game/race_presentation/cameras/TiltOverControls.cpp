/*
 * Turns the finished shot in two steps: sideways by a share of the angle to the rider's middle,
 * which needs a target, then downwards by a fixed angle, which doesn't.
 */
#include "game/race_presentation/cameras/TiltOverControls.h"

#include "engine/base/Angle.h"
#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(TiltOverControls);

namespace {

constexpr float MiddleHeight = 0.8f;  // m, of a rider on his bike

}  // namespace

void TiltOverControls::Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                              Engine::CameraShot& shot) {
    if (stage != Engine::CameraStage::Final) return;
    if (const Engine::Object* const bike = camera.LookTarget()) {
        const Engine::Vector3 middle =
            bike->Position() + bike->Rotation() * Engine::Vector3::Up * MiddleHeight;
        const float turn = Engine::TurnBetween(HeadingOf(shot.Rotation * Engine::Vector3::Forward),
                                               HeadingOf(middle - shot.Position));
        // Multiplied from the left, so it turns about the world's vertical and keeps the horizon
        // as it was. If he is 10 degrees to the side, it turns by 8.5. The tilt below comes from
        // the right, about the camera's own axis.
        shot.Rotation = Engine::Quaternion::Euler(0, turn * _shareOfTurn, 0) * shot.Rotation;
    }
    shot.Rotation = shot.Rotation * Engine::Quaternion::Euler(_angle, 0, 0);
}

}  // namespace Orvane::Race

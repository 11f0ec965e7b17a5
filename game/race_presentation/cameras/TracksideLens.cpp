/*
 * Aims the final shot a little above the followed object and picks the angle at which a fixed
 * height of the world fills the picture at that distance.
 */
#include "game/race_presentation/cameras/TracksideLens.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Angle.h"
#include "engine/scene/Register.h"

namespace Orvane::CustomCamera {

REGISTER_COMPONENT(TracksideLens);

void TracksideLens::Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                           Engine::CameraShot& shot) {
    const Engine::Object* followed = camera.LookTarget();
    // From the very same place there would be no direction to look in.
    if (stage != Engine::CameraStage::Final || !followed || followed->Position() == shot.Position)
        return;
    const Engine::Vector3 middle = followed->Position() + Engine::Vector3::Up * (_height * _rise);
    shot.Rotation = Engine::Quaternion::LookRotation(middle - shot.Position);
    const float distance = std::max(Distance(followed->Position(), shot.Position), 1.0f);
    // Half the height over the distance gives half the angle: at 50 m, 2 * atan(4.5 / 50) is about
    // 10.3 degrees. Nearer than about 8 m it stays at 60, and beyond about 129 m at 4, where he
    // does get smaller.
    const float angle = 2 * std::atan(_height / 2 / distance) / Engine::RadiansPerDegree;
    shot.FieldOfView = std::clamp(angle, _narrowest, _widest);
}

}  // namespace Orvane::CustomCamera

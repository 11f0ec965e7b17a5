/*
 * Raises and re-aims the final shot while another bike is near it along the ground, and pushes it
 * forward while its own bike makes a pit stop. Both offsets last from frame to frame. They change
 * by at most _speed times the frame time, except that the pit offset is there at once.
 */
#include "game/race_presentation/cameras/KeepsDistance.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/race/RaceManager.h"

using Engine::Vector3;

namespace Orvane::Race {

REGISTER_COMPONENT(KeepsDistance);

void KeepsDistance::Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                           Engine::CameraShot& shot) {
    const RaceManager* const race = RaceManager::Instance();
    const Engine::Object* const own = camera.LookTarget();
    if (stage != Engine::CameraStage::Final || !race || !own) return;
    float nearest = _distance;
    bool isInPits = false;
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : race->AllVehicles()) {
        if (!vehicle) continue;
        if (&vehicle->Controller().GetObject() == own) {
            isInPits = vehicle->IsPitstop();
            continue;
        }
        Vector3 way = vehicle->Controller().GetObject().Position() - shot.Position;
        way.Y = 0;
        nearest = std::min(nearest, way.Length());
    }
    // Linear in the distance: with 2.2 m and 0.7 m, a bike 1.1 m away asks for 0.35 m. With none
    // in reach, nearest is still _distance and this is 0.
    const float wanted = _highest * (1 - nearest / _distance);
    const float step = _speed * Engine::Time::FrameTime();
    _height = Utils::MoveTowards(_height, wanted, step);
    _nearer = isInPits ? _nearerInPits : Utils::MoveTowards(_nearer, 0, step);
    shot.Position += shot.Rotation * Vector3::Forward * _nearer;
    if (_height == 0) return;
    // Taken before the camera rises: the old line of sight as far out as the bike, so the same
    // point stays in the middle.
    const Vector3 seen =
        shot.Position + shot.Rotation * Vector3::Forward * Distance(own->Position(), shot.Position);
    shot.Position += Vector3::Up * _height;
    shot.Rotation = Engine::Quaternion::LookRotation(seen - shot.Position);
}

}  // namespace Orvane::Race

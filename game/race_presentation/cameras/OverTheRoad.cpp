/*
 * Puts the final shot above the racing line, _behind metres before the progress of the followed
 * bike, and looks at the bike itself. The progress is kept in _along and softened over time.
 */
#include "game/race_presentation/cameras/OverTheRoad.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/driving/line/AIPath.h"

namespace Orvane::Race {

REGISTER_COMPONENT(OverTheRoad);

void OverTheRoad::Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                         Engine::CameraShot& shot) {
    Engine::Object* const target = camera.LookTarget();
    const Zelvic::AIPath* const line = Zelvic::AIPath::FirstPath();
    if (stage != Engine::CameraStage::Final || !target || !line || line->Length() == 0) return;
    const float along = Zelvic::AIPath::PathProgressDistance(line, target->Position());
    // The shorter way round the lap: from 4990 to 10 on a line of 5000 m, it is 20 and not -4980.
    const float way = std::remainder(along - _along, line->Length());
    // A line's points lie metres apart, and he comes past one after the other.
    const bool isNew = std::exchange(_followed, target) != target || std::abs(way) > 60;
    // The share grows with the frame time, so the lag is the same at any frame rate.
    _along += isNew ? way : way * (1 - std::exp(-Engine::Time::FrameTime() / _lag));
    shot.Position =
        line->GetRoutePosition(_along - _behind).Position + Engine::Vector3::Up * _height;
    shot.Rotation = Engine::Quaternion::LookRotation(target->Position() - shot.Position);
}

}  // namespace Orvane::Race

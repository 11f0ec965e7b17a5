/*
 * Turns an object toward a target in each late frame, at once or, with a FollowSpeed above 0,
 * toward a point that trails behind it.
 */
#include "game/proving_ground/camera/LookAtTransform.h"

#include <utility>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/utils/VectorExtensions.h"

namespace Zelvic {

REGISTER_COMPONENT(LookAtTransform);

void LookAtTransform::OnLate() {
    if (!TargetTransform) return;
    Engine::Object& object = GetObject();
    const Engine::Vector3 target = TargetTransform->Position();
    // The first following frame counts as not late, so _seen and _lastPosition hold real places
    // before they are blended.
    const bool isLate = FollowSpeed > 0 && std::exchange(_hasSeen, true);
    _seen = isLate ? Orvane::Utils::SuperSmoothLerp(_seen, _lastPosition, target,
                                                    Engine::Time::FrameTime(), FollowSpeed)
                   : target;
    _lastPosition = target;
    Engine::Vector3 way = _seen - object.Position();
    // SetLocalRotation needs the direction in the parent's space.
    if (const Engine::Object* parent = object.Parent()) way = parent->Rotation().Inverse() * way;
    object.SetLocalRotation(Engine::Quaternion::LookRotation(way + LocalPositionOffset) *
                            Engine::Quaternion::Euler(RotationOffset));
}

}  // namespace Zelvic

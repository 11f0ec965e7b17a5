/*
 * Climbs from an object through its parents, either to find the nearest working body or to add up
 * the local poses on the way to a given object.
 */
#include "engine/physics/Mount.h"

#include "engine/physics/RigidBody.h"

namespace Engine {

RigidBody* BodyOver(const Object& object) {
    for (const Object* place = &object; place; place = place->Parent()) {
        RigidBody* body = place->Get<RigidBody>();
        if (body && body->IsWorking()) return body;
    }
    return nullptr;
}

std::optional<Pose> PlaceBelow(const Object& object, const Object& above) {
    Pose pose;
    const Object* place = &object;
    for (; place && place != &above; place = place->Parent()) {
        // Each level scales, turns, then shifts what lies below it. Unrotated, a child at x = 1
        // under a parent at 10 with scale 2 ends at 10 + 2 * 1 = 12.
        pose.Position =
            place->LocalPosition() + place->LocalRotation() * (place->LocalScale() * pose.Position);
        pose.Rotation = place->LocalRotation() * pose.Rotation;
    }
    if (!place) return std::nullopt;
    // Of the upper object only the scale goes in, not its position or rotation, so the result fits
    // a pose that has no scale of its own.
    pose.Position = above.Scale() * pose.Position;
    return pose;
}

}  // namespace Engine

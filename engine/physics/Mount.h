#pragma once

#include "engine/base/Pose.h"
#include "engine/scene/Object.h"

namespace Engine {

class RigidBody;

/// The nearest body in the world on an object or above it.
RigidBody* BodyOver(const Object& object);

/// Where an object stands as seen from one above it, whatever that one shows. None when it is no
/// longer below it.
std::optional<Pose> PlaceBelow(const Object& object, const Object& above);

}  // namespace Engine

#pragma once

#include <boost/describe/class.hpp>

#include "engine/base/Vector3.h"

namespace Zelvic {

/// A hinge on which a part may hang, in the part's own space.
struct PartJoint {
    Engine::Vector3 HingeAnchor;
    Engine::Vector3 HingeAxis = Engine::Vector3::Right;
    bool UseLimits = false;
    float MinLimit = 0;  // degrees about the axis from where the part belongs
    float MaxLimit = 0;
    float Bounciness = 0;  // at the limits, 0 to 1

    bool UseSpring = false;
    float SpringTargetPosition = 0;  // degrees
    float SpringForce = 0;           // N m a radian
    float SpringDamper = 0;          // N m s

    // Wind bends the spring and tears the part off.
    bool UseDetachSpeed = false;
    float SpringTargetPositionMaxSpeed = 0;  // degrees, at any speed in that direction
    float SpringForceMaxSpeed = 0;           // N m a radian, at MaxDetachSpeed
    float MaxDetachSpeed = 0;                // m/s, above which it begins to tear off
    int CarDirection = 1;                    // 1 forward, -1 backward
    float DetachTime = 0;                    // s above that speed

    BOOST_DESCRIBE_CLASS(PartJoint, (),
                         (HingeAnchor, HingeAxis, UseLimits, MinLimit, MaxLimit, Bounciness,
                          UseSpring, SpringTargetPosition, SpringForce, SpringDamper,
                          UseDetachSpeed, SpringTargetPositionMaxSpeed, SpringForceMaxSpeed,
                          MaxDetachSpeed, CarDirection, DetachTime),
                         (), ())
};

}  // namespace Zelvic

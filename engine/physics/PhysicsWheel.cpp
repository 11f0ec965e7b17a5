/*
 * Works out where a wheel's hub is: down the mount by the extension, spun about its axle first,
 * then steered.
 */
#include "engine/physics/PhysicsWheel.h"

#include "engine/physics/PhysicsBody.h"

namespace Engine {

Pose PhysicsWheel::HubPose() const {
    const Pose mount = Body ? Body->Now * Place : Place;
    return {mount.ToWorld({0, -Extension, 0}),
            mount.Rotation * Quaternion::AngleAxis(SteerAngle, Vector3::Up) *
                Quaternion::AngleAxis(SpinAngle, Vector3::Right)};
}

}  // namespace Engine

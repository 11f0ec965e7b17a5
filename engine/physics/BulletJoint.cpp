#include "engine/physics/BulletJoint.h"

#include <BulletDynamics/Dynamics/btRigidBody.h>

#include "engine/base/Angle.h"
#include "engine/physics/BulletShape.h"
#include "engine/physics/PhysicsBody.h"

namespace Engine {
namespace {

class MeasuredJoint final : public btGeneric6DofSpring2Constraint {
public:
    MeasuredJoint(btRigidBody& a, btRigidBody& b)
        : btGeneric6DofSpring2Constraint(a, b, btTransform::getIdentity(),
                                         btTransform::getIdentity()) {
        setJointFeedback(&Feedback);
    }
    btJointFeedback Feedback{};
};

// Bullet moves bodies around their centres of mass.
btTransform FromCenter(const PhysicsBody& body, const Pose& place) {
    return ToBullet(Pose{place.Position - body.LocalCenter, place.Rotation});
}

}  // namespace

btTypedConstraint& BulletJoint(PhysicsJoint& joint) {
    // Bullet counts how far its first body is turned against its second.
    if (!joint.Double)
        joint.Double = std::make_shared<MeasuredJoint>(*joint.First->Double, *joint.Second->Double);
    btGeneric6DofSpring2Constraint& copy = *joint.Double;
    copy.setFrames(FromCenter(*joint.First, joint.InFirst),
                   FromCenter(*joint.Second, joint.InSecond));
    const btVector3 least = ToBullet(joint.LeastAngles);
    const btVector3 most = ToBullet(joint.MostAngles);
    for (int axis = 0; axis < 3; ++axis) {
        btRotationalLimitMotor2& limit = *copy.getRotationalLimitMotor(axis);
        const bool isFree = most[axis] - least[axis] >= 2 * PhysicsJoint::FreeAngle;
        // The lower one above the upper one means none.
        limit.m_loLimit = isFree ? 1 : least[axis] / DegreesPerRadian;
        limit.m_hiLimit = isFree ? -1 : most[axis] / DegreesPerRadian;
        limit.m_enableMotor = joint.Friction > 0;
        limit.m_maxMotorForce = joint.Friction;
        limit.m_bounce = joint.Bounciness;
    }
    btRotationalLimitMotor2& hinge = *copy.getRotationalLimitMotor(0);
    hinge.m_enableSpring = joint.Spring.Stiffness > 0;
    hinge.m_springStiffness = joint.Spring.Stiffness;
    hinge.m_springDamping = joint.Spring.Damping;
    // A light door on a strong spring must not be thrown back and forth.
    hinge.m_springStiffnessLimited = hinge.m_springDampingLimited = true;
    hinge.m_equilibriumPoint = joint.Spring.Angle / DegreesPerRadian;
    return copy;
}

void TakeForce(PhysicsJoint& joint) {
    joint.Force =
        FromBullet(static_cast<const MeasuredJoint&>(*joint.Double).Feedback.m_appliedForceBodyA);
}

}  // namespace Engine

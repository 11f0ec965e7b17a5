#pragma once

// Only for source files of this folder: nobody else sees Bullet.

#include <BulletDynamics/ConstraintSolver/btGeneric6DofSpring2Constraint.h>

#include "engine/physics/PhysicsJoint.h"

namespace Engine {

/// Bullet's form of a joint between two bodies that have doubles, as they stand now.
btTypedConstraint& BulletJoint(PhysicsJoint& joint);
/// What the solver has found out.
void TakeForce(PhysicsJoint& joint);

}  // namespace Engine

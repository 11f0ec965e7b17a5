#pragma once

// Only for source files of this folder: nobody else sees Bullet.

#include <BulletCollision/CollisionShapes/btConvexShape.h>

#include "engine/physics/ColliderShape.h"

namespace Engine {

inline btVector3 ToBullet(Vector3 v) {
    return {v.X, v.Y, v.Z};
}
inline Vector3 FromBullet(const btVector3& v) {
    return {v.x(), v.y(), v.z()};
}
inline btTransform ToBullet(const Pose& pose) {
    const Quaternion& q = pose.Rotation;
    return btTransform(btQuaternion(q.X, q.Y, q.Z, q.W), ToBullet(pose.Position));
}

/// Bullet's form of a shape, made at the first call and kept with it.
const btCollisionShape& BulletShape(const ColliderShape& shape);

}  // namespace Engine

#pragma once

#include <cstdint>

#include "engine/base/Matrix4.h"

namespace Engine {

/// Where an object stands: its place, turn and size below its parent, and what follows of them in
/// the world, worked out when asked.
class Transform {
public:
    Transform() = default;
    Transform(const Transform&) = delete;
    Transform& operator=(const Transform&) = delete;

    Vector3 LocalPosition() const { return _position; }
    Quaternion LocalRotation() const { return _rotation; }
    Vector3 LocalScale() const { return _scale; }
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalScale(Vector3 scale);

    Vector3 Position() const { return WorldMatrix().Position(); }
    Quaternion Rotation() const;
    /// Exact as long as nothing above it is both turned and stretched.
    Vector3 Scale() const;
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);

    const Matrix4& WorldMatrix() const;
    Vector3 Right() const { return Rotation() * Vector3::Right; }
    Vector3 Up() const { return Rotation() * Vector3::Up; }
    Vector3 Forward() const { return Rotation() * Vector3::Forward; }
    Vector3 ToWorld(Vector3 localPoint) const { return WorldMatrix().TransformPoint(localPoint); }
    Vector3 ToLocal(Vector3 worldPoint) const;

    /// Grows whenever the world pose may have changed since it was last read.
    std::uint32_t PoseVersion() const { return _version; }

protected:
    ~Transform() = default;
    virtual const Transform* ParentTransform() const = 0;
    virtual void MarkChildrenMoved() = 0;
    void MarkMoved();

private:
    Vector3 _position;
    Quaternion _rotation;
    Vector3 _scale = Vector3::One;
    mutable Matrix4 _world;
    mutable bool _isWorldKnown = false;
    std::uint32_t _version = 1;
};

}  // namespace Engine

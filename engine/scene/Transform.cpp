/*
 * Keeps a pose below the parent and works out the world matrix only when it is asked for. A setter
 * that changes something drops the kept matrix here and below; the next reader builds it again,
 * asking the parents first.
 */
#include "engine/scene/Transform.h"

namespace Engine {

void Transform::SetLocalPosition(Vector3 position) {
    if (position == _position) return;
    _position = position;
    MarkMoved();
}

void Transform::SetLocalRotation(Quaternion rotation) {
    if (rotation == _rotation) return;
    _rotation = rotation;
    MarkMoved();
}

void Transform::SetLocalScale(Vector3 scale) {
    if (scale == _scale) return;
    _scale = scale;
    MarkMoved();
}

Quaternion Transform::Rotation() const {
    const Transform* parent = ParentTransform();
    return parent ? parent->Rotation() * _rotation : _rotation;
}

Vector3 Transform::Scale() const {
    const Transform* parent = ParentTransform();
    return parent ? parent->Scale() * _scale : _scale;
}

void Transform::SetPosition(Vector3 position) {
    const Transform* parent = ParentTransform();
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

void Transform::SetRotation(Quaternion rotation) {
    const Transform* parent = ParentTransform();
    // World rotation is the parent's times the local one, so the parent's inverse takes its share
    // out again. Normalizing keeps rounding errors from piling up.
    SetLocalRotation(parent ? (parent->Rotation().Inverse() * rotation).Normalized() : rotation);
}

const Matrix4& Transform::WorldMatrix() const {
    if (!_isWorldKnown) {
        _world = Matrix4::Pose(_position, _rotation, _scale);
        if (const Transform* parent = ParentTransform()) _world = parent->WorldMatrix() * _world;
        _isWorldKnown = true;
    }
    return _world;
}

Vector3 Transform::ToLocal(Vector3 worldPoint) const {
    return WorldMatrix().InversePose().TransformPoint(worldPoint);
}

void Transform::MarkMoved() {
    // Below an unknown pose nothing is known either: whoever reads a child's reads this one's
    // first.
    if (!_isWorldKnown) return;
    _isWorldKnown = false;
    // Counts steps from known to unknown, not moves: three moves without a read of the matrix
    // between them raise it by one at most.
    ++_version;
    MarkChildrenMoved();
}

}  // namespace Engine

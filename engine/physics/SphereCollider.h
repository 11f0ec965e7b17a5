/*
 * A ball-shaped collider, sized by its radius times the largest scale among the axes.
 */
#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

class SphereCollider : public Collider {
public:
    float Radius() const { return _radius; }  // m
    void SetRadius(float radius) { Change(_radius, radius); }

private:
    std::optional<ColliderShape> MakeShape(Vector3 scale, bool isFree) const override;
    // Only the centre matters, as a ball looks the same however it is turned.
    Pose ShapePlace() const override { return {_center, {}}; }

    float _radius = 0.5f;
    Vector3 _center;

    BOOST_DESCRIBE_CLASS(SphereCollider, (Collider), (), (), (_radius, _center))
};

}  // namespace Engine

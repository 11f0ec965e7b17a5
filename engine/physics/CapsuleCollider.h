#pragma once

#include <boost/describe/enum.hpp>

#include "engine/physics/Collider.h"

namespace Engine {

enum class CapsuleAxis { X, Y, Z };
BOOST_DESCRIBE_ENUM(CapsuleAxis, X, Y, Z)

class CapsuleCollider : public Collider {
public:
    float Radius() const { return _radius; }  // m
    float Height() const { return _height; }  // m, with both caps
    /// m; the height with both caps.
    void SetForm(float radius, float height, CapsuleAxis axis = CapsuleAxis::Y,
                 Vector3 center = {});

private:
    std::optional<ColliderShape> MakeShape(Vector3 scale, bool isFree) const override;
    Pose ShapePlace() const override;

    float _radius = 0.5f;
    float _height = 2;
    Vector3 _center;
    CapsuleAxis _axis = CapsuleAxis::Y;  // along its height

    BOOST_DESCRIBE_CLASS(CapsuleCollider, (Collider), (), (), (_radius, _height, _center, _axis))
};

}  // namespace Engine

#pragma once

#include "engine/physics/PhysicsCollider.h"
#include "engine/scene/Component.h"

namespace Engine {

class RigidBody;

/// A form that others meet. It belongs to the nearest body on its object or above; without one it
/// stands still, or is moved through its object. What it meets depends on its object's layer.
class Collider : public Component {
public:
    /// A trigger lets everything pass and notices it.
    bool IsTrigger() const { return _isTrigger; }
    void SetTrigger(bool isTrigger) { Change(_isTrigger, isTrigger); }
    /// 1 << layer for each layer that this passes through. One of two colliders is enough.
    std::uint32_t ExcludedLayers() const { return _excludedLayers; }
    void SetExcludedLayers(std::uint32_t layers) { Change(_excludedLayers, layers); }
    float Friction() const { return _friction; }
    void SetFriction(float friction) { Change(_friction, friction); }
    /// From 0 to 1.
    float Bounciness() const { return _bounciness; }

    /// None when it stands by itself.
    RigidBody* Body() const;

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    /// `isFree` says that forces may move it.
    virtual std::optional<ColliderShape> MakeShape(Vector3 scale, bool isFree) const = 0;
    /// Where the shape stands on the object.
    virtual Pose ShapePlace() const = 0;

    template <class T>
    void Change(T& member, const T& value) {
        if (member == value) return;
        member = value;
        Refresh();
    }
    /// Makes its form anew before the next step or question.
    void Refresh();

private:
    friend class Physics;
    friend class RigidBody;

    void Settle();
    void Leave();
    void TakeMoveOfObject();

    bool _isTrigger = false;
    std::uint32_t _excludedLayers = 0;
    float _friction = 0.6f;
    float _bounciness = 0;

    PhysicsCollider* _solid = nullptr;  // while it is in the world
    Vector3 _scale;                     // of the object, as built in
    std::uint32_t _seenVersion = 0;     // of the object's pose
    bool _isOutdated = false;

    BOOST_DESCRIBE_CLASS(Collider, (Component), (SetTrigger), (),
                         (_isTrigger, _excludedLayers, _friction, _bounciness))
};

}  // namespace Engine

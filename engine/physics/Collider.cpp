/*
 * Keeps a collider's counterpart in the physics world, _solid, in step with its object. Refresh
 * only marks the collider and queues it through Physics::SettleLater; Settle then works out shape,
 * place and body, and changes _solid or replaces it. TakeMoveOfObject compares the object with
 * what Settle last saw, moves a collider without a body at once and leaves other changes to
 * Refresh.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Mount.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Register.h"

namespace Engine {

RigidBody* Collider::Body() const {
    // While a Settle is due, _solid may still hang on the former body, so the body is looked up
    // from the object instead.
    if (_solid && !_isOutdated) return _solid->Body ? _solid->Body->Owner : nullptr;
    return BodyOver(GetObject());
}

void Collider::OnEnabled() {
    Component::OnEnabled();
    Refresh();
}

void Collider::OnDisabled() {
    Component::OnDisabled();
    if (_isOutdated) Physics::SettleNoMore(*this);
    _isOutdated = false;
    Leave();
}

void Collider::Refresh() {
    if (_isOutdated || !IsWorking()) return;
    _isOutdated = true;
    Physics::SettleLater(*this);
}

void Collider::Settle() {
    // Cleared first, so that a Refresh from here on queues the collider again.
    _isOutdated = false;
    const Object& object = GetObject();
    RigidBody* body = BodyOver(object);
    _scale = object.Scale();
    object.WorldMatrix();
    _seenVersion = object.PoseVersion();
    const std::optional<ColliderShape> shape = MakeShape(_scale, body && !body->IsKinematic);
    if (!shape) {
        Leave();
        return;
    }

    Pose onObject = ShapePlace();
    onObject.Position = _scale * onObject.Position;
    const Pose mount =
        body ? *PlaceBelow(object, body->GetObject()) : Pose{object.Position(), object.Rotation()};
    const PhysicsCollider settings{.Shape = *shape,
                                   .Place = mount * onObject,
                                   .Layer = object.Layer(),
                                   .ExcludedLayers = _excludedLayers,
                                   .Friction = _friction,
                                   .Bounciness = _bounciness,
                                   .IsTrigger = _isTrigger,
                                   .Body = body ? body->_body : nullptr,
                                   .Owner = this};
    // On the same body, or still on none, the solid is changed in place; another body takes a new
    // one.
    if (_solid && _solid->Body == settings.Body) {
        Physics::World().Change(*_solid, settings);
        return;
    }
    Leave();
    _solid = &Physics::World().AddCollider(settings);
    Physics::Join(*this);
}

void Collider::Leave() {
    if (!_solid) return;
    Physics::Leave(*this);
    Physics::World().Remove(*_solid);
    _solid = nullptr;
}

void Collider::TakeMoveOfObject() {
    const Object& object = GetObject();
    if (object.Layer() != _solid->Layer) Refresh();
    if (const PhysicsBody* body = _solid->Body) {
        const std::optional<Pose> mount = PlaceBelow(object, body->Owner->GetObject());
        Pose onObject = ShapePlace();
        onObject.Position = _scale * onObject.Position;
        // Moves of the body itself don't matter here: the place is relative to it, so only a shift
        // between the two calls for a Refresh.
        if (!mount || *mount * onObject != _solid->Place) Refresh();
        return;
    }
    if (object.PoseVersion() == _seenVersion) return;
    Pose onObject = ShapePlace();
    onObject.Position = _scale * onObject.Position;
    const Pose place = Pose{object.Position(), object.Rotation()} * onObject;
    _seenVersion = object.PoseVersion();
    // It may also have come below a body, or been stretched.
    if (object.Scale() != _scale || BodyOver(object)) Refresh();
    // Done even after a Refresh, so that the solid doesn't lag behind until Settle.
    if (place != _solid->Place) Physics::World().Move(*_solid, place);
}

}  // namespace Engine

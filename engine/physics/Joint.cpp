/*
 * Ties the component to a joint in the physics world. Enabling only registers it; Follow, which
 * Physics::Simulate calls before the step, makes the world's joint once both bodies are there and
 * hands it the current settings each time. Part takes it out again when a body changes or the
 * component is disabled.
 */
#include "engine/physics/Joint.h"

#include "engine/physics/Mount.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(Joint);

float Joint::Gap() const {
    if (!_joint) return 0;
    return Distance(_joint->First->Now.ToWorld(_joint->InFirst.Position),
                    _joint->Second->Now.ToWorld(_joint->InSecond.Position));
}

void Joint::OnEnabled() {
    Component::OnEnabled();
    Physics::Join(*this);
}

void Joint::OnDisabled() {
    Component::OnDisabled();
    Physics::Leave(*this);
    Part();
}

void Joint::Follow() {
    const RigidBody* body = BodyOver(GetObject());
    PhysicsBody* own = body ? body->_body : nullptr;
    PhysicsBody* other = Other ? Other->_body : nullptr;
    if (_joint && (_joint->First != own || _joint->Second != other)) Part();
    if (!own || !other || own == other) return;
    if (!_joint) {
        // BodyOver found the body by climbing the same parents, so PlaceBelow reaches it and the
        // result is never empty here.
        const Pose place = *PlaceBelow(GetObject(), body->GetObject());
        _joint = &Physics::World().AddJoint(
            {.First = own,
             .Second = other,
             .InFirst = place,
             .InSecond = PlaceInOther.value_or(other->Now.Inverse() * (own->Now * place)),
             .Owner = this});
    }
    _joint->LeastAngles = LeastAngles;
    _joint->MostAngles = MostAngles;
    _joint->Friction = Friction;
    _joint->Bounciness = Bounciness;
    _joint->Spring = Spring;
}

void Joint::Part() {
    // The pointer is cleared as the joint goes, so parting twice does nothing.
    if (_joint) Physics::World().Remove(*std::exchange(_joint, nullptr));
}

}  // namespace Engine

/*
 * Takes a vehicle's part from fixed to loose to detached, and puts it back. Blows, or a LooseForce
 * of 0, lead to SetAsLoose, which gives the part a body of its own and, where there are a parent
 * body and joints, a hinge. OnPhysics and OnFrame then watch for what tears it off and call
 * Detach. _isLoose and _isDetached hold the stage, and OnCreated must have gathered the references
 * before any of this.
 */
#include "game/driving/damage/DetachableObject.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/physics/Collider.h"
#include "engine/render/LineColors.h"
#include "engine/render/WorldLines.h"
#include "engine/scene/Register.h"
#include "game/core/constants/Layers.h"
#include "game/core/utils/MathExtensions.h"
#include "game/core/utils/SceneObjectExtensions.h"
#include "game/driving/controllers/VehicleController.h"
#include "game/driving/damage/AboveGround.h"
#include "game/driving/damage/VehicleDamageController.h"

using Engine::Vector3;

namespace Zelvic {

REGISTER_COMPONENT(DetachableObject);

namespace {

constexpr float MostGap = 0.5f;  // m between the hinge and its place
constexpr float TornSpeedShare = 0.5f;

Engine::Pose PlaceOf(const Engine::Object& object) {
    return {object.Position(), object.Rotation()};
}

}  // namespace

void DetachableObject::OnCreated() {
    const Engine::Object& object = GetObject();
    for (DamageableObject* child : object.GetAllBelow<DamageableObject>())
        _destroyableChilds.emplace_back(child);
    // The state of each is noted because Detach switches them all on, even those that were off at
    // first; RestoreObject goes by these notes.
    for (Engine::Collider* collider : object.GetAllBelow<Engine::Collider>(true))
        _colliders.push_back({collider, collider->IsEnabled()});
    // There is no break, so the outermost body above wins, not the nearest.
    for (const Engine::Object* above = object.Parent(); above; above = above->Parent())
        if (auto* body = above->Get<Engine::RigidBody>()) _parentBody = body;
    _damageController = object.GetAbove<VehicleDamageController>();
    if (_damageController) _vehicle = _damageController->GetObject().Get<VehicleController>();
    if (_vehicle) _vehicle->AfterResetVehicleAction.Add(*this, &DetachableObject::StayWithParent);
    _initialParent = object.Parent();
    _initialPlace = {object.LocalPosition(), object.LocalRotation()};
    _looseHealth = LooseForce;
}

// When the vehicle's own body is in the world.
void DetachableObject::OnStarted() {
    if (LooseForce == 0) SetAsLoose();
}

void DetachableObject::SetDamageForce(float force) {
    if (_isLoose || LooseForce <= 0) return;
    // With a LooseForce of 1, three blows of 0.4 leave 0.6, 0.2 and -0.2, and the third loosens
    // the part. Without UseLooseHealth none of them would, as one blow alone must reach
    // LooseForce.
    if (UseLooseHealth) _looseHealth -= force;
    if (UseLooseHealth ? _looseHealth <= 0 : force >= LooseForce) SetAsLoose();
}

void DetachableObject::SetAsLoose() {
    if (_isLoose) return;
    _isLoose = true;
    if (DisableCollidersBetweenLooseAndDetach)
        for (const ColliderWithState& collider : _colliders)
            if (collider.Collider) collider.Collider->SetEnabled(false);
    // With a parent body the object stays below the vehicle in the scene until Detach; without one
    // it leaves at once.
    if (_parentBody) {
        LeaveParent();
    } else {
        _body = &GetObject().GetOrAdd<Engine::RigidBody>();
        GetObject().SetParent(nullptr);
    }
    // Set only here because _body is first assigned in one of the two branches above.
    _body->Mass = Mass;
    _body->LinearDamping = Drag;
    _body->AngularDamping = AngularDrag;
    const Engine::RigidBody& from = _parentBody ? *_parentBody : *_body;
    GetObject().GetOrAdd<AboveGround>().ComeFrom(from.WorldCenterOfMass());
    Orvane::Utils::SetLayerRecursively(GetObject(), Layers::LOOSE);
    OnLooseAction.Raise();
}

void DetachableObject::LeaveParent() {
    // What the objects show may lie between two physics steps, so only how they lie to each other
    // counts.
    _placeInBody = PlaceOf(_parentBody->GetObject()).Inverse() * PlaceOf(GetObject());
    const Engine::Pose place = _parentBody->Place() * _placeInBody;
    _body = &GetObject().GetOrAdd<Engine::RigidBody>();
    _body->IsContinuous = true;
    _body->Interpolates = _parentBody->Interpolates;
    _body->SetPlace(place);
    // Taken at the part's own place, so it includes what the vehicle's turning adds there, and the
    // part moves on without a jolt.
    _body->SetVelocity(_parentBody->VelocityAt(place.Position));
    _body->SetAngularVelocity(_parentBody->AngularVelocity());
    _parentBody->Mass -= Mass;
    if (!Joints.empty()) AddHinge();
}

// A vehicle that is put elsewhere takes along what hangs on it.
void DetachableObject::StayWithParent() {
    if (!_hinge) return;
    _body->SetPlace(_parentBody->Place() * _placeInBody);
    _body->SetVelocity({});
    _body->SetAngularVelocity({});
}

void DetachableObject::AddHinge() {
    const auto count = static_cast<int>(Joints.size());
    _chosenJoint = Joints[static_cast<std::size_t>(Engine::Random::Shared().Integer(0, count))];
    // The hinge turns about its own X axis, so Right is rotated onto HingeAxis: for an axis of (0,
    // 1, 0) the hinge's X points along the part's Y. That is why the limits below are set on X
    // alone.
    const Engine::Pose anchor{_chosenJoint.HingeAnchor,
                              Engine::Quaternion::FromTo(Vector3::Right, _chosenJoint.HingeAxis)};
    Engine::Object& hinge = Engine::Object::Create("Hinge", GetObject());
    hinge.SetLocalPosition(anchor.Position);
    hinge.SetLocalRotation(anchor.Rotation);
    _hinge = &hinge.Add<Engine::Joint>();
    _hinge->Other = _parentBody;
    // Leads from the hinge through the part into the vehicle's space, so both sides of the hinge
    // coincide where the part belongs, however it lies at the moment.
    _hinge->PlaceInOther = _placeInBody * anchor;
    const bool isLimited = _chosenJoint.UseLimits;
    _hinge->LeastAngles.X = isLimited ? _chosenJoint.MinLimit : -Engine::PhysicsJoint::FreeAngle;
    _hinge->MostAngles.X = isLimited ? _chosenJoint.MaxLimit : Engine::PhysicsJoint::FreeAngle;
    _hinge->Bounciness = _chosenJoint.Bounciness;
    if (!_chosenJoint.UseSpring) return;
    _hinge->Spring = {.Stiffness = _chosenJoint.SpringForce,
                      .Damping = _chosenJoint.SpringDamper,
                      .Angle = _chosenJoint.SpringTargetPosition};
}

void DetachableObject::RemoveHinge() {
    if (!_hinge) return;
    _hinge->SetEnabled(false);
    _hinge->GetObject().Destroy();
}

void DetachableObject::OnPhysics() {
    if (_hinge && _hinge->Force() > BreakForce) Detach();
}

void DetachableObject::OnFrame() {
    if (!_isLoose || _isDetached) return;
    // Runs each frame while the part hangs, which is harmless as Kill ignores the dead; a child
    // restored in the meantime is killed again.
    for (const Engine::Ref<DamageableObject>& child : _destroyableChilds)
        if (child) child->Kill();
    if (_hinge && _vehicle && _chosenJoint.UseDetachSpeed) BendBySpeed();
    if (IsTorn()) Detach();
}

// Lets the air stream act on the hinge's spring. The stiffness goes from SpringForce at rest to
// SpringForceMaxSpeed at MaxDetachSpeed: 10 m/s of 20 gives a share of 0.5, halfway between them.
// A MaxDetachSpeed of 0 gives a share of 0 instead of a division by zero.
void DetachableObject::BendBySpeed() {
    const PartJoint& joint = _chosenJoint;
    const float speed = _vehicle->CurrentSpeed();
    const float share =
        joint.MaxDetachSpeed > 0 ? Orvane::Utils::Clamp(speed / joint.MaxDetachSpeed) : 0;
    // With a CarDirection of 1, driving forward gives 1 and counts, backward gives -1 and does
    // not. Below 1 m/s the direction is 0, which counts too, as does a CarDirection of 0 either
    // way.
    const bool isAgainstWind = joint.CarDirection * _vehicle->VehicleDirection() >= 0;
    _hinge->Spring.Stiffness = std::lerp(joint.SpringForce, joint.SpringForceMaxSpeed, share);
    _hinge->Spring.Damping = joint.SpringDamper;
    _hinge->Spring.Angle =
        isAgainstWind ? joint.SpringTargetPositionMaxSpeed : joint.SpringTargetPosition;
    const bool isTearing = isAgainstWind && speed > joint.MaxDetachSpeed;
    // Any frame that is too slow or in the other direction sets it back to 0, so the time must
    // pass without a break.
    _detachTimer = isTearing ? _detachTimer + Engine::Time::FrameTime() : 0;
}

bool DetachableObject::IsTorn() const {
    // A part that got no hinge, for want of joints or of a parent body, counts as torn as soon as
    // OnFrame sees it loose.
    if (!_hinge || _hinge->Gap() > MostGap) return true;
    // The first test keeps a DetachTime of 0 from tearing the part off while the timer stands at
    // 0.
    return _detachTimer > 0 && _detachTimer >= _chosenJoint.DetachTime;
}

void DetachableObject::Detach() {
    _isDetached = true;
    if (_hinge) {
        RemoveHinge();
        _body->SetVelocity(_body->Velocity() * TornSpeedShare);
    }
    for (const ColliderWithState& collider : _colliders)
        if (collider.Collider) collider.Collider->SetEnabled(true);
    GetObject().SetParent(nullptr);
    OnDetachAction.Raise();
}

void DetachableObject::OnContactBegan(const Engine::Contact& contact) {
    // While it hangs, the part has a body of its own, so its contacts are handed on to the vehicle
    // from here. Once torn off, it no longer harms the vehicle this way.
    if (!_isLoose || _isDetached) return;
    if (_damageController) _damageController->TakeCollision(contact, false);
    if (_vehicle) _vehicle->OnContactBegan(contact);
}

void DetachableObject::DrawLines(Engine::WorldLines& lines) const {
    using namespace Engine::LineColors;
    constexpr float AxisLength = 0.2f;  // m
    if (LooseForce >= 0)
        for (const PartJoint& joint : Joints) {
            const Vector3 anchor = GetObject().ToWorld(joint.HingeAnchor);
            lines.AddSphere(anchor, 0.02f, Yellow);
            lines.AddLine(
                anchor, anchor + GetObject().Rotation() * joint.HingeAxis.Normalized() * AxisLength,
                Yellow);
        }
    for (const Vector3 point : DamageCheckPoints)
        lines.AddSphere(GetObject().ToWorld(point), 0.05f, Green);
}

void DetachableObject::RestoreObject() {
    RemoveHinge();
    // A part that is loose from the start keeps its body, which SetAsLoose below takes up again.
    if (LooseForce != 0 && _body) {
        // At once, or it would put the object back where it lay.
        _body->SetEnabled(false);
        _body->Destroy();
    }
    _isLoose = _isDetached = false;
    _detachTimer = 0;
    _looseHealth = LooseForce;
    // The parent comes first, as the noted position and rotation are relative to it.
    GetObject().SetParent(_initialParent.Get());
    GetObject().SetLocalPosition(_initialPlace.Position);
    GetObject().SetLocalRotation(_initialPlace.Rotation);
    for (const ColliderWithState& collider : _colliders)
        if (collider.Collider) collider.Collider->SetEnabled(collider.IsEnabled);
    // Comes last: it needs the cleared flags and the restored place, and may switch off colliders
    // that the loop has just set.
    if (LooseForce == 0) SetAsLoose();
}

}  // namespace Zelvic

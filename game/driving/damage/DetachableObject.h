#pragma once

#include <vector>

#include "engine/physics/Contact.h"
#include "engine/physics/Joint.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/IDrawsLines.h"
#include "engine/scene/Component.h"
#include "game/driving/damage/DamageableObject.h"
#include "game/driving/damage/PartJoint.h"

namespace Zelvic {

class VehicleController;
class VehicleDamageController;

/// A door, a bumper, a bonnet: blows loosen it, so that it swings on a hinge, and then it tears off
/// and lies in the road.
class DetachableObject : public Engine::Component,
                         public Engine::IContactListener,
                         public Engine::IDrawsLines {
public:
    float Mass = 0.1f;  // kg, of the vehicle's
    float Drag = 0;
    float AngularDrag = 0.05f;
    float LooseForce = 1;   // that loosens it; 0 is loose from the start, below 0 nothing does
    float BreakForce = 25;  // N that its hinge bears
    std::vector<PartJoint> Joints;                          // one of them holds it
    std::vector<Engine::Vector3> DamageCheckPoints = {{}};  // where it feels blows
    bool UseLooseHealth = true;                             // several light blows add up
    bool DisableCollidersBetweenLooseAndDetach = false;

    bool IsLoose() const { return _isLoose; }
    bool IsDetached() const { return _isDetached; }
    const Engine::Joint* Hinge() const { return _hinge.Get(); }

    void SetDamageForce(float force);
    void SetAsLoose();
    void RestoreObject();

    Engine::Signal<> OnLooseAction;
    Engine::Signal<> OnDetachAction;

    void OnCreated() override;
    void OnStarted() override;
    void OnPhysics() override;
    void OnFrame() override;
    void OnContactBegan(const Engine::Contact& contact) override;
    /// The hinges on which it may hang, and where it feels blows.
    void DrawLines(Engine::WorldLines& lines) const override;

private:
    struct ColliderWithState {
        Engine::Ref<Engine::Collider> Collider;
        bool IsEnabled;
    };

    void LeaveParent();
    void StayWithParent();
    void AddHinge();
    void RemoveHinge();
    void BendBySpeed();
    bool IsTorn() const;
    void Detach();

    std::vector<Engine::Ref<DamageableObject>> _destroyableChilds;
    std::vector<ColliderWithState> _colliders;
    Engine::Ref<Engine::RigidBody> _parentBody;
    Engine::Ref<VehicleDamageController> _damageController;
    Engine::Ref<VehicleController> _vehicle;
    Engine::Ref<Engine::Object> _initialParent;
    Engine::Pose _initialPlace;

    Engine::Ref<Engine::RigidBody> _body;  // its own, while it is loose
    Engine::Pose _placeInBody;             // where it belongs on the vehicle's
    Engine::Ref<Engine::Joint> _hinge;
    PartJoint _chosenJoint;
    float _looseHealth = 0;
    float _detachTimer = 0;  // s
    bool _isLoose = false;
    bool _isDetached = false;

    BOOST_DESCRIBE_CLASS(DetachableObject, (Component),
                         (Mass, Drag, AngularDrag, LooseForce, BreakForce, Joints,
                          DamageCheckPoints, UseLooseHealth, DisableCollidersBetweenLooseAndDetach,
                          SetAsLoose, RestoreObject),
                         (), ())
};

}  // namespace Zelvic

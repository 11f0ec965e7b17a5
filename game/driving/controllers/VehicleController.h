#pragma once

#include <string>
#include <vector>

#include "engine/base/Box.h"
#include "engine/base/Signal.h"
#include "engine/physics/Contact.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/IDrawsLines.h"
#include "engine/scene/Component.h"

namespace Engine {
class MeshRenderer;
}

namespace Zelvic {

class Wheel;

/// What every vehicle has, however it is driven: wheels, a body and a heading.
class VehicleController : public Engine::Component,
                          public Engine::IContactListener,
                          public Engine::IDrawsLines {
public:
    static constexpr std::string_view Optional[] = {"FirstPersonCameraPos"};

    std::string VehicleName;
    std::vector<Engine::Ref<Wheel>> Wheels;  // a bike has two, the front one first
    Engine::Ref<Engine::Object> COM;         // stands where the centre of mass is
    std::vector<Engine::Ref<Engine::MeshRenderer>> BaseViews;  // tell whether it is in sight
    Engine::Ref<Engine::Object> FirstPersonCameraPos;

    Engine::Box Bounds;  // around all that is seen of it, in its own space
    float Size = 0;      // the longest side of Bounds, m
    bool IsPlayerVehicle = false;
    bool IsLocalVehicle = true;  // only then does it change gears by itself
    bool VehicleIsDrifting = false;

    /// The body on its own object.
    Engine::RigidBody& RB() const;
    /// Exact also between physics steps, unlike the object's.
    Engine::Vector3 Position() const { return RB().Position(); }
    Engine::Quaternion Rotation() const { return RB().Rotation(); }
    void SetPosition(Engine::Vector3 position) { RB().SetPosition(position); }
    void SetRotation(Engine::Quaternion rotation) { RB().SetRotation(rotation); }

    // As of the last physics step.
    float CurrentSpeed() const { return _currentSpeed; }  // m/s
    float SpeedInHour() const;                            // km/h, or miles where those are set
    /// Degrees from where it points to where it moves, positive to the right; 0 at rest.
    float VelocityAngle() const { return _velocityAngle; }
    float PrevVelocityAngle() const { return _prevVelocityAngle; }
    /// 1 forward, -1 backward, 0 below 1 m/s.
    int VehicleDirection() const;
    bool VehicleIsGrounded() const { return _vehicleIsGrounded; }
    /// Looks again after half a second at the earliest.
    bool VehicleIsVisible();

    /// Puts it upright where it stands, facing as before.
    virtual void ResetVehicle();
    /// Repairs it.
    virtual void RestoreVehicle();

    Engine::Signal<VehicleController&, const Engine::Contact&> CollisionAction;
    Engine::Signal<VehicleController&, const Engine::Contact&> CollisionStayAction;
    Engine::Signal<VehicleController&, const Engine::Contact&> CollisionExitAction;
    Engine::Signal<> BeforeResetVehicleAction;
    Engine::Signal<> AfterResetVehicleAction;

    void OnCreated() override;
    void OnStarted() override;
    void OnPhysics() override;
    void OnContactBegan(const Engine::Contact& contact) override;
    void OnContactStayed(const Engine::Contact& contact) override;
    void OnContactEnded(const Engine::Contact& contact) override;
    /// Its centre of mass, where it points and moves, and its bounds.
    void DrawLines(Engine::WorldLines& lines) const override;

protected:
    /// Measures it and gets its wheels, sounds and whatever else its file names going.
    virtual void SetUp();

    bool _vehicleIsGrounded = false;
    Engine::Vector3 _localVelocity;  // in its own space

private:
    void MeasureBounds();

    mutable Engine::Ref<Engine::RigidBody> _rb;
    float _currentSpeed = 0;
    float _velocityAngle = 0;
    float _prevVelocityAngle = 0;
    double _lastCheckVisibleTime = -1;  // s
    bool _vehicleIsVisible = false;

    BOOST_DESCRIBE_CLASS(VehicleController, (Component),
                         (VehicleName, Wheels, COM, BaseViews, FirstPersonCameraPos, ResetVehicle,
                          RestoreVehicle),
                         (), ())
};

}  // namespace Zelvic

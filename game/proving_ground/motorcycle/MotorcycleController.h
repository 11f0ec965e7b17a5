#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Curve.h"
#include "engine/physics/Contact.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/WheelCollider.h"

namespace Orvane::Vehicle {

class AudioEngine;
class Display;
class MotorcycleCamera;
class OnBoardCam;
class Ragdoll;

/// A motorcycle by itself, ridden by keys. It knows neither the other vehicles nor the race, and
/// stands on nothing but the wheels of the physics.
class MotorcycleController : public Engine::Component, public Engine::IContactListener {
public:
    Engine::Ref<Engine::WheelCollider> FrontWheelCollider;
    Engine::Ref<Engine::WheelCollider> RearWheelCollider;
    float MaxEngineRpm = 14000;
    std::vector<float> GearRatio;  // first gear first
    float FinalDrive = 3;
    Engine::Curve EnginePower;  // N m, by turns a minute
    bool IsAutomatic = false;
    float MaxSteerAngle = 15;  // degrees

    // What is seen of it: its body leans, and on that turn and slide the others.
    Engine::Ref<Engine::Object> MotorcycleMesh;
    Engine::Ref<Engine::Object> Handlebar;
    Engine::Ref<Engine::Object> HingeRear;
    Engine::Ref<Engine::Object> SuspRear;
    Engine::Ref<Engine::Object> WheelRear;
    Engine::Ref<Engine::Object> HingeFront;
    Engine::Ref<Engine::Object> SuspFront;
    Engine::Ref<Engine::Object> WheelFront;

    Engine::Ref<Engine::Object> BrakeLight;
    Engine::Ref<Engine::Object> DayLight;
    Engine::Ref<Engine::Object> TailLight;
    Engine::Ref<Engine::Object> HeadLight;
    Engine::Ref<Engine::Object> TurnLeftLight;
    Engine::Ref<Engine::Object> TurnRightLight;

    float EngineRpm() const { return _engineRpm; }
    float Speed() const { return _speed; }                // km/h
    int CurrentGear() const { return _currentGear; }      // 0 is the first one
    float Acceleration() const { return _acceleration; }  // below 0 it creeps backwards
    bool IsCrashed() const { return _isCrashed; }

    void OnStarted() override;
    void OnFrame() override;
    void OnPhysics() override;
    void OnContactBegan(const Engine::Contact& contact) override;

private:
    enum class Indicator { None, Left, Right };

    void Brake(bool isBraking);
    void ShiftByHand();
    void ChangeView();
    void ShowFromBoard(bool isOnBoard);
    void Indicate(Indicator side);
    void Blink();

    void Steer();
    void StayUpright();
    void Drive();
    void ShiftByItself();
    /// Of the engine, if the rear wheel drove it through the gear below.
    float RpmInLowerGear() const;
    bool IsGrounded() const;
    void Crash();

    void ShowSteering();
    void ShowRearWheel();
    void ShowFrontWheel();

    float _engineRpm = 0;
    float _speed = 0;
    int _currentGear = 0;
    float _acceleration = 0;
    bool _isBraking = false;
    bool _isCrashed = false;
    float _horizontalInput = 0;
    float _verticalInput = 0;
    float _steeringAngle = 0;  // degrees
    Indicator _indicator = Indicator::None;
    double _indicatorSince = 0;  // s

    Engine::Ref<Engine::RigidBody> _body;
    Engine::Ref<AudioEngine> _audioEngine;
    Engine::Ref<Ragdoll> _ragdoll;
    Engine::Ref<MotorcycleCamera> _chaseCamera;
    Engine::Ref<OnBoardCam> _onBoardCamera;
    Engine::Ref<Display> _display;
    Engine::Ref<Engine::Object> _canvasScreen;
    Engine::Vector3 _suspFrontStart;
    Engine::Quaternion _handlebarStart;

    BOOST_DESCRIBE_CLASS(MotorcycleController, (Component),
                         (FrontWheelCollider, RearWheelCollider, MaxEngineRpm, GearRatio,
                          FinalDrive, EnginePower, IsAutomatic, MaxSteerAngle, MotorcycleMesh,
                          Handlebar, HingeRear, SuspRear, WheelRear, HingeFront, SuspFront,
                          WheelFront, BrakeLight, DayLight, TailLight, HeadLight, TurnLeftLight,
                          TurnRightLight),
                         (), ())
};

}  // namespace Orvane::Vehicle

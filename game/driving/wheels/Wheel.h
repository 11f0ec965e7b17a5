#pragma once

#include <string_view>

#include "engine/physics/WheelCollider.h"
#include "game/driving/controllers/FloatProvider.h"
#include "game/driving/damage/MoveableDO.h"
#include "game/driving/ground/GroundConfig.h"

namespace Zelvic {

class VehicleController;

/// A wheel's part in its vehicle: what it is driven, braked and steered by, and what it feels of
/// the ground. Until it is initialised it does nothing and counts as standing on the ground.
class Wheel : public MoveableDO {
public:
    static constexpr std::string_view Optional[] = {"WheelView", "WheelHub", "AntiRollWheel"};

    /// Before the vehicles, which ask what it has felt.
    static constexpr int Order = -10;

    float SteerPercent = 0;    // of the vehicle's steering angle; negative steers the other way
    bool DriveWheel = false;   // the engine drives it
    float MaxBrakeTorque = 0;  // N m
    bool HandBrakeWheel = false;
    Engine::Ref<Engine::Object> WheelView;  // the object "View" below, found by Initialize
    Engine::Ref<Engine::Object> WheelHub;   // moves with the wheel but does not spin
    float MaxVisualDamageAngle = 5;         // degrees
    float AntiRollBar = 0;
    Engine::Ref<Wheel> AntiRollWheel;
    float MaxSuspensionWheelAngle = 0;  // degrees of camber
    bool DependentSuspension = false;

    /// When the vehicle is set up, and again after Disable.
    void Initialize();
    /// A wreck's wheel: no drive, full brake and hardly any grip.
    void Disable();
    bool IsInitialized() const { return _isInitialized; }

    Engine::WheelCollider& Collider() const { return *_collider; }
    VehicleController* Vehicle() const { return _vehicle.Get(); }
    float Radius() const { return _collider->Radius(); }  // m
    float RPM() const { return _collider->Rpm(); }
    bool IsSteeringWheel() const { return SteerPercent != 0; }
    /// What is to be seen of it.
    void SetView(Engine::Object* view);
    /// Of the hub, as simulated.
    Engine::Pose HubPose() const { return _collider->HubPose(); }

    bool IsGrounded() const;
    /// Of the last step on the ground.
    const Engine::WheelContact& Hit() const { return _collider->Contact(); }
    Engine::Vector3 HitPoint() const { return Hit().Point; }
    /// None when even the default is not configured.
    const GroundConfig* CurrentGroundConfig() const { return _groundConfig.Get(); }
    float GroundStiffness() const { return _groundStiffness; }
    float LinearDamping() const { return _linearDamping; }

    // Smoothed, and never negative.
    float CurrentForwardSlip() const { return _forwardSlip; }
    float CurrentSidewaysSlip() const { return _sidewaysSlip; }
    float CurrentMaxSlip() const;
    // 1 is where the tyre grips best.
    float ForwardSlipNormalized() const { return _forwardSlipNormalized; }
    float SidewaysSlipNormalized() const { return _sidewaysSlipNormalized; }
    float SlipNormalized() const;
    bool HasForwardSlip() const;
    bool HasSideSlip() const;

    /// 0 is fully extended, 1 fully compressed.
    float SuspensionPos() const { return _suspensionPos; }
    float SuspensionPosDiff() const { return _suspensionPosDiff; }
    /// Of the hub above the wheel's object, in m.
    float HubHeight() const { return _collider->CenterHeight() - _collider->Extension(); }
    float WheelTemperature() const { return _wheelTemperature; }  // 0 to 1
    bool StopEmitFX = false;

    void AddStiffnessMultiplier(FloatProvider generator) { _stiffnessMultipliers.Add(generator); }
    void RemoveStiffnessMultiplier(FloatProvider generator) {
        _stiffnessMultipliers.Remove(generator);
    }

    /// Only a driven wheel takes it, unless it is forced to.
    void SetMotorTorque(float torque, bool isForced = false);
    void SetSteerAngle(float angle);
    void SetBrakeTorque(float share);
    void SetHandBrake(bool isHeld);

    void SetDamage(float damage) override;
    void RestoreObject() override;

    void OnPhysics() override;
    void OnLate() override;
    void OnDestroyed() override;

protected:
    void DoDeath() override;
    /// Whether its forces spare the vehicle from rolling over.
    virtual bool StaysUpright() const { return false; }
    /// Turns the visible wheel by what it has rolled in this frame; the angle in degrees.
    float RollView();

private:
    void FeelGround(const Engine::Collider& ground);
    void FeelAir();
    void PushAgainstRoll();
    void SetGroundConfig(const Engine::Share<GroundConfig>& config);
    void ForgetSlips();
    float Camber() const;
    void OnReset();

    Engine::Ref<VehicleController> _vehicle;
    Engine::Ref<Engine::WheelCollider> _collider;
    bool _isInitialized = false;
    // As authored.
    Engine::FrictionCurve _forwardFriction;
    Engine::FrictionCurve _sidewaysFriction;

    Engine::Share<GroundConfig> _groundConfig;
    float _groundStiffness = 1;
    float _linearDamping = 0;
    FloatProviders _stiffnessMultipliers;

    float _forwardSlip = 0;
    float _sidewaysSlip = 0;
    float _forwardSlipNormalized = 0;
    float _sidewaysSlipNormalized = 0;
    float _suspensionPos = 0;
    float _suspensionPosDiff = 0;
    float _wheelTemperature = 0;

    float _brakeSpeed = 2;  // share of what is missing, each second
    float _brakeTorque = 0;
    float _rotateAngle = 0;  // degrees

    Engine::Ref<Engine::Object> _viewParent;
    Engine::Vector3 _viewStart;  // where the visible wheel stood at first
    std::vector<Engine::Quaternion> _viewChildRotations;

    BOOST_DESCRIBE_CLASS(Wheel, (MoveableDO),
                         (SteerPercent, DriveWheel, MaxBrakeTorque, HandBrakeWheel, WheelView,
                          WheelHub, MaxVisualDamageAngle, AntiRollBar, AntiRollWheel,
                          MaxSuspensionWheelAngle, DependentSuspension, Initialize, Disable),
                         (), (_brakeSpeed))
};

}  // namespace Zelvic

#pragma once

#include <string_view>

#include "game/driving/controllers/EngineConfig.h"
#include "game/driving/controllers/GearboxConfig.h"
#include "game/driving/controllers/ICarControl.h"
#include "game/driving/controllers/SteerConfig.h"
#include "game/driving/controllers/VehicleController.h"
#include "game/driving/damage/DamageableObject.h"

namespace Zelvic {

class TrailerController;

/// A vehicle with an engine, a gearbox, brakes and a steering, driven by whoever is its CarControl.
/// What he wants is read at the end of a physics step and acts in the next one.
class CarController : public VehicleController, public Engine::ITriggerListener {
public:
    static constexpr std::string_view Optional[] = {"EngineDamageableObject", "SteerWheel",
                                                    "TrailerConnectorPosition"};

    const ICarControl* CarControl = nullptr;  // set before the first physics step
    bool BlockControl = false;                // drives as if nobody did
    /// How far a bike is to lean, -1 to 1.
    float HorizontalTargetControl = 0;

    bool StartEngineInAwake = false;
    float StartEngineDelay = 0.5f;  // s
    EngineConfig Engine;
    Engine::Ref<DamageableObject> EngineDamageableObject;
    SteerConfig Steer;
    GearboxConfig Gearbox;
    Engine::Ref<Engine::Object> SteerWheel;  // to be seen only
    float SteerWheelMaxAngle = 0;            // degrees

    std::uint32_t TrailerConnectorMask = 0;  // 1 << layer of what a trailer is coupled by
    Engine::Ref<Engine::Object> TrailerConnectorPosition;

    // The commands as last read.
    float Acceleration() const { return _acceleration; }
    float BrakeReverse() const { return _brakeReverse; }
    float Horizontal() const { return _horizontal; }
    float Pitch() const { return _pitch; }
    bool HandBrake() const { return _handBrake; }
    bool Boost() const { return _boost; }
    /// What became of them.
    float CurrentAcceleration() const { return _currentAcceleration; }
    float CurrentBrake() const { return _currentBrake; }
    float HorizontalControl() const { return _horizontalControl; }
    bool InHandBrake() const { return _inHandBrake; }
    float CurrentSteerAngle() const { return _currentSteerAngle; }  // degrees
    bool ABSIsActive() const { return _absIsActive; }
    float TCSMultiplier() const { return _tcsMultiplier; }

    void StartEngine();
    void StopEngine();
    bool EngineIsOn() const { return _engineIsOn; }
    float EngineRPM() const { return _engineRPM; }
    float TargetRPM() const { return _targetRPM; }
    float EngineLoad() const { return _engineLoad; }  // -1 to 1
    float MaxRPM() const { return Engine.MaxRPM; }
    float MinRPM() const { return Engine.MinRPM; }
    float EngineHealth() const;
    /// Only a repair gets it going again.
    bool IsWrecked() const;
    float CurrentTurbo() const { return _currentTurbo; }
    float BoostAmount() const { return _boostAmount; }  // s
    bool InBoost() const { return _inBoost; }
    void FillBoost() { _boostAmount = Engine.BoostAmount; }

    /// N m of one driven wheel's share, before the gears.
    float MaxMotorTorque() const { return _maxMotorTorque * MaxTorqueMultiplier(); }
    float MaxTorqueMultiplier() const { return _torqueMultipliers.Product(); }
    void AddEngineMaxTorqueMultiplierGenerator(FloatProvider generator) {
        _torqueMultipliers.Add(generator);
    }
    void RemoveEngineMaxTorqueMultiplierGenerator(FloatProvider generator) {
        _torqueMultipliers.Remove(generator);
    }
    /// What of MaxMotorTorque there is at the present speed of the engine.
    float CurrentMotorTorque() const;

    /// -1 is reverse, 0 neutral.
    int CurrentGear() const { return _currentGear; }
    int CurrentGearIndex() const { return _currentGear + 1; }
    /// Of each gear and the final drive: reverse, neutral, then first gear.
    const std::vector<float>& AllGearsRatio() const { return _allGearsRatio; }
    bool InChangeGear() const { return _changeGearTimer > 0; }
    void NextGear();
    void PrevGear();
    void ResetGearAndRPM();

    void PlayBackfireWithProbability(float probability);
    void PlayBackfireWithProbability() { PlayBackfireWithProbability(Engine.ProbabilityBackfire); }

    /// Near enough to be coupled.
    bool CanConnectTrailer() const;
    TrailerController* ConnectedTrailer() const { return _connectedTrailer.Get(); }
    virtual void TryConnectDisconnectTrailer();

    /// The player takes the wheel, and may get out again.
    void EnterInCar();
    void ExitFromCar();

    void ResetVehicle() override;
    void RestoreVehicle() override;

    Engine::Signal<float> OnStartEngineAction;  // with the seconds that it takes
    Engine::Signal<> OnStopEngineAction;
    Engine::Signal<> BackFireAction;
    Engine::Signal<int> OnChangeGearAction;
    Engine::Signal<> OnConnectTrailer;

    void OnCreated() override;
    void OnPhysics() override;
    void OnFrame() override;
    void OnTriggerEntered(Engine::Collider& other) override;

private:
    void SetGear(int gear);
    void UpdateEngine();
    void UpdateTractionControl(float throttle);
    void UpdateRevs();
    void UpdateTurbo();
    float DriveWheelRPM() const;
    void UpdateTransmission();
    void DriveWheels();
    void UpdateAutomaticGearbox();
    void UpdateBrakes();
    void UpdateSteering();
    void HelpYaw();
    void ReadControl();

    float _acceleration = 0;
    float _brakeReverse = 0;
    float _horizontal = 0;
    float _pitch = 0;
    bool _handBrake = false;
    bool _boost = false;

    float _currentAcceleration = 0;
    float _currentBrake = 0;
    float _horizontalControl = 0;
    bool _inHandBrake = false;
    float _prevSteerAngle = 0;
    float _currentSteerAngle = 0;
    bool _absIsActive = false;
    float _tcsMultiplier = 1;
    float _steerWheelStartAngle = 0;

    bool _engineIsOn = false;
    bool _isEngineStarting = false;
    float _engineStartTime = 0;
    float _engineRPM = 0;
    float _targetRPM = 0;
    float _engineLoad = 0;
    bool _inCutOff = false;
    float _cutOffTimer = 0;
    float _currentTurbo = 0;
    float _boostAmount = 0;
    bool _inBoost = false;
    float _maxMotorTorque = 0;
    FloatProviders _torqueMultipliers;

    int _currentGear = 0;
    float _changeGearTimer = 0;
    std::vector<float> _allGearsRatio;
    std::vector<Engine::Ref<Wheel>> _driveWheels;
    std::vector<Engine::Ref<Wheel>> _steeringWheels;

    Engine::Ref<TrailerController> _nearestTrailer;  // the last one that was near
    Engine::Ref<TrailerController> _connectedTrailer;

    BOOST_DESCRIBE_CLASS(CarController, (VehicleController),
                         (BlockControl, StartEngineInAwake, StartEngineDelay, Engine,
                          EngineDamageableObject, Steer, Gearbox, SteerWheel, SteerWheelMaxAngle,
                          TrailerConnectorMask, TrailerConnectorPosition,
                          TryConnectDisconnectTrailer, EnterInCar, ExitFromCar),
                         (), ())
};

}  // namespace Zelvic

#pragma once

#include "engine/base/Curve.h"
#include "game/driving/controllers/FloatProvider.h"

namespace Zelvic {

/// An engine's strength and manners. Speeds of the engine are in turns a minute.
struct EngineConfig {
    float MaxMotorTorque = 150;             // N m, shared by the driven wheels
    Engine::Curve MotorTorqueFromRpmCurve;  // a share of it, by thousands of turns
    float MaxRPM = 7000;
    float MinRPM = 700;
    float RPMEngineToRPMWheelsFast = 15;  // how quickly it follows the wheels, each second
    float RPMEngineToRPMWheelsSlow = 4;
    float SpeedLimit = 0;  // m/s, toward which its force fades; 0 is none

    // At CutOffRPM it loses its spark for a moment and falls back.
    float CutOffRPM = 6800;
    float TargetCutOffRPM = 6400;
    float CutOffTime = 0.1f;  // s

    bool EnableTurbo = false;
    float TurboIncreaseSpeed = 3;
    float TurboDecreaseSpeed = 10;
    float TurboAdditionalTorque = 0.2f;
    bool EnableBoost = false;
    float BoostAmount = 2;  // s
    float BoostAdditionalPower = 1;
    float ProbabilityBackfire = 0.2f;

    // For the automatic gearbox.
    float RPMToNextGear = 6500;
    float RPMToPrevGearDiff = 500;

    float SpeedLimitMultiplier() const { return _speedLimitMultipliers.SumOfOffsets(); }
    float CurrentSpeedLimit() const { return SpeedLimit * SpeedLimitMultiplier(); }
    void AddSpeedLimitMultiplierGenerator(FloatProvider generator) {
        _speedLimitMultipliers.Add(generator);
    }
    void RemoveSpeedLimitMultiplierGenerator(FloatProvider generator) {
        _speedLimitMultipliers.Remove(generator);
    }

private:
    FloatProviders _speedLimitMultipliers;

    BOOST_DESCRIBE_CLASS(EngineConfig, (),
                         (MaxMotorTorque, MotorTorqueFromRpmCurve, MaxRPM, MinRPM,
                          RPMEngineToRPMWheelsFast, RPMEngineToRPMWheelsSlow, SpeedLimit, CutOffRPM,
                          TargetCutOffRPM, CutOffTime, EnableTurbo, TurboIncreaseSpeed,
                          TurboDecreaseSpeed, TurboAdditionalTorque, EnableBoost, BoostAmount,
                          BoostAdditionalPower, ProbabilityBackfire, RPMToNextGear,
                          RPMToPrevGearDiff),
                         (), ())
};

}  // namespace Zelvic

#pragma once

#include "engine/assets/Event.h"
#include "engine/base/Curve.h"

namespace Zelvic {

/// How a motorcycle leans, flies and falls.
struct BikeConfig {
    Engine::Curve SpeedRollAngle;       // degrees of lean that can be asked for, by m/s
    Engine::Curve RollAngularLimit;     // rad/s, by degrees that are missing
    float BikeMaxRoll = 75;             // degrees
    float WheelOffsetInMaxRoll = 0.1f;  // m that a tyre's contact moves sideways at 90 degrees

    /// Height between the wheels, in m, at which the rider's weight no longer counts.
    float MaxHeightDiffWheelsForChangeCom = 1;
    float MaxPitchAngularInAir = 2;
    float MaxYawAngularInAir = 2;

    float MaxReverseSpeedForCrash = 5;  // m/s
    float MaxSqrGForceForCrash = 100;   // (m/s)² between two physics steps
    float MaxTiltAngleForCrash = 90;    // degrees, in the air
    float CrashTorqueForce = 15;        // N m s

    float TargetReverseSpeed = 3;  // m/s

    // Pulls down a bike that stands on one wheel.
    float MinSpeedForIntervention = 5;  // m/s
    float DownforceBase = 100;          // m/s²
    float DownforceSpeedScale = 30;     // m/s at which all of it is there

    Engine::Event<> OnBikeCrash;
    Engine::Event<> OnBikeRecovered;  // from a crash

    BOOST_DESCRIBE_CLASS(BikeConfig, (),
                         (SpeedRollAngle, RollAngularLimit, BikeMaxRoll, WheelOffsetInMaxRoll,
                          MaxHeightDiffWheelsForChangeCom, MaxPitchAngularInAir, MaxYawAngularInAir,
                          MaxReverseSpeedForCrash, MaxSqrGForceForCrash, MaxTiltAngleForCrash,
                          CrashTorqueForce, TargetReverseSpeed, MinSpeedForIntervention,
                          DownforceBase, DownforceSpeedScale, OnBikeCrash, OnBikeRecovered),
                         (), ())
};

}  // namespace Zelvic

#pragma once

#include "engine/base/Curve.h"

namespace Zelvic {

/// How a vehicle steers and how much it is helped. Angles in degrees, speeds in m/s.
struct SteerConfig {
    float MaxSteerAngle = 25;
    bool EnableSteerLimit = true;
    Engine::Curve SteerLimitCurve;  // a share of the angle, by speed
    // Degrees a second, by how far the wheel is from where the vehicle moves: toward that, and
    // away.
    Engine::Curve SteerChangeSpeedToVelocity;
    Engine::Curve SteerChangeSpeedFromVelocity;

    // While it slides.
    float MaxVelocityAngleForHelp = 120;
    float MinSpeedForHelp = 1.5f;
    float HelpDriftIntensity = 0.8f;
    Engine::Curve HandBrakeAngularHelpCurve;  // by rad/s
    Engine::Curve DriftResistanceCurve;
    float MaxSpeedForMaxAngularHelp = 20;
    float DriftLimitAngle = 0;  // 0 is off

    float ABS = 0;  // anti-lock brakes, 0 (off) to 1
    float TCS = 0;  // traction control, the same

    BOOST_DESCRIBE_CLASS(SteerConfig, (),
                         (MaxSteerAngle, EnableSteerLimit, SteerLimitCurve,
                          SteerChangeSpeedToVelocity, SteerChangeSpeedFromVelocity,
                          MaxVelocityAngleForHelp, MinSpeedForHelp, HelpDriftIntensity,
                          HandBrakeAngularHelpCurve, DriftResistanceCurve,
                          MaxSpeedForMaxAngularHelp, DriftLimitAngle, ABS, TCS),
                         (), ())
};

}  // namespace Zelvic

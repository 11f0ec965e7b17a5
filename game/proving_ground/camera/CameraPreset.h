#pragma once

#include <string>

#include "engine/base/Pose.h"
#include "engine/base/Vector2.h"
#include "engine/scene/Object.h"

namespace Zelvic {

/// One way to see the player's vehicle.
struct CameraPreset {
    std::string PresetName;
    bool IsFirstPerson = false;
    bool CheckObstacles = false;  // stays in front of them

    // In first person.
    float LookingBackLimitAngle = 170;  // degrees that the head turns
    float LookingBackXOffset = 0.15f;   // m that it then leans out

    // Markers that stand where the camera does for the smallest and the largest vehicle. They go
    // once their places are known.
    Engine::Ref<Engine::Object> MinCameraLocalPosition;
    Engine::Ref<Engine::Object> MaxCameraLocalPosition;
    float MinTargetVehicleSize = 5;  // m
    float MaxTargetVehicleSize = 40;

    float VelocityMultiplier = 0;  // m that it looks ahead at full speed

    // How far it stays behind or runs ahead, m for each m/s gained in a physics step.
    bool EnableGForceOffset = false;
    float AccelerationGForceMultiplier = 20;
    float BrakeGForceMultiplier = 10;
    float GForceLerp = 0.01f;

    bool EnableRotation = false;  // with the vehicle and by hand
    bool OnlyYRotation = false;
    float MinVerticalAngle = -15;  // degrees by hand
    float MaxVerticalAngle = 40;
    float SetRotationSpeed = 5;                 // each second, of what is missing
    float AdditionalRotationMultiplier = 0.5f;  // of the angle by which the vehicle slides

    float StandardFOV = 60;  // degrees
    float BoostFOV = 75;
    float SpeedFOVOffset = 30;  // more at full speed
    float ChangeFovSpeed = 5;   // each second, of what is missing

    bool EnableShake = true;
    Engine::Vector2 ShakeCameraRadius{0.08f, 0.08f};  // m
    float ShakeSpeed = 1;                             // m/s
    float MinSpeedForStartShake = 15;                 // m/s
    float MaxSpeedForMaxShake = 60;

    /// Before anybody asks for a place.
    void Init();
    /// From the vehicle's middle, for one of this size in m.
    Engine::Pose GetLocalPlace(float targetSize) const;

private:
    Engine::Pose _minPlace;
    Engine::Pose _maxPlace;

    BOOST_DESCRIBE_CLASS(CameraPreset, (),
                         (PresetName, IsFirstPerson, CheckObstacles, LookingBackLimitAngle,
                          LookingBackXOffset, MinCameraLocalPosition, MaxCameraLocalPosition,
                          MinTargetVehicleSize, MaxTargetVehicleSize, VelocityMultiplier,
                          EnableGForceOffset, AccelerationGForceMultiplier, BrakeGForceMultiplier,
                          GForceLerp, EnableRotation, OnlyYRotation, MinVerticalAngle,
                          MaxVerticalAngle, SetRotationSpeed, AdditionalRotationMultiplier,
                          StandardFOV, BoostFOV, SpeedFOVOffset, ChangeFovSpeed, EnableShake,
                          ShakeCameraRadius, ShakeSpeed, MinSpeedForStartShake,
                          MaxSpeedForMaxShake),
                         (), ())
};

}  // namespace Zelvic

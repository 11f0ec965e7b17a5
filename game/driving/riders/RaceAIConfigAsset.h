#pragma once

#include "engine/base/Curve.h"
#include "game/driving/riders/BaseAIConfigAsset.h"

namespace Zelvic {

// Speeds in m/s, distances in m, angles in degrees, times in s.

/// A rider's character, from 0 to 1.
struct AIProfile {
    float DrivingSkill = 0.5f;
    float ModuleReactiveness = 0.5f;
    float Aggressiveness = 0.75f;  // how little a bike ahead slows him

    BOOST_DESCRIBE_CLASS(AIProfile, (), (DrivingSkill, ModuleReactiveness, Aggressiveness), (), ())
};

/// What he sees ahead, and how he leaves the line for it.
struct RaceAIConfig {
    float ObstacleHitDistance = 15;
    float OvertakeOffsetNeeded = 1.5f;
    float HitPointHeight = 0.5f;
    float ChangeHorizontalOffsetSpeed = 3;
    float ChangeHorizontalOffsetSpeedAheadCar = 3;
    // The side rays start so far beyond the bike's half width and turn in.
    float OffsetForMainHitPoints = 0.7f;
    float OffsetForMainHitDirections = 0.8f;
    float OffsetForAdditionalHitPoints = 1.2f;
    // Between two looks ahead, and from the rear.
    float MainHitDelayTime = 0.4f;
    float AdditionalHitDelayTime = 0.6f;

    BOOST_DESCRIBE_CLASS(RaceAIConfig, (),
                         (ObstacleHitDistance, OvertakeOffsetNeeded, HitPointHeight,
                          ChangeHorizontalOffsetSpeed, ChangeHorizontalOffsetSpeedAheadCar,
                          OffsetForMainHitPoints, OffsetForMainHitDirections,
                          OffsetForAdditionalHitPoints, MainHitDelayTime, AdditionalHitDelayTime),
                         (), ())
};

/// How he keeps away from those beside him, and how he starts.
struct AvoidanceConfig {
    float StartFollowSplineDuration = 2;
    float AvoidDistance = 1.5f;
    // With the lean his eyes move sideways.
    float TransformRollAddedDistance = 1;
    float TransformRollMaxAngle = 45;
    float TurnFactorToAvoidDistance = 1;
    float AvoidanceInputThreshold = 0.5f;
    float InputClampMultiplier = 0.75f;
    float InputAvoidanceStrength = 0.8f;
    Engine::Curve AvoidanceWeightCurve;  // by nearness, 0 to 1
    // Where the side rays start.
    float StartPositionXOffset = 0.5f;
    float StartPositionZOffset = 0.5f;
    float StartPositionXMultiplier = 0.25f;
    float StartPositionZMultiplier = 0.5f;
    float StartPositionZDivider = 3;

    BOOST_DESCRIBE_CLASS(AvoidanceConfig, (),
                         (StartFollowSplineDuration, AvoidDistance, TransformRollAddedDistance,
                          TransformRollMaxAngle, TurnFactorToAvoidDistance, AvoidanceInputThreshold,
                          InputClampMultiplier, InputAvoidanceStrength, AvoidanceWeightCurve,
                          StartPositionXOffset, StartPositionZOffset, StartPositionXMultiplier,
                          StartPositionZMultiplier, StartPositionZDivider),
                         (), ())
};

struct OvertakeConfig {
    float OvertakeInputWeight = 0.1f;
    float MaxOvertakeInput = 1;
    float OvertakeInputChangeSpeed = 2;
    float OvertakeMinDistance = 0.5f;  // so near he passes in any case
    float OvertakeMaxDistance = 1.5f;  // so far he doesn't steer for it yet
    float OvertakeSpeedDelta = 3;
    float OvertakeSplineOffset = 0.5f;  // beyond the line's own zones

    BOOST_DESCRIBE_CLASS(OvertakeConfig, (),
                         (OvertakeInputWeight, MaxOvertakeInput, OvertakeInputChangeSpeed,
                          OvertakeMinDistance, OvertakeMaxDistance, OvertakeSpeedDelta,
                          OvertakeSplineOffset),
                         (), ())
};

/// Each rider keeps a line of his own, up to so far beside the ideal one.
struct LateralWanderConfig {
    float Value = 0.25f;

    BOOST_DESCRIBE_CLASS(LateralWanderConfig, (), (Value), (), ())
};

class RaceAIConfigAsset : public BaseAIConfigAsset {
public:
    Zelvic::AIProfile AIProfile;
    Zelvic::RaceAIConfig RaceAIConfig;
    Zelvic::AvoidanceConfig AvoidanceConfig;
    Zelvic::OvertakeConfig OvertakeConfig;
    Zelvic::LateralWanderConfig LateralWanderConfig;

private:
    BOOST_DESCRIBE_CLASS(RaceAIConfigAsset, (BaseAIConfigAsset),
                         (AIProfile, RaceAIConfig, AvoidanceConfig, OvertakeConfig,
                          LateralWanderConfig),
                         (), ())
};

}  // namespace Zelvic

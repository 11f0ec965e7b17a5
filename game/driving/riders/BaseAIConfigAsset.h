#pragma once

#include "engine/assets/DataAsset.h"

namespace Zelvic {

/// How any driver of the computer drives. Speeds in m/s, distances in m, angles in degrees, times
/// in s.
struct BaseAIConfig {
    float MaxSpeed = 80;
    float MinSpeed = 6;
    float EndRaceMaxSpeed = 67.5f;  // after the finish
    float SetSteerAngleMultiplier = 2;
    float SetRollAngleMultiplier = 2;

    // How far ahead the point lies that he steers for, and how much more for each m/s.
    float OffsetToTargetPoint = 5;
    float SpeedFactorToTargetPoint = 0.5f;
    // The same for the point by which he judges the bend.
    float OffsetTurnPrediction = 11;
    float SpeedFactorToTurnPrediction = 0.6f;
    float LookAngleSpeedFactor = 30;  // the bend that he takes at MinSpeed

    // When stuck.
    float ReverseWaitTime = 2;
    float ReverseTime = 2;
    float BetweenReverseTimeForReset = 6;

    BOOST_DESCRIBE_CLASS(BaseAIConfig, (),
                         (MaxSpeed, MinSpeed, EndRaceMaxSpeed, SetSteerAngleMultiplier,
                          SetRollAngleMultiplier, OffsetToTargetPoint, SpeedFactorToTargetPoint,
                          OffsetTurnPrediction, SpeedFactorToTurnPrediction, LookAngleSpeedFactor,
                          ReverseWaitTime, ReverseTime, BetweenReverseTimeForReset),
                         (), ())
};

/// Tuning that many drivers share; a change counts at once for all of them.
class BaseAIConfigAsset : public Engine::DataAsset {
public:
    BaseAIConfig AIConfig;

private:
    BOOST_DESCRIBE_CLASS(BaseAIConfigAsset, (DataAsset), (AIConfig), (), ())
};

}  // namespace Zelvic

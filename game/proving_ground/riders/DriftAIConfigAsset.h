/*
 * Adds to the base configuration how far and from what height a drifting driver looks ahead, and
 * how often.
 */
#pragma once

#include "game/driving/riders/BaseAIConfigAsset.h"

namespace Zelvic {

struct DriftAIConfig {
    float ObstacleHitDistance = 15;  // m
    float HitPointHeight = 0.5f;     // m
    float HitDelayTime = 0.5f;       // s

    BOOST_DESCRIBE_CLASS(DriftAIConfig, (), (ObstacleHitDistance, HitPointHeight, HitDelayTime), (),
                         ())
};

class DriftAIConfigAsset : public BaseAIConfigAsset {
public:
    // The member shares its type's name, so the type is qualified.
    Zelvic::DriftAIConfig DriftAIConfig;

private:
    BOOST_DESCRIBE_CLASS(DriftAIConfigAsset, (BaseAIConfigAsset), (DriftAIConfig), (), ())
};

}  // namespace Zelvic

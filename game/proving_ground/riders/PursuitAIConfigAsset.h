/*
 * Holds the numbers by which a pursuing driver looks for his target, as an asset on top of the
 * common driver settings.
 */
#pragma once

#include <cstdint>

#include "game/driving/riders/BaseAIConfigAsset.h"

namespace Zelvic {

struct PursuitAIConfig {
    /// 1 << layer for 0, 8, 10 to 13, 15 and 17.
    std::uint32_t ObstacleHitMask = 179457;
    float HitPointHeight = 0.5f;              // m
    // Length of the ray that looks for the target.
    float VisibilityArea = 150;               // m
    // Up to here the target counts as seen without a ray.
    float VisibilityAreaIgnoreObstacle = 30;  // m
    // Least time between two looks.
    float HitDelayTime = 5;                   // s

    BOOST_DESCRIBE_CLASS(PursuitAIConfig, (),
                         (ObstacleHitMask, HitPointHeight, VisibilityArea,
                          VisibilityAreaIgnoreObstacle, HitDelayTime),
                         (), ())
};

class PursuitAIConfigAsset : public BaseAIConfigAsset {
public:
    Zelvic::PursuitAIConfig PursuitAIConfig;

private:
    BOOST_DESCRIBE_CLASS(PursuitAIConfigAsset, (BaseAIConfigAsset), (PursuitAIConfig), (), ())
};

}  // namespace Zelvic

#pragma once

#include <cmath>

#include "engine/base/Vector3.h"

namespace Orvane::Utils {

/// Follows a target that moves, in the same way at any frame rate. `time` is that of the frame in
/// seconds, `speed` how much of what is missing goes each second.
inline Engine::Vector3 SuperSmoothLerp(Engine::Vector3 current, Engine::Vector3 targetBefore,
                                       Engine::Vector3 targetNow, float time, float speed) {
    const float way = time * speed;
    if (way <= 0) return current;
    const Engine::Vector3 lead = (targetNow - targetBefore) / way;
    return targetNow - lead + (current - targetBefore + lead) * std::exp(-way);
}

}  // namespace Orvane::Utils

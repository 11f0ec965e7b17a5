#pragma once

#include <vector>

#include "engine/animation/Tween.h"

namespace Orvane::Utils {

/// All values jump to their ends, callbacks included.
inline void ClearTweens(std::vector<Engine::Tween>& tweens) {
    for (const Engine::Tween& tween : std::exchange(tweens, {}))
        tween.Complete();
}

}  // namespace Orvane::Utils

#pragma once

#include <algorithm>

#include "engine/base/Curve.h"

namespace Orvane::Utils {

/// Gives the first so many keys one value; their times and slopes stay.
inline void SetFirstXKeysOfCurve(Engine::Curve& curve, int count, float value) {
    std::vector<Engine::Curve::Key> keys = curve.Keys();
    const int last = std::min(count, static_cast<int>(keys.size()));
    for (int i = 0; i < last; ++i)
        keys[static_cast<std::size_t>(i)].Value = value;
    curve.SetKeys(std::move(keys));
}

}  // namespace Orvane::Utils

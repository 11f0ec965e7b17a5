#include "engine/audio/EngineLoop.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Engine {
namespace {

// Blends evenly for the ear: two sounds at half way have 0.7 of their volume each.
float Fade(float share) {
    return std::sin(std::clamp(share, 0.0f, 1.0f) * std::numbers::pi_v<float> / 2);
}

}  // namespace

float VolumeOf(const EngineLoop& loop, std::span<const EngineLoop> loops, float speed, float load) {
    // The nearest loop on the side of the speed asked for; without one, this loop goes on alone.
    const EngineLoop* next = nullptr;
    for (const EngineLoop& other : loops) {
        if (other.IsPulling != loop.IsPulling) continue;
        const bool isOnThatSide =
            speed < loop.Speed ? other.Speed < loop.Speed : other.Speed > loop.Speed;
        if (!isOnThatSide) continue;
        if (!next || std::abs(other.Speed - loop.Speed) < std::abs(next->Speed - loop.Speed))
            next = &other;
    }
    const float distance =
        next ? std::log(speed / loop.Speed) / std::log(next->Speed / loop.Speed) : 0;
    return Fade(1 - distance) * Fade(loop.IsPulling ? load : 1 - load);
}

}  // namespace Engine

/*
 * Plain arithmetic for the bike's turns, without state.
 */
#include "game/economy/wheel/SpinTurn.h"

#include <cmath>
#include <numbers>

namespace Orvane::WheelSpin {

float FirstTurnShare(float time, float firstLoopSeconds, float loopSeconds) {
    constexpr float Shortest = 1e-4f;  // s
    const float slope = firstLoopSeconds / std::max(loopSeconds, Shortest);
    return ((slope - 2) * time + 3 - slope) * time * time;
}

float AngleToStop(float yaw, float aim, int loops) {
    // fmod keeps the sign of its first argument: from 350 to 10 gives -340, which becomes 20
    // below.
    const float rest = std::fmod(aim - yaw, 360.0f);
    return static_cast<float>(loops) * 360 + (rest < 0 ? rest + 360 : rest);
}

float GetEaseStartSlope(Engine::Ease ease) {
    using enum Engine::Ease;
    switch (ease) {
        case OutSine:
            return std::numbers::pi_v<float> / 2;
        case OutQuad:
            return 2;
        case OutCubic:
            return 3;
        case OutQuart:
            return 4;
        case OutQuint:
            return 5;
        // Taken as linear.
        default:
            return 1;
    }
}

}  // namespace Orvane::WheelSpin

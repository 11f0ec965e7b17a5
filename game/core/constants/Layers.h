#pragma once

#include <cstdint>

/// What objects are to each other: their layers decide what they meet, and what rays see. Files
/// give the numbers. There is no other list of them.
namespace Layers {

inline constexpr int DEFAULT = 0;  // barriers and scenery
inline constexpr int GROUND = 1;   // what wheels roll on
inline constexpr int BIKES = 2;    // their solid forms alone: riders look for these
inline constexpr int GATES = 3;    // what notices those who ride through
inline constexpr int SHOTS = 4;    // trackside cameras' gates, and the one bike that they notice
inline constexpr int THROWN = 5;   // riders off their bikes; they meet ground and barriers
inline constexpr int LOOSE = 6;    // what comes off cars, and who walks: no wheel stands on them
inline constexpr int STANCES = 7;  // where riders sit in another way, and what tells it to them

constexpr std::uint32_t Mask(int layer) {
    return 1u << layer;
}

}  // namespace Layers

#pragma once

#include <cstdint>

/// Holds an item and its level in the 16 bits that saved teams have for them: the level in the
/// upper four, the item's id in the other twelve. Levels from 8 on make the number negative.
namespace Orvane::Utils::DataUtils {

constexpr int LevelShift = 12;
constexpr std::uint16_t IdMask = (1 << LevelShift) - 1;

/// What does not fit is cut off.
constexpr std::int16_t GetIDWithLevel(std::uint16_t id, std::uint8_t level) {
    const auto packed = static_cast<std::uint16_t>(level << LevelShift | (id & IdMask));
    return static_cast<std::int16_t>(packed);
}

constexpr std::uint8_t GetLevelFromID(std::int16_t idWithLevel) {
    return static_cast<std::uint8_t>(static_cast<std::uint16_t>(idWithLevel) >> LevelShift);
}

constexpr std::uint16_t GetItemID(std::int16_t idWithLevel) {
    return static_cast<std::uint16_t>(idWithLevel) & IdMask;
}

}  // namespace Orvane::Utils::DataUtils

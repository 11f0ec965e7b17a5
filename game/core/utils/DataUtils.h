#pragma once

#include <boost/describe/enum.hpp>
#include <cstdint>

namespace Orvane {

/// An item and its level in the 16 bits that saved teams have for them: the level in the upper
/// four, the item's id in the other twelve. Levels from 8 on make the number negative.
enum class IDWithLevel : std::int16_t { None = 0 };
BOOST_DESCRIBE_ENUM(IDWithLevel, None)

/// In texts it is its number.
constexpr int format_as(IDWithLevel item) {
    return static_cast<int>(item);
}

namespace Utils::DataUtils {

constexpr int LevelShift = 12;
constexpr std::uint16_t IdMask = (1 << LevelShift) - 1;

/// What does not fit is cut off.
constexpr IDWithLevel GetIDWithLevel(std::uint16_t id, std::uint8_t level) {
    return static_cast<IDWithLevel>(
        static_cast<std::uint16_t>(level << LevelShift | (id & IdMask)));
}

constexpr std::uint8_t GetLevelFromID(IDWithLevel item) {
    return static_cast<std::uint8_t>(static_cast<std::uint16_t>(item) >> LevelShift);
}

constexpr std::uint16_t GetItemID(IDWithLevel item) {
    return static_cast<std::uint16_t>(item) & IdMask;
}

}  // namespace Utils::DataUtils
}  // namespace Orvane

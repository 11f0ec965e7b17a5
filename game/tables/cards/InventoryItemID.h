#pragma once

#include <boost/describe/enum.hpp>
#include <cstdint>

#include "game/terms/DataType.h"

namespace Orvane {

/// The number under which inventories and the shop of the day keep a card: its kind in the upper
/// four bits, its place in the kind's catalogue in the other twelve.
enum class InventoryItemID : std::int16_t { None = 0 };
BOOST_DESCRIBE_ENUM(InventoryItemID, None)

namespace InventoryUtils {

constexpr int KindShift = 12;
constexpr std::uint16_t IdMask = (1 << KindShift) - 1;

constexpr InventoryItemID GetInventoryItemID(std::uint16_t id, DataType type) {
    return static_cast<InventoryItemID>(
        static_cast<std::uint16_t>(static_cast<int>(type) << KindShift | (id & IdMask)));
}
constexpr DataType GetDataType(InventoryItemID item) {
    return static_cast<DataType>(static_cast<std::uint16_t>(item) >> KindShift);
}
constexpr std::uint16_t GetOriginalID(InventoryItemID item) {
    return static_cast<std::uint16_t>(item) & IdMask;
}

}  // namespace InventoryUtils
}  // namespace Orvane

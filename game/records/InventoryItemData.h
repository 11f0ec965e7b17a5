#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <string>

#include "game/terms/DataType.h"

namespace Orvane::GameStateSystem {

/// One owned card.
struct InventoryItemData {
    std::int16_t ID = 0;  // the kind in the upper 4 bits, the number in its catalogue below
    std::uint32_t Level = 1;
    std::uint32_t Duplicates = 0;  // copies that are not yet spent on upgrades

    DataType GetDataType() const {
        return static_cast<DataType>(static_cast<std::uint16_t>(ID) >> 12);
    }
    std::uint16_t GetOriginalID() const { return static_cast<std::uint16_t>(ID) & 0xFFF; }
    std::string ToString() const;

    BOOST_DESCRIBE_CLASS(InventoryItemData, (), (ID, Level, Duplicates), (), ())
};

}  // namespace Orvane::GameStateSystem

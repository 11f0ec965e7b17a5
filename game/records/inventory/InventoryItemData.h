#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <string>

#include "game/tables/cards/InventoryItemID.h"

namespace Orvane::GameStateSystem {

/// One owned card.
struct InventoryItemData {
    InventoryItemID ID{};
    std::uint32_t Level = 1;
    std::uint32_t Duplicates = 0;  // copies that are not yet spent on upgrades

    DataType GetDataType() const { return InventoryUtils::GetDataType(ID); }
    std::uint16_t GetOriginalID() const { return InventoryUtils::GetOriginalID(ID); }
    std::string ToString() const;

    BOOST_DESCRIBE_CLASS(InventoryItemData, (), (ID, Level, Duplicates), (), ())
};

}  // namespace Orvane::GameStateSystem

#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <vector>

#include "engine/base/Share.h"

namespace Orvane::GameStateSystem {

/// One owned card.
struct InventoryItemData {
    std::int16_t ID = 0;  // the kind in the upper 4 bits, the number in its catalogue below
    std::uint32_t Level = 1;
    std::uint32_t Duplicates = 0;  // copies that are not yet spent on upgrades

    BOOST_DESCRIBE_CLASS(InventoryItemData, (), (ID, Level, Duplicates), (), ())
};

/// The player's collection.
class InventoryData : public Engine::Counted {
public:
    std::vector<InventoryItemData> Items;  // in the order in which they came

private:
    BOOST_DESCRIBE_CLASS(InventoryData, (), (Items), (), ())
};

}  // namespace Orvane::GameStateSystem

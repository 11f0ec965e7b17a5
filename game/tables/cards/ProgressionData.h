#pragma once

#include <boost/describe/class.hpp>

#include "engine/base/OrderedMap.h"
#include "game/terms/Rarity.h"

namespace Orvane {

/// What a card needs for its next level.
struct RarityProgressionData {
    std::int32_t Duplicates = 0;
    std::uint32_t Cost = 0;  // coins, before the inflation of its series

    BOOST_DESCRIBE_CLASS(RarityProgressionData, (), (Duplicates, Cost), (), ())
};

/// A row of the table of upgrades.
struct ProgressionData {
    std::int32_t Level = 0;  // to which it leads
    Engine::OrderedMap<Rarity, RarityProgressionData> ProgressionByRarity;

    BOOST_DESCRIBE_CLASS(ProgressionData, (), (Level, ProgressionByRarity), (), ())
};

}  // namespace Orvane

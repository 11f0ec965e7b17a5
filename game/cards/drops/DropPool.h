#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Reflection.h"
#include "game/cards/Rarity.h"

namespace Orvane::Drop::Bundles {

/// What can be drawn in one series.
template <class Entry>
struct DropPool {
    std::uint8_t Serie = 0;
    std::vector<Entry> Entries;

    BOOST_DESCRIBE_CLASS(DropPool, (), (Serie, Entries), (), ())
};

}  // namespace Orvane::Drop::Bundles

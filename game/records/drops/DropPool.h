#pragma once

#include <algorithm>
#include <vector>

#include "engine/base/Reflection.h"
#include "game/core/utils/ListExtensions.h"
#include "game/terms/Rarity.h"

namespace Orvane::Drop::Bundles {

/// What can be drawn in one series.
template <class Entry>
struct DropPool {
    using Drawn = std::vector<const Entry*>;

    std::uint8_t Serie = 0;
    std::vector<Entry> Entries;

    /// Any of that rarity that has not been drawn yet, or none.
    const Entry* GetEntryOfRarity(Rarity rarity, const Drawn& excludeEntries) const {
        Drawn candidates;
        for (const Entry& entry : Entries)
            if (entry.Rarity == rarity &&
                std::ranges::find(excludeEntries, &entry) == excludeEntries.end())
                candidates.push_back(&entry);
        return Utils::GetRandom(candidates);
    }

    BOOST_DESCRIBE_CLASS(DropPool, (), (Serie, Entries), (), ())
};

}  // namespace Orvane::Drop::Bundles

#pragma once

#include <algorithm>
#include <vector>

#include "engine/base/Reflection.h"
#include "game/core/utils/ListExtensions.h"
#include "game/core/utils/WeightedPick.h"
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

    /// Of a rarity drawn by its weight among those that the pool has. When that has nothing left, a
    /// plainer one.
    const Entry* GetRandomEntry(const Engine::OrderedMap<Rarity, float>& dropWeights,
                                const Drawn& excludeEntries) const {
        std::vector<Rarity> rarities;
        std::vector<float> weights;
        for (const auto& [rarity, weight] : dropWeights) {
            if (std::ranges::find(Entries, rarity, &Entry::Rarity) == Entries.end()) continue;
            rarities.push_back(rarity);
            weights.push_back(weight);
        }
        const int drawn = Utils::GetRandomIndex(weights);
        int rarity = static_cast<int>(drawn < 0 ? Rarity::COMMON : rarities[std::size_t(drawn)]);
        for (; rarity >= 0; --rarity)
            if (const Entry* entry = GetEntryOfRarity(static_cast<Rarity>(rarity), excludeEntries))
                return entry;
        return nullptr;
    }

    BOOST_DESCRIBE_CLASS(DropPool, (), (Serie, Entries), (), ())
};

}  // namespace Orvane::Drop::Bundles

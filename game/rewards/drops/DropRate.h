#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>

#include "engine/base/OrderedMap.h"
#include "game/terms/Quality.h"
#include "game/terms/Rarity.h"

namespace Orvane::Drop::Rate {

/// How seldom each rarity is drawn, relative to the others.
struct DropWeights {
    Engine::OrderedMap<Rarity, float> Weights;

    BOOST_DESCRIBE_CLASS(DropWeights, (), (Weights), (), ())
};

/// The chances of one series.
struct DropRate {
    std::uint16_t ID = 0;                                   // the series' own, less 1
    Engine::OrderedMap<Rarity, float> DuplicateMultiplier;  // on the copies of one card
    Engine::OrderedMap<Boosters::Quality, DropWeights> WeightsByQuality;
    Engine::OrderedMap<Boosters::Quality, float> UpgradeChance;  // from 0 to 1

    /// Fails for a quality without weights.
    const Engine::OrderedMap<Rarity, float>& GetDropWeights(Boosters::Quality quality) const;
    /// Draws whether a pack becomes one of the next quality.
    bool TryUpgrade(Boosters::Quality currentQuality, Boosters::Quality& newQuality) const;

    BOOST_DESCRIBE_CLASS(DropRate, (), (ID, DuplicateMultiplier, WeightsByQuality, UpgradeChance),
                         (), ())
};

}  // namespace Orvane::Drop::Rate

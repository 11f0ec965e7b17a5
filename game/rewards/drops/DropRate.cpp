/*
 * Looks up the rarity weights for a quality and rolls whether a pack moves up to the next one.
 */
#include "game/rewards/drops/DropRate.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/base/Reflection.h"

namespace Orvane::Drop::Rate {

using Boosters::Quality;

const Engine::OrderedMap<Rarity, float>& DropRate::GetDropWeights(Quality quality) const {
    if (const DropWeights* weights = WeightsByQuality.Find(quality)) return weights->Weights;
    throw Engine::Error(
        fmt::format("the drop rates {} have no quality {}", ID, Engine::EnumName(quality)));
}

bool DropRate::TryUpgrade(Quality currentQuality, Quality& newQuality) const {
    newQuality = currentQuality;
    const float* chance = UpgradeChance.Find(currentQuality);
    // With a chance of 0.25 a roll of 0.1 upgrades and one of 0.25 does not. Without a chance
    // newQuality stays the current one, as set above.
    if (!chance || Engine::Random::Shared().Float(0, 1) >= *chance) return false;
    newQuality = static_cast<Quality>(static_cast<int>(currentQuality) + 1);
    return true;
}

}  // namespace Orvane::Drop::Rate

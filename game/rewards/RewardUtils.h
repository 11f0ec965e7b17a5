#pragma once

#include <boost/describe.hpp>
#include <optional>

#include "engine/base/OrderedMap.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/tables/economy/Reward.h"

namespace Orvane::RewardSystem {

enum class RewardSize { SMALL, MEDIUM, BIG };
BOOST_DESCRIBE_ENUM(RewardSize, SMALL, MEDIUM, BIG)

struct RewardUtilsData {
    Engine::OrderedMap<RewardSize, float> RewardSizeMultipliers;

    float GetMultiplierForSize(RewardSize size) const {
        return RewardSizeMultipliers.ValueOr(size, 1);
    }

    BOOST_DESCRIBE_CLASS(RewardUtilsData, (), (RewardSizeMultipliers), (), ())
};

namespace RewardUtils {

/// More of something that the list has already goes there. The list must own its rewards.
void AddOrCombineRewards(Rewards& list, std::shared_ptr<Reward> newReward);
bool AlreadyContainsReward(const Rewards& list, const Reward& newReward);

/// Those that are in the tables. Nobody can win, or be paid with, the others.
Rewards OnlyExisting(Rewards rewards);

/// The rows of a catalogue that the player does not own.
template <class TDatabase>
std::vector<typename TDatabase::Row> GetAvailablePool() {
    const auto& inventory = *Record<Inventory>().Data;
    std::vector<typename TDatabase::Row> rows = TDatabase::GetInstance()->Items();
    std::erase_if(rows, [&](const auto& row) { return inventory.HasItem(*row); });
    return rows;
}

/// Read once in a game; empty without its table.
const RewardUtilsData& Data();

}  // namespace RewardUtils
}  // namespace Orvane::RewardSystem

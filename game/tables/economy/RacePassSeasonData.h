#pragma once

#include "game/tables/economy/Reward.h"

namespace Orvane::RacePass {

struct RacePassLevelData {
    std::uint16_t ID = 0;             // from 0 without gaps
    std::uint32_t PointToUnlock = 0;  // race points that this level takes
    std::shared_ptr<RewardSystem::Reward> FreeReward;
    std::shared_ptr<RewardSystem::Reward> PremiumReward;

    BOOST_DESCRIBE_CLASS(RacePassLevelData, (), (ID, PointToUnlock, FreeReward, PremiumReward), (),
                         ())
};

/// A ladder of rewards that race points open.
struct RacePassSeasonData {
    std::uint16_t ID = 0;
    std::vector<RacePassLevelData> racePassLevels;

    BOOST_DESCRIBE_CLASS(RacePassSeasonData, (), (ID, racePassLevels), (), ())
};

/// That of a weekend.
struct GrandPrixRacePassData : RacePassSeasonData {
    std::vector<RacePassLevelData> GrandPrixRacePassLevels;  // tables may name its levels so

    BOOST_DESCRIBE_CLASS(GrandPrixRacePassData, (RacePassSeasonData), (GrandPrixRacePassLevels), (),
                         ())
};

}  // namespace Orvane::RacePass

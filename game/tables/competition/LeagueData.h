#pragma once

#include "engine/assets/Picture.h"
#include "engine/base/Gradient.h"
#include "engine/base/Task.h"
#include "game/tables/economy/Reward.h"

namespace Orvane::League {

/// A league, in which players race for the season's rewards.
struct LeagueData {
    std::uint16_t ID = 0;  // from 0, the lowest, without gaps
    std::string NameKey;
    std::string IconAddress;
    float AssetBonusPercentage = 0;
    std::string LeaderboardKey;
    std::int32_t TopCutPlayers = 0;  // so many of the best get the second reward, too
    std::vector<Engine::Color> GradientColor;
    std::shared_ptr<RewardSystem::Reward> Reward;
    std::shared_ptr<RewardSystem::Reward> TopCutReward;

    /// `rank` is from 0.
    RewardSystem::Rewards GetLeagueRewards(std::int32_t rank) const;
    Engine::Task<Engine::Share<Engine::Picture>> GetLeagueIconAsync() const;
    Engine::Gradient GetGradientColor() const { return Engine::Gradient(GradientColor); }

    BOOST_DESCRIBE_CLASS(LeagueData, (),
                         (ID, NameKey, IconAddress, AssetBonusPercentage, LeaderboardKey,
                          TopCutPlayers, GradientColor, Reward, TopCutReward),
                         (), ())
};

}  // namespace Orvane::League

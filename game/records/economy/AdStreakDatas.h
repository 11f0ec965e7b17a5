#pragma once

#include <boost/describe/class.hpp>
#include <vector>

#include "engine/base/JsonForms.h"
#include "game/core/utils/ListExtensions.h"
#include "game/tables/economy/AdStreakReward.h"

namespace Orvane::GameStateSystem {

/// The advertisements that a player has watched today for one offer.
struct AdStreakData {
    AdStreakReward IdAdStreak = AdStreakReward::MENU;
    std::int32_t AdsWatchedToday = 0;
    Engine::DateTime LastAdWatchTimestamp;  // kept for older saves
    Engine::DateTime LastResetTimestamp;    // UTC

    BOOST_DESCRIBE_CLASS(AdStreakData, (),
                         (IdAdStreak, AdsWatchedToday, LastAdWatchTimestamp, LastResetTimestamp),
                         (), ())
};

/// One entry for each offer that the player has taken.
struct AdStreakDatas {
    std::vector<AdStreakData> Datas;

    /// None without an entry. It holds until one comes.
    AdStreakData* FindAdStreakData(AdStreakReward kind) {
        return Utils::FindBy(Datas, kind, &AdStreakData::IdAdStreak);
    }
    const AdStreakData* FindAdStreakData(AdStreakReward kind) const {
        return Utils::FindBy(Datas, kind, &AdStreakData::IdAdStreak);
    }
    void Reset();

    BOOST_DESCRIBE_CLASS(AdStreakDatas, (), (Datas), (), ())
};

}  // namespace Orvane::GameStateSystem

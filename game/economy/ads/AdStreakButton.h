#pragma once

#include "game/economy/rewards/ClaimableRewardDisplayer.h"
#include "game/tables/economy/AdStreakReward.h"

namespace Orvane {

/// One advertisement of a panel, and what it brings.
class AdStreakButton final : public Engine::Component {
public:
    Engine::Signal<> OnSavedAdWatch;

    /// `place` in the day's row. None: it takes taps whatever was watched today.
    void InitializeAdStreakData(AdStreakReward kind, std::optional<int> place,
                                std::shared_ptr<RewardSystem::Reward> reward);
    void OnClickWatchAd();
    /// Anew, from the day's record.
    void SetStateButton();
    bool IsNext() const;

private:
    Engine::Ref<RewardSystem::UI::ClaimableRewardDisplayer> _rewardDisplayer;

    AdStreakReward _kind = AdStreakReward::MENU;
    std::optional<int> _place;
    std::shared_ptr<RewardSystem::Reward> _reward;

    BOOST_DESCRIBE_CLASS(AdStreakButton, (Component), (OnClickWatchAd), (), (_rewardDisplayer))
};

}  // namespace Orvane

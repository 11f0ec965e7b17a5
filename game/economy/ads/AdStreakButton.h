#pragma once

#include "game/economy/rewards/ClaimableRewardDisplayer.h"
#include "game/tables/economy/AdStreakReward.h"

namespace Orvane {

/// One advertisement of a panel, and what it brings.
class AdStreakButton final : public Engine::Component {
public:
    Engine::Signal<> OnSavedAdWatch;

    /// Brings the one of today's rewards that stands at `place`, when its turn has come. The only
    /// one of a day takes taps whatever was watched.
    void InitializeAdStreakData(AdStreakReward kind, std::size_t place,
                                RewardSystem::Rewards rewards);
    /// Stands for all of them: each advertisement brings the next.
    bool IsRandomReward() const { return _isRandomReward; }
    void OnClickWatchAd();
    /// Anew, from the day's record.
    void SetStateButton();
    bool IsNext() const;

private:
    std::size_t PlaceOfToday() const;
    void ShowReward();
    void OnAdSuccess();

    Engine::Ref<RewardSystem::UI::ClaimableRewardDisplayer> _rewardDisplayer;
    bool _isRandomReward = false;

    AdStreakReward _kind = AdStreakReward::MENU;
    std::size_t _place = 0;
    RewardSystem::Rewards _rewards;

    BOOST_DESCRIBE_CLASS(AdStreakButton, (Component), (OnClickWatchAd), (),
                         (_rewardDisplayer, _isRandomReward))
};

}  // namespace Orvane

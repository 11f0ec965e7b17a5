#pragma once

#include "engine/scene/Template.h"
#include "game/economy/rewards/ClaimableRewardDisplayer.h"
#include "game/ui/time/SecondTick.h"

namespace Orvane {

/// Today's rewards on the menu's first page: each duel won opens the next one. Once all are taken,
/// it shows when there are new ones.
class DailyRewardsDisplayer final : public Engine::Component {
public:
    Engine::Share<Engine::Template> RewardTemplate;
    Engine::Ref<Engine::Object> RewardContainer;
    Engine::Ref<Engine::Label> DailyResetTimerText;
    /// Fills from reward to reward.
    Engine::Ref<Engine::Image> Line;

    void OnStarted() override;
    void OnFrame() override;
    void AutoClaimNextReward();

private:
    void Load();
    void UpdateUI();

    RewardSystem::Rewards _rewards;  // that are shown
    std::vector<Engine::Ref<RewardSystem::UI::ClaimableRewardDisplayer>> _rewardDisplayers;
    SecondTick _tick;

    BOOST_DESCRIBE_CLASS(DailyRewardsDisplayer, (Component),
                         (RewardTemplate, RewardContainer, DailyResetTimerText, Line,
                          AutoClaimNextReward),
                         (), ())
};

}  // namespace Orvane

#pragma once

#include "engine/ui/Label.h"
#include "game/tables/economy/AdStreakReward.h"
#include "game/ui/buttons/TouchButton.h"
#include "game/ui/time/SecondTick.h"

namespace Orvane {

/// Opens a panel of advertisements.
class AdStreakRaiser final : public Engine::Component {
public:
    void OnClick();

private:
    AdStreakReward _rewardType = AdStreakReward::MENU;

    BOOST_DESCRIBE_CLASS(AdStreakRaiser, (Component), (OnClick), (), (_rewardType))
};

/// Shows on the menu's page whether today's advertisements still bring something, or else when they
/// do again.
class AdStreakWidget final : public Engine::Component {
public:
    void OnStarted() override;
    void OnEnabled() override;
    void OnFrame() override;

private:
    void UpdateVisual();

    AdStreakReward _rewardType = AdStreakReward::MENU;
    Engine::Ref<Engine::Object> _availableGroup;
    Engine::Ref<Engine::Object> _timerTextContainer;
    Engine::Ref<Engine::Label> _timerText;

    int _rewardCount = 0;
    SecondTick _tick;

    BOOST_DESCRIBE_CLASS(AdStreakWidget, (Component), (), (),
                         (_rewardType, _availableGroup, _timerTextContainer, _timerText))
};

}  // namespace Orvane

#pragma once

#include "engine/base/Latest.h"
#include "game/economy/wheel/RiderLeanAnimationController.h"
#include "game/economy/wheel/WheelSpinAnimationController.h"
#include "game/economy/wheel/WheelSpinConfigManager.h"
#include "game/economy/wheel/WheelSpinLook.h"
#include "game/economy/wheel/WheelSpinRewardView.h"
#include "game/economy/wheel/WheelSpinUI.h"

namespace Orvane::WheelSpin {

/// From the pull at the throttle to the collected reward.
class WheelSpinUIController final : public Engine::Component {
public:
    /// The reward rises.
    Engine::Event<> OnRewardShown;

    /// At each showing of the page: all stands in its place.
    void Init();
    void OnSpinButtonDown();
    void OnSpinButtonUp();
    void OnPremiumTokenBuyClicked();
    void OnCollectButtonPressed();
    /// What was drawn stays with the player's records.
    void CancelSpin();

    void OnCreated() override;
    void OnFrame() override;

private:
    /// After a change of the player's records, of which a new day is one.
    void Refresh();
    void ShowConfig();
    void ShowLook();
    Engine::Task<> ShowReward();

    Engine::Ref<WheelSpinUI> _ui;
    Engine::Ref<WheelSpinAnimationController> _animation;
    Engine::Ref<RiderLeanAnimationController> _rider;
    Engine::Ref<Engine::Object> _selector;  // what the places notice
    std::vector<Engine::Ref<WheelSpinRewardView>> _slots;

    std::optional<WheelSpinConfigManager> _config;
    SpinPhase _phase = SpinPhase::Idle;
    bool _isTokenChosen = false;
    Engine::Ref<WheelSpinRewardView> _spinResult;
    Engine::Latest _showing{*this};

    BOOST_DESCRIBE_CLASS(WheelSpinUIController, (Component),
                         (OnRewardShown, OnSpinButtonDown, OnSpinButtonUp, OnPremiumTokenBuyClicked,
                          OnCollectButtonPressed),
                         (), (_ui, _animation, _rider, _selector, _slots))
};

}  // namespace Orvane::WheelSpin

#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Template.h"
#include "game/economy/ads/AdStreakButton.h"
#include "game/economy/ads/OnAdControllerRequested.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/popups/Popup.h"
#include "game/ui/time/SecondTick.h"

namespace Orvane {

/// The panel on which advertisements are exchanged for one kind of reward. It opens also when there
/// is none to watch, says so, and leads to the shop.
class MainAdController final : public Popup {
public:
    static constexpr std::string_view Optional[] = {"TimeRemainingText"};

    Engine::Event<> OnWatchComplete;

    void OnCreated() override;
    void OnFrame() override;
    void ShowPanel(bool isShown);
    void GoToShop();
    /// The next one of today's row, as by a tap on it.
    void AutoShowFirstAd();

private:
    // The next video takes a moment, which nobody should read about.
    static constexpr int LoadingTime = 3;  // s

    void LoadRewards();
    void UpdateButtons();
    void OnAdWatched();

    AdStreakReward _rewardType = AdStreakReward::MENU;
    bool _autoShowOnOpen = false;  // without a tap on its button
    Engine::Share<Engine::Template> _buttonTemplate;
    Engine::Ref<Engine::Object> _buttonParent;
    Engine::Ref<Engine::Label> _timeRemainingText;
    Engine::Ref<Engine::Object> _nothingToWatch;
    Engine::Ref<Engine::Object> _shopButton;

    int _rewardCount = 0;  // of today
    std::vector<Engine::Ref<AdStreakButton>> _adStreakButtons;
    int _secondsWithout = LoadingTime;  // a video to watch; the first one has long had its time
    SecondTick _tick;

    BOOST_DESCRIBE_CLASS(MainAdController, (Popup),
                         (OnWatchComplete, ShowPanel, GoToShop, AutoShowFirstAd), (),
                         (_rewardType, _autoShowOnOpen, _buttonTemplate, _buttonParent,
                          _timeRemainingText, _nothingToWatch, _shopButton))
};

}  // namespace Orvane

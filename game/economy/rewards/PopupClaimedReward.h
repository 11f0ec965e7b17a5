#pragma once

#include <deque>

#include "engine/assets/Event.h"
#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/cards/display/CardVisualHelper.h"
#include "game/cards/display/RewardHelper.h"
#include "game/economy/OnRewardReceivedPopupRequested.h"
#include "game/ui/popups/Popup.h"

namespace Orvane::RewardSystem::UI {

/// Shows what the player has been given, one card after the other. Requests wait for each other,
/// and packs wait for them all.
class PopupClaimedReward final : public Popup {
public:
    Engine::Event<> OnRewardShown;

    void OnCreated() override;
    /// A tap anywhere.
    void NextRewardOrHide();

private:
    struct Shown {
        std::shared_ptr<RewardSystem::Reward> Reward;
        std::function<void()> OnSeen;  // of the request that ends with it
    };

    void OnPopupRequested(const OnRewardReceivedPopupRequested& event);
    void ShowNextReward();
    void ShowHowManyWait();
    Engine::Task<> ShowCard(std::shared_ptr<Reward> reward);
    void Describe(const Reward& reward, const RewardInfo& info);

    Engine::Share<RewardHelper> _rewardHelper;
    Engine::Share<CardVisualHelper> _looks;
    Engine::Ref<Engine::Object> _cardParent;
    Engine::Ref<Engine::Image> _light;
    Engine::Ref<Engine::Label> _quantity;
    Engine::Ref<Engine::LocalizedText> _subtitleText;
    Engine::Ref<Engine::Object> _queue;
    Engine::Ref<Engine::Label> _queueRemaining;

    std::deque<Shown> _rewardQueue;  // the first one is on screen
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(PopupClaimedReward, (Popup), (OnRewardShown, NextRewardOrHide), (),
                         (_rewardHelper, _looks, _cardParent, _light, _quantity, _subtitleText,
                          _queue, _queueRemaining))
};

}  // namespace Orvane::RewardSystem::UI

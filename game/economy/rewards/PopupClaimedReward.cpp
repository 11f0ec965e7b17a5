/*
 * Queues the rewards of each request and shows them one card at a time. The front of _rewardQueue
 * is the card on screen and stays there until NextRewardOrHide removes it, so an empty queue
 * stands for a closed popup. ShowNextReward starts loading a card, and Describe adds its quantity
 * and subtitle once that is done.
 */
#include "game/economy/rewards/PopupClaimedReward.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/IntExtensions.h"

namespace Orvane::RewardSystem::UI {

REGISTER_COMPONENT(PopupClaimedReward);

void PopupClaimedReward::OnCreated() {
    EventBus<OnRewardReceivedPopupRequested>::Register(*this,
                                                       &PopupClaimedReward::OnPopupRequested);
}

void PopupClaimedReward::OnPopupRequested(const OnRewardReceivedPopupRequested& event) {
    const bool wasOpen = !_rewardQueue.empty();
    const std::size_t before = _rewardQueue.size();
    for (const std::shared_ptr<Reward>& reward : event.Rewards) {
        if (!reward) {
            Engine::Log::Error("PopupClaimedReward: Encountered a null reward in the list.");
        } else if (reward->ShouldShowPopup()) {
            _rewardQueue.push_back({.Reward = reward});
        }
    }
    // Without a card there will be no tap to answer the asker, so he is answered at once.
    if (_rewardQueue.size() == before) {
        if (event.OnClaimed) event.OnClaimed();
        return;
    }
    // Only the last card of a request carries the callback: of three rewards with one null and two
    // to show, the second card shown has it.
    _rewardQueue.back().OnSeen = event.OnClaimed;
    if (wasOpen) return ShowHowManyWait();
    Open();
    ShowNextReward();
}

void PopupClaimedReward::NextRewardOrHide() {
    if (_rewardQueue.empty()) return;
    // Moved out first, as pop_front destroys the entry that holds it.
    const std::function<void()> onSeen = std::move(_rewardQueue.front().OnSeen);
    _rewardQueue.pop_front();
    if (!_rewardQueue.empty()) ShowNextReward();
    // It may ask for the next popup, and packs wait for that one too.
    if (onSeen) onSeen();
    // If onSeen has brought a new request, the queue is filled again and the popup has to stay.
    if (!_rewardQueue.empty()) return;
    _loading.Drop();
    Hide();
}

void PopupClaimedReward::ShowHowManyWait() {
    // The number includes the card on screen: with two more behind it, it reads 3. For the last
    // card the counter is hidden.
    _queue->SetActive(_rewardQueue.size() > 1);
    _queueRemaining->SetText(std::to_string(_rewardQueue.size()));
}

void PopupClaimedReward::ShowNextReward() {
    ShowHowManyWait();
    // Otherwise the former card's texts would stand by the new one while it loads.
    _quantity->GetObject().SetActive(false);
    _subtitleText->GetObject().SetActive(false);
    ShowCard(_rewardQueue.front().Reward).Forget("the card of a reward");
}

// Takes the reward by value, as a tap may drop the queue's entry during the wait.
Engine::Task<> PopupClaimedReward::ShowCard(std::shared_ptr<Reward> reward) {
    const auto run = _loading.Begin();
    _cardParent->DestroyChildren();
    const Engine::Gradient* light = _looks->GetGradientForRarity(reward->Rarity());
    if (light) _light->Color = light->At(0);
    IRewardDisplayer& card = _rewardHelper->GetRewardDisplayerInstance(*reward, *_cardParent);
    OnRewardShown.Raise();
    co_await card.Load(reward);
    // A newer run has cleared the card's parent, so this card must not be touched any more.
    if (!run.IsOutdated()) Describe(*reward, card.GetRewardInfo());
}

void PopupClaimedReward::Describe(const Reward& reward, const RewardInfo& info) {
    _quantity->GetObject().SetActive(RewardHelper::ShouldShowQuantity(&reward));
    _quantity->SetText(Utils::ToQuantity(info.Amount));
    _subtitleText->GetObject().SetActive(!info.SubtitleKey.empty());
    if (!info.SubtitleKey.empty()) _subtitleText->SetKey(info.SubtitleKey);
}

}  // namespace Orvane::RewardSystem::UI

/*
 * Turns a tap into an advertisement, books the reward once it was watched, and then signals the
 * owning panel. The button holds a place in the day's rewards; comparing it with the day's count
 * of watched advertisements tells whether it is claimed, next or locked. InitializeAdStreakData
 * has to run first, because the display and the tap both read the reward at that place.
 */
#include "game/economy/ads/AdStreakButton.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/economy/ads/BookAdvertisement.h"
#include "game/economy/ads/IRewardedAdService.h"

namespace Orvane {

REGISTER_COMPONENT(AdStreakButton);

void AdStreakButton::InitializeAdStreakData(AdStreakReward kind, std::size_t place,
                                            RewardSystem::Rewards rewards) {
    _kind = kind;
    _rewards = std::move(rewards);
    // A random button starts where the day's count points and wraps around: 7 watched with 3
    // rewards gives place 1. The remainder needs at least one reward in the list.
    _place = _isRandomReward ? PlaceOfToday() % _rewards.size() : place;
    ShowReward();
}

void AdStreakButton::ShowReward() {
    _rewardDisplayer->RewardDisplayer->Load(_rewards[_place])
        .Forget("the reward of an advertisement");
    SetStateButton();
}

std::size_t AdStreakButton::PlaceOfToday() const {
    return static_cast<std::size_t>(AdsWatchedToday(_kind));
}

bool AdStreakButton::IsNext() const {
    // Only the menu's row keeps an order: with 1 watched, place 1 is next and places 0 and 2 are
    // not.
    return _kind != AdStreakReward::MENU || _place == PlaceOfToday();
}

void AdStreakButton::OnClickWatchAd() {
    if (!IsNext()) return;
    const auto ads = Service::ServiceLocator::Current().Get<IRewardedAdService>();
    if (!ads) return;
    // It is paid also when this button has gone meanwhile.
    ads->ShowAd(
        [kind = _kind, reward = _rewards[_place], button = Engine::Ref(this)] {
            // The captured copies are enough for the booking; the button itself is touched only
            // after the check below.
            BookAdvertisement(kind, reward);
            if (button) button->OnAdSuccess();
        },
        [] { Engine::Log::Info("[ADS] Ad failed or skipped"); });
}

void AdStreakButton::OnAdSuccess() {
    Engine::Log::Info("Ad displayed and received reward");
    if (_isRandomReward) {
        _place = (_place + 1) % _rewards.size();
        ShowReward();
    }
    OnSavedAdWatch.Raise();
}

void AdStreakButton::SetStateButton() {
    using enum RewardSystem::UI::ClaimState;
    const auto ads = Service::ServiceLocator::Current().Get<IRewardedAdService>();
    // With 2 watched, menu places 0 and 1 are claimed, and place 2 becomes claimable as soon as a
    // video is ready.
    const bool isWatched = _kind == AdStreakReward::MENU && _place < PlaceOfToday();
    const bool canWatch = IsNext() && ads && ads->IsAdReady();
    _rewardDisplayer->SetState(isWatched ? Claimed : canWatch ? Claimable : Locked);
}

}  // namespace Orvane

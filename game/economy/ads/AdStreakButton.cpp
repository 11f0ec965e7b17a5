#include "game/economy/ads/AdStreakButton.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/economy/ads/BookAdvertisement.h"
#include "game/economy/ads/IRewardedAdService.h"

namespace Orvane {

REGISTER_COMPONENT(AdStreakButton);

void AdStreakButton::InitializeAdStreakData(AdStreakReward kind, std::optional<int> place,
                                            std::shared_ptr<RewardSystem::Reward> reward) {
    _kind = kind;
    _place = place;
    _reward = std::move(reward);
    _rewardDisplayer->RewardDisplayer->Load(_reward).Forget("the reward of an advertisement");
    SetStateButton();
}

bool AdStreakButton::IsNext() const {
    return !_place || *_place == AdsWatchedToday(_kind);
}

void AdStreakButton::OnClickWatchAd() {
    if (!IsNext()) return;
    const auto ads = Service::ServiceLocator::Current().Get<IRewardedAdService>();
    if (!ads) return;
    // It is paid also when this button has gone meanwhile.
    ads->ShowAd(
        [kind = _kind, reward = _reward, button = Engine::Ref(this)] {
            BookAdvertisement(kind, reward);
            if (button) button->OnSavedAdWatch.Raise();
        },
        [] { Engine::Log::Info("[ADS] Ad failed or skipped"); });
}

void AdStreakButton::SetStateButton() {
    using enum RewardSystem::UI::ClaimState;
    const auto ads = Service::ServiceLocator::Current().Get<IRewardedAdService>();
    const bool isWatched = _place && *_place < AdsWatchedToday(_kind);
    const bool canWatch = IsNext() && ads && ads->IsAdReady();
    _rewardDisplayer->SetState(isWatched ? Claimed : canWatch ? Claimable : Locked);
}

}  // namespace Orvane

/*
 * Shows rewarded advertisements one at a time and tells the caller how each ended. ShowAd keeps
 * the two callbacks, the advertisement events settle the outcome, and EndAd closes the showing,
 * loads the next one and calls the matching callback. Events of other ad units are ignored.
 */
#include "game/economy/ads/AdSdkRewardedAdService.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "game/core/scenes/IdleManager.h"
#include "game/economy/ads/AdSdkInitializer.h"
#include "game/services/settings/DeploymentSettings.h"

namespace Orvane {

namespace Log = Engine::Log;

namespace {

// Who watches a long one is not away.
void EnableIdleReset(bool isEnabled) {
    if (IdleManager* const idle = IdleManager::Instance()) idle->EnableIdleReset(isEnabled);
}

}  // namespace

Engine::Task<> AdSdkRewardedAdService::OnRegistered() {
    _ads = Engine::Cloud::IAds::Current();
    // Without a provider IsAdReady stays false and ShowAd goes straight to onFail.
    if (!_ads) return {};
    _adUnitId = DeploymentSettings::Read().RewardedAdUnit;
    // Only noted here: the outcome waits until the advertisement is hidden.
    _ads->RewardReceived.Add(*this, [this](const std::string& unit) {
        if (unit == _adUnitId) _rewardGiven = true;
    });
    _ads->Hidden.Add(*this, [this](const std::string& unit) {
        if (unit == _adUnitId) EndAd(_rewardGiven);
    });
    _ads->DisplayFailed.Add(*this, [this](const std::string& unit, const std::string& why) {
        if (unit != _adUnitId) return;
        Log::Warning("[ADS] An advertisement can't be shown: " + why);
        EndAd(false);
    });
    // Not awaited, because the start may never end and would hold up registration.
    LoadFirstAd().Forget("the first advertisement");
    return {};
}

Engine::Task<> AdSdkRewardedAdService::OnUnregistered() {
    EndBelongings();
    return {};
}

Engine::Task<> AdSdkRewardedAdService::LoadFirstAd() {
    co_await AdSdkInitializer::InitializeAsync();
    // The service may have ended during the wait.
    if (!HasEnded()) _ads->Load(_adUnitId);
}

bool AdSdkRewardedAdService::IsAdReady() const {
    return _ads && !_isShowing && _ads->IsReady(_adUnitId);
}

void AdSdkRewardedAdService::ShowAd(std::function<void()> onSuccess, std::function<void()> onFail) {
    if (!IsAdReady()) {
        Log::Info("[ADS] No advertisement is ready.");
        if (onFail) onFail();
        return;
    }
    _onSuccess = std::move(onSuccess);
    _onFail = std::move(onFail);
    _rewardGiven = false;
    // Set before Show, as EndAd ignores a failure reported while this is false.
    _isShowing = true;
    EnableIdleReset(false);
    _ads->Show(_adUnitId);
}

void AdSdkRewardedAdService::EndAd(bool isWatched) {
    if (!std::exchange(_isShowing, false)) return;
    // Both are emptied before the outcome runs, so a callback may call ShowAd again without its
    // new callbacks being lost.
    const std::function<void()> onFail = std::exchange(_onFail, nullptr);
    const std::function<void()> onSuccess = std::exchange(_onSuccess, nullptr);
    EnableIdleReset(true);
    _ads->Load(_adUnitId);
    const std::function<void()>& outcome = isWatched ? onSuccess : onFail;
    if (outcome) outcome();
}

}  // namespace Orvane

/*
 * Serves rewarded advertisements over Engine::Cloud::IAds, with one pair of callbacks and one
 * showing flag as its state, so it has room for a single advertisement in progress.
 */
#pragma once

#include <string>

#include "engine/cloud/IAds.h"
#include "game/economy/ads/IRewardedAdService.h"

namespace Orvane {

/// Always has the next advertisement loaded. Nobody waits for its start.
class AdSdkRewardedAdService final : public IRewardedAdService, public Engine::Owner {
public:
    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

    void ShowAd(std::function<void()> onSuccess, std::function<void()> onFail) override;
    bool IsAdReady() const override;
    // Answers from the flag alone and does not ask the SDK.
    bool IsShowingAd() const override { return _isShowing; }

private:
    Engine::Task<> LoadFirstAd();
    void EndAd(bool isWatched);

    Engine::Share<Engine::Cloud::IAds> _ads;
    std::string _adUnitId;
    std::function<void()> _onSuccess;
    std::function<void()> _onFail;
    bool _isShowing = false;
    bool _rewardGiven = false;
};

}  // namespace Orvane

#pragma once

#include <functional>

#include "game/core/service/IService.h"

namespace Orvane {

/// Shows advertisements that the player watches for a reward.
class IRewardedAdService : public Service::IService {
public:
    /// One of the two is called, once, when the advertisement has closed: `onSuccess` when it was
    /// watched to its end. When there is none, or one is showing already, `onFail` is called at
    /// once; it may be empty.
    virtual void ShowAd(std::function<void()> onSuccess, std::function<void()> onFail) = 0;
    /// Never while one is showing.
    virtual bool IsAdReady() const = 0;
    virtual bool IsShowingAd() const = 0;
};

}  // namespace Orvane

#pragma once

#include <memory>

#include "engine/ui/RectTransform.h"
#include "game/tables/economy/Reward.h"

namespace Orvane {

class CardExperienceDisplayer;

namespace RewardSystem {

/// A card that can show a reward.
class IRewardDisplayer {
public:
    virtual ~IRewardDisplayer() = default;

    virtual Engine::RectTransform& Transform() const = 0;
    /// Of the last reward that was loaded; empty before.
    virtual const RewardInfo& GetRewardInfo() const = 0;
    virtual Engine::Task<> Load(std::shared_ptr<Reward> reward) = 0;
};

/// One that also shows how near the next level is.
class IUpgradableRewardDisplayer {
public:
    virtual ~IUpgradableRewardDisplayer() = default;

    virtual void SetInventorySnapshot(std::string inventorySnapshot) = 0;
    virtual void SetExperienceDisplayer(CardExperienceDisplayer* experienceDisplayer) = 0;
};

}  // namespace RewardSystem
}  // namespace Orvane

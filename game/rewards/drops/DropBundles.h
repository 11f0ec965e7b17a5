/*
 * Turns drawn entries into rewards, with one bundle class for each kind of reward. DropBundle does
 * the drawing and calls CreateRewardFromEntry for the entry it settled on; the classes here only
 * supply that last step.
 */
#pragma once

#include "game/rewards/BikePartReward.h"
#include "game/rewards/CurrencyReward.h"
#include "game/rewards/DrinkReward.h"
#include "game/rewards/PilotReward.h"
#include "game/rewards/drops/DropBundle.h"
#include "game/rewards/drops/PoolEntries.h"

namespace Orvane::Drop::Bundles {

// One copy of each drawn card; who draws it decides how many it becomes.

class PilotDropBundle : public DropBundle<PilotPoolEntry, RewardSystem::PilotReward> {
public:
    std::shared_ptr<RewardSystem::PilotReward> CreateRewardFromEntry(
        const PilotPoolEntry& entry) const override {
        // A new object for each draw, so whoever receives it can change its amount without
        // touching the bundle. The entry's rarity has done its work by now and is not passed on.
        return std::make_shared<RewardSystem::PilotReward>(entry.PilotID);
    }

private:
    // Naming the base makes BundleType and Pools reachable through the description as well.
    BOOST_DESCRIBE_CLASS(PilotDropBundle, (DropBundle), (), (), ())
};

class PartDropBundle : public DropBundle<PartPoolEntry, RewardSystem::BikePartReward> {
public:
    std::shared_ptr<RewardSystem::BikePartReward> CreateRewardFromEntry(
        const PartPoolEntry& entry) const override {
        return std::make_shared<RewardSystem::BikePartReward>(entry.PartID);
    }

private:
    BOOST_DESCRIBE_CLASS(PartDropBundle, (DropBundle), (), (), ())
};

class DrinkDropBundle : public DropBundle<DrinkPoolEntry, RewardSystem::DrinkReward> {
public:
    std::shared_ptr<RewardSystem::DrinkReward> CreateRewardFromEntry(
        const DrinkPoolEntry& entry) const override {
        return std::make_shared<RewardSystem::DrinkReward>(entry.DrinkID);
    }

private:
    BOOST_DESCRIBE_CLASS(DrinkDropBundle, (DropBundle), (), (), ())
};

class CurrencyDropBundle : public DropBundle<CurrencyPoolEntry, RewardSystem::CurrencyReward> {
public:
    // Holds for the whole bundle, since the entries carry just an amount and a rarity. It is
    // described below along with the base's members.
    CurrencyType Currency = CurrencyType::SOFT;

    std::shared_ptr<RewardSystem::CurrencyReward> CreateRewardFromEntry(
        const CurrencyPoolEntry& entry) const override {
        return std::make_shared<RewardSystem::CurrencyReward>(Currency, entry.Amount);
    }

private:
    BOOST_DESCRIBE_CLASS(CurrencyDropBundle, (DropBundle), (Currency), (), ())
};

}  // namespace Orvane::Drop::Bundles

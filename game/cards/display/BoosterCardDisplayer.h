/*
 * Declares a component that shows a booster through the IRewardDisplayer interface. Unlike the
 * bike's card it has no data displayer beneath it, so it holds its images itself.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/cards/display/CardVisualHelper.h"
#include "game/cards/display/IRewardDisplayer.h"

namespace Orvane {

/// A pack as a reward.
class BoosterCardDisplayer final : public Engine::Component, public RewardSystem::IRewardDisplayer {
public:
    Engine::Task<> Load(std::shared_ptr<RewardSystem::Reward> reward) override;
    Engine::RectTransform& Transform() const override {
        return Engine::RectTransform::Of(GetObject());
    }
    const RewardSystem::RewardInfo& GetRewardInfo() const override { return _rewardInfo; }

private:
    // Supplies the background material for a rarity.
    Engine::Share<CardVisualHelper> _cardVisualHelper;
    Engine::Ref<Engine::Image> _boosterIcon;
    Engine::Ref<Engine::Image> _backgroundImage;
    // Filled by Load, and therefore not among the described members below.
    RewardSystem::RewardInfo _rewardInfo;

    BOOST_DESCRIBE_CLASS(BoosterCardDisplayer, (Component), (), (),
                         (_cardVisualHelper, _boosterIcon, _backgroundImage))
};

}  // namespace Orvane

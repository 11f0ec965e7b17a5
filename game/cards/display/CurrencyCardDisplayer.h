/*
 * Declares the card that shows a currency reward through the common reward interface. Load fills
 * the three widgets and keeps the reward with its info, which GetRewardInfo hands out and the
 * listener from OnStarted compares with the current amount.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/cards/display/IRewardDisplayer.h"
#include "game/terms/CurrencyType.h"

namespace Orvane {

/// Coins, gems or spins as a reward.
class CurrencyCardDisplayer final : public Engine::Component,
                                    public RewardSystem::IRewardDisplayer {
public:
    void OnStarted() override;
    Engine::Task<> Load(std::shared_ptr<RewardSystem::Reward> reward) override;
    Engine::RectTransform& Transform() const override {
        return Engine::RectTransform::Of(GetObject());
    }
    const RewardSystem::RewardInfo& GetRewardInfo() const override { return _rewardInfo; }

private:
    Engine::Ref<Engine::Image> _currencyIcon;
    Engine::Ref<Engine::LocalizedText> _currencyType;
    Engine::Ref<Engine::Label> _quantity;
    std::shared_ptr<RewardSystem::Reward> _reward;
    CurrencyType _type = CurrencyType::SOFT;
    // Holds defaults until the first Load has its info. GetRewardInfo returns a reference to this
    // member, so a later Load changes what the caller sees.
    RewardSystem::RewardInfo _rewardInfo;

    BOOST_DESCRIBE_CLASS(CurrencyCardDisplayer, (Component), (), (),
                         (_currencyIcon, _currencyType, _quantity))
};

}  // namespace Orvane

/*
 * Declares a component that shows a boost reward: Load takes the reward, and the other reward
 * overrides give out the card's transform and the loaded info. DurationText is static, so the same
 * wording can be had without a card.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/cards/display/IRewardDisplayer.h"

namespace Orvane {

/// A boost for some time as a reward.
class TmpBoostCardDisplayer final : public Engine::Component,
                                    public RewardSystem::IRewardDisplayer {
public:
    static constexpr std::string_view Optional[] = {"BoostType", "DurationBoost"};

    void OnCreated() override;
    Engine::Task<> Load(std::shared_ptr<RewardSystem::Reward> reward) override;
    Engine::RectTransform& Transform() const override {
        return Engine::RectTransform::Of(GetObject());
    }
    const RewardSystem::RewardInfo& GetRewardInfo() const override { return _rewardInfo; }

    /// "1 h 30 min", in the selected language's units.
    static std::string DurationText(std::int32_t minutes);

private:
    // Does nothing while the minutes are 0, so a change of language before the first reward is
    // loaded writes no text.
    void ShowDuration();

    Engine::Ref<Engine::Image> _boostIcon;
    Engine::Ref<Engine::LocalizedText> _boostType;
    Engine::Ref<Engine::Label> _durationBoost;
    RewardSystem::RewardInfo _rewardInfo;
    std::int32_t _minutes = 0;  // none before the first one

    BOOST_DESCRIBE_CLASS(TmpBoostCardDisplayer, (Component), (), (),
                         (_boostIcon, _boostType, _durationBoost))
};

}  // namespace Orvane

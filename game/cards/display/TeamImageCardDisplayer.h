/*
 * Declares a card with two uses: DataDisplayer gives it the display of a TeamImageData item, and
 * IRewardDisplayer lets it stand for a reward. The reward's info is kept apart from the item.
 */
#pragma once

#include "game/cards/display/DataDisplayer.h"
#include "game/cards/display/IRewardDisplayer.h"
#include "game/tables/cards/TeamImageData.h"

namespace Orvane {

/// A picture for the player's profile.
class TeamImageCardDisplayer final : public DataDisplayer<TeamImageData>,
                                     public RewardSystem::IRewardDisplayer {
public:
    static constexpr std::string_view Optional[] = {"Equipped", "NotFound"};

    void OnStarted() override;
    Engine::Task<> Load(std::shared_ptr<RewardSystem::Reward> reward) override;
    Engine::RectTransform& Transform() const override {
        return Engine::RectTransform::Of(GetObject());
    }
    const RewardSystem::RewardInfo& GetRewardInfo() const override { return _rewardInfo; }

protected:
    void UpdateUI() override;

private:
    Engine::Ref<Engine::Object> _equipped;
    Engine::Ref<Engine::Object> _notFound;
    // Holds its default until Load has fetched the info; GetRewardInfo returns a reference to this
    // member, not a copy.
    RewardSystem::RewardInfo _rewardInfo;

    BOOST_DESCRIBE_CLASS(TeamImageCardDisplayer, (DataDisplayer<TeamImageData>), (), (),
                         (_equipped, _notFound))
};

}  // namespace Orvane

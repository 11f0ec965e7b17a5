#pragma once

#include "engine/animation/Tween.h"
#include "game/cards/display/CardVisualHelper.h"
#include "game/cards/display/DataDisplayer.h"
#include "game/cards/display/IRewardDisplayer.h"
#include "game/cards/display/StatsDisplayer.h"
#include "game/tables/cards/DrinkData.h"

namespace Orvane {

/// A drink's card: what it does, and how many of it the player has.
class DrinkCardDisplayer final : public DataDisplayer<DrinkData>,
                                 public RewardSystem::IRewardDisplayer {
public:
    static constexpr std::string_view Optional[] = {"Duplicates"};

    bool ShowOnlyQuantity = false;  // of the reward, not what the player has
    bool DontShowQuantity = false;

    void OnCreated() override;
    Engine::Task<> Display(Row drink) override;
    Engine::Task<> Load(std::shared_ptr<RewardSystem::Reward> reward) override;
    void DisplayStats();
    /// So many of them are chosen for a race, and no longer to be had.
    void SetChosen(int copies);
    /// The player asks for one more than there is.
    void PointToQuantity();

    Engine::RectTransform& Transform() const override {
        return Engine::RectTransform::Of(GetObject());
    }
    const RewardSystem::RewardInfo& GetRewardInfo() const override { return _rewardInfo; }

protected:
    void UpdateUI() override;

private:
    std::string Quantity() const;

    Engine::Share<CardVisualHelper> _cardVisualHelper;
    Engine::Ref<Engine::Image> _backgroundImage;
    std::vector<Engine::Ref<StatsSystem::UI::StatsDisplayer>> _statsDisplayers;
    Engine::Ref<Engine::Label> _duplicates;
    bool _showBuyIfNoDuplicates = true;
    int _chosen = 0;
    Engine::Tween _punch;
    RewardSystem::RewardInfo _rewardInfo;

    BOOST_DESCRIBE_CLASS(DrinkCardDisplayer, (DataDisplayer<DrinkData>),
                         (ShowOnlyQuantity, DontShowQuantity), (),
                         (_cardVisualHelper, _backgroundImage, _statsDisplayers, _duplicates,
                          _showBuyIfNoDuplicates))
};

}  // namespace Orvane

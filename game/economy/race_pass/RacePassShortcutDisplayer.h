#pragma once

#include "engine/ui/ScrollView.h"
#include "game/economy/rewards/RewardDisplayer.h"
#include "game/tables/economy/RacePassSeasonData.h"

namespace Orvane::RacePass {

/// The first milestone behind those that are seen; -1 without one, and while none is seen. Every
/// `step`-th level is a milestone.
int NextOffscreenMilestone(int levels, int step, const std::function<bool(int level)>& isSeen);

/// Floats over the ladder and leads to the next milestone.
class RacePassShortcutDisplayer final : public Engine::Component {
public:
    void OnCreated() override;
    /// With the ladder's rows, from the first level on.
    void InitShortcut(std::shared_ptr<const RacePassSeasonData> pass,
                      std::vector<Engine::Ref<Engine::RectTransform>> levels);
    void ScrollToShortcutLevel();

private:
    void UpdateShortcut();
    void UpdateShortcutUI();
    bool IsItemVisible(int level) const;

    Engine::Ref<Engine::Object> _shortcutRoot;
    Engine::Ref<Engine::Label> _nextLevelText;
    Engine::Ref<RewardSystem::UI::RewardDisplayer> _freeRewardDisplayer;
    Engine::Ref<RewardSystem::UI::RewardDisplayer> _premiumRewardDisplayer;
    Engine::Ref<Engine::ScrollView> _scrollRect;
    int _step = 10;
    float _scrollDuration = 1;  // s

    std::shared_ptr<const RacePassSeasonData> _pass;
    std::vector<Engine::Ref<Engine::RectTransform>> _levels;
    int _target = -1;  // that is shown, or was last

    BOOST_DESCRIBE_CLASS(RacePassShortcutDisplayer, (Component), (ScrollToShortcutLevel), (),
                         (_shortcutRoot, _nextLevelText, _freeRewardDisplayer,
                          _premiumRewardDisplayer, _scrollRect, _step, _scrollDuration))
};

}  // namespace Orvane::RacePass

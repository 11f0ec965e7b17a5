/*
 * Offers a jump to the next milestone behind the rows in view. A scroll runs UpdateShortcut, which
 * has the milestones tested by IsItemVisible and redraws only when another one is due. Levels are
 * numbered from 1 here, so each index is one less, and _pass and _levels must list the same levels
 * in the same order.
 */
#include "game/economy/race_pass/RacePassShortcutDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/utils/ScrollViewExtensions.h"

namespace Orvane::RacePass {

REGISTER_COMPONENT(RacePassShortcutDisplayer);

int NextOffscreenMilestone(int levels, int step, const std::function<bool(int level)>& isSeen) {
    // A step of 0 or less would keep the loop from ever getting past the last level.
    step = std::max(step, 1);
    bool isAnySeen = false;
    for (int milestone = step; milestone <= levels; milestone += step) {
        if (isSeen(milestone)) {
            isAnySeen = true;
        } else if (isAnySeen) {
            // With 45 levels and a step of 10, seeing only 20 gives 30; seeing 40 gives -1, as 50
            // is past the end.
            return milestone;
        }
    }
    return -1;
}

void RacePassShortcutDisplayer::OnCreated() {
    _shortcutRoot->SetActive(false);
    _scrollRect->Changed.Add(*this, [this](Engine::Vector2) { UpdateShortcut(); });
}

void RacePassShortcutDisplayer::InitShortcut(
    std::shared_ptr<const RacePassSeasonData> pass,
    std::vector<Engine::Ref<Engine::RectTransform>> levels) {
    _pass = std::move(pass);
    _levels = std::move(levels);
    // Otherwise a new pass whose milestone has the same number would keep the old rewards on show.
    _target = -1;
    UpdateShortcut();
}

bool RacePassShortcutDisplayer::IsItemVisible(int level) const {
    const Engine::RectTransform& item = *_levels[static_cast<std::size_t>(level) - 1];
    const Engine::RectTransform& view = Utils::ViewportOf(*_scrollRect);
    // Row and viewport each have their own local space, so heights go through the world to be
    // compared.
    const auto heightInView = [&](float y) {
        return view.GetObject().ToLocal(item.GetObject().ToWorld({0, y, 0})).Y;
    };
    // A part in view is enough, a shared edge is not: in a view from -300 to 300, a row from 280
    // to 380 counts and one from 300 to 400 does not.
    return heightInView(item.Rect().Min.Y) < view.Rect().Max.Y &&
           heightInView(item.Rect().Max.Y) > view.Rect().Min.Y;
}

void RacePassShortcutDisplayer::UpdateShortcut() {
    const int target = NextOffscreenMilestone(static_cast<int>(_levels.size()), _step,
                                              [this](int level) { return IsItemVisible(level); });
    _shortcutRoot->SetActive(target > 0);
    // _target outlives the hiding, so the same milestone coming back needs no new load.
    if (target <= 0 || target == _target) return;
    _target = target;
    UpdateShortcutUI();
}

void RacePassShortcutDisplayer::UpdateShortcutUI() {
    const auto& level = _pass->racePassLevels[static_cast<std::size_t>(_target) - 1];
    _nextLevelText->SetText(std::to_string(_target));
    const auto show = [](auto& slot, const std::shared_ptr<RewardSystem::Reward>& reward) {
        const bool exists = reward && reward->Exists();
        slot.GetObject().SetActive(exists);
        if (exists) slot.Load(reward).Forget("the reward of a milestone");
    };
    show(*_freeRewardDisplayer, level.FreeReward);
    show(*_premiumRewardDisplayer, level.PremiumReward);
}

void RacePassShortcutDisplayer::ScrollToShortcutLevel() {
    if (_target <= 0) return;
    Utils::ScrollTo(*_scrollRect, &_levels[static_cast<std::size_t>(_target) - 1]->GetObject(),
                    _scrollDuration);
}

}  // namespace Orvane::RacePass

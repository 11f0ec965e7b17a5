/*
 * Builds a row for each level of the present pass, keeps the rows in step with the player's
 * progress and scrolls to where he stands. Load throws away the old rows and subscription before
 * it builds new ones, draws them once and hands their transforms to the shortcut. Taps on a row's
 * rewards come back to ClaimReward with the level's ID.
 */
#include "game/economy/race_pass/RacePassControllerBase.h"

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/ui/Canvas.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/ScrollViewExtensions.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane::RacePass {

void RacePassControllerBase::OnCreated() {
    EventBus<MainMenuCategoryChangedEvent>::Register(
        *this, [this](const MainMenuCategoryChangedEvent& event) {
            // The former value tells that packs were on top until now: going from the menu to the
            // packs and back scrolls at neither change.
            const bool isReturning = _isBehindPacks;
            _isBehindPacks = event.SceneType == MainMenuScene::BoosterDelivery;
            if (!isReturning && !_isBehindPacks) ScrollToCurrentLevel();
        });
}

void RacePassControllerBase::Load() {
    _levelContainer->DestroyChildren();
    _levelDisplayers.clear();
    _listens.Remove();
    const std::shared_ptr<const RacePassSeasonData> pass = Progress().GetPassData();
    for (const Engine::Ref<Engine::Object>& part : _onlyWithPass)
        part->SetActive(pass != nullptr);
    if (!pass) return;
    std::vector<Engine::Ref<Engine::RectTransform>> rows;
    // Claims go by ID, while scrolling and the shortcut go by position, so the levels have to
    // stand in order with IDs from 0.
    for (const RacePassLevelData& level : pass->racePassLevels) {
        auto& row = _levelTemplate->Copy<RacePassLevelDisplayer>(*_levelContainer);
        row.GetObject().SetName(std::to_string(level.ID + 1));
        row.Load(level);
        row.FreeRewardDisplayer->OnRewardClicked.Add(
            *this, [this, id = level.ID] { ClaimReward(id, false); });
        row.PremiumRewardDisplayer->OnRewardClicked.Add(
            *this, [this, id = level.ID] { ClaimReward(id, true); });
        rows.push_back(&Engine::RectTransform::Of(row.GetObject()));
        _levelDisplayers.push_back(&row);
    }
    _listens = Progress().OnBecomeDirty.Add(*this, [this] { UpdateUI(); });
    UpdateUI();
    _shortcutDisplayer->InitShortcut(pass, std::move(rows));
    ScrollToCurrentLevel();
}

void RacePassControllerBase::UpdateUI() {
    for (const Engine::Ref<RacePassLevelDisplayer>& row : _levelDisplayers)
        row->UpdateDisplay(Progress());
}

void RacePassControllerBase::ClaimReward(std::uint16_t level, bool isPremium) {
    // Without the qualifier the name would find this method itself instead of the free function.
    if (RacePass::ClaimReward(Progress(), level, isPremium)) return;
    Engine::Log::Error(fmt::format("{}: No reward found to claim for level {} and isPremium {}",
                                   Engine::ShortTypeName(typeid(*this)), level, isPremium));
}

void RacePassControllerBase::ScrollToCurrentLevel() {
    if (_levelDisplayers.empty()) return;
    // Rows that were only just copied need their layout before one of them can be scrolled to.
    Engine::Canvas::UpdateAll();
    const std::size_t last = _levelDisplayers.size() - 1;
    const std::size_t next = Progress().Level;
    // Level is also the index of the first row not yet reached: of 50 rows, level 49 leads to the
    // last one, and level 50 to the extras or, without them, to the last row again.
    const Engine::Object* const extras = next > last ? Extras() : nullptr;
    Utils::ScrollTo(*_racePassScrollRect,
                    extras ? extras : &_levelDisplayers[std::min(next, last)]->GetObject(), 0);
}

}  // namespace Orvane::RacePass

/*
 * Keeps a row of slots, one for each try, and a lamp in the colour of a quality. Initialize
 * rebuilds the row and sets the lamp at once. UseSlot then moves the index, the slots' colours and
 * the remaining count together: of 3 tries, the first call darkens slot 0, tints slot 1 and leaves
 * 2.
 */
#include "game/cards/packs/BoosterUpgradeChanceDisplayer.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "game/core/constants/UIColors.h"

namespace Orvane::Boosters {

REGISTER_COMPONENT(BoosterUpgradeChanceDisplayer);

void BoosterUpgradeChanceDisplayer::Initialize(Quality baseQuality, int chances) {
    ClearSlots();
    // A change still running from the last pack would paint over the new base colour.
    _change.Stop();
    Shine(UIColors::GetQualityColor(baseQuality));
    _remainingUpgradeChance = std::max(chances, 0);
    for (int i = 0; i < _remainingUpgradeChance; ++i) {
        auto& slot = _slot->Copy<BoosterUpgradeChanceSlot>(*_slotsParent);
        slot.Init();
        _slots.emplace_back(&slot);
    }
    if (!_slots.empty()) _slots.front()->SetColor(UIColors::GetQualityColor(baseQuality));
}

void BoosterUpgradeChanceDisplayer::UseSlot(Quality quality) {
    // Calls after the last slot do nothing, so the count can't fall below 0.
    if (_currentSlot >= _slots.size()) return;
    _slots[_currentSlot]->Hide();
    --_remainingUpgradeChance;
    if (++_currentSlot < _slots.size())
        _slots[_currentSlot]->SetColor(UIColors::GetQualityColor(quality));
}

void BoosterUpgradeChanceDisplayer::SetLightColor(Quality quality) {
    _change.Stop();
    // Starts from the lamp's present colour, so a change cut short goes on without a jump.
    _change = Engine::Tweens::Change(
        *this, _lightBackground->Color, UIColors::GetQualityColor(quality), 1,
        [this](Engine::Color color) { Shine(color); }, {.Ease = Engine::Ease::Linear});
}

void BoosterUpgradeChanceDisplayer::ClearSlots() {
    _slotsParent->DestroyChildren();
    _slots.clear();
    _currentSlot = 0;
    _remainingUpgradeChance = 0;
}

void BoosterUpgradeChanceDisplayer::Shine(Engine::Color color) {
    _lightBackground->Color = color;
    if (!_backdrop) return;
    Engine::PropertyValues overrides;
    overrides.Set("_BaseColor", color);
    _backdrop->SetOverrides(std::move(overrides));
}

}  // namespace Orvane::Boosters

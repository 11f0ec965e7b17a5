/*
 * Shows how many copies of a card the player has towards its next level, as text and as a bar.
 * Display must come first, since it stores the entry and the card that the other methods work
 * from. A snapshot of the inventory then gives an earlier count, which is either shown as it
 * stands or counted up to the stored one.
 */
#include "game/cards/display/CardExperienceDisplayer.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "game/cards/display/XPColor.h"
#include "game/core/constants/UIColors.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/inventory/ProgressionUtils.h"

namespace Orvane {
namespace {

constexpr float CountSeconds = 1;
constexpr float PunchStrength = 0.1f;  // of the rest scale
constexpr float PunchSeconds = 0.15f;

}  // namespace

REGISTER_COMPONENT(CardExperienceDisplayer);

// With 10 required, 3 copies give 0.3 and 12 are held at 1. Testing required first also avoids a
// division by zero.
float CardExperienceDisplayer::Share(float duplicates, std::int32_t required) {
    return required > 0 ? std::clamp(duplicates / static_cast<float>(required), 0.0f, 1.0f) : 1;
}

void CardExperienceDisplayer::Display(const InventoryItemData* itemData,
                                      std::shared_ptr<const IInventoryData> item,
                                      const Engine::Gradient* gradient) {
    GetObject().SetActive(itemData != nullptr);
    if (!itemData) return;
    // A count still running from the previous card would overwrite the texts set below.
    _count.Stop();
    // Kept as a copy, because the count reads it long after this call.
    _itemData = *itemData;
    _item = std::move(item);

    const std::int32_t required = ProgressionUtils::GetRequiredDuplicates(itemData, _item->Rarity);
    _currentDuplicates->SetText(std::to_string(itemData->Duplicates));
    // After the last level there is nothing left to gather for.
    _requiredDuplicates->SetText(required > 0 ? fmt::format("/{}", required) : "");
    _progressBarFill->Fill = Share(static_cast<float>(itemData->Duplicates), required);

    // std::cmp_less compares by value even if the two types differ in sign. With nothing required,
    // 0 < 0 is false, so the bar counts as full.
    const bool isFilling = std::cmp_less(itemData->Duplicates, required);
    _progressBarGradient->SetEnabled(isFilling && gradient);
    if (isFilling && gradient) _progressBarGradient->Colors = *gradient;
    _progressBarFill->Color =
        isFilling ? Engine::Color{1, 1, 1, 1} : UIColors::GetXPColor(itemData, *_item);
}

// Gives no count before Display has stored a card, or if the card could already be upgraded at the
// snapshot. A card missing from the snapshot starts at 0.
std::optional<float> CardExperienceDisplayer::DuplicatesIn(
    const std::string& inventorySnapshotKey) const {
    if (!_item) return {};
    const auto before = Record<Inventory>().GetInventoryData(inventorySnapshotKey);
    const InventoryItemData* const old = before->TryGetData(*_item);
    if (ProgressionUtils::CanUpgrade(old, *_item)) return {};
    return old ? static_cast<float>(old->Duplicates) : 0;
}

void CardExperienceDisplayer::ShowSnapshot(const std::string& inventorySnapshotKey) {
    if (const auto duplicates = DuplicatesIn(inventorySnapshotKey)) ShowCount(*duplicates);
}

// Had the player 4 copies then and 9 now, the label runs evenly from 4 to 9 within CountSeconds.
void CardExperienceDisplayer::AnimateFromSnapshot(const std::string& inventorySnapshotKey) {
    const auto from = DuplicatesIn(inventorySnapshotKey);
    if (!from) return;
    _count.Stop();
    _count = Engine::Tweens::Change(
        *this, *from, static_cast<float>(_itemData.Duplicates), CountSeconds,
        [this](float duplicates) { ShowCount(duplicates); }, {.Ease = Engine::Ease::Linear});
}

// Reads _item without a test, so it may run only once DuplicatesIn has found a count.
void CardExperienceDisplayer::ShowCount(float duplicates) {
    const std::int32_t required =
        ProgressionUtils::GetRequiredDuplicates(&_itemData, _item->Rarity);
    // Halves are rounded up: 6.5 on the way shows as 7.
    _currentDuplicates->SetText(fmt::format("{:.0f}", std::round(duplicates)));
    _progressBarFill->Fill = Share(duplicates, required);
    // True on each further step of the count once the bar is full; Punch ignores the calls that
    // come while one is running.
    if (required > 0 && duplicates >= static_cast<float>(required)) Punch();
}

void CardExperienceDisplayer::SetParentRect(Engine::RectTransform& parentRect) {
    // Finishes a running punch first, so that the scale read below is not one from the middle of
    // it.
    _punch.Complete();
    _parentRect = &parentRect;
    _restScale = parentRect.GetObject().LocalScale();
}

void CardExperienceDisplayer::Punch() {
    // One at a time: a punch in a punch would begin from a scale that is not the card's own.
    if (!_parentRect || _punch.IsRunning()) return;
    _punch = Engine::Tweens::PunchScale(_parentRect->GetObject(), _restScale * PunchStrength,
                                        PunchSeconds, {}, {.Ease = Engine::Ease::OutSine});
}

}  // namespace Orvane

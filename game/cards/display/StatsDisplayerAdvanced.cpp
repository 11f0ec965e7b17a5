/*
 * Draws stats as a number with a bar, and compares two items or two levels by means of a second
 * bar. Each Compare first calls Display, which sets the full-bar value and clears an earlier
 * comparison, and then, unless an item meets itself, ShowDifference, which builds on that state.
 * CountUpFrom animates the number and the bar from an older level's value and relies on
 * MaxStatValue as the last Display left it. The controller passes its calls on to the rows below
 * its object, after RowsFor has set which of them are visible.
 */
#include "game/cards/display/StatsDisplayerAdvanced.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Sequence.h"
#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "game/core/constants/K.h"
#include "game/core/constants/UIColors.h"
#include "game/core/utils/IntExtensions.h"
#include "game/records/inventory/ProgressionUtils.h"

namespace Orvane::StatsSystem::UI {
namespace {

constexpr Engine::Color White{1, 1, 1, 1};

// The value at which a bar is full; kinds of item other than pilots and parts use 100.
float FullBar(const IInventoryData& item) {
    switch (item.Type()) {
        case DataType::PILOT:
            return K::MAX_STATS_RIDER;
        case DataType::PART:
            return K::MAX_STATS_PART;
        default:
            return 100;
    }
}

}  // namespace

REGISTER_COMPONENT(StatsDisplayerAdvanced);
REGISTER_COMPONENT(StatsDisplayerAdvancedController);

// A stat that the item lacks counts as 0, so items with different stats can still be compared.
std::uint32_t StatsDisplayerAdvanced::ValueOf(const StatValues& stats) const {
    const std::uint32_t* const value = stats.Find(_statType);
    return value ? *value : 0;
}

// With a MaxStatValue of 100, 40 gives 0.4 and 130 is held at 1.
float StatsDisplayerAdvanced::Share(std::uint32_t value) const {
    return std::clamp(static_cast<float>(value) / MaxStatValue, 0.0f, 1.0f);
}

void StatsDisplayerAdvanced::Display(const IInventoryData& selectedItem, std::uint32_t level) {
    // A count still running would go on writing its own number and fill over the ones set below,
    // so it is ended first.
    _counting.Complete();
    // Share divides by this, so it must be set before the fill below and before a ShowDifference
    // that follows.
    MaxStatValue = FullBar(selectedItem);
    const std::uint32_t value = ValueOf(selectedItem.GetStatsAt(level));
    StatsDisplayer::Display(_statType, static_cast<float>(value));
    _fillProgressBar->Fill = Share(value);
    if (StatValueText)
        StatValueText->Color = level == K::MAX_STATS_LEVEL ? UIColors::NeutralYellow : White;
    // On rows with a sign these colours replace the yellow of the highest level, and a value of 0
    // hides the number.
    if (HasSignPrefix()) {
        _fillProgressBar->Color = value ? UIColors::PositiveGreen : UIColors::NegativeRed;
        if (StatValueText) {
            StatValueText->Color = _fillProgressBar->Color;
            StatValueText->GetObject().SetActive(value != 0);
        }
    }
    // Back to a plain row. ShowDifference turns these on again where it needs them, which is why
    // it has to run after Display.
    _fillDiffProgressBar->GetObject().SetActive(false);
    _statValueTextDiff->GetObject().SetActive(false);
    if (_compareArrow) _compareArrow->SetActive(false);
}

void StatsDisplayerAdvanced::ShowDifference(std::uint32_t compared, std::uint32_t reference,
                                            DisplayMode mode) {
    // Both values are unsigned, so they are widened first: 3 against 5 must give -2, where a
    // 32-bit subtraction would wrap to 4294967294.
    const std::int64_t difference = std::int64_t(compared) - std::int64_t(reference);
    const bool isFull = mode == DisplayMode::FULL_STAT;
    const Engine::Color color = difference > 0 ? UIColors::PositiveGreen : UIColors::NegativeRed;

    // FULL_STAT writes the compared value itself and keeps it in view even when both are equal;
    // DIFF writes the signed difference and hides a 0.
    _statValueTextDiff->GetObject().SetActive(isFull || difference != 0);
    _statValueTextDiff->SetText(isFull ? std::to_string(compared)
                                       : Utils::ToSignedString(difference));
    _statValueTextDiff->Color = difference == 0 ? White : color;

    // The longer bar lies behind: what sticks out is the gain or the loss.
    _fillDiffProgressBar->GetObject().SetActive(difference != 0);
    _fillDiffProgressBar->Color = color;
    // With a full bar of 100, 60 compared with 45 gives 0.6 behind and 0.45 in front, so 0.15
    // sticks out in green. 45 compared with 60 gives the same two fills, but in red.
    _fillDiffProgressBar->Fill = Share(std::max(compared, reference));
    _fillProgressBar->Fill = Share(std::min(compared, reference));
    if (_compareArrow) _compareArrow->SetActive(isFull);
}

void StatsDisplayerAdvanced::Compare(const IInventoryData& item) {
    Display(item, ProgressionUtils::GetLevel(item));
    ShowDifference(ValueOf(ProgressionUtils::GetStatsAtNextLevel(item)),
                   ValueOf(ProgressionUtils::GetStats(item)), DisplayMode::DIFF);
}

void StatsDisplayerAdvanced::Compare(const IInventoryData& itemToCompare,
                                     const IInventoryData& equippedItem) {
    Display(equippedItem, ProgressionUtils::GetLevel(equippedItem));
    ShowDifference(ValueOf(ProgressionUtils::GetStats(itemToCompare)),
                   ValueOf(ProgressionUtils::GetStats(equippedItem)), DisplayMode::FULL_STAT);
}

void StatsDisplayerAdvanced::Compare(const IInventoryData& itemToCompare,
                                     const IInventoryData& equippedItem, std::uint32_t level) {
    Display(equippedItem, level);
    // An item compared with itself stays as Display left it, without a second number or an arrow.
    if (itemToCompare.ID == equippedItem.ID && itemToCompare.Type() == equippedItem.Type()) return;
    ShowDifference(ValueOf(itemToCompare.GetStatsAt(level)),
                   ValueOf(equippedItem.GetStatsAt(level)), DisplayMode::FULL_STAT);
    // At the highest level yellow takes the place of the colour that ShowDifference chose.
    if (level == K::MAX_STATS_LEVEL) _statValueTextDiff->Color = UIColors::NeutralYellow;
}

void StatsDisplayerAdvanced::CountUpFrom(const IInventoryData& item, std::uint32_t level,
                                         float delay) {
    constexpr float Seconds = 0.35f;
    const auto show = [this](float value) {
        StatValueText->SetText(std::to_string(std::lround(value)));
        _fillProgressBar->Fill = std::clamp(value / MaxStatValue, 0.0f, 1.0f);
    };
    const auto before = static_cast<float>(ValueOf(item.GetStatsAt(level)));
    const auto after = static_cast<float>(ValueOf(ProgressionUtils::GetStats(item)));
    if (before == after) return;
    _counting.Complete();
    // The old value is put back at once, since a new one already on the row would otherwise stand
    // there through the delay and then jump back.
    show(before);
    _counting = Engine::Sequence(*this)
                    .Wait(delay)
                    .Append(Engine::Tweens::Change(*this, before, after, Seconds, show))
                    .Join(Engine::Tweens::PunchScale(StatValueText->GetObject(),
                                                     Engine::Vector3::One * 0.3f, Seconds));
}

// With _hidesMissingStats set, rows for stats that the item lacks are hidden, and shown again for
// an item that has them. Hidden rows stay in the returned list.
std::vector<StatsDisplayerAdvanced*> StatsDisplayerAdvancedController::RowsFor(
    const IInventoryData& item) const {
    const auto rows = GetObject().GetAllBelow<StatsDisplayerAdvanced>(true);
    if (_hidesMissingStats) {
        for (StatsDisplayerAdvanced* row : rows)
            row->GetObject().SetActive(item.Stats.Contains(row->StatType()));
    }
    return rows;
}

void StatsDisplayerAdvancedController::Display(const IInventoryData& item) {
    DisplayAt(item, ProgressionUtils::GetLevel(item));
}
void StatsDisplayerAdvancedController::DisplayAt(const IInventoryData& item, std::uint32_t level) {
    for (StatsDisplayerAdvanced* row : RowsFor(item))
        row->Display(item, level);
}
void StatsDisplayerAdvancedController::CompareWithNextLevel(const IInventoryData& item) {
    for (StatsDisplayerAdvanced* row : RowsFor(item))
        row->Compare(item);
}
void StatsDisplayerAdvancedController::CountUpFrom(const IInventoryData& item,
                                                   std::uint32_t level) {
    constexpr float First = 0.45f;  // s, once the card's badge has landed
    constexpr float Between = 0.16f;
    // The rows start after 0.45 s, 0.61 s, 0.77 s and so on. A row whose value has not changed
    // uses up its turn too.
    float delay = First;
    for (StatsDisplayerAdvanced* row : RowsFor(item)) {
        row->CountUpFrom(item, level, delay);
        delay += Between;
    }
}
void StatsDisplayerAdvancedController::Compare(const IInventoryData& itemToCompare,
                                               const IInventoryData& equippedItem) {
    // The item to compare, not the equipped one, decides which rows are visible.
    for (StatsDisplayerAdvanced* row : RowsFor(itemToCompare))
        row->Compare(itemToCompare, equippedItem);
}
void StatsDisplayerAdvancedController::CompareAt(const IInventoryData& itemToCompare,
                                                 const IInventoryData& equippedItem,
                                                 std::uint32_t level) {
    for (StatsDisplayerAdvanced* row : RowsFor(itemToCompare))
        row->Compare(itemToCompare, equippedItem, level);
}

}  // namespace Orvane::StatsSystem::UI

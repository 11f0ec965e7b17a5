/*
 * Fills the rows of the drop list. Both kinds of row first write icon, rarity and rate through
 * DisplayChance, then their own fields. Soft currency is raised by the player's progress before it
 * is shown; cards and other currencies appear as their entries state them.
 */
#include "game/cards/popups/DropDisplayer.h"

#include "engine/assets/Localisation.h"
#include "engine/base/NumberText.h"
#include "engine/scene/Register.h"
#include "game/cards/display/RarityUtils.h"
#include "game/core/text/ValueKeys.h"
#include "game/core/time/TimeExtensions.h"
#include "game/core/utils/IntExtensions.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/inventory/ProgressionUtils.h"

namespace Orvane {

REGISTER_COMPONENT(CardDropDisplayer);
REGISTER_COMPONENT(CurrencyDropDisplayer);

namespace {

/// What the series pays, without the rounding of what is granted.
std::uint32_t Inflated(const CurrencyDropEntry& entry) {
    if (entry.Currency != CurrencyType::SOFT) return entry.Amount;
    const auto& series = GameStateSystem::GameState::Current().SeriesPlayerData;
    // The inflation follows the player's most advanced series, not the one whose pack is listed.
    const float inflation = ProgressionUtils::GetRewardInflation(
        static_cast<std::uint16_t>(series->GetMostAdvancedSerieID()));
    // The cast cuts off the fraction: 15 at an inflation of 1.5 is 22.5 and shows as 22.
    return static_cast<std::uint32_t>(static_cast<float>(entry.Amount) * inflation);
}

}  // namespace

void DropDisplayer::DisplayChance(const DropEntry& entry) {
    _icon->SetSprite(entry.Icon);
    _rarity->SetText(Engine::Localisation::TextOf(Keys::GetRarityLocaKey(entry.Rarity)));
    _rarityBackground->SetSprite(RarityUtils::Background(entry.Rarity));
    // The rate is a share of 1, so 0.125 reads as 12.5 percent, written with two decimals.
    _dropRate->SetText(
        Engine::NumberText(entry.DropRate, "0.00%", TimeExtensions::CurrentCulture()));
}

void CardDropDisplayer::Display(const CardDropEntry& entry) {
    DisplayChance(entry);
    _name->SetText(entry.Name);
    _minDuplicates->SetText(Utils::ToDisplayString(entry.MinDuplicates));
    _maxDuplicates->SetText(Utils::ToDisplayString(entry.MaxDuplicates));
}

void CurrencyDropDisplayer::Display(const CurrencyDropEntry& entry) {
    DisplayChance(entry);
    _amount->SetText(Utils::ToDisplayString(Inflated(entry)));
    // The entry's name is a localisation key here, whereas a card's name is set as finished text.
    _name->SetKey(entry.Name);
}

}  // namespace Orvane

/*
 * One table that ties each listed currency to its balance, its name's key, its icon and its
 * pictures. Code that handles currencies looks up the row instead of branching on the type. A
 * currency without a row isn't found, so whoever looks one up has to be ready for that.
 */
#pragma once

#include <limits>

#include "engine/base/EnumRows.h"
#include "game/core/text/Icon.h"
#include "game/records/CurrencyData.h"
#include "game/records/Keys.h"

namespace Orvane {

/// What belongs to a currency.
struct CurrencyRow {
    CurrencyType Type;
    // A pointer to the member, not a value: it names the field, and the caller supplies the
    // CurrencyData to read or change.
    std::uint64_t GameStateSystem::CurrencyData::* Balance;
    std::string_view NameKey;
    std::string_view Icon;  // inside texts
    // The address of its picture, and of larger piles for more than these amounts.
    std::string_view Picture;
    // Both piles fall back to Picture, which must stay declared above them, since members are
    // initialized in the order of declaration.
    std::string_view MediumPile = Picture;
    std::string_view LargePile = Picture;
    // No 32-bit amount exceeds this default, so a currency without bounds keeps its one picture.
    std::uint32_t Medium = std::numeric_limits<std::uint32_t>::max();
    std::uint32_t Large = std::numeric_limits<std::uint32_t>::max();
};

// The designated fields of a row have to follow the order of CurrencyRow.
inline constexpr Engine::EnumRows Currencies(std::to_array<CurrencyRow>({
    {.Type = CurrencyType::SOFT,
     .Balance = &GameStateSystem::CurrencyData::Soft,
     .NameKey = "Generic.SoftCurrency",
     .Icon = UI::TextIcons::Icon::Soft,
     .Picture = Keys::REWARD_CURRENCY_SOFT_ICON_1,
     .MediumPile = Keys::REWARD_CURRENCY_SOFT_ICON_2,
     .LargePile = Keys::REWARD_CURRENCY_SOFT_ICON_3,
     .Medium = 4000,
     .Large = 20000},
    {.Type = CurrencyType::HARD,
     .Balance = &GameStateSystem::CurrencyData::Hard,
     .NameKey = "Generic.HardCurrency",
     .Icon = UI::TextIcons::Icon::Hard,
     .Picture = Keys::REWARD_CURRENCY_HARD_ICON_1,
     .MediumPile = Keys::REWARD_CURRENCY_HARD_ICON_2,
     .LargePile = Keys::REWARD_CURRENCY_HARD_ICON_3,
     .Medium = 40,
     .Large = 250},
    {.Type = CurrencyType::SEASON,
     .Balance = &GameStateSystem::CurrencyData::Season,
     .NameKey = "Generic.WeeklyCurrency",
     .Icon = UI::TextIcons::Icon::Season,
     .Picture = Keys::REWARD_CURRENCY_SEASON_ICON},
    {.Type = CurrencyType::PREMIUM_WHEEL_SPIN,
     .Balance = &GameStateSystem::CurrencyData::PremiumWheelSpin,
     .NameKey = "Generic.PremiumWheelSpin",
     .Icon = UI::TextIcons::Icon::PremiumWheelSpin,
     .Picture = Keys::REWARD_CURRENCY_PREMIUM_WHEEL_SPIN_ICON},
}));

}  // namespace Orvane

/*
 * Shows one balance of the player as text. UpdateDisplays maps the chosen value to a currency,
 * reads its balance and compares it with the one shown last, then writes it at once or lets it
 * count from the old number to the new.
 */
#include "game/cards/display/GameStateCurrencyDisplayer.h"

#include "engine/base/EnumRows.h"
#include "engine/scene/Register.h"
#include "game/records/economy/Currencies.h"

namespace Orvane::GameStateSystem {

REGISTER_COMPONENT(GameStateCurrencyDisplayer);

namespace {

constexpr float WaitBeforeCount = 0.2f;  // s
constexpr float CountDuration = 1;       // s

using ValueType = GameStateCurrencyDisplayer::ValueType;

struct Shown {
    ValueType Type;
    std::optional<CurrencyType> Currency;
};
// A value without a currency is shown as an empty text; a new ValueType needs its row here.
constexpr Engine::EnumRows Values(std::to_array<Shown>({
    {ValueType::Soft, CurrencyType::SOFT},
    {ValueType::Hard, CurrencyType::HARD},
    {ValueType::Season, CurrencyType::SEASON},
    {ValueType::WheelSpin, {}},  // free ones are no balance
    {ValueType::PremiumWheelSpin, CurrencyType::PREMIUM_WHEEL_SPIN},
}));

}  // namespace

void GameStateCurrencyDisplayer::UpdateDisplays() {
    const std::optional<CurrencyType> currency = Values[DisplayedValueType].Currency;
    if (!currency) return Write("");
    const CurrencyData& balances = Record<CurrencyData>();
    const CurrencyRow& row = Currencies[*currency];
    const std::uint64_t value = balances.*row.Balance;
    const std::optional<std::uint64_t> before = std::exchange(_shown, value);
    // From none to 100 the text is written at once, from 100 to 100 nothing happens, and from 100
    // to 150 it counts if there is an animator.
    if (before == value) return;
    if (before && AnimationTextDisplayer) {
        AnimationTextDisplayer->Configure(ShowIcon ? std::string(row.Icon) : "", "",
                                          WaitBeforeCount, CountDuration);
        AnimationTextDisplayer->Animate(*before, value);
    } else {
        Write(balances.GetString(*currency, ShowIcon));
    }
}

}  // namespace Orvane::GameStateSystem

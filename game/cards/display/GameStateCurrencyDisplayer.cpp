#include "game/cards/display/GameStateCurrencyDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/text/Icon.h"
#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"

namespace Orvane::GameStateSystem {

REGISTER_COMPONENT(GameStateCurrencyDisplayer);

namespace {

constexpr float WaitBeforeCount = 0.2f;  // s
constexpr float CountDuration = 1;       // s

struct Balance {
    std::uint64_t CurrencyData::* Value;
    std::string (CurrencyData::*Text)(bool showIcon) const;
    std::string_view Icon;
};
namespace Icon = UI::TextIcons::Icon;
// By type. Free spins of the wheel are no balance.
constexpr Balance Balances[] = {
    {&CurrencyData::Soft, &CurrencyData::GetSoftString, Icon::Soft},
    {&CurrencyData::Hard, &CurrencyData::GetHardString, Icon::Hard},
    {&CurrencyData::Season, &CurrencyData::GetSeasonString, Icon::Season},
    {nullptr, nullptr, Icon::WheelSpin},
    {&CurrencyData::PremiumWheelSpin, &CurrencyData::GetPremiumWheelSpinString,
     Icon::PremiumWheelSpin},
};

}  // namespace

void GameStateCurrencyDisplayer::UpdateDisplays() {
    const CurrencyData& currencies = Record<CurrencyData>();
    const Balance& balance = Balances[static_cast<std::size_t>(DisplayedValueType)];
    const std::uint64_t value = balance.Value ? currencies.*balance.Value : 0;
    const std::optional<std::uint64_t> before = std::exchange(_shown, value);
    if (before && *before != value && AnimationTextDisplayer) {
        AnimationTextDisplayer->Configure(ShowIcon ? std::string(balance.Icon) : "", "",
                                          WaitBeforeCount, CountDuration);
        AnimationTextDisplayer->Animate(*before, value);
    } else if (!before || *before != value) {
        Write(balance.Text ? (currencies.*balance.Text)(ShowIcon) : "");
    }
}

}  // namespace Orvane::GameStateSystem

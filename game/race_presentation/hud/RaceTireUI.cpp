/*
 * Writes a tyre's letter and durability at each call, but recolours them and raises its events
 * only when the wear's colour differs from the last one shown.
 */
#include "game/race_presentation/hud/RaceTireUI.h"

#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/race_presentation/tires/TireTypeDisplayer.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceTireUI);

void RaceTireUI::Show(const RaceTire& tire) {
    _letter->Text = Tires::GetTireLetter(tire.Type());
    _health->Text = Utils::ToPercentage(tire.GetDurability());
    _bar->SetSilently(tire.GetDurability());
    const Engine::Color color = tire.GetColorForDurability();
    if (_current == color) return;
    _current = color;
    _letter->Color = _health->Color = _barFill->Color = color;
    _onColorChanged.Raise(color);
    // Lies behind the colour check, so a tyre that stays degraded doesn't raise it again.
    if (tire.GetStateForDurability() == RaceTire::RaceTireState::Degraded) _onDegradedState.Raise();
}

}  // namespace Orvane::Race::UI

#include "game/race_presentation/hud/RaceTireUI.h"

#include <cmath>

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "game/race_presentation/tires/TireTypeDisplayer.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceTireUI);

void RaceTireUI::Show(const RaceTire& tire) {
    _letter->Text = Tires::GetTireLetter(tire.GetTireData().Type);
    _health->Text = fmt::format("{:.0f}%", tire.GetDurability() * 100);
    const Engine::Color color = tire.GetColorForDurability();
    // A new band catches the eye.
    if (_isShown && !(_health->Color == color))
        Engine::Tweens::PunchScale(_letter->GetObject(), {0.6f, 0.6f, 0}, 0.6f);
    _health->Color = color;
    _isShown = true;
}

}  // namespace Orvane::Race::UI

#include "game/race_presentation/hud/RaceTireUI.h"

#include <cmath>

#include "engine/scene/Register.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceTireUI);

void RaceTireUI::Show(const RaceTire& tire) {
    _letter->Text = tire.GetTireData().GetLetter();
    _health->Text = fmt::format("{:.0f}%", tire.GetDurability() * 100);
    _health->Color = tire.GetColorForDurability();
}

}  // namespace Orvane::Race::UI

/*
 * Follows a bike's pace mode by event and colours four gradients by it: one is always shown, and
 * at most one of the other three joins it, depending on the mode.
 */
#include "game/race_presentation/hud/SpeedButtonContainer.h"

#include "engine/scene/Register.h"
#include "game/bike/model/PaceModes.h"
#include "game/bike/model/RacePaceVehicle.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(SpeedButtonContainer);

void SpeedButtonContainer::Load(Vehicle::BikeControllerComponent& bike) {
    RacePaceStrategy& strategy = bike.RacePaceVehicle().Strategy;
    strategy.OnPaceModeChanged.Add(*this, &SpeedButtonContainer::UpdateGradient);
    // The event tells of changes, so the mode at loading has to be shown by hand.
    UpdateGradient(strategy.CurrentMode());
}

void SpeedButtonContainer::UpdateGradient(PaceMode mode) {
    const auto show = [color = UIColors::GetPaceModeColor(mode)](Engine::Graphic& gradient,
                                                                 bool isShown) {
        // Hidden gradients are coloured too, so none comes up in an old colour.
        gradient.Color = color;
        gradient.GetObject().SetActive(isShown);
    };
    show(*_gradientImage, true);
    // Attack shares its gradient with push, and the yellow flag with eco; they differ by colour
    // alone. A mode named in none of these lines leaves just the common image.
    show(*_pushGradient, mode == PaceMode::Push || mode == PaceMode::Attack);
    show(*_fastGradient, mode == PaceMode::Fast);
    show(*_ecoGradient, mode == PaceMode::Eco || mode == PaceMode::YellowFlag);
}

}  // namespace Orvane::Race::UI

/*
 * Shows the button in a timed qualifying only, passes a click on to the race manager and hides
 * when the bike reports its start.
 */
#include "game/race_presentation/hud/RacePitstopButton.h"

#include "engine/scene/Register.h"
#include "game/race/RaceManager.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RacePitstopButton);

void RacePitstopButton::Load(Vehicle::BikeControllerComponent& bike) {
    _controller = &bike;
    const RaceManager* const race = RaceManager::Instance();
    GetObject().SetActive(race && race->Party()->IsTimedQualifying());
    // The computer may send him out, too.
    bike.RacingVehicle().OnVehicleStarted.Add(*this, [this] { GetObject().SetActive(false); });
}

void RacePitstopButton::OnPitstopButtonClick() {
    // The click itself does not hide the button; that waits for OnVehicleStarted.
    if (RaceManager::Instance() && _controller)
        RaceManager::Instance()->StartBike(_controller->RacingVehicle());
}

}  // namespace Orvane::Race::UI

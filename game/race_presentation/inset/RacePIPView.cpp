/*
 * Opens and closes the inset, its camera going on and off with it, and fills the band for a crash.
 */
#include "game/race_presentation/inset/RacePIPView.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RacePIPView);

void RacePIPView::OnCreated() {
    _pipCameraController = Engine::Scenes::FindFirst<PIPCameraController>();
}

void RacePIPView::ShowPIP(bool isShown) {
    // Only a change goes on, so repeated calls don't restart the animation. It starts closed, so a
    // first Hide plays nothing.
    if (std::exchange(_isOpen, isShown) == isShown) return;
    _pipAnimator->Play(isShown ? "Open" : "Close");
    if (_pipCameraController) _pipCameraController->ToggleCamera(isShown);
}

void RacePIPView::ShowCrashInfo(Vehicle::RacingVehicle* vehicle) {
    _vehicleInCrash = vehicle;
    // Null hides the band and also stops the updates in OnFrame.
    _crashInfo->SetActive(vehicle);
    if (vehicle) _crashPilotName->Text = vehicle->Pilot->Data->GetDisplayNameFirstLetter();
}

// Whoever passes the wreck changes its place.
void RacePIPView::OnFrame() {
    if (_vehicleInCrash)
        _crashPilotPosition->Text = fmt::format("P{}", _vehicleInCrash->CurrentPosition());
}

}  // namespace Orvane::Race

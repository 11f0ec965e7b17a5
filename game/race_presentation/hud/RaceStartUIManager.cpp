/*
 * Shows the kind of start of each of the player's riders and takes it away again after a
 * countdown. DisplayStartType fills and opens the views, then starts one timer for both.
 * HideStartType runs as that timer stops, or when called directly, and drops it.
 */
#include "game/race_presentation/hud/RaceStartUIManager.h"

#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceStartUIManager);

void RaceStartUIManager::DisplayStartType() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party) return;
    for (const Teams::TeamSlot rider : Teams::TeamSlots) {
        const Pilot* const pilot = party->GetPlayerParticipantPilot(rider).Rider;
        // A rider without a bike leaves his own view closed and does not keep the other's from
        // opening.
        if (!pilot || !pilot->BikeController()) continue;
        const RaceStartUIPilot& view =
            rider == Teams::TeamSlot::PILOT_A ? _raceStartUIPilotA : _raceStartUIPilotB;
        SetupPilotStartUI(view, pilot->BikeController()->PilotRaceProperties().StartType());
        view.Animator->Play("SHOW");
    }
    _countdownTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, _displayDuration);
    _countdownTimer->OnTimerStop.Add(*this, &RaceStartUIManager::HideStartType);
    _countdownTimer->Start();
}

void RaceStartUIManager::SetupPilotStartUI(const RaceStartUIPilot& ui,
                                           PilotRaceProperties::RaceStartType startType) {
    ui.Text->SetKey(std::string(PilotRaceProperties::GetTextKeyForRaceStart(startType)));
    for (const Engine::Ref<Engine::Graphic>& background : ui.Backgrounds)
        background->Color = PilotRaceProperties::GetColorForRaceStart(startType);
}

void RaceStartUIManager::HideStartType() {
    for (const RaceStartUIPilot* view : {&_raceStartUIPilotA, &_raceStartUIPilotB})
        view->Animator->Play("HIDE");
    // A direct call may come before the time is up; a timer left running would then play "HIDE" a
    // second time. There is none if nothing has been shown yet.
    if (_countdownTimer) _countdownTimer->Dispose();
    _countdownTimer = nullptr;
}

}  // namespace Orvane::Race::UI

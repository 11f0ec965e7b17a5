#include "game/race_presentation/hud/RaceStartUIManager.h"

#include "engine/scene/Register.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/vehicle/BikeControllerComponent.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceStartUIManager);

void RaceStartUIManager::DisplayStartType() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party) return;
    const RaceStartUIPilot* const views[] = {&_raceStartUIPilotA, &_raceStartUIPilotB};
    for (const int index : {0, 1}) {
        const Pilot* const pilot = party->GetPlayerParticipantPilot(index).Rider;
        if (!pilot || !pilot->BikeController()) continue;
        SetupPilotStartUI(*views[index],
                          pilot->BikeController()->PilotRaceProperties().StartType());
        views[index]->Animator->Play("SHOW");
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
    if (_countdownTimer) _countdownTimer->Dispose();
    _countdownTimer = nullptr;
}

}  // namespace Orvane::Race::UI

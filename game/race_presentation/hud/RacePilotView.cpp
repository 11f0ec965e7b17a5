#include "game/race_presentation/hud/RacePilotView.h"

#include "engine/base/Error.h"
#include "engine/scene/Register.h"
#include "game/competition/parties/IPartyService.h"
#include "game/core/events/EventBus.h"
#include "game/race/RaceManager.h"
#include "game/race/model/PilotRaceProperties.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RacePilotView);

namespace {

constexpr float RefreshSeconds = 0.5f;
constexpr float OutOpacity = 0.5f;

}  // namespace

void RacePilotView::Load() {
    _party = Parties::CurrentParty();
    const Pilot* const pilot = _party->GetPlayerParticipantPilot(Index()).Rider;
    if (!pilot || !pilot->BikeController())
        throw Engine::InvalidOperation("One of the player's riders has no bike.");
    _bike = pilot->BikeController();
    _number->Show(*pilot->Data);
    _name->Text = pilot->Data->ShortName;
    _stamina->Load(*_bike);
    _attack->Load(*_bike);
    for (const Engine::Ref<RacePaceButton>& pace : _paces)
        pace->Load(*_bike);

    Vehicle::RacingVehicle& vehicle = _bike->RacingVehicle();
    vehicle.OnFinishedRace.Add(*this, &RacePilotView::OnFinished);
    vehicle.OnDNFRace.Add(*this, [this](Vehicle::RacingVehicle&) { OnDNF(); });
    EventBus<RacePIPCrashHideEvent>::Register(*this, &RacePilotView::OnCrashShown);
    _refresh = Engine::MakeShare<Timer::LoopingTimer>(*this, RefreshSeconds, 0);
    _refresh->OnCycleCompleted.Add(*this, &RacePilotView::Refresh);
    _refresh->Start();
    Refresh();
}

void RacePilotView::Refresh() {
    if (!_bike) return;
    _position->Text = std::to_string(_bike->RacingVehicle().CurrentPosition());
    _frontTire->Show(_bike->RaceTires().FrontTire);
    _rearTire->Show(_bike->RaceTires().RearTire);
}

void RacePilotView::ShowControls(bool isShown) {
    if (isShown && _bike && _bike->RacingVehicle().IsFinished()) return;
    _controls->Opacity = isShown ? 1.0f : 0.0f;
    _controls->IsInteractable = isShown;
}

void RacePilotView::ToggleAutoPilot() {
    if (!RaceManager::Instance()) return;
    _isAutoPilotEnabled = !_isAutoPilotEnabled;
    RaceManager::Instance()->EnableAutoPlay(Index(), _isAutoPilotEnabled);
    _autoPilot->GetObject().SetActive(_isAutoPilotEnabled);
}

void RacePilotView::OnDNF() {
    _refresh->Dispose();
    _position->Text = "–";
    _controls->Opacity = OutOpacity;
    _controls->IsInteractable = false;
}

void RacePilotView::OnCrashShown(const RacePIPCrashHideEvent& event) {
    if (_bike && event.CrashVehicle.Get() == &_bike->RacingVehicle()) ShowControls(false);
}

// The colour tells how the team stands, so it is the same for both riders.
void RacePilotView::OnFinished() {
    using enum PilotRaceProperties::RaceStartType;
    OnRiderFinished.Raise();
    OnRiderFinished.RemoveAll();
    if (_bike->RacingVehicle().IsDNF()) return;
    _refresh->Dispose();
    Refresh();
    ShowControls(false);
    _finished->GetObject().SetActive(true);
    _finished->Color =
        PilotRaceProperties::GetColorForRaceStart(_party->IsPlayerLeader() ? Perfect : Poor);
}

}  // namespace Orvane::Race::UI

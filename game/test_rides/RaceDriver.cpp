/*
 * Plays the player's part in a race, so that it needs no input. Signals and events bring the
 * single moments: the presentations to skip, the rival's tyres at the start, and the handing over
 * of the riders to the autopilot or to SkilledPlayer. What waits for a tap is a state of the race,
 * which OnFrame() polls and completes. HasRunFor() times these states with the shared _present and
 * _begin. The options are read as each step comes, so set them before it.
 */
#include "game/test_rides/RaceDriver.h"

#include "engine/base/Time.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/bike/events/RaceControlEvent.h"
#include "game/bike/model/RaceTires.h"
#include "game/core/events/EventBus.h"
#include "game/race/RaceManager.h"
#include "game/race/events/RaceSessionEndedEvent.h"
#include "game/race/events/RaceStartedEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/Party.h"
#include "game/race/state/OnboardingStepSequenceState.h"
#include "game/tables/circuits/TrackData.h"
#include "game/tables/circuits/Weathers.h"
#include "game/test_rides/SkilledPlayer.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceDriver);

namespace {

constexpr float SettlingSeconds = 2;  // of the bikes on the grid

}  // namespace

void RaceDriver::OnCreated() {
    _nothingToSee = &GetObject().Add<PlayAnimationCommand>();
    _nothingToDo = &GetObject().Add<CommandSequencer>();
    RaceStateController::OnRaceStateInit.Add(*this, &RaceDriver::SkipPresentations);
    // The controller may have been there before this component, and then its init signal could
    // have gone by. If there is none yet, the signal makes the call later.
    if (RaceStateController::Instance()) SkipPresentations();
    EventBus<RaceStartedEvent>::Register(*this, [this] { FitRivalsTires(); });
    EventBus<RaceControlEvent>::Register(*this, &RaceDriver::TakeControl);
}

void RaceDriver::SkipPresentations() {
    // Needs a living controller, which both the init signal and the callers' own tests ensure. It
    // may run twice in a race, and each state is tested, as a race need not have them all.
    const RaceStateController& race = *RaceStateController::Instance();
    if (TrackPresentationState* const circuit = race.RaceTrackPresentationState.Get()) {
        circuit->SetPresentationSequencer(_nothingToSee.Get());
        circuit->OnStartPresentation.Add(*this, [circuit] { circuit->SkipPresentation(); });
    }
    if (race.RaceTrackPresentationEndState)
        race.RaceTrackPresentationEndState->SetPresentationSequencer(_nothingToSee.Get());
    if (race.RacePresentationState)
        race.RacePresentationState->SetPresentationSequencer(_nothingToDo.Get(), 0);
    if (race.RaceState) race.RaceState->SetPresentationSequencer(_nothingToDo.Get(), 0);
}

void RaceDriver::OnFrame() {
    // The Share keeps the controller alive to the end of this method, whatever completing a state
    // sets off.
    const Engine::Share<RaceStateController> race(RaceStateController::Instance());
    if (!race) return;
    if (HasRunFor(race->RaceTrackPresentationEndState, 0))
        race->RaceTrackPresentationEndState->Complete();
    // The tyres are fitted before Complete() ends their selection. The wait gives the bikes two
    // seconds of game time to come to rest first.
    if (HasRunFor(race->RaceTireSelectionState, SettlingSeconds)) {
        FitTires();
        // The circuit has brought a presentation of its own.
        if (!OnlyToTheStart) SkipPresentations();
        race->RaceTireSelectionState->Complete();
    }
    if (OnlyToTheStart) return;
    // Nobody is there to read what the tutorial tells on the grid.
    for (const Engine::Share<State>& step : race->States)
        if (dynamic_cast<OnboardingStepSequenceState*>(step.Get()) && HasRunFor(step, 0))
            step->Complete();
    if (HasRunFor(race->ResultsState(), 0)) CloseLeaderboard(*race->ResultsState());
}

// The clock starts when a state is first asked about while it is current, not when the race
// entered it. First seen at 10 s, a state passes a wait of 2 s from 12 s on, and a wait of 0 at
// once. Asking about another current state starts the clock anew, so one pair of fields serves
// them all.
bool RaceDriver::HasRunFor(const Engine::Share<State>& state, float seconds) {
    if (!state || !state->IsCurrent()) return false;
    if (_present != state) {
        _present = state;
        _begin = Engine::Time::GameTime();
    }
    return Engine::Time::GameTime() - _begin >= seconds;
}

// A fixed choice in Tyres beats everything else. Then a skilled player, or FitsTyres, goes by the
// stress: EXTREME gives HARD when dry and MEDIUM_RAIN when wet, NEUTRAL gives SOFT and SOFT_RAIN.
// Otherwise only the weather and IsIdle count.
TireType RaceDriver::TireFor(IntensityLevel stress, bool isWet) const {
    if (Tyres) return *Tyres;
    if (IsSkilled || FitsTyres) {
        // Relies on the order of IntensityLevel, so that EXTREME counts as high too.
        const bool isHigh = stress >= IntensityLevel::HIGH;
        if (isWet) return isHigh ? TireType::MEDIUM_RAIN : TireType::SOFT_RAIN;
        if (isHigh) return TireType::HARD;
        return stress == IntensityLevel::MEDIUM ? TireType::MEDIUM : TireType::SOFT;
    }
    if (isWet) return IsIdle ? TireType::SOFT_RAIN : TireType::MEDIUM_RAIN;
    return TireType::MEDIUM;
}

void RaceDriver::FitTires() const {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    const TrackData& circuit = *party->GetTrack();
    const bool isWet = IsWet(party->WeatherType);
    if (!party->Player()) return;
    for (const Engine::Share<Pilot>& pilot : party->Player()->Team.Riders()) {
        // Front and rear can differ, as the front goes by the braking stress and the rear by the
        // tyre stress.
        pilot->Bike->SetTireType(TirePosition::FRONT, TireFor(circuit.BrakingStress, isWet));
        pilot->Bike->SetTireType(TirePosition::REAR, TireFor(circuit.TyresStress, isWet));
    }
}

void RaceDriver::FitRivalsTires() const {
    if (!RivalTyres) return;
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle :
         RaceManager::Instance()->AllVehicles()) {
        if (vehicle->ParticipantType != Parties::ParticipantType::RIVAL) continue;
        RaceTires& tires = RaceManager::BikeOf(*vehicle).RaceTires();
        tires.FrontTire.SetTire(*RivalTyres);
        tires.RearTire.SetTire(*RivalTyres);
    }
}

// An idle player gets no help, and with OnlyToTheStart the riders stay the player's. IsSkilled
// takes the place of the autopilot, so the two never both give orders from here.
void RaceDriver::TakeControl() {
    if (IsIdle || OnlyToTheStart) return;
    RaceManager& race = *RaceManager::Instance();
    if (IsSkilled) return Lead(race);
    for (const Teams::TeamSlot rider : Teams::TeamSlots)
        race.EnableAutoPlay(rider, true);
    // In timed qualifying the player's bikes are also started from here; in other sessions the
    // work ends with the autopilot.
    if (!race.Party()->IsTimedQualifying()) return;
    race.Party()->ForEachVehicle([&](Vehicle::RacingVehicle& vehicle) {
        if (vehicle.IsPlayer) race.StartBike(vehicle);
    });
}

void RaceDriver::Lead(const RaceManager& race) {
    std::vector<Engine::Ref<Vehicle::BikeControllerComponent>> riders;
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : race.AllVehicles())
        if (vehicle->IsPlayer) riders.emplace_back(&RaceManager::BikeOf(*vehicle));
    // GetOrAdd() keeps it to one SkilledPlayer, even when control is handed over more than once.
    auto& player = GetObject().GetOrAdd<SkilledPlayer>();
    player.IsSteady = IsSteady;
    player.Lead(std::move(riders));
}

void RaceDriver::CloseLeaderboard(State& leaderboard) {
    // Forgets the state, so that the clock starts afresh even if the same one comes round again.
    _present = nullptr;
    if (LeavesResults) return OnRaceOver.Raise();
    leaderboard.Complete();
    EventBus<RaceSessionEndedEvent>::Raise();
    OnRaceOver.Raise();
}

}  // namespace Orvane::Race

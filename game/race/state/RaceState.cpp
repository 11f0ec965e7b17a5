/*
 * Runs a race from the countdown to the booked results. The start sets the bikes going and a timer
 * running, at whose stop EndStart gives the AI its ticks. Finishes are counted until the race is
 * decided; a second timer then leads to EndRace, which completes the state. OnStateCompleted
 * scores the riders, books the results and announces them. Presentations run alongside and hold up
 * none of this.
 */
#include "game/race/state/RaceState.h"

#include "game/bike/events/RaceControlEvent.h"
#include "game/bike/model/PilotRaceProperties.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/RaceManager.h"
#include "game/race/events/RaceEndedEvent.h"
#include "game/race/events/RaceStartedEvent.h"
#include "game/race/parties/Party.h"
#include "game/race/state/PlayPresentation.h"
#include "game/race/telemetry/Snapshots.h"
#include "game/race/tips/TipContextSystem.h"
#include "game/services/sound/ISoundService.h"

namespace Orvane::Race {

using Parties::ParticipantType;

namespace {

// A rider who is missing or has no bike gets a result without position or points, so his team can
// still be listed.
PilotRaceResult ResultOf(const Parties::Party& party, const Engine::Share<Pilot>& pilot) {
    if (!pilot || !pilot->BikeController()) return {.Pilot = pilot};
    const int position = pilot->BikeController()->RacingVehicle().RaceResultPosition();
    return {.Pilot = pilot, .Position = position, .Score = party.PointsFor(position)};
}

// Positions count from 1 and places from 0: a winning player has place 0. Without a player's team
// it is -1.
int PlaceOfPlayer(const RaceResults& results) {
    const TeamResult* const player = results.PlayerTeamResult();
    return player ? player->Position - 1 : -1;
}

}  // namespace

void RaceState::SetPresentationSequencer(CommandSequencer* sequencer, float timeToRemoved) {
    _startRaceSequencer = sequencer;
    // The animations are to be over before the countdown is: of a start of 5 s with 1 s removed,
    // each gets 4 s.
    if (sequencer) SetAnimationDuration(*sequencer, StartRaceDuration - timeToRemoved);
}

void RaceState::SkipPresentation() {
    _skipping.Cancel();
    // EndStart hangs on the timer's stop, so the timer is stopped here instead of calling EndStart
    // directly. Before the state has started there is no timer yet.
    if (_raceStartTimer) _raceStartTimer->Stop();
    Skip.Raise();
}

void RaceState::OnStateStarted() {
    State::OnStateStarted();
    TipContextSystem::Reset();
    _raceStartTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, StartRaceDuration);
    // Bound before the timer starts, so that its stop cannot be missed.
    _raceStartTimer->OnTimerStop.Add(*this, &RaceState::EndStart);
    _raceStartTimer->Start();

    RaceManager& race = *RaceManager::Instance();
    race.InitAIEntities();
    race.StartRace();
    TellStart();
    // The countdown runs already, so a race without a sequencer starts just the same, only with
    // nothing to see.
    if (!_startRaceSequencer) return;
    // The start gets a fresh source, as one that was cancelled before would end the presentation
    // at once.
    _skipping = {};
    PlayPresentation(_startRaceSequencer, _skipping.Token()).Forget("the start of a race");
}

void RaceState::TellStart() {
    RaceManager& race = *RaceManager::Instance();
    // Stays bound until OnStateCompleted removes it.
    race.OnRacingFinished.Add(*this, &RaceState::OnVehicleFinishedRace);
    race.Party()->StartRace();
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (services.Has<Sound::ISoundService>()) services.Get<Sound::ISoundService>()->StopMusic();
    RegisterAttackEvent();
    race.Party()->ForEachVehicle([](Vehicle::RacingVehicle& vehicle) {
        RaceManager::BikeOf(vehicle).PilotRaceProperties().BeginStart();
    });
    // Raised last, when the party has started and the bikes have begun their start.
    EventBus<RaceStartedEvent>::Raise(
        {{.StartTime = Engine::DateTime::LocalNow(), .PlayerSetup = PlayerSetupOf(*race.Party())}});
}

void RaceState::EndStart() {
    // From now on Tick passes the frames to the AI. Until then it does nothing.
    _activeAI = true;
    EventBus<RaceControlEvent>::Raise();
    RaceManager::Instance()->StartPositioningService();
}

void RaceState::Tick(float deltaTime) {
    if (_activeAI) RaceManager::Instance()->UpdateAIEntities(deltaTime);
}

void RaceState::Teardown() {
    // Either timer may be missing: the first if the state never started, the second if the race
    // was not decided yet.
    for (const Engine::Share<Timer::CountdownTimer>& timer : {_raceStartTimer, _raceEndTimer})
        if (timer) timer->Dispose();
}

// The player's riders decide a race, and in a duel the rival's too.
void RaceState::OnVehicleFinishedRace(Vehicle::RacingVehicle& vehicle) {
    // The end timer also serves as a mark that the race is decided. Once it exists, later finishes
    // change nothing and no second timer is made.
    if (vehicle.ParticipantType == ParticipantType::OPPONENT || _raceEndTimer) return;
    ++_vehicleFinishedCount;
    const RaceManager& race = *RaceManager::Instance();
    // One rider who is out does not end the race; his whole team has to be out.
    const bool isTeamOut = vehicle.IsDNF() && race.CheckIfTeamIsDNF(vehicle);
    int needed = 0;
    // Counts the bikes that have to come in. With two of the player's and two of the rival's that
    // is 4, so the third finish still returns below; without a rival it is 2. A team that is out
    // decides the race at any count.
    race.Party()->ForEachVehicle([&](const Vehicle::RacingVehicle& one) {
        if (one.ParticipantType != ParticipantType::OPPONENT) ++needed;
    });
    if (_vehicleFinishedCount < needed && !isTeamOut) return;

    _raceEndTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, EndRaceDuration);
    _raceEndTimer->OnTimerStop.Add(*this, &RaceState::EndRace);
    _raceEndTimer->Start();
}

void RaceState::EndRace() {
    // Has to come before Complete, because the scoring reads each bike's result position, also
    // that of opponents who were still under way.
    RaceManager::Instance()->ForceFinishRemainingOpponents();
    Complete();
}

void RaceState::OnStateCompleted() {
    State::OnStateCompleted();
    RaceManager& race = *RaceManager::Instance();
    race.StopVehicles();
    race.OnRacingFinished.Remove(*this, &RaceState::OnVehicleFinishedRace);

    Parties::Party& party = *race.Party();
    // Fills the results that are booked and announced below, so it must stay ahead of both.
    ScoreRiders(party);
    // The booking goes on by itself, and the event below does not wait for it.
    party.SaveResults().Forget("the booking of a race");
    const RaceResults& results = *party.RaceResults;
    // Listeners get a snapshot of the results instead of the party's own object.
    EventBus<RaceEndedEvent>::Raise({{.Results = SnapshotOf(results),
                                      .HasPlayerWon = results.IsPlayerWinner(),
                                      .PlayerPosition = PlaceOfPlayer(results)}});
    TellAttacks();
}

void RaceState::ScoreRiders(Parties::Party& party) const {
    for (const std::shared_ptr<Parties::Participant>& participant : party.Participants())
        party.RaceResults->AddTeamResult(
            {.Participant = participant,
             .PilotAResult = ResultOf(party, participant->Team.PilotA),
             .PilotBResult = ResultOf(party, participant->Team.PilotB)});
    // Sorted once all teams are in, since a team added later would stand outside the order.
    party.RaceResults->SortByTotalScore();
}

void RaceState::RegisterAttackEvent() {
    RaceManager::Instance()->Party()->ForEachVehicle([this](Vehicle::RacingVehicle& vehicle) {
        const ParticipantType type = vehicle.ParticipantType;
        if (type == ParticipantType::OPPONENT) return;
        // The handler outlives this call, so it keeps its own copy of the type instead of a
        // reference to the local one.
        RaceManager::BikeOf(vehicle).RacePaceVehicle().Strategy.OnPaceModeChanged.Add(
            *this, [this, type](PaceMode mode) {
                // Counts changes into the attack mode, not the time spent in it, and both riders
                // of a team add to the same number. What happens after this state no longer
                // counts.
                if (mode == PaceMode::Attack && IsCurrent()) ++_attacks[type];
            });
    });
}

void RaceState::TellAttacks() const {
    // A type that never attacked has no entry and counts as 0. The search adds none, as this
    // method must not change the map.
    const auto count = [this](ParticipantType type) {
        const auto attacks = _attacks.find(type);
        return attacks == _attacks.end() ? 0.0f : static_cast<float>(attacks->second);
    };
    // The two numbers are only of use as a comparison, so without a rival nothing is told.
    if (!RaceManager::Instance()->Party()->Rival()) return;
    TipContextSystem::SetAttackRatio(count(ParticipantType::PLAYER), count(ParticipantType::RIVAL));
}

}  // namespace Orvane::Race

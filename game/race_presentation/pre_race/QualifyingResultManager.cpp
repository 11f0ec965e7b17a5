/*
 * Spaces out the qualifying results as they arrive, shows each on the board and offers the start
 * button after the fourth. LoadScreen subscribes to the results and then has the lines made; each
 * event starts a HandlePilotFinished that waits for its turn. The button's timer leads to
 * CompleteQualifyingResults, which only completes the presentation's end state. The unloading
 * hangs on that state's completion, so it also runs when something else completes it.
 */
#include "game/race_presentation/pre_race/QualifyingResultManager.h"

#include <algorithm>

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/Party.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(QualifyingResultManager);

namespace {

constexpr int RidersOfADuel = 4;

}  // namespace

void QualifyingResultManager::OnCreated() {
    RaceSceneManager::OnCreated();
    _qualifyingResultDisplayer->GetObject().SetActive(false);
    _startButton->GetObject().SetActive(false);
}

Engine::Task<> QualifyingResultManager::LoadScreen() {
    EventBus<QualificationTimeResultsEvent>::Register(
        *this, [this](const QualificationTimeResultsEvent& event) {
            HandlePilotFinished(event.PilotRef).Forget("a result of the qualifying");
        });
    const RaceStateController* const race = RaceStateController::Instance();
    if (!race) return {};  // it has been left meanwhile
    // Whoever ends the step, the board goes.
    if (race->RaceTrackPresentationEndState)
        race->RaceTrackPresentationEndState->OnCompleted.Add(
            *this, [this] { _qualifyingUnloadSequencer->ExecuteCommands(); });
    _qualifyingResultDisplayer->ShowResults();
    const auto party = Parties::CurrentParty();
    if (!party) return {};
    return _trackDisplayer->Load(party->GetTrack(), party->WeatherType);
}

// Four good riders arrive at once, and so do all when the fly-over is skipped.
Engine::Task<> QualifyingResultManager::HandlePilotFinished(Engine::Share<Pilot> pilot) {
    const double now = Engine::Time::RealTime();
    // Each arrival books the next free moment before it waits. With a cooldown of 2, two riders at
    // second 10 get 12 and 14, so they wait 2 and 4 seconds; one who comes alone at 20 gets 22.
    _lastLineTime = std::max(_lastLineTime, now) + _cooldownLineResults;
    // The token binds the wait to this component's life, as the lines after it use its members.
    co_await Engine::Delay(
        std::chrono::milliseconds(static_cast<int>((_lastLineTime - now) * 1000)),
        DestructionToken());
    _qualifyingResultDisplayer->HandlePilotFinished(*pilot);
    _qualifyingResultDisplayer->GetObject().SetActive(true);
    _onQualifResultsVisible.Raise();
    // Counts reports, not lines shown, and the test for equality starts the button only once.
    if (++_resultsCount == RidersOfADuel) StartCooldownButton();
}

void QualifyingResultManager::StartCooldownButton() {
    _startButton->GetObject().SetActive(true);
    _timedButtonComponent->StartTimer([this] { CompleteQualifyingResults(); });
}

void QualifyingResultManager::CompleteQualifyingResults() {
    const RaceStateController* const race = RaceStateController::Instance();
    // Completing only the current state makes a late or second call harmless once the race has
    // moved on.
    if (race && race->RaceTrackPresentationEndState &&
        race->RaceTrackPresentationEndState->IsCurrent())
        race->RaceTrackPresentationEndState->Complete();
}

}  // namespace Orvane::Race

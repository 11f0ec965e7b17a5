/*
 * Computes a duel's whole qualifying when the step starts, loads the results scene and then plays
 * the presentation of the circuit. Run holds this sequence as a coroutine, so the step can be
 * ended from outside while it is suspended, and it asks IsCurrent after both waits. A failure in
 * Qualify ends the whole course through RaceStateController::Fail, while a finished presentation
 * completes only this step.
 */
#include "game/race/state/TrackPresentationQualifyingState.h"

#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "game/core/events/EventBus.h"
#include "game/core/scenes/Screens.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/Keys.h"
#include "game/race/RaceManager.h"
#include "game/race/events/QualificationEndedEvent.h"
#include "game/race/events/QualificationStartedEvent.h"
#include "game/race/events/TrackWelcomeStart.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/SerieParty.h"
#include "game/race/qualifying/QualifyingSimulator.h"
#include "game/race/state/PlayPresentation.h"
#include "game/race/state/RaceStateController.h"
#include "game/race/telemetry/Snapshots.h"

namespace Orvane::Race {

void TrackPresentationQualifyingState::SkipPresentation() {
    // Cancels the token that Run has given to PlayPresentation, before the listeners are told.
    _skipping.Cancel();
    TrackPresentationState::SkipPresentation();
}

void TrackPresentationQualifyingState::OnStateStarted() {
    State::OnStateStarted();
    Run().Forget("the qualifying of a duel");
}

Engine::Task<> TrackPresentationQualifyingState::Run() {
    // The failure is kept as a value so that IsCurrent can be asked first: if the step has ended
    // meanwhile, the failure is not passed to Fail.
    const std::exception_ptr failure = co_await Engine::FailureOf(Qualify());
    // The step was ended during the load, so the results scene is closed again instead of staying
    // behind.
    if (!IsCurrent())
        co_return SceneLoading::Screens::CloseOne(Keys::SCENE_ADDRESS_QUALIFYING_RESULTS);
    if (failure) co_return RaceStateController::Instance()->Fail(failure);

    EventBus<TrackWelcomeStart>::Raise();
    if (!_command) {
        Engine::Log::Error("Presentation Sequencer not set for TrackPresentationState.");
        co_return Complete();
    }
    // A skip during the calculation has already cancelled the old source, and its token would be
    // cancelled before the presentation begins.
    _skipping = {};
    TellStart();
    co_await PlayPresentation(_command, _skipping.Token());
    if (IsCurrent()) Complete();
}

Engine::Task<> TrackPresentationQualifyingState::Qualify() {
    const auto party = Parties::CurrentParty<Parties::SerieParty>();
    // Ends up in Run as the failure, and so in Fail.
    if (!party) throw Engine::InvalidOperation("Only a duel has such a qualifying.");
    RaceManager& race = *RaceManager::Instance();
    race.PauseSensors(true);
    party->StartQualifying();
    EventBus<QualificationStartedEvent>::Raise({{.StartTime = Engine::DateTime::LocalNow()}});
    QualifyingSimulator(party, race.QualifyingSimulatorConfig()).ComputeAll();
    party->EndQualifying();
    EventBus<QualificationEndedEvent>::Raise({{.Results = SnapshotOf(*party->QualifyingResults)}});
    const auto scenes =
        Service::ServiceLocator::Current().Need<SceneLoading::ISceneLoadingService>();
    co_await scenes->LoadScenesAsync({{std::string(Keys::SCENE_ADDRESS_QUALIFYING_RESULTS)}}, {});
}

void TrackPresentationQualifyingState::OnStateCompleted() {
    State::OnStateCompleted();
    // Runs whether Run or somebody else completes the step, but not after Cancel.
    RaceManager::Instance()->ResetRacingsDNF();
    RaceManager::Instance()->StopVehicles();
}

}  // namespace Orvane::Race

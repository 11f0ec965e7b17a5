/*
 * Leads the scene from the search for opponents to the loading of the race. OnLoadingComplete
 * fills and begins the party, while ShowSearch runs beside it and brings up the search view if
 * that takes long. The end of the scene's setup may be signalled before or after opponents are
 * found; the existence of _countupTimer tells which, and _isWaitedFor remembers an early signal.
 * OnSetupComplete serves twice, first to start loading the race and then to finish it, so its
 * listener is exchanged in between.
 */
#include "game/competition/matchmaking/MatchmakingManager.h"

#include "engine/base/Error.h"
#include "engine/base/Waits.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/events/EventBus.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/PopulatePartyEvent.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"

namespace Orvane::Matchmaking {

using Parties::Participant;

Engine::Task<> MatchmakingManager::OnLoadingComplete() {
    // Added before the first wait, so that a signal during the search isn't missed.
    _sceneLoadingService->OnSetupComplete.Add(*this, &MatchmakingManager::BeginRaceLoading);
    _party = Parties::CurrentParty();
    if (!_party) throw Engine::InvalidOperation("There is no party to find opponents for.");
    ShowParty(*_party);
    co_await _trackDisplayer->Load(_party->GetTrack(), _party->WeatherType);
    // Not awaited, because it has to run alongside the search.
    ShowSearch().Forget("a long search");
    Participants participants = co_await FindParticipants(_party);
    // The component may have been destroyed during the wait, and its members must not be touched
    // then.
    if (!IsAlive()) co_return;
    _undisturbed.emplace(Undisturbed::Except::Warnings);
    // Has to come first: the log below already reads the participants from the party.
    _party->SetParticipants(std::move(participants));
    LogParticipants();
    _matchupDisplayer->DisplayMatchup();
    _party->Wake();
    EventBus<Parties::PopulatePartyEvent>::Raise();
    _party->Begin();
    // Created only once the party has begun, since ShowSearch and BeginRaceLoading take its
    // existence as the sign of that.
    _countupTimer = Engine::MakeShare<Timer::CountupTimer>(*this);
    _countupTimer->Start();
    // After a short search there is no view to change back and no early signal to make up for;
    // BeginRaceLoading then runs when OnSetupComplete is raised.
    if (!_isSearchShown) co_return;
    ShowOpponents(true);
    // The signal came during the search and was put off, so its work is done here.
    if (!_isWaitedFor) co_return;
    BeginRaceLoading();
    _onSearchEnded.Raise();
}

Engine::Task<> MatchmakingManager::ShowSearch() {
    co_await Engine::Delay(ShortSearch, DestructionToken());
    // The opponents were found within ShortSearch, so the search view would only flicker.
    if (_countupTimer) co_return;
    // Set before OnSetupCompleted, so that a signal from then on is remembered by
    // BeginRaceLoading.
    _isSearchShown = true;
    ShowOpponents(false);
    OnSetupCompleted();
}

void MatchmakingManager::ShowOpponents(bool areShown) {
    _searching->SetActive(!areShown);
    for (const Engine::Ref<Engine::Object>& shown : _opponents)
        shown->SetActive(areShown);
}

// Nobody is to pay for a race that doesn't begin.
Engine::Task<> MatchmakingManager::OnSetupFailed() {
    _undisturbed.reset();
    // There is no party yet if the setup failed before one was found.
    if (_party) _party->CallOff();
    return AskToRestart();
}

std::shared_ptr<Participant> MatchmakingManager::PlayerHimself() {
    const GameStateSystem::GameState& state = GameStateSystem::GameState::Current();
    return std::make_shared<Participant>(
        Participant{.ID = state.Player->ID(),
                    .Data = state.Player,
                    .Team = state.AllTeamsData->GetSelectedTeam(),
                    .Trophies = state.SeriesPlayerData->GetTotalTrophies(),
                    .Type = Parties::ParticipantType::PLAYER});
}

void MatchmakingManager::LogParticipants() const {
    std::string text =
        fmt::format("<color=cyan>[PARTY]</color> Party started with {} participants:",
                    _party->Participants().size());
    for (const std::shared_ptr<Participant>& participant : _party->Participants())
        text +=
            fmt::format("\n- {}: {}", Engine::EnumName(participant->Type), participant->ToString());
    Debugger::OrvaneLogger::Log(text);
}

void MatchmakingManager::BeginRaceLoading() {
    // Another batch may end while this scene still looks for opponents.
    if (!_countupTimer) {
        // A signal before the search view is up belongs to something else and is dropped; one
        // after it is kept for OnLoadingComplete to act on.
        _isWaitedFor = _isSearchShown;
        return;
    }
    // Without this the end of the race's own loading would start the loading again.
    _sceneLoadingService->OnSetupComplete.Remove(*this, &MatchmakingManager::BeginRaceLoading);
    _sceneLoadingService->OnTriggerLoadingComplete.Add(*this,
                                                       &MatchmakingManager::UpdateLoadingProgress);
    _sceneLoadingService->OnTriggerSetupComplete.Add(*this,
                                                     &MatchmakingManager::UpdateLoadingProgress);
    _sceneLoadingService->OnSetupComplete.Add(*this, &MatchmakingManager::BeginUnloadSequence);
    _onStartedLoad.Raise();
    LoadRace().Forget("loading the race");
}

Engine::Task<> MatchmakingManager::LoadRace() {
    // With a minimum of 3 seconds and a timer reading of 1.2, 1.8 are left and the wait is 1800
    // ms. If the time has already passed, there is no wait.
    const float left = MINIMUM_LOADING_TIME - _countupTimer->RemainingTime();
    if (left > 0)
        co_await Engine::Delay(std::chrono::milliseconds(static_cast<int>(left * 1000)),
                               DestructionToken());
    co_await EndComparison();
    if (IsAlive()) RaceSequencer().ExecuteCommands();
}

Engine::Task<> MatchmakingManager::EndComparison() {
    // Looks once a frame whether the comparison is still open, so the race isn't started while the
    // player is reading it. Being alive is tested first, as the other members are gone otherwise.
    while (IsAlive() && _comparison && _comparison->IsShown())
        co_await Engine::NextFrame();
    if (IsAlive()) _matchupDisplayer->EndCompare();
}

void MatchmakingManager::BeginUnloadSequence() {
    // Removes itself so that _onFinishedLoad is raised once for this load.
    _sceneLoadingService->OnSetupComplete.Remove(*this, &MatchmakingManager::BeginUnloadSequence);
    _onFinishedLoad.Raise();
}

void MatchmakingManager::UpdateLoadingProgress() {
    _slider->SetValue(_sceneLoadingService->PercentLoadedScenes());
}

}  // namespace Orvane::Matchmaking

#include "game/competition/matchmaking/VersusMatchmakingManager.h"

#include <cmath>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/competition/parties/IPartyService.h"
#include "game/competition/parties/OnboardingParty.h"
#include "game/competition/parties/PopulatePartyEvent.h"
#include "game/competition/parties/SerieParty.h"
#include "game/core/constants/K.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/Icon.h"
#include "game/core/utils/IntExtensions.h"
#include "game/gamestate/GameState.h"
#include "game/services/remote/IRemoteDataService.h"

namespace Orvane::Matchmaking {

REGISTER_COMPONENT(VersusMatchmakingManager);

using GameStateSystem::GameState;
using Parties::Participant;
using Parties::ParticipantType;
using Parties::SerieParty;

WeatherType DrawWeather(const Parties::Party& party) {
    const std::shared_ptr<TrackData> track = party.GetTrack();
    const auto* const duel = dynamic_cast<const SerieParty*>(&party);
    if (!duel || duel->Serie->ID > 2) return track->GetWeather();
    return duel->Serie->ID == 2 ? track->GetClearWeather() : WeatherType::SUNNY;
}

bool VersusMatchmakingManager::IsOffline() {
    return Service::ServiceLocator::Current().Need<IRemoteDataService>()->IsOffline;
}

Engine::Task<> VersusMatchmakingManager::OnLoadingComplete() {
    _sceneLoadingService->OnSetupComplete.Add(*this, &VersusMatchmakingManager::BeginRaceLoading);
    co_await InitializeMatchmaking();
    if (!IsAlive()) co_return;
    CountAsLoseForAntiCheat();
    _countupTimer = Engine::MakeShare<Timer::CountupTimer>(*this);
    _countupTimer->Start();
}

// Nobody is to pay for a race that doesn't begin.
Engine::Task<> VersusMatchmakingManager::OnSetupFailed() {
    if (const auto duel = Parties::CurrentParty<SerieParty>()) duel->CallOff();
    return AskToRestart();
}

Engine::Task<> VersusMatchmakingManager::InitializeMatchmaking() {
    _party = Parties::CurrentParty();
    if (!_party) throw Engine::InvalidOperation("There is no party to find opponents for.");
    InitializeUI();
    _party->WeatherType = DrawWeather(*_party);
    co_await _trackDisplayer->Load(_party->GetTrack(), _party->WeatherType);
    co_await CreateParticipants();
    if (!IsAlive()) co_return;
    LogParticipants();
    _matchupDisplayer->DisplayMatchup();
    _party->Wake();
    EventBus<Parties::PopulatePartyEvent>::Raise();
}

void VersusMatchmakingManager::InitializeUI() {
    const bool isOnline = !IsOffline();
    const auto* const duel = dynamic_cast<const SerieParty*>(_party.Get());
    if (duel) _serieInfoDisplayer->Load(*duel->Serie);
    _serieInfoDisplayer->GetObject().SetActive(duel && isOnline);
    _rewardText->SetText(
        fmt::format("{} {}", UI::TextIcons::Icon::Soft,
                    Utils::ToDisplayString(static_cast<double>(_party->GetPrice()))));
    _rewardGroup->SetActive(isOnline);
}

Engine::Task<> VersusMatchmakingManager::CreateParticipants() {
    if (IsOffline()) {
        Engine::Log::Info("[MATCHMAKER] Online unavailable, using onboarding participants.");
        _party->SetParticipants(Parties::OnboardingParty::CreateOnboardingParticipants());
        co_return;
    }
    const GameState& state = GameState::Current();
    const auto player = std::make_shared<Participant>(
        Participant{.ID = state.Player->ID(),
                    .Data = state.Player,
                    .Team = state.AllTeamsData->GetSelectedTeam(),
                    .Trophies = state.SeriesPlayerData->GetTotalTrophies(),
                    .Type = ParticipantType::PLAYER});
    AsyncMatchmaker::Participants participants =
        co_await Engine::MakeShare<AsyncMatchmaker>()->GetParticipantsAsync(K::MAX_OPPONENTS,
                                                                            player, true, false);
    for (const std::shared_ptr<Participant>& participant : participants)
        if (participant->Type == ParticipantType::RIVAL && participant->ID != MadeUpID)
            GameState::Current().RecentOpponentsData->Add(participant->ID);
    participants.insert(participants.begin(), player);
    _party->SetParticipants(std::move(participants));
}

void VersusMatchmakingManager::LogParticipants() const {
    std::string text =
        fmt::format("<color=cyan>[PARTY]</color> Party started with {} participants:",
                    _party->Participants().size());
    for (const std::shared_ptr<Participant>& participant : _party->Participants())
        text +=
            fmt::format("\n- {}: {}", Engine::EnumName(participant->Type), participant->ToString());
    Debugger::OrvaneLogger::Log(text);
}

void VersusMatchmakingManager::CountAsLoseForAntiCheat() {
    if (const auto duel = Parties::CurrentParty<SerieParty>()) duel->TakeLossInAdvance();
}

void VersusMatchmakingManager::BeginRaceLoading() {
    using Manager = VersusMatchmakingManager;
    // Another batch may end while this scene still looks for opponents.
    if (!_countupTimer) return;
    _sceneLoadingService->OnSetupComplete.Remove(*this, &Manager::BeginRaceLoading);
    _sceneLoadingService->OnTriggerLoadingComplete.Add(*this, &Manager::UpdateLoadingProgress);
    _sceneLoadingService->OnTriggerSetupComplete.Add(*this, &Manager::UpdateLoadingProgress);
    _sceneLoadingService->OnSetupComplete.Add(*this, &Manager::BeginUnloadSequence);
    _onStartedLoad.Raise();
    LoadRace().Forget("loading the race");
}

Engine::Task<> VersusMatchmakingManager::LoadRace() {
    const float left = MINIMUM_LOADING_TIME - _countupTimer->RemainingTime();
    if (left > 0)
        co_await Engine::Delay(std::chrono::milliseconds(static_cast<int>(left * 1000)),
                               DestructionToken());
    (IsOffline() ? _onboardingRaceSequencer : _raceSequencer)->ExecuteCommands();
}

void VersusMatchmakingManager::BeginUnloadSequence() {
    _sceneLoadingService->OnSetupComplete.Remove(*this,
                                                 &VersusMatchmakingManager::BeginUnloadSequence);
    _onFinishedLoad.Raise();
}

void VersusMatchmakingManager::UpdateLoadingProgress() {
    _slider->SetValue(_sceneLoadingService->PercentLoadedScenes());
}

}  // namespace Orvane::Matchmaking

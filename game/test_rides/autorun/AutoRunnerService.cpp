/*
 * Counts down the planned races of an automatic run and announces its start and end as a telemetry
 * session. The collector is made on registration, before a session can start. StartAutoRunner
 * opens the session, each started race lowers the count, and a check event closes the session once
 * none is left.
 */
#include "game/test_rides/autorun/AutoRunnerService.h"

#include "game/core/events/EventBus.h"
#include "game/race/events/RaceSessionStartedEvent.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/test_rides/autorun/AutoRunCheckEvent.h"
#include "game/test_rides/telemetry/TelemetrySessionEvents.h"

namespace Orvane::Race {

using GameStateSystem::GameState;

Engine::Task<> AutoRunnerService::OnRegistered() {
    // Counts races that start, not those that end.
    EventBus<RaceSessionStartedEvent>::Register(*this, [this] { --_racesRemaining; });
    EventBus<AutoRunCheckEvent>::Register(*this, [this] { CheckRunning(); });
    _telemetryCollector.emplace();
    return {};
}

Engine::Task<> AutoRunnerService::OnUnregistered() {
    EndBelongings();
    _telemetryCollector.reset();
    return {};
}

void AutoRunnerService::StartAutoRunner() {
    if (_racesRemaining <= 0) return;
    const GameState& state = GameState::Current();
    // Filled before any race of the run has lowered the count, so it holds the full number
    // planned.
    Telemetry::SessionSignature signature{
        .StartTime = Engine::DateTime::LocalNow(),
        .TotalRacesPlanned = _racesRemaining,
        .PlannedSeriesType = Engine::EnumName(PlannedSeriesType),
        .TeamSetup = Telemetry::Utils::TeamSetup(state.AllTeamsData->GetSelectedTeam())};
    for (const SeriePlayerData& serie : state.SeriesPlayerData->seriesPlayerData)
        signature.SerieTrophies.push_back({.SerieID = serie.ID, .Trophies = serie.Trophy});
    EventBus<Telemetry::TelemetrySessionStarted>::Raise({.Signature = std::move(signature)});
    // Set before the signal, so that listeners already find the run going.
    _isRunning = true;
    OnStartedRunning.Raise();
}

void AutoRunnerService::CheckRunning() {
    // With 3 races planned, checks do nothing until the third has started. Clearing the flag keeps
    // a further check from ending the session twice.
    if (!_isRunning || _racesRemaining > 0) return;
    _isRunning = false;
    EventBus<Telemetry::TelemetrySessionEnded>::Raise();
}

}  // namespace Orvane::Race

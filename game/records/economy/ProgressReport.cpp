/*
 * Gathers figures from the player's records and sends them as analytics events. Each public
 * function first checks that an analytics service is there and returns before it touches any
 * record if not. ReportCard and ReportProgress then go through Report, while ReportWithSerie adds
 * to the parameters that its caller brings.
 */
#include "game/records/economy/ProgressReport.h"

#include "game/core/service/ServiceLocator.h"
#include "game/records/AllTeamsData.h"
#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"

namespace Orvane::GameStateSystem {
namespace {

using Service::ServiceLocator;

bool HasListener() {
    return ServiceLocator::Current().Has<IAnalyticsService>();
}

// Takes unsigned numbers, so that counts and balances fit one list, and turns each into the signed
// type that the parameters hold. It doesn't look for the service itself: callers ask HasListener
// first.
void Report(const std::string& eventName,
            std::initializer_list<std::pair<std::string, std::uint64_t>> values) {
    IAnalyticsService::Parameters parameters;
    for (const auto& [name, value] : values)
        parameters.Set(name, static_cast<std::int64_t>(value));
    ServiceLocator::Current().Get<IAnalyticsService>()->LogEvent(eventName, parameters);
}

}  // namespace

// The parameters come by value, so the additions leave the caller's own set as it was.
void ReportWithSerie(const std::string& eventName, std::uint16_t serie,
                     IAnalyticsService::Parameters parameters) {
    if (!HasListener()) return;
    parameters.Set("Series", std::int64_t{serie});
    parameters.Set("League", std::int64_t{Record<LeagueGameStateData>().CurrentPlayerLeagueID});
    ServiceLocator::Current().Get<IAnalyticsService>()->LogEvent(eventName, parameters);
}

// The records are used without a null test, so with a listener present they must already be
// loaded.
void ReportCard(const std::string& eventName, std::uint32_t level) {
    if (!HasListener()) return;
    const GameState& state = GameState::Current();
    Report(eventName, {{"Level", level},
                       {"Series", state.SeriesPlayerData->GetMostAdvancedSerieID()},
                       {"League", state.LeagueGameStateData->CurrentPlayerLeagueID},
                       {"Gold", state.CurrencyData->Soft}});
}

void ReportProgress(const std::string& eventName) {
    if (!HasListener()) return;
    const GameState& state = GameState::Current();
    Report(eventName, {{"TeamScore", state.AllTeamsData->GetSelectedTeam().GetScore()},
                       {"Series", state.SeriesPlayerData->GetMostAdvancedSerieID()},
                       {"Wins", state.Stats->SprintsDuelWins},
                       {"RacesPlayed", state.Stats->SprintsDuelPlayed}});
}

}  // namespace Orvane::GameStateSystem

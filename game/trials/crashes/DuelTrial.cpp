// For trials that kill the game while a duel is booked.

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/scene/Script.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::Race::DuelResults {
namespace {

using GameStateSystem::GameState;

/// Of a player with one duel, whose loss was booked before it: all his records know of its result,
/// or none does.
Engine::Task<> CheckDuel(Engine::Script::Words words) {
    const GameState& state = GameState::Current();
    // Costs and trophies are taken from series 1, so the duel has to be run there.
    const SerieData& serie = *SerieDatabase::GetInstance()->GetDataByID(1);
    const std::uint64_t played = state.Stats->SprintsDuelPlayed;
    const std::uint64_t wins = state.Stats->SprintsDuelWins;
    const int trophies = state.SeriesPlayerData->GetTotalTrophies();
    // A loss leaves the given coins as they are, and a win adds twice the entry cost: from 900
    // with a cost of 100, either 900 or 1100 is expected.
    const std::uint64_t coins = std::stoull(words.at(0)) + wins * 2 * serie.EntryCost;
    // Without a win the loss is expected even if no duel is counted yet, since it is booked first.
    // LoseTrophy is added, so it has to be negative to take trophies away, and the sum stops at 0:
    // 3 trophies and -5 give 0.
    const int change = wins > 0 ? static_cast<int>(serie.WinTrophy) : serie.LoseTrophy;
    // This leaves three cases: no duel, one lost, one won. The wins in the statistics decide which
    // coins and trophies are right, so a win that reached only some of the records fails.
    const bool isWhole = played <= 1 && wins <= played && state.SeasonData->RacePlayed == played &&
                         state.SeasonData->RaceVictories == wins &&
                         trophies == std::max(std::stoi(words.at(1)) + change, 0) &&
                         state.CurrencyData->Soft == coins;
    const std::string found =
        fmt::format("{} duels, {} won; in the season {} and {}; {} trophies, {} coins", played,
                    wins, state.SeasonData->RacePlayed, state.SeasonData->RaceVictories, trophies,
                    state.CurrencyData->Soft);
    if (!isWhole) throw Engine::Error("a duel was booked in parts: " + found);
    Engine::Log::Info("The duel is whole: " + found);
    // Nothing here waits; this line is what makes the function a coroutine.
    co_return;
}

[[maybe_unused]] const bool isDuelAdded = Engine::Script::AddStep(
    "check-duel", "check-duel COINS TROPHIES (before it; its loss stands, or its result)",
    &CheckDuel);

}  // namespace
}  // namespace Orvane::Race::DuelResults

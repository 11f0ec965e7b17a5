// For trials that kill the game while a duel is booked.

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/scene/Script.h"
#include "game/competition/SerieDatabase.h"
#include "game/gamestate/GameState.h"

namespace Orvane::Race::DuelResults {
namespace {

using GameStateSystem::GameState;

/// Of a player who has ridden at most one duel: all his records know of it, or none does.
Engine::Task<> CheckDuel(Engine::Script::Words words) {
    const GameState& state = GameState::Current();
    const SerieData& serie = *SerieDatabase::GetInstance()->GetDataByID(1);
    const std::uint64_t played = state.Stats->SprintsDuelPlayed;
    const std::uint64_t wins = state.Stats->SprintsDuelWins;
    const auto trophies = std::uint64_t(state.SeriesPlayerData->GetTotalTrophies());
    const std::uint64_t coins = std::stoull(words.at(0)) + wins * 2 * serie.EntryCost;
    const bool isWhole = played <= 1 && wins <= played && state.SeasonData->RacePlayed == played &&
                         state.SeasonData->RaceVictories == wins &&
                         trophies == wins * std::uint64_t(serie.WinTrophy) &&
                         state.CurrencyData->Soft == coins;
    const std::string found =
        fmt::format("{} duels, {} won; in the season {} and {}; {} trophies, {} coins", played,
                    wins, state.SeasonData->RacePlayed, state.SeasonData->RaceVictories, trophies,
                    state.CurrencyData->Soft);
    if (!isWhole) throw Engine::Error("a duel was booked in parts: " + found);
    Engine::Log::Info("The duel is whole: " + found);
    co_return;
}

[[maybe_unused]] const bool isAdded = Engine::Script::AddStep(
    "check-duel", "check-duel COINS (before it; a new player's first one is booked whole or not)",
    &CheckDuel);

}  // namespace
}  // namespace Orvane::Race::DuelResults

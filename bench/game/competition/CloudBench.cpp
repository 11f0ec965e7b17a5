/*
 * Times two waits against a local cloud full of other players: finding opponents and loading the
 * league board. Each benchmark first builds a CrowdedGame, which starts the game and then writes
 * the crowd, and repeats just the awaited call in its loop.
 */
#include <benchmark/benchmark.h>

#include "engine/cloud/local/LocalBackend.h"
#include "engine/scene/Script.h"
#include "game/competition/crowd/CrowdFactory.h"
#include "game/competition/leagues/LeagueLeaderboardDisplayer.h"
#include "game/competition/matchmaking/AsyncMatchmaker.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"
#include "game/records/teams/TeamFactory.h"
#include "support/OnlineGame.h"

// What the player waits for while 10,000 others are in the cloud: at most 0.2 s for a match and
// 0.1 s for a board.

namespace Orvane {
namespace {

/// The game in the menu, with so many others.
class CrowdedGame : public OnlineGame {
public:
    CrowdedGame() {
        // The base constructor has run by now, so the crowd goes to the backend that is current in
        // the started game.
        Finish(Engine::Cloud::LocalBackend::Current().WriteCrowd(
            Crowd::CrowdFactory::Make({.Players = 10'000, .HasFinished = true}), true));
    }
};

void FindMatch(benchmark::State& state) {
    const CrowdedGame game;
    const GameStateSystem::GameState& records = GameStateSystem::GameState::Current();
    const auto player = std::make_shared<Parties::Participant>(
        Parties::Participant{.ID = records.Player->ID(),
                             .Data = records.Player,
                             .Team = Teams::Team(Teams::TeamFactory::CreateSpecificTeamConfig(1)),
                             .Type = Parties::ParticipantType::PLAYER});
    // Each pass makes a new matchmaker, so it can't profit from anything that the last one kept in
    // its members.
    for (auto _ : state)
        benchmark::DoNotOptimize(OnlineGame::Finish(
            Engine::MakeShare<Matchmaking::AsyncMatchmaker>()->GetParticipantsAsync(10, player,
                                                                                    true, false)));
}
BENCHMARK(FindMatch)->Iterations(20)->Unit(benchmark::kMillisecond);

void OpenBoard(benchmark::State& state) {
    const CrowdedGame game;
    // Looked up before the loop, so the search for the board isn't part of the measured time.
    const Engine::Ref<Engine::Object> board =
        OnlineGame::Finish(Engine::Script::Find("League/Board"));
    for (auto _ : state)
        OnlineGame::Finish(board->Get<League::LeagueLeaderboardDisplayer>()->LoadAsync());
}
BENCHMARK(OpenBoard)->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Orvane

#include <benchmark/benchmark.h>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/TaskLoop.h"
#include "engine/base/Time.h"
#include "engine/cloud/local/LocalBackend.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "game/boot/scenes/ISceneLoadingService.h"
#include "game/cards/TeamFactory.h"
#include "game/competition/crowd/CrowdFactory.h"
#include "game/competition/leagues/LeagueLeaderboardDisplayer.h"
#include "game/competition/matchmaking/AsyncMatchmaker.h"
#include "game/core/service/ServiceLocator.h"
#include "game/gamestate/GameState.h"
#include "game/gamestate/onboarding/OnboardingUtils.h"

// What the player waits for while 10,000 others are in the cloud: at most 0.2 s for a match and
// 0.1 s for a board.

namespace Orvane {
namespace {

using Engine::Task;

/// The game in the menu, online.
class OnlineGame {
public:
    OnlineGame() {
        Engine::Log::SetConsole(false);
        const auto folder = std::filesystem::temp_directory_path() / "gridvane-cloud-bench";
        Engine::Files::DeleteFolder(folder);
        Start(folder);
        OnboardingUtils::CompleteAll();
        Engine::Application::End();
        Start(folder);
        Finish(Engine::Cloud::LocalBackend::Current().WriteCrowd(
            Crowd::CrowdFactory::Make({.Players = 10'000, .HasFinished = true}), true));
    }
    ~OnlineGame() { Engine::Application::End(); }

    /// Without the pace of a screen, so that only the work itself takes time.
    template <class T>
    static T Finish(Task<T> task) {
        while (!task.IsDone())
            Engine::FrameLoop::RunFrame(Engine::Time::PhysicsStep);
        return task.Result();
    }

private:
    static void Start(const std::filesystem::path& folder) {
        Engine::Application::Start(
            {.DataFolder = folder, .ContentFolder = CONTENT_FOLDER, .Seed = 1, .IsHeadless = true});
        const auto isReady = [] {
            const auto scenes =
                Service::ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
            return Engine::Scenes::Find("Home") && scenes && scenes->AllSceneIsSetup();
        };
        while (!isReady())
            Engine::FrameLoop::RunFrame(Engine::Time::PhysicsStep);
    }
};

void FindMatch(benchmark::State& state) {
    const OnlineGame game;
    const GameStateSystem::GameState& records = GameStateSystem::GameState::Current();
    const auto player = std::make_shared<Parties::Participant>(
        Parties::Participant{.ID = records.Player->ID(),
                             .Data = records.Player,
                             .Team = Teams::Team(Teams::TeamFactory::CreateSpecificTeamConfig(1)),
                             .Type = Parties::ParticipantType::PLAYER});
    for (auto _ : state)
        benchmark::DoNotOptimize(OnlineGame::Finish(
            Engine::MakeShare<Matchmaking::AsyncMatchmaker>()->GetParticipantsAsync(10, player,
                                                                                    true, false)));
}
BENCHMARK(FindMatch)->Iterations(20)->Unit(benchmark::kMillisecond);

void OpenBoard(benchmark::State& state) {
    const OnlineGame game;
    const Engine::Ref<Engine::Object> board =
        OnlineGame::Finish(Engine::Script::Find("League/Board"));
    for (auto _ : state)
        OnlineGame::Finish(board->Get<League::LeagueLeaderboardDisplayer>()->LoadAsync());
}
BENCHMARK(OpenBoard)->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Orvane

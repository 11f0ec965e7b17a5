/*
 * Times what saving costs the calling thread, for a whole player with a backup and for the rewards
 * of a starter pack. A Game starts the application without a window in an emptied folder and ends
 * it when it goes. The timed part starts the save; Finish then runs frames with the clock stopped
 * until the task is done, so waiting isn't counted.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "game/core/online/IProfileService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/rewards/boosters/Booster.h"
#include "game/saving/GameStateBackup.h"
#include "game/trials/YearOfRacing.h"

// What saving takes of the main thread: at most 5 ms. The rest is done elsewhere while frames go
// on.

namespace Orvane::GameStateSystem {
namespace {

using Service::ServiceLocator;

/// A new player's game, offline.
class Game {
public:
    Game() {
        Engine::Log::SetConsole(false);
        const auto folder = std::filesystem::temp_directory_path() / "gridvane-save-bench";
        // Must come before the start, or the player of an earlier run would be loaded.
        Engine::Files::DeleteFolder(folder);
        Engine::Application::Start(
            {.DataFolder = folder, .ContentFolder = CONTENT_FOLDER, .Seed = 1, .IsHeadless = true});
        // The limit of 5000 frames keeps the wait from running on without end.
        for (int i = 0; i < 5000 && !Engine::Scenes::Find("Welcome"); ++i)
            Frame();
    }
    ~Game() { Engine::Application::End(); }

    static void Frame() { Engine::FrameLoop::RunFrame(Engine::Time::PhysicsStep); }
    static void Finish(benchmark::State& state, const Engine::Task<>& save) {
        state.PauseTiming();
        while (!save.IsDone())
            Frame();
        state.ResumeTiming();
    }
};

/// With its backup, for a player after a year.
void SaveWholePlayer(benchmark::State& state) {
    // Declared first and so destroyed last: the application ends after the variables below are
    // gone.
    const Game game;
    const auto service = ServiceLocator::Current().Need<IGameStateService>();
    AddYearOfRacing(service->State());
    for (auto _ : state) {
        const Engine::Task<> save = service->GlobalSave();
        // Started before the save is waited for, so the timed part holds the start of both.
        const Engine::Task<> backup = LocalSave::SaveGameStateBackup(service->State());
        Game::Finish(state, save);
        Game::Finish(state, backup);
    }
}
BENCHMARK(SaveWholePlayer)->Iterations(50)->Unit(benchmark::kMillisecond);

/// All that the first pack brings, booked and saved.
void GrantStarterPack(benchmark::State& state) {
    const Game game;
    const auto packs = ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>();
    const auto profile = ServiceLocator::Current().Need<IProfileService>();
    for (auto _ : state) {
        packs->EnqueueStarterBooster();
        packs->TakeNextBooster()->GrantRewards();
        // The task is a temporary that lives to the end of this statement, so Finish can hold it
        // by reference while it waits.
        Game::Finish(state, profile->ForceSave());
    }
}
BENCHMARK(GrantStarterPack)->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Orvane::GameStateSystem

#include <benchmark/benchmark.h>

#include "engine/base/Background.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "game/core/service/ServiceLocator.h"
#include "game/gamestate/GameStateBackup.h"
#include "game/gamestate/IGameStateService.h"
#include "game/gamestate/YearOfRacing.h"

namespace Orvane::GameStateSystem {
namespace {

using Service::ServiceLocator;

/// What a whole save and its backup take of the main thread, for a player after a year: at most
/// 5 ms. The rest is done elsewhere while frames go on.
void WholeSaveWithBackup(benchmark::State& state) {
    Engine::Log::SetConsole(false);
    const auto folder = std::filesystem::temp_directory_path() / "gridvane-save-bench";
    Engine::Files::DeleteFolder(folder);
    Engine::Application::Start(
        {.DataFolder = folder, .ContentFolder = CONTENT_FOLDER, .Seed = 1, .IsHeadless = true});
    for (int i = 0; i < 5000 && !Engine::Scenes::Find("Home"); ++i)
        Engine::FrameLoop::RunFrame(Engine::Time::PhysicsStep);
    const auto service = ServiceLocator::Current().Need<IGameStateService>();
    AddYearOfRacing(service->State());
    for (auto _ : state) {
        const Engine::Task<> save = service->GlobalSave();
        const Engine::Task<> backup = LocalSave::SaveGameStateBackup(service->State());
        state.PauseTiming();
        while (!save.IsDone() || !backup.IsDone())
            Engine::FrameLoop::RunFrame(Engine::Time::PhysicsStep);
        state.ResumeTiming();
    }
    Engine::Application::End();
}
BENCHMARK(WholeSaveWithBackup)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Orvane::GameStateSystem

#include <benchmark/benchmark.h>

#include "engine/base/Log.h"
#include "engine/input/Keyboard.h"
#include "engine/scene/Application.h"
#include "support/Screen.h"

namespace Zelvic {
namespace {

constexpr double FrameTime = 1.0 / 30;

/// From the start of the proving ground, where the field lies before the player with all that
/// stands and drives there: at most 33 ms on the software driver of an idle machine, where the
/// processor's time is that of all cores.
void FrameOfTheProvingGround(benchmark::State& state) {
    if (Engine::LacksScreen(state)) return;
    Engine::Log::SetConsole(false);
    Engine::Application::Start(
        {.DataFolder = std::filesystem::temp_directory_path() / "gridvane-bench",
         .ContentFolder = CONTENT_FOLDER,
         .Scene = "driving/ProvingGround",
         .Seed = 1});
    for (int i = 0; i < 60; ++i)
        Engine::ShowFrame(FrameTime);
    const bool isDriving = state.range(0) != 0;
    if (isDriving) Engine::Keyboard::Press(Engine::Key::W);
    for (auto _ : state)
        Engine::ShowFrame(FrameTime);
    Engine::Keyboard::ReleaseAll();
    Engine::Application::End();
}
BENCHMARK(FrameOfTheProvingGround)
    ->ArgName("driving")
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime()
    ->UseRealTime()
    ->Iterations(120);

}  // namespace
}  // namespace Zelvic

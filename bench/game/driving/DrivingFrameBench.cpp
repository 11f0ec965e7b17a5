#include <benchmark/benchmark.h>

#include "engine/base/Log.h"
#include "engine/input/Keyboard.h"
#include "engine/render/Display.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Zelvic {
namespace {

constexpr double FrameTime = 1.0 / 30;

void ShowFrame() {
    Engine::FrameLoop::RunFrame(FrameTime);
    Engine::Display::Wait();
}

/// From the start of the proving ground, where the field lies before the player with all that
/// stands and drives there: at most 33 ms on the software driver of an idle machine, where the
/// processor's time is that of all cores.
void FrameOfTheProvingGround(benchmark::State& state) {
    Engine::Log::SetConsole(false);
    Engine::Application::Start(
        {.DataFolder = std::filesystem::temp_directory_path() / "gridvane-bench",
         .ContentFolder = CONTENT_FOLDER,
         .Scene = "driving/ProvingGround",
         .Seed = 1});
    if (!Engine::Display::IsOpen()) {
        state.SkipWithError("there is no screen");
        return Engine::Application::End();
    }
    for (int i = 0; i < 60; ++i)
        ShowFrame();
    const bool isDriving = state.range(0) != 0;
    if (isDriving) Engine::Keyboard::Press(Engine::Key::W);
    for (auto _ : state)
        ShowFrame();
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

/*
 * Times the frames of a race without a window, once with the HUD and once with its roots switched
 * off. Both runs go through the same steps: start, wait for control, 60 frames to settle, then
 * 6000 timed ones. Canvases are updated and drawn into a painter that paints nothing, so the cost
 * of a graphics driver stays out.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Log.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "game/race/state/RaceStateController.h"
#include "game/test_rides/Ride.h"

namespace Orvane::Race {
namespace {

// Touches each list's revision, so the compiler can't drop the work that leads to it.
class NoPainter : public Engine::IPainter {
public:
    void Draw(const Engine::DrawList& list, const Engine::Matrix4&) override {
        benchmark::DoNotOptimize(list.Revision);
    }
    void DrawInWorld(const Engine::DrawList&, int, int) override {}
};

bool HasControl() {
    const RaceStateController* const race = RaceStateController::Instance();
    return race && race->RaceState && race->RaceState->HasPassedControl();
}

/// A frame of a race of 22, as the main thread has it. What the player sees over it is the
/// difference between the two: at most 0.5 ms.
void FrameOfARace(benchmark::State& state, bool hasHud) {
    Engine::Log::SetConsole(false);
    Ride::Options.Circuit = "Harrowfell";
    Engine::Application::Start(
        {.DataFolder = std::filesystem::temp_directory_path() / "gridvane-bench",
         .ContentFolder = CONTENT_FOLDER,
         .Scene = std::string(Ride::Scene),
         .Seed = 1,
         .IsHeadless = true});
    NoPainter painter;
    // Canvases come after the game's step, so they show what this frame has changed.
    const auto runFrame = [&] {
        Engine::FrameLoop::RunFrame(1.0 / 60);
        Engine::Canvas::UpdateAll();
        Engine::Canvas::DrawAll(painter);
    };
    while (!HasControl())
        runFrame();
    if (!hasHud)
        for (const auto& root : Engine::Scenes::Find("Hud")->Roots())
            root->SetActive(false);
    for (int i = 0; i < 60; ++i)
        runFrame();
    // 6000 frames of 1/60 s are 100 seconds of race.
    for (auto _ : state)
        runFrame();
    Engine::Application::End();
}
BENCHMARK_CAPTURE(FrameOfARace, WithHud, true)->Unit(benchmark::kMicrosecond)->Iterations(6000);
BENCHMARK_CAPTURE(FrameOfARace, WithoutHud, false)->Unit(benchmark::kMicrosecond)->Iterations(6000);

}  // namespace
}  // namespace Orvane::Race

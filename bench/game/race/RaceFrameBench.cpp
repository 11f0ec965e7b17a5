/*
 * Times frames of a running race until they are on the screen, in four variants of weather and
 * overlays. Each run sets the ride's options, starts the game on the ride's scene and steps it
 * until control is passed. It then sets quality and overlays, lets 60 frames go by and times 120
 * more, with ThreadTimes splitting the processor's time by thread.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/scene/Application.h"
#include "engine/scene/Scenes.h"
#include "game/race/RaceManager.h"
#include "game/race/state/RaceStateController.h"
#include "game/test_rides/Ride.h"
#include "support/Screen.h"
#include "support/ThreadTimes.h"

namespace Orvane::Race {
namespace {

constexpr int RaceMedium = 4;
constexpr double FrameTime = 1.0 / 30;

struct Shown {
    WeatherType Weather = WeatherType::SUNNY;
    bool HasHud = true;
    bool HasInset = false;
};

// Also false while there is no controller or no state yet, so it can be asked from the first frame
// of loading.
bool HasControl() {
    const RaceStateController* const race = RaceStateController::Instance();
    return race && race->RaceState && race->RaceState->HasPassedControl();
}

/// From the first bend on, with all 22 in view: at most 33 ms on the software driver of an idle
/// machine, where the processor's time is that of all cores. Run it under xvfb-run where there is
/// no screen.
void FrameOfAShownRace(benchmark::State& state, Shown shown) {
    if (Engine::LacksScreen(state)) return;
    Engine::Log::SetConsole(false);
    Ride::Options.Circuit = "Harrowfell";
    Ride::Options.Weather = shown.Weather;
    Engine::Application::Start(
        {.DataFolder = std::filesystem::temp_directory_path() / "gridvane-bench",
         .ContentFolder = CONTENT_FOLDER,
         .Scene = std::string(Ride::Scene),
         .Seed = 1});
    while (!HasControl())
        Engine::ShowFrame(Engine::FrameLoop::LongestFrame);
    Engine::Device::Current().Quality.SetLevel(RaceMedium);
    if (!shown.HasHud)
        for (const auto& root : Engine::Scenes::Find("Hud")->Roots())
            root->SetActive(false);
    for (int i = 0; i < 60; ++i)
        Engine::ShowFrame(FrameTime);
    if (shown.HasInset) RaceManager::Instance()->AllVehicles().front()->DebugCrashOut();
    {
        // The braces end its life before the application's: its destructor reads the threads'
        // times again, and a thread that has ended is no longer listed.
        const ThreadTimes times(state);
        for (auto _ : state)
            Engine::ShowFrame(FrameTime);
    }
    Engine::Application::End();
}

// Braces don't hold commas together for the preprocessor, so the two fields of HeavyRainAndInset
// arrive as two arguments and __VA_ARGS__ joins them again.
#define FRAME(Name, ...)                                          \
    BENCHMARK_CAPTURE(FrameOfAShownRace, Name, Shown __VA_ARGS__) \
        ->Unit(benchmark::kMillisecond)                           \
        ->MeasureProcessCPUTime()                                 \
        ->UseRealTime()                                           \
        ->Iterations(120)
FRAME(Sunny, {});
FRAME(WithoutHud, {.HasHud = false});
FRAME(HeavyRain, {.Weather = WeatherType::HEAVY_RAIN});
FRAME(HeavyRainAndInset, {.Weather = WeatherType::HEAVY_RAIN, .HasInset = true});
#undef FRAME

}  // namespace
}  // namespace Orvane::Race

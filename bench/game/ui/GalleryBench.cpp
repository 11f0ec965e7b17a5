#include <benchmark/benchmark.h>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/render/Display.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

/// A page of the interface gallery at 540 × 960. To take at most 16 ms on the software driver. Run
/// it under xvfb-run where there is no screen.
void GalleryPage(benchmark::State& state, const char* page) {
    Log::SetConsole(false);
    Application::Start({.DataFolder = std::filesystem::temp_directory_path() / "gridvane-bench",
                        .ContentFolder = CONTENT_FOLDER,
                        .Scene = std::string("gallery/") + page});
    if (!Display::IsOpen()) {
        state.SkipWithError("there is no screen");
        return Application::End();
    }
    const auto showFrame = [] {
        FrameLoop::RunFrame(0.02);
        Display::Wait();
    };
    for (int i = 0; i < 60; ++i)
        showFrame();  // it opens, and its glyphs are made
    for (auto _ : state)
        showFrame();
    Application::End();
}

constexpr const char* Pages[] = {"Buttons",  "Cards",   "Controls",  "Effects",  "Home",
                                 "Icons",    "Layout",  "Materials", "Movement", "Panels",
                                 "Pictures", "Screens", "Text",      "World"};

[[maybe_unused]] const bool areRegistered = [] {
    for (const char* page : Pages)
        benchmark::RegisterBenchmark((std::string("GalleryPage/") + page).c_str(), GalleryPage,
                                     page)
            ->Unit(benchmark::kMillisecond)
            ->UseRealTime();
    return true;
}();

}  // namespace
}  // namespace Engine

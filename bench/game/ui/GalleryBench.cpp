/*
 * Registers one benchmark for each gallery page, which opens the page's scene, shows 60 frames
 * untimed and then times further ones until the library has enough.
 */
#include <benchmark/benchmark.h>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/scene/Application.h"
#include "support/Screen.h"

namespace Engine {
namespace {

/// A page of the interface gallery at 540 × 960. To take at most 16 ms.
void GalleryPage(benchmark::State& state, const char* page) {
    if (LacksScreen(state)) return;
    Log::SetConsole(false);
    Application::Start({.DataFolder = std::filesystem::temp_directory_path() / "gridvane-bench",
                        .ContentFolder = CONTENT_FOLDER,
                        .Scene = std::string("gallery/") + page});
    for (int i = 0; i < 60; ++i)
        ShowFrame(0.02);  // it opens, and its glyphs are made
    for (auto _ : state)
        ShowFrame(0.02);
    Application::End();
}

// Each name is both the scene's name under "gallery/" and the end of the benchmark's name, so the
// two must match.
constexpr const char* Pages[] = {"Buttons",  "Cards",   "Controls",  "Effects",  "Home",
                                 "Icons",    "Layout",  "Materials", "Movement", "Panels",
                                 "Pictures", "Screens", "Text",      "World"};

// Its initialiser is run for the registering alone, so that the benchmarks are known before the
// library runs them; the value itself is not read.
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

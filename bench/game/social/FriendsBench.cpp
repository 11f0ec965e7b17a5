/*
 * Times a scrolling list of a hundred rows whose online marks change as it moves. The list is
 * built from inline JSON and attached to the open gallery scene, then filled with copies of one
 * template. Each shown frame moves the scroll position, toggles a mark on every sixth frame and
 * waits for the screen. Sixty such frames go by before the timing begins.
 */
#include <benchmark/benchmark.h>

#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"
#include "engine/scene/Application.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "support/Screen.h"

namespace Orvane {
namespace {

using namespace Engine;

/// A hundred friends at 540 × 960, scrolled without a pause while ten come or go each second. To
/// take at most 16 ms.
void AHundredFriends(benchmark::State& state) {
    if (LacksScreen(state)) return;
    constexpr int Friends = 100;
    constexpr int FramesBetweenNews = 6;
    Log::SetConsole(false);
    Application::Start({.DataFolder = std::filesystem::temp_directory_path() / "gridvane-bench",
                        .ContentFolder = CONTENT_FOLDER,
                        .Scene = "gallery/Layout"});
    for (int i = 0; i < 60; ++i)
        FrameLoop::RunFrame(0.02);  // the scene opens
    Object& screen = Scenes::Active().Attach(SceneFile::Build(
        ParseContent(R"({ "name": "Screen", "Canvas": { "SortOrder": 50 }, "children": [
            { "name": "Page", "Shape": { "Fill": ["ground", "groundLow"] }, "children": [ { "name": "List", "use": "lists/Scroll" } ] } ] })",
                     "bench"),
        "bench"));
    Object& rows = *screen.Find("Page/List/Rows");
    std::vector<Object*> marks;
    for (int i = 0; i < Friends; ++i) {
        Object& each = Assets::Get<Template>("social/Friend")->Copy(rows);
        each.Find("Name")->Get<Label>()->Text = "Larkspire " + std::to_string(i);
        // Kept by pointer, so that no search by path falls into the timed frames.
        marks.push_back(each.Find("Picture/Online"));
    }
    auto& scroll = *screen.Find("Page/List")->Get<ScrollView>();
    int frame = 0;
    const auto showFrame = [&] {
        ++frame;
        // Goes from 1 to 0 and back in 400 frames: frame 100 gives 0.5, frame 200 gives 0 and
        // frame 300 gives 0.5 again.
        scroll.SetVerticalPosition(std::abs(static_cast<float>(frame % 400 - 200)) / 200);
        if (frame % FramesBetweenNews == 0) {
            // Frame 6 toggles row 6 and frame 102 toggles row 2, so the changes are spread over
            // the list, in view or not.
            Object& mark = *marks[static_cast<std::size_t>(frame % Friends)];
            mark.SetActive(!mark.IsActive());
        }
        ShowFrame(0.02);
    };
    for (int i = 0; i < 60; ++i)
        showFrame();
    for (auto _ : state)
        showFrame();
    Application::End();
}

BENCHMARK(AHundredFriends)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace Orvane

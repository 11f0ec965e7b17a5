/*
 * Times updating and drawing a canvas when nothing changes, when all rows move and when one text
 * changes. FillCanvas starts a headless application and builds the rows, RunFrame does the work of
 * one frame, and NoPainter takes the draw lists without painting them, so the figures cover only
 * the work up to that point. Each benchmark has to end the application that FillCanvas started.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"
#include "engine/scene/Application.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"

namespace Engine {
namespace {

class NoPainter : public IPainter {
public:
    // Touches the list so that it counts as used, and paints nothing.
    void Draw(const DrawList& list, const Matrix4&) override {
        benchmark::DoNotOptimize(list.Revision);
    }
    void DrawInWorld(const DrawList&, int, int) override {}
};

// A screen of 1,000 elements: 250 rows of a panel, a bar and two texts.
Object& FillCanvas() {
    Application::Start({.DataFolder = "/tmp/engine-bench",
                        .ContentFolder = "/tmp/engine-bench",
                        .IsHeadless = true});
    Object& canvas = Scenes::Active().Attach(SceneFile::Build(
        ParseContent(R"({ "name": "Canvas", "Canvas": {}, "children": [ { "name": "Rows" } ] })",
                     "bench"),
        "bench"));
    Object& rows = *canvas.Find("Rows");
    // Parsed once, while each of the 250 rows is built from it as an object of its own.
    const JsonValue row = ParseContent(
        R"({ "name": "Row", "rect": { "size": [1000, 120] }, "Shape": { "Corner": 12 }, "children": [
        { "name": "Bar", "rect": { "at": "left", "size": [10, 80] }, "Shape": {} },
        { "name": "Title", "rect": { "at": "top", "size": ["80%", 60] }, "Label": { "Text": "Port Corvane" } },
        { "name": "Value", "rect": { "at": "bottom", "size": ["80%", 60] }, "Label": { "Text": "1:24.608" } } ] })",
        "bench");
    for (int i = 0; i < 250; ++i)
        rows.Attach(SceneFile::Build(row, "bench"));
    // Belongs to the active scene, so the reference may be used only until Application::End.
    return rows;
}

// Updates first, so that drawing sees the changes made since the last frame.
void RunFrame(IPainter& painter) {
    Canvas::UpdateAll();
    Canvas::DrawAll(painter);
}

void AScreenWhereNothingChanges(benchmark::State& state) {
    FillCanvas();
    NoPainter painter;
    // Does the work of the first frame before timing, so that the loop meets only a settled
    // canvas.
    RunFrame(painter);
    for (auto _ : state)
        RunFrame(painter);
    Application::End();
}

void AScreenWhereEverythingMoves(benchmark::State& state) {
    Object& rows = FillCanvas();
    NoPainter painter;
    float place = 0;
    for (auto _ : state) {
        // Moves the common parent by one more each time, so no two frames have the rows in the
        // same place.
        rows.SetLocalPosition({0, place += 1, 0});
        RunFrame(painter);
    }
    Application::End();
}

void AScreenWhereOneTextChanges(benchmark::State& state) {
    Object& rows = FillCanvas();
    Label& label = *rows.GetBelow<Label>();
    NoPainter painter;
    int value = 0;
    for (auto _ : state) {
        // Counts up first, so each frame brings a text that differs from the last.
        label.Text = std::to_string(++value);
        RunFrame(painter);
    }
    Application::End();
}

BENCHMARK(AScreenWhereNothingChanges)->Unit(benchmark::kMicrosecond);
BENCHMARK(AScreenWhereEverythingMoves)->Unit(benchmark::kMicrosecond);
BENCHMARK(AScreenWhereOneTextChanges)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine

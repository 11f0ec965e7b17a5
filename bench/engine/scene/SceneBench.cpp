/*
 * Times a frame of many objects and the loading of a large scene. Still and Moving are small
 * components, one without and one with work in each frame; they are described and registered so
 * that a scene file can name them. LoadAScene writes its file once, then reads, builds, attaches
 * and starts it in each iteration, with the removal kept out of the timing.
 */
#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include "engine/base/Files.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Time.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/Scenes.h"

namespace Engine {
namespace {

class Still : public Component {
public:
    std::string Title;
    float Size = 1;
    Ref<Object> Target;

private:
    BOOST_DESCRIBE_CLASS(Still, (Component), (Title, Size, Target), (), ())
};

class Moving : public Component {
public:
    void OnFrame() override { ++Frames; }
    int Frames = 0;

private:
    BOOST_DESCRIBE_CLASS(Moving, (Component), (), (), ())
};

REGISTER_COMPONENT(Still);
REGISTER_COMPONENT(Moving);

void FrameOfManyObjects(benchmark::State& state) {
    Scenes::Reset();
    for (int i = 0; i < 5000; ++i) {
        Object& object = Object::Create("object");
        object.Add<Still>();
        // Two of five objects get a Moving, 2,000 in all. The others get a second Still, so that
        // each object has two components either way.
        if (i % 5 < 2) {
            object.Add<Moving>();
        } else {
            object.Add<Still>();
        }
    }
    // The first frame after creation goes untimed.
    FrameLoop::RunFrame(Time::PhysicsStep);
    for (auto _ : state)
        FrameLoop::RunFrame(Time::PhysicsStep);
    Scenes::Reset();
}
BENCHMARK(FrameOfManyObjects)->Unit(benchmark::kMicrosecond);

void LoadAScene(benchmark::State& state) {
    std::string text = R"({ "name": "Scene", "children": [)";
    // 100 groups with 19 items each are 2,000 objects, besides the root. Each item's Target is a
    // path to the first item of its group, so loading also has to resolve references.
    for (int group = 0; group < 100; ++group) {
        text += fmt::format(
            R"({{ "name": "Group{}", "position": [1, 2, 3], "Moving": {{}}, "children": [)", group);
        for (int i = 0; i < 19; ++i)
            text += fmt::format(
                R"({{ "name": "Item{0}", "position": [{0}, 2, 3], )"
                R"("Still": {{ "Title": "Item number {0}", "Size": 2.5, "Target": "/Group{1}/Item0" }},)"
                R"("Moving": {{}} }},)",
                i, group);
        // A comma follows the last group and the last item too, so the reader has to accept
        // trailing commas.
        text += "] },";
    }
    text += "] }";
    const std::filesystem::path file = std::filesystem::temp_directory_path() / "scene-bench.json";
    Files::Write(file, text);
    Scenes::Reset();
    for (auto _ : state) {
        Object& scene = Scenes::Active().Attach(SceneFile::Build(SceneFile::Read(file), "bench"));
        Lifecycle::RunStarted();
        // Clearing away is needed in each iteration, or the scenes would pile up, but it is no
        // part of loading.
        state.PauseTiming();
        scene.DestroyNow();
        Lifecycle::ForgetRemoved();
        Lifecycle::ForgetRemoved();
        state.ResumeTiming();
    }
    Files::Delete(file);
}
BENCHMARK(LoadAScene)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Engine

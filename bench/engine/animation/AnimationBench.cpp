/*
 * Times frames of the engine's loop while many tweens or animators run, with no painting asked for
 * here. Each benchmark clears the scenes, builds its objects once and then times nothing but
 * FrameLoop::RunFrame, handing it one physics step each time. The scenes are shared by the whole
 * process, so they are reset before the set-up and again at the end; objects left over would be
 * counted in the next benchmark's frames.
 */
#include <benchmark/benchmark.h>

#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/assets/Model.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Time.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"

namespace Engine {
namespace {

constexpr int TweenCount = 1000;
constexpr int AnimatorCount = 200;

void FrameOfTweens(benchmark::State& state) {
    Scenes::Reset();
    // Endless rounds keep the tweens at work however many iterations the library chooses. Tweens
    // that ended after their one second would leave later frames with less to do.
    const TweenOptions endless{.Rounds = TweenOptions::Endless, .Repeat = Repeat::BackAndForth};
    for (int i = 0; i < TweenCount; ++i) {
        Object& object = Object::Create("object");
        // The remainder picks the kind: objects 0, 3, 6 move, 1, 4, 7 turn and 2, 5, 8 scale,
        // which makes 334, 333 and 333 of them.
        if (i % 3 == 0) Tweens::MoveTo(object, {1, 2, 3}, 1, endless);
        if (i % 3 == 1) Tweens::TurnBy(object, {0, 0, 360}, 1, endless);
        if (i % 3 == 2) Tweens::ScaleTo(object, 2, 1, endless);
    }
    for (auto _ : state)
        FrameLoop::RunFrame(Time::PhysicsStep);
    Scenes::Reset();
}
BENCHMARK(FrameOfTweens)->Unit(benchmark::kMicrosecond);

// Interface elements that open and then rest, as most animators do.
void FrameOfPopupAnimators(benchmark::State& state) {
    Scenes::Reset();
    // Read once and shared by all 200 animators, so parsing stays out of the timed loop.
    const Share<AnimatorController> controller = AnimatorController::Read(ParseContent(R"({
        "States": { "Open": { "position": { "0": 0, "0.2": [0, 3, 0] }, "scale": { "0": 0.5, "0.3": 1 },
                              "Panel/rotation": { "0": 0, "0.3": [0, 0, 20] }, "Panel/active": true } } })"),
                                                                          "bench");
    for (int i = 0; i < AnimatorCount; ++i) {
        Object& object = Object::Create("Popup");
        // The name has to match the "Panel/..." tracks of the controller, which address the child
        // by its path.
        Object::Create("Panel", object);
        object.Add<Animator>().SetController(controller);
    }
    for (auto _ : state)
        FrameLoop::RunFrame(Time::PhysicsStep);
    Scenes::Reset();
}
BENCHMARK(FrameOfPopupAnimators)->Unit(benchmark::kMicrosecond);

// Figures of 17 bones that blend two clips.
void FrameOfRiderAnimators(benchmark::State& state) {
    Scenes::Reset();
    std::vector<std::string> problems;
    // A relative folder: the benchmark has to be started from a directory that holds "content".
    Assets::Open(AssetIndex::Scan("content", problems));
    const Share<Model> model = Assets::Get<Model>("models/rider/Rider");
    // Lean stays at 0.4, between the clips at 0 and 1, so Ride and LeanRight blend while LeanLeft
    // at -1 has no share.
    const Share<AnimatorController> controller = AnimatorController::Read(ParseContent(R"({
        "Parameters": { "Lean": 0.4 },
        "States": { "Ride": { "Loops": true, "Blend": ["Lean"], "Clips": [
            { "At": [-1], "Clip": "models/rider/Rider#LeanLeft" },
            { "At": [0], "Clip": "models/rider/Rider#Ride" },
            { "At": [1], "Clip": "models/rider/Rider#LeanRight" } ] } } })"),
                                                                          "bench");
    for (int i = 0; i < AnimatorCount; ++i) {
        Object& figure = Object::Create("Figure");
        std::vector<Object*> nodes;
        // Relies on parents standing before their children in Nodes, since nodes[Parent] is read
        // while the list is still growing. A negative parent hangs the node on the figure itself.
        for (const ModelNode& node : model->Nodes)
            nodes.push_back(&Object::Create(
                node.Name,
                node.Parent < 0 ? figure : *nodes[static_cast<std::size_t>(node.Parent)]));
        figure.Add<Animator>().SetController(controller);
    }
    for (auto _ : state)
        FrameLoop::RunFrame(Time::PhysicsStep);
    Scenes::Reset();
}
BENCHMARK(FrameOfRiderAnimators)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine

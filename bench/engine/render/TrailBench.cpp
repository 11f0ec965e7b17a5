/*
 * Times frames that show long trails already laid on the ground. TyreMarks first rides 44 trail
 * objects around a circle until the game time reaches 31 s, without timing it. Then the riding
 * stops, and the timed loop shows frames with the trails as they are. Game time drives both the
 * places and the pauses in drawing, so the ride depends on ShowFrame moving that time on.
 */
#include <benchmark/benchmark.h>

#include <cmath>
#include <filesystem>
#include <vector>

#include "engine/base/Time.h"
#include "engine/render/Camera.h"
#include "engine/render/TrailRenderer.h"
#include "engine/scene/Application.h"
#include "engine/scene/Object.h"
#include "support/Screen.h"
#include "support/ThreadTimes.h"

namespace Engine {
namespace {

constexpr int Wheels = 44;   // of 22 bikes
constexpr float Speed = 45;  // m/s
constexpr float FrameTime = 0.02f;

/// The marks that 22 bikes leave on the road in half a minute, a third of it sliding.
void TyreMarks(benchmark::State& state) {
    if (LacksScreen(state)) return;
    Application::Start({.DataFolder = std::filesystem::temp_directory_path() / "gridvane-bench",
                        .ContentFolder = CONTENT_FOLDER});
    for (int i = 0; i < 5; ++i)
        ShowFrame(FrameTime);
    Object& camera = Object::Create("Camera");
    camera.SetPosition({0, 2, -5});
    camera.Add<Camera>();
    std::vector<TrailRenderer*> marks;
    for (int i = 0; i < Wheels; ++i) {
        auto& mark = Object::Create("Mark").Add<TrailRenderer>();
        mark.LiesFlat = true;
        mark.FadeSeconds = 30;
        mark.Width = 0.16f;
        mark.EndWidth = 1;
        mark.StepLength = 0.8f;
        marks.push_back(&mark);
    }
    // Around a circle, past the camera again and again.
    const auto ride = [&] {
        const auto time = static_cast<float>(Time::GameTime());
        for (int i = 0; i < Wheels; ++i) {
            // Serves as seconds below and as metres in the angle. Wheel 1 is 7 s ahead in the
            // cycle of 6 s, thus 1 s, and 7 m ahead on the circle.
            const float start = static_cast<float>(i) * 7;
            // Draws for 2 s out of each 6 s, the third that slides.
            marks[i]->IsDrawing = std::fmod(time + start, 6.0f) < 2;
            // Distance over radius gives radians, and 57.3 turns them into degrees: 45 m/s are
            // about 8.6° a second. The circle's centre is at x = -300, so it passes through the
            // origin, just ahead of the camera.
            marks[i]->GetObject().SetPosition(
                Vector3{-300, 0, 0} +
                Quaternion::Euler(0, (time * Speed + start) / 300 * 57.3f, 0) * Vector3{300, 0, 0});
        }
    };
    // One second longer than FadeSeconds, so the trails hold a full 30 s of marks.
    while (Time::GameTime() < 31) {
        ride();
        ShowFrame(FrameTime);
    }
    // Counted before the timed frames, during which the marks grow 6 s older and no new ones are
    // laid.
    std::size_t points = 0;
    for (const TrailRenderer* mark : marks)
        points += mark->CountPoints();
    for (int i = 0; i < 5; ++i)
        ShowFrame(FrameTime);
    {
        // The inner block ends this object's life right after the loop, before the application is
        // ended.
        const Orvane::ThreadTimes times(state);
        for (auto _ : state)
            ShowFrame(FrameTime);
    }
    state.counters["points"] = static_cast<double>(points);
    Application::End();
}
// A fixed number, because the marks age with each frame and another count would measure trails of
// another age.
BENCHMARK(TyreMarks)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(300);

}  // namespace
}  // namespace Engine

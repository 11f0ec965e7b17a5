/*
 * Times whole frames of a start grid, at three quality levels and with or without coarser levels
 * of detail. RaceView starts the application, sets the quality, lets some frames pass and only
 * then calls Build, because opening the first scene would remove anything built earlier. More
 * frames pass before the timed loop, and the application is ended so that the next case starts
 * anew.
 */
#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/LodGroup.h"
#include "engine/render/ModelInstance.h"
#include "engine/render/Surroundings.h"
#include "engine/scene/Application.h"
#include "engine/scene/Object.h"
#include "support/Screen.h"

namespace Engine {
namespace {

constexpr int Bikes = 22;

Share<Mesh> MakeTrack() {
    Share<Mesh> mesh = MakeShare<Mesh>();
    constexpr float Field = 5;  // metres
    // 70 rows of 50 fields make 3,500 quads, a ground 250 m wide and 350 m long.
    for (int z = -10; z < 60; ++z)
        for (int x = -25; x < 25; ++x) {
            // Fields -2 to 1 cover x from -10 m to 10 m, a road 20 m wide around the middle.
            const bool isTrack = x >= -2 && x < 2;
            const Vector3 corner{float(x) * Field, 0, float(z) * Field};
            mesh->AddQuad(corner, corner + Vector3(0, 0, Field), corner + Vector3(Field, 0, Field),
                          corner + Vector3(Field, 0, 0),
                          isTrack ? Color{0.32f, 0.32f, 0.34f, 1} : Color{0.45f, 0.55f, 0.32f, 1});
        }
    return mesh;
}

void Build(bool hasLevels) {
    const Share<Model> bike = Assets::Get<Model>("models/bike/Bike");
    const Share<Model> rider = Assets::Get<Model>("models/rider/Rider");
    Object& sun = Object::Create("Sun");
    sun.SetLocalRotation(Quaternion::Euler(38, -130, 0));
    sun.Add<Light>();
    Object& ground = Object::Create("Track");
    ground.Add<MeshRenderer>().SetMesh(MakeTrack());
    ground.Get<MeshRenderer>()->CastsShadow = false;
    Object& camera = Object::Create("Camera");
    camera.SetPosition({5, 6, -9});
    camera.SetRotation(Quaternion::LookRotation({-3.5f, -3.2f, 12}));
    camera.Add<Camera>();
    for (int i = 0; i < Bikes; ++i) {
        Object& object = Object::Create("Bike");
        // Three columns 1.8 m apart and rows 2.6 m apart. 22 bikes fill seven rows, and bike 21
        // stands alone in the eighth, at z = 18.2.
        object.SetPosition({float(i % 3) * 1.8f - 1.8f, 0, float(i / 3) * 2.6f});
        for (const Share<Model>& model : {bike, rider}) {
            Object& part = Object::Create("Model", object);
            // Has to come before the LodGroup is fetched: the part gets no such component here by
            // itself, and the pointer is used without a test.
            part.Add<ModelInstance>().Build(model);
            LodGroup& levels = *part.Get<LodGroup>();
            // The levels stay as the model brought them.
            if (hasLevels) continue;
            // A copy, so the changed heights take effect only through SetLevels.
            std::vector<LodLevel> all = levels.Levels();
            for (LodLevel& level : all)
                level.Height = 0;  // the finest at any distance
            levels.SetLevels(std::move(all));
        }
    }
}

/// A start grid as the race shows it, at 540 × 960. To take at most 33 ms.
void RaceView(benchmark::State& state, int quality, bool hasLevels) {
    // Leaves before the application starts, so there is nothing to end.
    if (LacksScreen(state)) return;
    Application::Start({.DataFolder = std::filesystem::temp_directory_path() / "gridvane-bench",
                        .ContentFolder = CONTENT_FOLDER});
    Device::Current().Quality.SetLevel(quality);
    const auto showFrames = [](int count) {
        for (int i = 0; i < count; ++i)
            ShowFrame(0.02);
    };
    showFrames(5);  // the first scene opens and closes all others
    Build(hasLevels);
    showFrames(5);
    for (auto _ : state)
        ShowFrame(0.02);
    Application::End();
}

// Differs from RaceHigh only in the levels of detail, so the two figures together show what those
// save. Real time is used because the processor time of this thread would leave out waiting and
// the work of others.
BENCHMARK_CAPTURE(RaceView, RaceHighAllInFullDetail, 5, false)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();
BENCHMARK_CAPTURE(RaceView, RaceHigh, 5, true)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(RaceView, RaceMedium, 4, true)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(RaceView, RaceLow, 3, true)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace Engine

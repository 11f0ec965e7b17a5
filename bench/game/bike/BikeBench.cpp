/*
 * Times a frame in which 22 complete race bikes ride on a plain. The content is opened and the
 * ride services registered before the template is copied; each copy is then set up and given a
 * rider that answers for its controls. 500 untimed frames follow, so that the measurement meets
 * moving bikes and not the start.
 */
#include <benchmark/benchmark.h>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/driving/Plain.h"
#include "game/test_rides/RideServices.h"

namespace Zelvic {
namespace {

constexpr int BikeCount = 22;

/// Rides in circles at 40 m/s.
struct CirclingRider final : ICarControl {
    Engine::Ref<BikeController> Bike;

    // Gives gas only below 40 m/s and never brakes, so the speed settles near that value.
    float Acceleration() const override { return Bike->CurrentSpeed() < 40 ? 0.8f : 0; }
    float BrakeReverse() const override { return 0; }
    float Horizontal() const override { return 0.5f; }
    float Pitch() const override { return 0; }
    bool HandBrake() const override { return false; }
    bool Boost() const override { return false; }
};

// A frame of one physics step, with the bikes' whole set-up but without a line to follow.
void FrameOfTwentyTwoRaceBikes(benchmark::State& state) {
    // Keeps log lines out of the table of results and their cost out of the frames.
    Engine::Log::SetConsole(false);
    std::vector<std::string> problems;
    Engine::Assets::Open(Engine::AssetIndex::Scan(CONTENT_FOLDER, problems));
    Orvane::Race::RegisterRideServices();
    Engine::Scenes::Reset();
    AddPlain();
    Engine::Object& race = Engine::Object::Create("Race");
    const auto original = Engine::Assets::Get<Engine::Template>("vehicle/RaceBike");
    // Sized at once and never grown, because the bikes keep pointers to these elements, which a
    // reallocation would leave dangling. The riders also outlive the scene, which is reset before
    // the function returns.
    std::vector<CirclingRider> riders(BikeCount);
    for (int i = 0; i < BikeCount; ++i) {
        auto& bike = original->Copy<Orvane::Vehicle::BikeControllerComponent>(race);
        bike.SetPosition({static_cast<float>(i) * 10, 0, 0});
        // Not awaited: whatever is left of the set-up runs on during the frames below.
        bike.InitializeAllComponents().Forget("Bike");
        riders[i].Bike = &bike;
    }
    for (CirclingRider& rider : riders) {
        rider.Bike->HorizontalTargetControl = 0.5f;
        rider.Bike->CarControl = &rider;
    }
    for (int i = 0; i < 500; ++i)
        Engine::FrameLoop::RunFrame(Engine::Time::PhysicsStep);
    for (auto _ : state)
        Engine::FrameLoop::RunFrame(Engine::Time::PhysicsStep);
    // Lets the reader check that the bikes really rode: a value far below 40 would mean that the
    // frames measured something else.
    state.counters["m/s"] = riders[0].Bike->CurrentSpeed();
    Engine::Scenes::Reset();
}
BENCHMARK(FrameOfTwentyTwoRaceBikes)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Zelvic

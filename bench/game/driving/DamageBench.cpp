/*
 * Times how a car takes a collision, together with the physics step that follows. One car and one
 * wall are set up once; each pass hands the car a made-up contact, runs the step, and then
 * restores the car while the clock is stopped, so that the next pass starts from an undented one.
 */
#include <benchmark/benchmark.h>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Contact.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "game/driving/controllers/CarController.h"
#include "game/driving/damage/VehicleDamageController.h"
#include "game/test_rides/RideServices.h"

namespace Zelvic {
namespace {

// A hit at 50 km/h with as many points as count, and the physics step after it, in which colliders
// get their new form.
void DentOfACar(benchmark::State& state) {
    Engine::Log::SetConsole(false);
    std::vector<std::string> problems;
    Engine::Assets::Open(Engine::AssetIndex::Scan(CONTENT_FOLDER, problems));
    Orvane::Race::RegisterRideServices();
    Engine::Scenes::Reset();
    auto& car = Engine::Assets::Get<Engine::Template>("vehicle/Car")
                    ->Copy<CarController>(Engine::Object::Create("Cars"));
    auto& damage = *car.GetObject().Get<VehicleDamageController>();
    damage.SmoothMeshRestore = damage.MoveCarWhileRestoring = false;
    // Nothing in this scene is set up as ground, so gravity would make the car fall further with
    // each step.
    car.RB().UsesGravity = false;
    Engine::FrameLoop::RunFrame(Engine::Time::PhysicsStep);

    auto& wall = Engine::Object::Create("Wall").Add<Engine::BoxCollider>();
    auto& own = *car.GetObject().GetBelow<Engine::Collider>();
    // With 0 just the physics step is timed; the difference from 1 is what the hit costs.
    const auto isHit = static_cast<bool>(state.range(0));
    for (auto _ : state) {
        if (isHit) {
            // Points from the front of the car towards its back; 13.9 m/s along it are the 50
            // km/h.
            const Engine::Vector3 into = car.Rotation() * -Engine::Vector3::Forward;
            const auto at = [&](float x) {
                return Engine::ContactPoint{car.GetObject().ToWorld({x, 0.4f, 1.95f}), into};
            };
            const Engine::ContactPoint points[] = {at(-0.7f), at(0), at(0.7f)};
            damage.TakeCollision(
                {.Own = own, .Other = wall, .RelativeVelocity = into * 13.9f, .Points = points},
                false);
        }
        Engine::FrameLoop::RunFrame(Engine::Time::PhysicsStep);
        // Restoring also runs without a hit, so both variants do the same between their timed
        // steps.
        state.PauseTiming();
        damage.RestoreCar();
        Engine::FrameLoop::RunFrame(Engine::Time::PhysicsStep);
        state.ResumeTiming();
    }
    Engine::Scenes::Reset();
}
BENCHMARK(DentOfACar)->ArgName("hit")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Zelvic

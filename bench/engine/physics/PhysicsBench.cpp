/*
 * Times the physics of a race field, first on the bare physics world and then through scene
 * objects. Hills makes the ground mesh, and Race puts barriers, triggers and wheeled bodies on it.
 * Steer has to run before each Step, because it sets the velocities that hold the bodies on their
 * circles. The ray benchmark uses the same Race but leaves it standing after one step, and the
 * last benchmark times the making of the ground alone.
 */
#include <benchmark/benchmark.h>

#include "engine/assets/Mesh.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Time.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/Scenes.h"

namespace Engine {
namespace {

constexpr int BikeCount = 22;
constexpr float CellSize = 4;  // m

// Gentle hills of the size of a circuit: 100,000 triangles.
std::shared_ptr<CollisionMesh> Hills() {
    // 224 × 224 cells of two triangles are 100,352. At 4 m each they span 896 m, or 448 m from the
    // centre to each side, which leaves room for the barriers at 330 m.
    constexpr int cells = 224;
    std::vector<Vector3> points;
    std::vector<std::uint32_t> corners;
    for (int z = 0; z <= cells; ++z) {
        for (int x = 0; x <= cells; ++x) {
            const float height = std::sin(x * 0.02f) + std::sin(z * 0.03f);
            points.emplace_back((x - cells / 2) * CellSize, height, (z - cells / 2) * CellSize);
            // There is one more point than cells in each direction, 225 × 225 in all. The last row
            // and column only close the cells before them and start none.
            if (x == cells || z == cells) continue;
            // Points lie row by row, 225 to a row. For x = 1 and z = 2, first is 451 and next, the
            // point one row on, is 676; the cell becomes the triangles 451, 676, 677 and 451, 677,
            // 452.
            const auto first = static_cast<std::uint32_t>(z * (cells + 1) + x);
            const std::uint32_t next = first + cells + 1;
            for (const std::uint32_t corner : {first, next, next + 1, first, next + 1, first + 1})
                corners.push_back(corner);
        }
    }
    return std::make_shared<CollisionMesh>(points, corners);
}

/// A field of bikes that rides in circles, two and two beside each other, between posts and
/// barriers.
class Race {
public:
    Race() {
        // Made once per process and shared by later races. The library may call a benchmark
        // function several times to settle on a number of iterations, and each call makes a new
        // Race.
        static const std::shared_ptr<CollisionMesh> hills = Hills();
        World.AddCollider({.Shape = ColliderShape::Triangles(hills)});
        for (int i = 0; i < 200; ++i) {
            // 200 steps of 1.8° close the full circle.
            const Quaternion turn = Quaternion::Euler(0, static_cast<float>(i) * 1.8f, 0);
            World.AddCollider({.Shape = ColliderShape::Cuboid({0.2f, 2, 3}),
                               .Place = {turn * Vector3{330, 0, 0}, turn},
                               .Layer = 1});
            // Makes 20 triggers, one each 18°, standing across the riding line at 300 m.
            if (i % 10 == 0)
                World.AddCollider({.Shape = ColliderShape::Cuboid({20, 10, 0.1f}),
                                   .Place = {turn * Vector3{300, 0, 0}, turn},
                                   .Layer = 2,
                                   .IsTrigger = true});
        }
        for (int i = 0; i < BikeCount; ++i) {
            // The whole-number division gives two bikes the same angle: 0 and 1 start at 0°, 2 and
            // 3 at 1.5°, and the last pair at 15°. Even ones ride at 298 m from the centre and odd
            // ones at 302 m. Steer repeats this rule by the index in Bodies(), so bodies added
            // before or between the bikes would change their lines.
            const Quaternion turn = Quaternion::Euler(0, static_cast<float>(i / 2) * 1.5f, 0);
            const Vector3 place = turn * Vector3{i % 2 ? 302.0f : 298.0f, 0, 0};
            PhysicsBody& bike = World.AddBody({.Mass = 200,
                                               .Inertia = Vector3{35, 35, 18},
                                               .CenterOfMass = Vector3{0, 0.55f, 0},
                                               .IsContinuous = true},
                                              {place + Vector3{0, 2.1f, 0}, turn});
            World.AddCollider({.Shape = ColliderShape::Cuboid({0.3f, 0.5f, 1}),
                               .Place = {{0, 0.7f, 0}, {}},
                               .Layer = 3,
                               .ExcludedLayers = 1,
                               .Body = &bike});
            for (const float ahead : {0.7f, -0.7f})
                World.AddWheel({.Place = {{0, 0.38f, ahead}, {}}}, bike);
        }
    }

    /// Keeps speed, line and heading, as riders would.
    void Steer() {
        constexpr float speed = 60;
        for (std::size_t i = 0; i < World.Bodies().size(); ++i) {
            PhysicsBody& bike = *World.Bodies()[i];
            const Vector3 outward =
                Vector3{bike.Now.Position.X, 0, bike.Now.Position.Z}.Normalized();
            // Tangent to the circle: with outward along +X this gives +Z, the way the bike placed
            // at 0° faces.
            const Vector3 ahead = Cross(outward, Vector3::Up);
            // Metres outside the bike's own circle, negative when inside. The value is used below
            // as a speed in m/s, so an even bike found at 300 m is drawn inwards at 2 m/s.
            const float offLine = Dot(bike.Now.Position, outward) - (i % 2 ? 302 : 298);
            // Above zero when the nose points out of the circle, below when it points into it.
            const float offHeading = Dot(bike.Now.Rotation * Vector3::Forward, outward);
            // The vertical speed is kept, so that gravity and the wheels still decide how the bike
            // follows the hills.
            bike.SetVelocity(ahead * speed - outward * offLine + Vector3{0, bike.Velocity.Y, 0});
            // 60 m/s on a circle of 300 m needs a turn of 0.2 rad/s, negative in this direction.
            // The heading error is taken off as well: a nose that points outwards makes the bike
            // turn in faster.
            bike.SetAngularVelocity({0, -speed / 300 - offHeading, 0});
            bike.Wheels[0]->MotorTorque = 100;
        }
    }

    PhysicsWorld World;
};

void StepOfTwentyTwoBikes(benchmark::State& state) {
    Race race;
    for (auto _ : state) {
        race.Steer();
        race.World.Step();
    }
    // Shows whether the bikes still rode at the end: with two wheels each, the count can reach 44.
    int grounded = 0;
    for (const PhysicsBody* bike : race.World.Bodies())
        for (const PhysicsWheel* wheel : bike->Wheels)
            grounded += wheel->IsGrounded;
    state.counters["wheels on the ground"] = grounded;
}
BENCHMARK(StepOfTwentyTwoBikes)->Unit(benchmark::kMicrosecond);

// What 22 riders look at in one step, on average.
void SensorRaysOfOneStep(benchmark::State& state) {
    Race race;
    // The only step here. Nothing moves afterwards, so each iteration casts the same 48 rays.
    race.World.Step();
    constexpr int rayCount = 48;
    int hits = 0;
    for (auto _ : state) {
        for (int i = 0; i < rayCount; ++i) {
            // 48 rays over 22 bikes: the first four cast three each, the others two.
            const PhysicsBody& bike = *race.World.Bodies()[i % BikeCount];
            PhysicsHit hit;
            // The rays go left, straight on and right in turn, one part sideways to three ahead.
            // The mask 1 << 3 selects layer 3, where Race puts the bikes' boxes, and a ray passes
            // over the bike it starts from.
            hits +=
                race.World.Raycast({.Origin = bike.Now.ToWorld({0, 0.5f, 0}),
                                    .Direction = bike.Now.Rotation * Vector3{i % 3 - 1.0f, 0, 3},
                                    .Length = 30,
                                    .Layers = 1 << 3,
                                    .Ignored = &bike},
                                   hit);
        }
    }
    benchmark::DoNotOptimize(hits);
}
BENCHMARK(SensorRaysOfOneStep)->Unit(benchmark::kMicrosecond);

// The same through components: what a race pays on top for objects that show where their bodies
// are.
void FrameOfTwentyTwoAuthoredBikes(benchmark::State& state) {
    Scenes::Reset();
    const Share<Mesh> plain(new Mesh());
    plain->AddQuad({-900, 0, -900}, {-900, 0, 900}, {900, 0, 900}, {900, 0, -900}, {});
    Object::Create("ground").Add<MeshCollider>().SetMesh(plain);
    const std::string bike = R"({ "name": "bike", "layer": 3,
        "RigidBody": { "Mass": 200, "Inertia": [35, 35, 18], "CenterOfMass": [0, 0.55, 0],
                       "IsContinuous": true, "Interpolates": true, "LinearDamping": 0 },
        "BoxCollider": { "Size": [0.6, 0.8, 2], "Center": [0, 0.7, 0], "ExcludedLayers": 1 },
        "children": [
            { "name": "front", "position": [0, 0.38, 0.7], "WheelCollider": {} },
            { "name": "rear", "position": [0, 0.38, -0.7], "WheelCollider": {} } ] })";
    std::vector<RigidBody*> bikes;
    for (int i = 0; i < BikeCount; ++i) {
        Object& object =
            Scenes::Active().Attach(SceneFile::Build(ParseContent(bike, "bike"), "bike"));
        // 3 m apart, so that boxes 0.6 m wide don't touch.
        object.SetPosition({static_cast<float>(i) * 3, 0, 0});
        bikes.push_back(object.Get<RigidBody>());
    }
    // Takes the first frame after loading out of the timing.
    FrameLoop::RunFrame(Time::PhysicsStep);
    for (auto _ : state) {
        for (RigidBody* body : bikes) {
            // The ground ends at 900 m. At 50 m/s a bike would run off it after 18 s, so beyond
            // 800 m it is put back to the start of its own lane.
            if (body->Position().Z > 800) body->SetPosition({body->Position().X, 0, 0});
            body->SetVelocity({0, 0, 50});
        }
        FrameLoop::RunFrame(Time::PhysicsStep);
    }
    Scenes::Reset();
}
BENCHMARK(FrameOfTwentyTwoAuthoredBikes)->Unit(benchmark::kMicrosecond);

void MakingACircuitsGround(benchmark::State& state) {
    for (auto _ : state)
        benchmark::DoNotOptimize(Hills());
}
BENCHMARK(MakingACircuitsGround)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Engine

/*
 * Crashes the game's vehicles into walls and each other and checks dents, lost health, repairs and
 * the soundness of the physics. The fixture opens the content, registers the ride services, lays
 * out the plain and puts a wall and a car on it. Tests place bodies and set velocities directly,
 * let frames run, and compare meshes, poses, masses and body counts with copies taken before the
 * crash. A car needs some frames after its creation before such copies are taken.
 */
#include <numeric>

#include "engine/assets/Assets.h"
#include "engine/base/Random.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Template.h"
#include "game/bike/TestRider.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/service/ServiceLocator.h"
#include "game/driving/Plain.h"
#include "game/driving/controllers/CarController.h"
#include "game/driving/damage/VehicleDamageController.h"
#include "game/driving/wheels/Wheel.h"
#include "game/test_rides/RideServices.h"
#include "support/EngineTest.h"

namespace Zelvic {
namespace {

using Engine::Vector3;

constexpr float KilometresPerHour = 3.6f;  // in a m/s

/// The game's own car on endless plain ground, with a wall across its way.
class VehicleDamageTest : public Engine::EngineTest {
protected:
    VehicleDamageTest() {
        Engine::Assets::Open(Engine::AssetIndex::Scan("content", Problems));
        Orvane::Race::RegisterRideServices();
        AddPlain();
        Engine::Object& wall =
            Build(R"({ "position": [0, 1.5, 10], "BoxCollider": { "Size": [40, 3, 1] } })");
        Wall = &wall;
        Car = &AddCar();
        Car->CarControl = &Driver;  // or it would brake
    }
    // The services were registered in a locator that outlives the fixture, so it is renewed for
    // the next test.
    ~VehicleDamageTest() override { Orvane::Service::ServiceLocator::Renew(); }

    static CarController& AddCar() {
        auto& car = Engine::Assets::Get<Engine::Template>("vehicle/Car")
                        ->Copy<CarController>(Engine::Object::Create("Cars"));
        // Each car starts at this same spot, so a test that adds a second one has to move it or
        // switch it off.
        car.SetPosition({0, 0.05f, 0});
        return car;
    }
    void Drive(float seconds) {
        for (float time = 0; time < seconds; time += Engine::Time::PhysicsStep)
            Frame();
    }
    /// Head on into the wall, from so near that no brake helps.
    void Crash(float kilometresPerHour) {
        // The wall is 1 m thick around z = 10, so its near face is at 9.5, only 2.1 m from the
        // car's origin.
        Car->RB().SetPlace({{0, 0, 7.4f}, {}});
        Car->RB().SetVelocity({0, 0, kilometresPerHour / KilometresPerHour});
        Drive(0.6f);
    }
    VehicleDamageController& Damage() const {
        return *Car->GetObject().Get<VehicleDamageController>();
    }
    float HealthLost() const {
        float lost = 0;
        // Health below zero counts as zero, so a part can lose no more than it began with.
        for (const DamageableObject* part : Car->GetObject().GetAllBelow<DamageableObject>(true))
            lost += part->InitHealth() - std::max(part->Health, 0.0f);
        return lost;
    }

    TestRider Driver;
    Engine::Ref<Engine::Object> Wall;
    Engine::Ref<CarController> Car;
};

TEST_F(VehicleDamageTest, ItSetsItselfUp) {
    Drive(1);
    EXPECT_NEAR(Car->Size, 4, 0.2f);
    EXPECT_NEAR(Car->Bounds.Size().X, 1.85f, 0.15f);
    EXPECT_NEAR(Car->Position().Y, 0, 0.02f);
    for (const Engine::Ref<Wheel>& wheel : Car->Wheels)
        EXPECT_TRUE(wheel->IsInitialized() && wheel->IsGrounded());
}

TEST_F(VehicleDamageTest, AHarderHitDentsDeeperAndTakesMoreHealth) {
    // With both off the repair is done at once. The next crash follows RestoreVehicle without a
    // frame between, so a gradual repair would still be running.
    Damage().SmoothMeshRestore = Damage().MoveCarWhileRestoring = false;
    Drive(0.1f);
    const auto meshes = Car->GetObject().GetAllBelow<Engine::MeshRenderer>(true);
    // These are copies of the vertex positions, since dents change the positions in the meshes
    // themselves.
    std::vector<std::vector<Vector3>> forms;
    for (const Engine::MeshRenderer* mesh : meshes)
        forms.push_back(mesh->Mesh()->Positions);
    // The slowest crash has to leave a dent but may cost no health: a loss of 0 is still more than
    // -1 * 1.1. From then on each crash must exceed the one before by a tenth in both.
    float deepest = 0, mostLost = -1;
    for (const float speed : {10, 25, 50, 80, 115, 150}) {
        SCOPED_TRACE(speed);
        Crash(speed);
        float depth = 0;
        // Vertices are compared by index, which relies on damage moving them without adding or
        // reordering any.
        for (std::size_t k = 0; k < forms.size(); ++k)
            for (std::size_t i = 0; i < forms[k].size(); ++i)
                depth = std::max(depth, Distance(forms[k][i], meshes[k]->Mesh()->Positions[i]));
        const float lost = HealthLost();
        EXPECT_GT(depth, deepest * 1.1f);
        EXPECT_GT(lost, mostLost * 1.1f);
        deepest = depth;
        mostLost = lost;
        Car->RestoreVehicle();
    }
}

TEST_F(VehicleDamageTest, ItBearsAsMuchAsTheOneWhoseSettingsItTakes) {
    CarController& tough = AddCar();
    // It stands where the first car does, so it is switched off and only lends its settings.
    tough.GetObject().SetActive(false);
    tough.GetObject().Get<VehicleDamageController>()->DamageFactor = 0;
    Damage().CopySettings(*tough.GetObject().Get<VehicleDamageController>());
    Drive(0.1f);
    Crash(80);
    EXPECT_EQ(HealthLost(), 0);
}

TEST_F(VehicleDamageTest, ItIsAsNewAfterEachOfAHundredRepairs) {
    Drive(1);
    // The fixed seed gives the same hundred crashes in every run.
    Engine::Random random(1);
    const auto meshes = Car->GetObject().GetAllBelow<Engine::MeshRenderer>(true);
    std::vector<std::vector<Vector3>> forms;
    for (const Engine::MeshRenderer* mesh : meshes)
        forms.push_back(mesh->Mesh()->Positions);
    const auto parts = Car->GetObject().GetAllBelow<DetachableObject>(true);
    std::vector<Engine::Pose> places;
    for (const DetachableObject* part : parts)
        places.push_back({part->GetObject().LocalPosition(), part->GetObject().LocalRotation()});
    // Parts that come off add bodies to the world, so the count after a repair shows whether any
    // were left behind.
    const std::size_t bodies = Engine::Physics::World().Bodies().size();
    std::size_t mostBodies = bodies;
    int harmful = 0;

    for (int i = 0; i < 100; ++i) {
        SCOPED_TRACE(i);
        // Rounds 0, 20, 40, 60 and 80 repair gradually, the others at once.
        Damage().SmoothMeshRestore = Damage().MoveCarWhileRestoring = i % 20 == 0;
        // The car is turned at random but always moves towards the wall, so it strikes with its
        // front, sides, rear and corners.
        Car->RB().SetPlace(
            {{0, 0.05f, 6.2f}, Engine::Quaternion::Euler(0, random.Float(0, 360), 0)});
        Car->RB().SetVelocity({0, 0, random.Float(5, 50)});
        // At 5 m/s the car covers only 1.25 m in this time, while the wall's face is 3.3 m from
        // its origin. Slow rounds may therefore do no harm, and the count at the end asks for more
        // than 90 harmful ones instead of 100.
        Drive(0.25f);
        harmful += HealthLost() > 0;
        mostBodies = std::max(mostBodies, Engine::Physics::World().Bodies().size());
        // Taken well away from the wall and stopped, the car can't be harmed again during or after
        // the repair.
        Car->RB().SetPlace({{0, 0, -20}, {}});
        Car->RB().SetAngularVelocity({});
        Car->RB().SetVelocity({});
        Car->RestoreVehicle();
        Drive(Damage().SmoothMeshRestore ? 3 : 0.1f);

        ASSERT_EQ(HealthLost(), 0);
        // Loose parts take their mass off the car, so the full 1200 shows that each was given back
        // exactly once.
        ASSERT_EQ(Car->RB().Mass, 1200);
        ASSERT_FALSE(Car->RB().IsKinematic);
        ASSERT_EQ(Engine::Physics::World().Bodies().size(), bodies);
        for (std::size_t k = 0; k < meshes.size(); ++k)
            ASSERT_EQ(meshes[k]->Mesh()->Positions, forms[k]);
        for (std::size_t k = 0; k < parts.size(); ++k) {
            ASSERT_FALSE(parts[k]->IsLoose());
            const Engine::Object& part = parts[k]->GetObject();
            ASSERT_EQ((Engine::Pose{part.LocalPosition(), part.LocalRotation()}), places[k]);
        }
    }
    // These two show that the rounds above had something to repair: nearly all did harm, and at
    // some point there were more bodies than at the start.
    EXPECT_GT(harmful, 90);
    EXPECT_GT(mostBodies, bodies);
}

TEST_F(VehicleDamageTest, AMotorcycleGetsUpFromItsCrashAsNew) {
    Car->GetObject().Destroy();
    auto& bike = *Engine::Assets::Get<Engine::Template>("vehicle/Motorcycle")
                      ->Copy(Engine::Object::Create("Bikes"))
                      .Get<BikeController>();
    Drive(0.5f);
    // A reference to the bike's mesh, which shows the dents as they come, while the copy below
    // keeps the whole form to compare with.
    const Engine::Mesh& body =
        *bike.GetObject().FindDeep("Body_LOD0")->Get<Engine::MeshRenderer>()->Mesh();
    const std::vector<Vector3> whole = body.Positions;
    bike.RB().SetPlace({{0, 0, 6}, {}});
    bike.RB().SetVelocity({0, 0, 25});
    Drive(0.5f);
    bike.CrashOut();
    Drive(1);
    EXPECT_NE(body.Positions, whole);
    bike.RestoreVehicle();
    // Getting up takes time, so the form, the crash state and the upright stance are checked only
    // after three seconds.
    Drive(3);
    EXPECT_EQ(body.Positions, whole);
    EXPECT_FALSE(bike.InCrash());
    EXPECT_GT((bike.Rotation() * Vector3::Up).Y, 0.9f);
}

// More of them, each time others: --gtest_repeat=100
TEST_F(VehicleDamageTest, NothingSinksFliesOffOrIsLostInRandomCrashes) {
    // Static, so that it runs on when the test is repeated within one process and each repeat gets
    // other crashes.
    static Engine::Random random(7);
    const auto between = [&](float least, float most) { return random.Float(least, most); };
    Build(R"({ "position": [3, 1.5, 4], "BoxCollider": { "Size": [0.3, 3, 0.3] } })");
    CarController& other = AddCar();
    Engine::Object& more = Engine::Object::Create("More");
    const auto copy = [&](const char* name) -> Engine::Object& {
        return Engine::Assets::Get<Engine::Template>(name)->Copy(more);
    };
    Engine::Object& trailer = copy("vehicle/Trailer");
    auto& bike = *copy("vehicle/RaceBike").Get<Orvane::Vehicle::BikeControllerComponent>();
    // The start-up runs on by itself and is not waited for; the half second below gives it frames
    // to work in.
    bike.InitializeAllComponents().Forget("Bike");
    Drive(0.5f);
    TakeProblems();  // there is no line to follow
    Engine::RigidBody* const thrown[] = {&Car->RB(), &other.RB(), trailer.Get<Engine::RigidBody>(),
                                         &bike.RB()};
    for (int i = 0; i < 5; ++i) {
        SCOPED_TRACE(i);
        bike.Recover();
        bike.RequestCrash();
        float place = -6;
        for (Engine::RigidBody* body : thrown) {
            const Vector3 turn{between(-60, 60), between(0, 360), between(-60, 60)};
            body->SetPlace(
                {{place, between(1, 3), between(-3, 3)}, Engine::Quaternion::Euler(turn)});
            // The bodies stand at x = -6, -2, 2 and 6, and the sideways speed points to the
            // middle, so they tend to meet. The outer ones get up to 6 * 4 = 24 m/s that way.
            body->SetVelocity({-place * between(0, 4), between(-5, 5), between(0, 50)});
            body->SetAngularVelocity({between(-4, 4), between(-4, 4), between(-4, 4)});
            place += 4;
        }
        // Checked after each step, so a failure names the body at the moment it goes wrong. The
        // fastest start is about 56 m/s (24, 5 and 50 along the axes), which leaves room below 80
        // for ordinary falls and blows.
        for (int step = 0; step < 150; ++step) {
            Frame();
            for (const Engine::PhysicsBody* body : Engine::Physics::World().Bodies())
                ASSERT_TRUE(std::isfinite(body->Center().Length()) && body->Velocity.Length() < 80)
                    << body->Owner->GetObject().Path();
        }
        // The plain lies at height 0, so a centre more than 5 cm below it means that the body has
        // sunk through.
        for (const Engine::PhysicsBody* body : Engine::Physics::World().Bodies())
            EXPECT_GT(body->Center().Y, -0.05f) << body->Owner->GetObject().Path();
        Car->RestoreVehicle();
        other.RestoreVehicle();
        Drive(1.5f);
    }
}

}  // namespace
}  // namespace Zelvic

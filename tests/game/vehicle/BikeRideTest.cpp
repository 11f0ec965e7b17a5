/*
 * Rides a bike over flat ground in simulated time, with a test rider in place of a player. The
 * fixture opens the content, builds the ground and the bike and lets half a second pass; the test
 * then sets throttle and brake and checks speed, gear and drift.
 */
#include "TestRider.h"
#include "engine/assets/Assets.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scene/Template.h"
#include "game/core/constants/Layers.h"
#include "game/vehicle/package/BikeController.h"
#include "game/vehicle/package/CarComponent.h"
#include "game/vehicle/package/Wheel.h"
#include "support/EngineTest.h"

namespace Zelvic {
namespace {

class BikeRideTest : public Engine::EngineTest {
protected:
    BikeRideTest() {
        // Problems found by the scan join those that fail the test at its end.
        Engine::Assets::Open(Engine::AssetIndex::Scan("content", Problems));
        const auto plain = Engine::MakeShare<Engine::Mesh>();
        // Even 16 s at 150 m/s cover only 2400 m, so the ride doesn't reach the edge.
        constexpr float half = 3000;  // m
        plain->AddQuad({-half, 0, -half}, {-half, 0, half}, {half, 0, half}, {half, 0, -half}, {});
        Engine::Object& ground = Engine::Object::Create("Ground");
        ground.SetLayer(Layers::GROUND);
        ground.Add<Engine::MeshCollider>().SetMesh(plain);

        Engine::Object& race = Engine::Object::Create("Race");
        Bike =
            &Engine::Assets::Get<Engine::Template>("vehicle/RaceBike")->Copy<BikeController>(race);
        Bike->CarControl = &Rider;
        // Nobody waits for this task; the half second of frames that follows gives it time.
        Bike->GetObject().Get<CarComponent>()->Initialize().Forget("Bike");
        Ride(0.5f);
    }
    // Each frame advances one physics step, so the machine's speed doesn't matter. A part of a
    // step counts as a whole one.
    void Ride(float seconds) {
        for (float time = 0; time < seconds; time += Engine::Time::PhysicsStep)
            Frame();
    }
    TestRider Rider;
    Engine::Ref<BikeController> Bike;
};

TEST_F(BikeRideTest, ItAcceleratesThroughItsGearsAndBrakesStraight) {
    Rider.Throttle = 1;
    Ride(12);
    EXPECT_GT(Bike->CurrentSpeed(), 70);
    EXPECT_EQ(Bike->CurrentGear(), 6);

    Rider.Throttle = 0;
    Rider.Brake = 1;
    Ride(3.5f);
    EXPECT_LT(Bike->CurrentSpeed(), 2);
    // The rider's steering is left alone, so a sideways offset comes from the bike itself.
    EXPECT_NEAR(Bike->Position().X, 0, 0.1f);
}

}  // namespace
}  // namespace Zelvic

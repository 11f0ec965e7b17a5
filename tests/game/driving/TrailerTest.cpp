/*
 * Hooks the game's trailer to its car, drives the pair about and checks that the joint holds, that
 * the trailer stays upright and that its lamps follow the car's. The constructor sets the trailer
 * close behind the car and lets both settle for a second. The same call hooks the trailer up and
 * lets it go, so the tests depend on how often it was made.
 */
#include <fmt/format.h>

#include "engine/assets/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "game/bike/TestRider.h"
#include "game/core/constants/Layers.h"
#include "game/driving/controllers/TrailerController.h"
#include "game/driving/effects/CarLighting.h"
#include "support/EngineTest.h"

namespace Zelvic {
namespace {

using Engine::Vector3;

class TrailerTest : public Engine::EngineTest {
protected:
    TrailerTest() {
        Engine::Assets::Open(Engine::AssetIndex::Scan("content", Problems));
        Engine::Object& ground = Engine::Object::Create("Ground");
        ground.SetLayer(Layers::GROUND);
        // The box is 2 m high, so its top lies at height 0.
        ground.SetPosition({0, -1, 0});
        ground.Add<Engine::BoxCollider>().SetSize({2000, 2, 2000});
        Car = Build(R"({ "name": "Car", "use": "vehicle/Car", "position": [0, 0.1, 0] })")
                  .Get<CarController>();
        Trailer =
            Build(
                R"({ "name": "Trailer", "use": "vehicle/Trailer", "position": [0.1, 0.1, -4.4] })")
                .Get<TrailerController>();
        Car->CarControl = &Rider;
        Drive(1);
    }
    // The rider is a member and dies before the base class does, so the car must not keep its
    // address.
    ~TrailerTest() override { Car->CarControl = nullptr; }

    void Drive(float seconds) {
        for (float time = 0; time < seconds; time += Engine::Time::PhysicsStep)
            Frame();
    }
    float Gap() const {
        return Distance(Car->TrailerConnectorPosition->Position(), Trailer->Connector->Position());
    }

    TestRider Rider;
    Engine::Ref<CarController> Car;
    Engine::Ref<TrailerController> Trailer;
};

TEST_F(TrailerTest, TheCarTakesItAlongAndLeavesItBehind) {
    EXPECT_TRUE(Car->CanConnectTrailer());
    Car->TryConnectDisconnectTrailer();
    Rider.Throttle = 0.6f;
    for (int i = 0; i < 20; ++i) {
        // Steers three seconds to one side, then three to the other, so the joint is strained both
        // ways.
        Rider.Steering = i % 6 < 3 ? 0.5f : -0.5f;
        Drive(1);
        ASSERT_LT(Gap(), 0.1f);
        ASSERT_GT((Trailer->Rotation() * Vector3::Up).Y, 0.9f);
    }
    EXPECT_GT(Trailer->Position().Length(), 50);
    // The throttle is still open, so the car drives off from the trailer it has let go.
    Car->TryConnectDisconnectTrailer();
    Drive(10);
    EXPECT_EQ(Car->ConnectedTrailer(), nullptr);
    EXPECT_GT(Gap(), 10);
}

TEST_F(TrailerTest, ItsLampsShowWhatTheCarsDo) {
    const auto& lights = *Trailer->GetObject().GetBelow<CarLighting>();
    auto& own = *Car->GetObject().GetBelow<CarLighting>();
    own.SetActiveMainLights(true);
    own.TurnsEnable(TurnsStates::Left);
    // Lamps lit before the hook-up are taken over at once, later changes are passed on, and
    // letting go puts the trailer's lamps out.
    Car->TryConnectDisconnectTrailer();
    EXPECT_TRUE(lights.MainLightsIsOn());
    EXPECT_EQ(lights.CurrentTurnsState(), TurnsStates::Left);
    own.TurnsEnable(TurnsStates::Right);
    EXPECT_EQ(lights.CurrentTurnsState(), TurnsStates::Right);
    Car->TryConnectDisconnectTrailer();
    EXPECT_FALSE(lights.MainLightsIsOn());
    EXPECT_EQ(lights.CurrentTurnsState(), TurnsStates::Off);
}

}  // namespace
}  // namespace Zelvic

// Bodies that move by themselves: obstacles, a tumbler and a cart.

#include "engine/assets/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/RigidBody.h"
#include "game/core/constants/Layers.h"
#include "support/EngineTest.h"

namespace Zelvic {
namespace {

using Engine::Vector3;

// Gives each test a flat ground to stand on and lets the physics run frame by frame, so that
// bodies can be judged by where they end up.
class BodiesTest : public Engine::EngineTest {
protected:
    BodiesTest() {
        // Opened first, because several tests build objects that the content describes, named by
        // "use".
        Engine::Assets::Open(Engine::AssetIndex::Scan("content", Problems));
        Engine::Object& ground = Engine::Object::Create("Ground");
        ground.SetLayer(Layers::GROUND);
        // The box is 2 high with its centre at -1, so its top lies at 0 and a position's Y is the
        // height above the ground.
        ground.SetPosition({0, -1, 0});
        ground.Add<Engine::BoxCollider>().SetSize({400, 2, 400});
    }

    // Searches below the built object too, since the body may sit on a child, as the barrier does.
    // The JSON must contain a RigidBody, as the result is dereferenced.
    Engine::RigidBody& Add(const std::string& json) {
        return *Build(json).GetBelow<Engine::RigidBody>();
    }
    // Counts one physics step for each frame, so these are simulated seconds.
    void Wait(float seconds) {
        for (float time = 0; time < seconds; time += Engine::Time::PhysicsStep)
            Frame();
    }
};

TEST_F(BodiesTest, ABarrierGoesToAndFroBetweenItsPlaces) {
    for (const char* way : {"true", "false"}) {
        SCOPED_TRACE(way);
        const Engine::RigidBody& body =
            Add(std::string(R"({ "name": "Way", "position": [0, 5, 0], "children": [
            { "name": "Barrier", "RigidBody": { "IsKinematic": true },
              "MoveRB": { "EndPosition": [0, 0, 10], "Speed": 10, "UseRBMovePosition": )") +
                way + " } } ] }");
        // At speed 10 the 10 units take one second each way, so half-second waits meet the barrier
        // at 5, 10, 5, 0 and 5. The waits add up along one run.
        const struct {
            float Seconds, Z;
        } cases[] = {{0.5f, 5}, {0.5f, 10}, {0.5f, 5}, {0.5f, 0}, {0.5f, 5}};
        for (const auto& c : cases) {
            Wait(c.Seconds);
            EXPECT_NEAR(body.Position().Z, c.Z, 0.5f);
            // EndPosition has a Y of 0, yet the body stays at 5, the height of its parent: the
            // places are counted from there.
            EXPECT_NEAR(body.Position().Y, 5, 0.001f);
        }
    }
}

TEST_F(BodiesTest, AnArmSweepsAwayWhatStandsInItsWay) {
    const Engine::RigidBody& arm = Add(R"({ "name": "Arm", "use": "driving/TurningArm" })");
    const Engine::RigidBody& box = Add(R"({ "name": "Box", "position": [3, 0.5, 4],
        "RigidBody": { "Mass": 900 }, "BoxCollider": {} })");
    Wait(3);
    // The arm must get to 90 degrees in spite of the box's mass of 900, and the box must have been
    // pushed from Z 4 to below 2.
    EXPECT_NEAR(arm.Rotation().EulerAngles().Y, 90, 2);
    EXPECT_LT(box.Position().Z, 2);
}

TEST_F(BodiesTest, ATumblerRightsItself) {
    Engine::RigidBody& tumbler = Add(R"({ "name": "Tumbler", "use": "driving/Tumbler" })");
    Wait(1);
    tumbler.SetAngularVelocity({0, 0, 8});
    // The Y of the up vector is the cosine of the tilt. Below 0.8 the tumbler leaned by more than
    // about 37 degrees, which proves that the push worked; above 0.98 it is within about 12
    // degrees of upright.
    float lowest = 1;
    for (int i = 0; i < 500; ++i) {
        Frame();
        lowest = std::min(lowest, (tumbler.Rotation() * Vector3::Up).Y);
    }
    EXPECT_LT(lowest, 0.8f);
    EXPECT_GT((tumbler.Rotation() * Vector3::Up).Y, 0.98f);
}

TEST_F(BodiesTest, ACartDrivesInCirclesOnItsOwnWheels) {
    const Engine::RigidBody& cart =
        Add(R"({ "name": "Carts", "children": [ { "name": "Cart", "use": "driving/Cart" } ] })");
    float way = 0;
    for (int i = 0; i < 3000; ++i) {
        Frame();
        // Adds up the path driven, not the distance from the start. More than 60 of it within 20
        // of the origin means that the cart keeps turning.
        way += cart.Velocity().Length() * Engine::Time::PhysicsStep;
        ASSERT_LT(cart.Position().Length(), 20);
    }
    EXPECT_GT(way, 60);
    EXPECT_GT((cart.Rotation() * Vector3::Up).Y, 0.99f);
}

TEST_F(BodiesTest, TheAirPressesTheMoreTheFasterAVehicleIs) {
    Engine::RigidBody& body = Add(R"({ "name": "Vehicle", "position": [0, 50, 0],
        "RigidBody": { "UsesGravity": false, "LinearDamping": 0, "Mass": 100 }, "VehicleController": {},
        "children": [ { "name": "Wing", "AerodynamicForce": {} } ] })");
    // The force is 10 for each unit of speed and stops growing at 1000: 50 gives 500, 100 gives
    // 1000, and so does 200.
    for (const auto& [speed, force] : {std::pair{0, 0}, {50, 500}, {100, 1000}, {200, 1000}}) {
        body.SetVelocity({0, 0, static_cast<float>(speed)});
        Frame();
        // Set again to wipe out the fall of the first frame, so that just one step is measured.
        // Gravity and damping are off, so the speed gained in that step, divided by its length and
        // multiplied by the mass, is the force.
        body.SetVelocity({0, 0, static_cast<float>(speed)});
        Frame();
        const float fall = -body.Velocity().Y / Engine::Time::PhysicsStep * body.Mass;
        EXPECT_NEAR(fall, force, 5) << speed;
    }
}

TEST_F(BodiesTest, WhatStandsInTheWrongPlaceSaysSoAndGoes) {
    Build(R"({ "name": "Nothing", "SetCOMRB": {}, "AerodynamicForce": {} })");
    Frame();
    // The lists are compared whole, so the order of the two messages counts, and so would a third
    // one.
    EXPECT_EQ(TakeProblems(), (std::vector<std::string>{"Nothing: SetCOMRB misses its RigidBody",
                                                        "VehicleController not found"}));
}

}  // namespace
}  // namespace Zelvic

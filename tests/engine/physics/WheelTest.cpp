/*
 * Checks how wheels carry, brake, drive and steer a whole bike on a triangle ground. Each test
 * places a TestBike, sets speeds or torques on its Body and wheels, steps the world and compares
 * the outcome with simple mechanics or with limits on tilt and drift. No test balances the bike,
 * so whether it stays up is the wheels' doing. A bike that starts in motion gets a matching wheel
 * Spin, except in the crash, where the brakes lock anyway.
 */
#include <gtest/gtest.h>

#include <limits>

#include "engine/physics/TestBike.h"

namespace Engine {
namespace {

TEST(Wheel, RestingBikeCarriesItsWeight) {
    PhysicsWorld world;
    AddGround(world, 20);
    TestBike bike(world, {{0, 0.05f, 0}, {}});
    Simulate(world, 3);
    for (const PhysicsWheel* wheel : {&bike.Front, &bike.Rear}) {
        EXPECT_TRUE(wheel->IsGrounded);
        // How far the spring is pressed in. The wheels sit 0.7 m before and behind the centre of
        // mass, so each carries half of 200 kg, about 981 N.
        EXPECT_NEAR(wheel->SuspensionDistance - wheel->Extension, 0.05f, 0.002f);
        EXPECT_NEAR(wheel->Contact.Force, 200 * 9.81f / 2, 20);
    }
    EXPECT_TRUE(bike.Body.IsAsleep);
}

TEST(Wheel, BrakedBikeStaysOnASlope) {
    const struct {
        const char* Name;
        float Heading;
        float YawRate;
    } cases[] = {
        {"up the slope", 0, 0},
        {"across the slope", 90, 0},
        {"nudged in yaw", 90, 0.5f},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        PhysicsWorld world;
        AddGround(world, 20, 0.05f);
        TestBike bike(world, {{}, Quaternion::Euler(0, c.Heading, 0)});
        bike.Brake(800);
        bike.Body.SetAngularVelocity({0, c.YawRate, 0});
        // The first second lets the springs settle and the nudge die away; creep is measured only
        // from then on.
        Simulate(world, 1);
        const Pose before = bike.Body.Now;
        float mostYaw = 0;
        for (int i = 0; i < 59 * 50; ++i) {
            // A sleeping body would not creep, which would hide the fault this looks for. Waking
            // it before each of the 2950 steps, 59 s in all, keeps the tyres working.
            bike.Body.Wake();
            world.Step();
            mostYaw = std::max(mostYaw, std::abs(bike.Body.AngularVelocity.Y));
        }
        EXPECT_LT(Distance(bike.Body.Now.Position, before.Position), 0.02f);
        EXPECT_LT(AngleBetween(bike.Body.Now.Rotation, before.Rotation), 1.0f);
        EXPECT_LT(mostYaw, 0.02f);
    }
}

TEST(Wheel, FullBrakeNeitherFlipsNorSwerves) {
    PhysicsWorld world;
    AddGround(world, 200);
    TestBike bike(world, {{0, 0, -150}, {}});
    bike.Body.SetVelocity({0, 0, 50});
    // Speed over radius is rolling without slip, so that the slide comes from the brakes alone.
    bike.Front.Spin = bike.Rear.Spin = 50 / bike.Front.Radius;
    bike.Brake(std::numeric_limits<float>::max());
    float worstTilt = 0;
    float time = 0;
    // The time limit ends the loop should the bike never stop. With a grip of 2.2 it needs 50 /
    // 21.6, about 2.3 s.
    while (bike.Body.Velocity.Z > 0.1f && time < 10) {
        world.Step();
        time += Time::PhysicsStep;
        worstTilt = std::max(worstTilt, bike.Lean());
    }
    EXPECT_NEAR(time, 50 / (2.2f * 9.81f), 0.4f);  // both wheels lock and slide at the asymptote
    EXPECT_LT(worstTilt, 10);
    EXPECT_LT(std::abs(bike.Body.Now.Position.X), 0.1f);
    EXPECT_EQ(bike.Front.Spin, 0);
}

TEST(Wheel, FallEndsOnTheWheels) {
    PhysicsWorld world;
    AddGround(world, 20);
    TestBike bike(world, {{0, 2, 0}, {}});
    Simulate(world, 4);
    EXPECT_LT(bike.Lean(), 2);
    EXPECT_NEAR(bike.Body.Now.Position.Y, 0, 0.01f);
    EXPECT_TRUE(bike.Front.IsGrounded && bike.Rear.IsGrounded);
}

// The bike starts at a lean of 50 degrees with nothing to steer or balance it. Its wheels must
// neither right it, nor let it tip, nor pull it aside. At 60 m/s it covers at most 480 m in 8 s
// and so stays on the ground, which ends at z = 400.
TEST(Wheel, LeaningBikeHoldsItsLine) {
    PhysicsWorld world;
    AddGround(world, 400);
    const Quaternion lean = Quaternion::Euler(0, 0, -50);
    TestBike bike(world, {lean * Vector3{0, -0.05f, 0} + Vector3{0, 0.1f, -350}, lean});
    bike.Body.SetVelocity({0, 0, 60});
    bike.Front.Spin = bike.Rear.Spin = 60 / bike.Front.Radius;
    Simulate(world, 8);
    EXPECT_NEAR(bike.Lean(), 50, 2);
    EXPECT_LT(std::abs(bike.Body.Now.Position.X), 1);
    EXPECT_GT(bike.Body.Velocity.Z, 35);
    EXPECT_TRUE(bike.Front.IsGrounded && bike.Rear.IsGrounded);
}

TEST(Wheel, CrashedBikeFallsOver) {
    PhysicsWorld world;
    AddGround(world, 100);
    TestBike bike(world, {{}, Quaternion::Euler(0, 0, 5)});
    bike.Body.SetVelocity({0, 0, 20});
    // The hull normally excludes the ground's layer, which would let a fallen bike sink through. A
    // copy without the exclusion is handed to Change.
    PhysicsCollider hull = bike.Hull;
    hull.ExcludedLayers = 0;
    world.Change(bike.Hull, hull);
    const FrictionCurve slippery{1, 0.2f, 2, 0.1f, 0.1f};
    for (PhysicsWheel* wheel : {&bike.Front, &bike.Rear}) {
        wheel->ActsAtContact = true;
        wheel->ForwardFriction = wheel->SidewaysFriction = slippery;
        wheel->BrakeTorque = std::numeric_limits<float>::max();
    }
    Simulate(world, 5);
    EXPECT_GT(bike.Lean(), 60);
    EXPECT_LT(bike.Body.Velocity.Length(), 1);
    EXPECT_GT(bike.Body.Now.Position.Y, -0.1f);
}

TEST(Wheel, DrivesAndRolls) {
    PhysicsWorld world;
    AddGround(world, 100);
    TestBike bike(world, {{0, 0, -90}, {}});
    bike.Rear.MotorTorque = 300;
    Simulate(world, 2);
    // Torque over radius pushes the bike and spins up both wheels.
    const float expected = 300 / 0.31f / (200 + 16) * 2;
    // 300 / 0.31 is 968 N; over 216 kg, the wheels' spin counting as 16, that gives 4.48 m/s² and
    // 8.96 m/s after 2 s. The front wheel has no motor and must be rolled along by the ground.
    EXPECT_NEAR(bike.Body.Velocity.Z, expected, expected * 0.06f);
    EXPECT_NEAR(bike.Front.Spin * 0.31f, bike.Body.Velocity.Z, 0.3f);

    bike.Rear.MotorTorque = 0;
    bike.Front.SteerAngle = 3;
    Simulate(world, 1);
    EXPECT_GT(bike.Body.Velocity.X, 0.5f) << "steering right turns right";
}

}  // namespace
}  // namespace Engine

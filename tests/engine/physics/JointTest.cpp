/*
 * Tests joints at two levels: directly between bodies of a bare PhysicsWorld, and as a component
 * on scene objects. The bare worlds are stepped by hand, which lets the tests look at limits,
 * sleep and forces between the steps. The component test goes through whole frames and takes
 * bodies out of the world while a joint hangs on them.
 */
#include "engine/physics/Joint.h"

#include "TestBike.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/RigidBody.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

// Cuboid takes half the size, so the edges are 0.4 long and a cube at rest on the ground has its
// centre at 0.2. The world keeps the body; the reference is only borrowed.
PhysicsBody& AddCube(PhysicsWorld& world, Vector3 position, float mass = 10) {
    PhysicsBody& body = world.AddBody({.Mass = mass}, {position, {}});
    world.AddCollider({.Shape = ColliderShape::Cuboid({0.2f, 0.2f, 0.2f}), .Body = &body});
    return body;
}

TEST(Joint, TurnsAsFarAsItsAnglesAllow) {
    const struct {
        const char* Name;
        Vector3 Least;
        Vector3 Most;
        Vector3 Push;    // rad/s
        Vector3 Turned;  // degrees
    } cases[] = {
        {"stiff", {}, {}, {5, 5, 5}, {}},
        {"forward", {-30, 0, 0}, {60, 0, 0}, {5, 0, 0}, {60, 0, 0}},
        {"back", {-30, 0, 0}, {60, 0, 0}, {-5, 0, 0}, {-30, 0, 0}},
        {"about y", {0, -20, 0}, {0, 45, 0}, {0, 5, 0}, {0, 45, 0}},
        {"about z", {0, 0, -20}, {0, 0, 45}, {0, 0, -5}, {0, 0, -20}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        PhysicsWorld world;
        world.Gravity = {};
        // The door is so light beside the car that pushing it hardly moves the car.
        PhysicsBody& door = AddCube(world, {0, 0, 1}, 0.1f);
        PhysicsBody& car = AddCube(world, {}, 1200);
        // The two anchors start at the same point: 1 - 0.5 on the door's side and 0 + 0.5 on the
        // car's.
        world.AddJoint({.First = &door,
                        .Second = &car,
                        .InFirst = {{0, 0, -0.5f}, {}},
                        .InSecond = {{0, 0, 0.5f}, {}},
                        .LeastAngles = c.Least,
                        .MostAngles = c.Most});
        for (int i = 0; i < 50; ++i) {
            // The limit takes the speed away, so it is set again before every step to keep the
            // door pressed against its stop.
            door.SetAngularVelocity(c.Push);
            world.Step();
        }
        // The angle is measured as seen from the car, so that a slight turn of the car itself
        // doesn't count.
        const Quaternion turn = car.Now.Rotation.Inverse() * door.Now.Rotation;
        EXPECT_LT(AngleBetween(turn, Quaternion::Euler(c.Turned)), 6);
        EXPECT_LT(Distance(door.Now.ToWorld({0, 0, -0.5f}), car.Now.ToWorld({0, 0, 0.5f})), 0.02f);
    }
}

TEST(Joint, WhatHangsTogetherSleepsAndWakesTogether) {
    PhysicsWorld world;
    // Belongs to no body and therefore stands still. Half a height of 1 below its centre's place
    // puts the top at 0.
    world.AddCollider({.Shape = ColliderShape::Cuboid({99, 1, 99}), .Place = {{0, -1, 0}, {}}});
    std::vector<PhysicsBody*> chain;
    for (int i = 0; i < 4; ++i) {
        // The centres lie 0.6 apart, so the anchors at 0.3 on either side meet halfway and leave a
        // gap between the cubes.
        chain.push_back(&AddCube(world, {0, 1, static_cast<float>(i) * 0.6f}));
        if (i == 0) continue;
        world.AddJoint({.First = chain[i],
                        .Second = chain[i - 1],
                        .InFirst = {{0, 0, -0.3f}, {}},
                        .InSecond = {{0, 0, 0.3f}, {}},
                        .LeastAngles = {-60, -60, -60},
                        .MostAngles = {60, 60, 60}});
    }
    chain[0]->SetVelocity({0, 4, 3});
    for (int i = 0; i < 1000; ++i) {
        world.Step();
        // Compared after every step and not just at the end, because a chain that is half asleep
        // for a single step would break the rule.
        for (const PhysicsBody* body : chain)
            ASSERT_EQ(body->IsAsleep, chain[0]->IsAsleep);
    }
    ASSERT_TRUE(chain[0]->IsAsleep);
    for (const PhysicsBody* body : chain)
        EXPECT_NEAR(body->Now.Position.Y, 0.2f, 0.1f);

    // One end pulls all the others along.
    for (int i = 0; i < 50; ++i) {
        // Set anew each step, since friction and the three cubes behind eat up the speed. The far
        // end must wake and reach most of it, more than 2 of the 3.
        chain[3]->SetVelocity({0, 0, 3});
        world.Step();
    }
    EXPECT_FALSE(chain[0]->IsAsleep);
    EXPECT_GT(chain[0]->Velocity.Z, 2);
}

TEST(Joint, AKinematicBodyCarriesWithoutEverStirring) {
    PhysicsWorld world;
    PhysicsBody& hook = world.AddBody({.IsKinematic = true}, {});
    PhysicsBody& load = AddCube(world, {0, -1, 0});
    // The load's anchor lies 1 above its centre at -1, which is the origin, where the hook is.
    const PhysicsJoint& rope = world.AddJoint({.First = &load,
                                               .Second = &hook,
                                               .InFirst = {{0, 1, 0}, {}},
                                               .LeastAngles = {-180, 0, 0},
                                               .MostAngles = {180, 0, 0}});
    PhysicsBody& crane = world.AddBody({.IsKinematic = true}, {});
    // Neither of these two can be moved by a force. The joint between them must do no harm, nor
    // keep the load below from falling asleep.
    world.AddJoint({.First = &crane, .Second = &hook});
    Simulate(world, 0.2f);
    // At rest the rope carries the weight alone: 10 * 9.81 = 98.1.
    EXPECT_NEAR(rope.Force.Y, load.Mass * 9.81f, 2);
    Simulate(world, 1);
    EXPECT_TRUE(load.IsAsleep);
    // Moving a kinematic body has to wake what hangs on it, or the load would stay behind in the
    // air.
    hook.MoveTo({{0.2f, 0, 0}, {}});
    Simulate(world, 0.1f);
    EXPECT_FALSE(load.IsAsleep);
}

class JointComponentTest : public EngineTest {};

TEST_F(JointComponentTest, HoldsWhileBothBodiesAreInTheWorld) {
    Object& car =
        Build(R"({ "name": "car", "RigidBody": { "UsesGravity": false }, "BoxCollider": {},
        "children": [ { "name": "door", "position": [1, 0, 0],
                        "RigidBody": { "UsesGravity": false }, "BoxCollider": {},
                        "Joint": {} } ] })");
    Object& door = *car.Find("door");
    Joint& joint = *door.Get<Joint>();
    // The scene text names no partner, so the joint gets the other body here.
    joint.Other = car.Get<RigidBody>();
    car.Get<RigidBody>()->SetVelocity({2, 0, 0});
    for (int i = 0; i < 50; ++i)
        Frame();
    EXPECT_TRUE(joint.IsHolding());
    // Only the car was given a speed. The door keeps its distance of 1 because the joint pulls it
    // along.
    EXPECT_NEAR(door.Position().X - car.Position().X, 1, 0.01f);

    car.Get<RigidBody>()->SetEnabled(false);
    // The joint lets go at once, without waiting for a frame. After the body's return a frame
    // passes before it is expected to hold again.
    EXPECT_FALSE(joint.IsHolding());
    Frame();
    car.Get<RigidBody>()->SetEnabled(true);
    Frame();
    EXPECT_TRUE(joint.IsHolding());
    // Body and joint vanish together while the car lives on; the last frame must get through that.
    door.Destroy();
    Frame();
}

}  // namespace
}  // namespace Engine

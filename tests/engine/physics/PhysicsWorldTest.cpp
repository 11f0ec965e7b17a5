/*
 * Drives a PhysicsWorld through scenes small enough to work out by hand: rays, contacts, triggers,
 * fast and kinematic bodies, forces and a crowd of bikes. A test fills a world with colliders and
 * bodies, advances it with Step or Simulate, then reads poses and velocities through the
 * references it was handed, or the lists from Contacts and Triggers. Those lists tell of the
 * latest step alone, so a test that follows a touch reads them after each Step. Worlds are local
 * to a test; tables of cases either build a fresh world or remove what they added.
 */
#include "engine/physics/PhysicsWorld.h"

#include <gtest/gtest.h>

#include "engine/physics/TestBike.h"

namespace Engine {
namespace {

// Compares by the length of the difference, not axis by axis, so one tolerance bounds the error in
// any direction.
void ExpectNear(Vector3 a, Vector3 b, float tolerance = 1e-3f) {
    EXPECT_LT(Distance(a, b), tolerance) << "(" << a.X << ", " << a.Y << ", " << a.Z << ") and ("
                                         << b.X << ", " << b.Y << ", " << b.Z << ")";
}

// A square without thickness in the plane z = 0. The order of its corners makes it face -Z: (0,
// 2h, 0) x (2h, 2h, 0) points to -Z. Tests must approach it from that side, since a ray from +Z
// passes through.
std::shared_ptr<CollisionMesh> Sheet(float halfSize) {
    const Vector3 points[] = {{-halfSize, -halfSize, 0},
                              {-halfSize, halfSize, 0},
                              {halfSize, halfSize, 0},
                              {halfSize, -halfSize, 0}};
    const std::uint32_t corners[] = {0, 1, 2, 0, 2, 3};
    return std::make_shared<CollisionMesh>(points, corners);
}

// Extents are half sizes, so the default is a cube 1 m wide, of 10 kg. The collider takes its
// place from the body and appears in the body's Colliders, which is how the tests get hold of it.
PhysicsBody& AddBox(PhysicsWorld& world, Vector3 position, Vector3 extents = {0.5f, 0.5f, 0.5f}) {
    PhysicsBody& body = world.AddBody({.Mass = 10}, {position, {}});
    world.AddCollider({.Shape = ColliderShape::Cuboid(extents), .Body = &body});
    return body;
}

TEST(PhysicsWorld, RayMeetsTheNearestFront) {
    PhysicsWorld world;
    const Vector3 points[] = {{-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}, {1, -1, 0},
                              {-1, -1, 2}, {-1, 1, 2}, {1, 1, 2}, {1, -1, 2}};
    const auto hull = std::make_shared<ConvexHull>(points);
    const Quaternion quarter = Quaternion::Euler(0, 90, 0);
    // Distances follow from half sizes. The box reaches z = -3, so from -9 it is 6 away, and the
    // direction's length of 5 must not matter. The quarter turn about Y swaps the extents 1 and 3,
    // which puts its face at -1 and the hit at 8. The capsule has radius 1 and full height 4: its
    // straight side ends at y = 1, its cap at 2, so a ray at 2.1 misses. The hull spans z from 0
    // to 2 and is moved by 1, so its top is at 3.
    const struct {
        const char* Name;
        ColliderShape Shape;
        Pose Place;
        Vector3 Origin;
        Vector3 Direction;
        float Distance;  // 0: no hit
        Vector3 Normal;
    } cases[] = {
        {"box", ColliderShape::Cuboid({1, 2, 3}), {}, {0, 0, -9}, {0, 0, 5}, 6, {0, 0, -1}},
        {"turned box",
         ColliderShape::Cuboid({1, 2, 3}),
         {{}, quarter},
         {0, 0, -9},
         {0, 0, 1},
         8,
         {0, 0, -1}},
        {"box from inside", ColliderShape::Cuboid({1, 2, 3}), {}, {}, {0, 0, 1}, 0, {}},
        {"sphere", ColliderShape::Sphere(2), {{0, 1, 0}, {}}, {0, 9, 0}, {0, -1, 0}, 6, {0, 1, 0}},
        {"capsule's side",
         ColliderShape::Capsule(1, 4),
         {},
         {5, 0.9f, 0},
         {-1, 0, 0},
         4,
         {1, 0, 0}},
        {"capsule's cap", ColliderShape::Capsule(1, 4), {}, {0, 9, 0}, {0, -1, 0}, 7, {0, 1, 0}},
        {"beside the cap", ColliderShape::Capsule(1, 4), {}, {5, 2.1f, 0}, {-1, 0, 0}, 0, {}},
        {"hull", ColliderShape::Convex(hull), {{0, 0, 1}, {}}, {0, 0, 9}, {0, 0, -1}, 6, {0, 0, 1}},
        {"mesh's front",
         ColliderShape::Triangles(Sheet(1)),
         {},
         {0, 0, -4},
         {0, 0, 1},
         4,
         {0, 0, -1}},
        {"mesh's back", ColliderShape::Triangles(Sheet(1)), {}, {0, 0, 4}, {0, 0, -1}, 0, {}},
        {"too far", ColliderShape::Sphere(1), {}, {0, 0, -12}, {0, 0, 1}, 0, {}},
        {"no direction", ColliderShape::Sphere(1), {}, {0, 0, -4}, {}, 0, {}},
    };
    for (const auto& c : cases) {
        // The same pose is reached in two ways, by the collider's own place and by a body whose
        // collider sits at its origin. Both must give the same hit.
        for (const bool isPartOfBody : {false, true}) {
            SCOPED_TRACE(c.Name);
            PhysicsBody* body = isPartOfBody ? &world.AddBody({}, c.Place) : nullptr;
            PhysicsCollider& collider = world.AddCollider(
                {.Shape = c.Shape, .Place = body ? Pose{} : c.Place, .Body = body});
            // The length cuts off the "too far" case: that sphere begins at z = -1, which is 11
            // from the origin of the ray.
            const PhysicsRay ray{.Origin = c.Origin, .Direction = c.Direction, .Length = 10};
            PhysicsHit hit;
            EXPECT_EQ(world.Raycast(ray, hit), c.Distance > 0);
            if (c.Distance > 0) {
                EXPECT_EQ(hit.Collider, &collider);
                EXPECT_NEAR(hit.Distance, c.Distance, 1e-4f);
                ExpectNear(hit.Normal, c.Normal);
                ExpectNear(hit.Point, c.Origin + c.Direction.Normalized() * c.Distance);
            }
            // The cases share one world, so a collider left behind could become the nearest hit of
            // the next case.
            world.Remove(collider);
            if (body) world.Remove(*body);
        }
    }
}

// Four things stand in the ray's way, and the first three are each skipped for a different reason:
// an ignored body, a trigger and a masked layer. Only the sphere at z = 12 is left.
TEST(PhysicsWorld, RayPassesWhatItShallNotSee) {
    PhysicsWorld world;
    PhysicsBody& own = AddBox(world, {0, 0, 2});
    world.AddCollider(
        {.Shape = ColliderShape::Sphere(1), .Place = {{0, 0, 5}, {}}, .IsTrigger = true});
    world.AddCollider({.Shape = ColliderShape::Sphere(1), .Place = {{0, 0, 8}, {}}, .Layer = 4});
    PhysicsCollider& last =
        world.AddCollider({.Shape = ColliderShape::Sphere(1), .Place = {{0, 0, 12}, {}}});

    // Layers is a mask with one bit for each layer; clearing bit 4 hides the sphere at z = 8.
    PhysicsRay ray{.Direction = {0, 0, 1}, .Length = 20, .Layers = ~(1u << 4), .Ignored = &own};
    PhysicsHit hit;
    ASSERT_TRUE(world.Raycast(ray, hit));
    EXPECT_EQ(hit.Collider, &last);
    ray.HitsTriggers = true;
    ASSERT_TRUE(world.Raycast(ray, hit));
    // The trigger's centre is at 5 and its radius is 1, so it is met at 4, before the sphere on
    // the masked layer and the last one.
    EXPECT_FLOAT_EQ(hit.Distance, 4);

    // Without a step in between.
    ray.Ignored = nullptr;
    // Raised to y = 3, the box spans 2.5 to 3.5 and leaves the ray free although it is no longer
    // ignored. The last sphere now begins at z = 1, in front of the trigger at 4. Rays must
    // therefore see new poses at once, for bodies and for lone colliders.
    own.Place({{0, 3, 2}, {}});
    world.Move(last, {{0, 0, 2}, {}});
    ASSERT_TRUE(world.Raycast(ray, hit));
    EXPECT_EQ(hit.Collider, &last);
}

// The colliders are added out of order to show that the hits come back sorted by distance. With a
// length of 40 the sphere at 50, which begins at 49, is left out.
TEST(PhysicsWorld, RayMayMeetEverything) {
    PhysicsWorld world;
    const auto add = [&](float z) -> PhysicsCollider& {
        return world.AddCollider({.Shape = ColliderShape::Sphere(1), .Place = {{0, 0, z}, {}}});
    };
    PhysicsCollider& far = add(30);
    PhysicsCollider& near = add(10);
    add(50);
    PhysicsCollider& body = *AddBox(world, {0, 0, 20}).Colliders.front();
    std::vector<std::pair<PhysicsCollider*, float>> met;
    const PhysicsRay ray{.Origin = {}, .Direction = {0, 0, 3}, .Length = 40};
    for (const PhysicsHit& hit : world.RaycastAll(ray))
        met.emplace_back(hit.Collider, hit.Distance);
    // Centre less radius or half size: 10 - 1, 20 - 0.5 and 30 - 1. The direction's length of 3
    // does not scale them.
    const decltype(met) expected = {{&near, 9.0f}, {&body, 19.5f}, {&far, 29.0f}};
    EXPECT_EQ(met, expected);
}

// At 80 m/s a body covers 1.6 m in a step of 0.02 s, far more than the wall is thick, so looking
// only at the poses after each step would miss it.
TEST(PhysicsWorld, FastBodyStopsAtAThinWall) {
    const struct {
        const char* Name;
        ColliderShape Wall;
        Vector3 Velocity;
        float Heading;
    } cases[] = {
        {"thin box", ColliderShape::Cuboid({50, 5, 0.01f}), {0, 0, 80}, 0},
        {"sheet", ColliderShape::Triangles(Sheet(50)), {0, 0, 80}, 0},
        {"sheet at an angle", ColliderShape::Triangles(Sheet(50)), {60, 0, 50}, 50},
    };
    for (const auto& c : cases) {
        // Shifting the start by 0.2 m at a time changes where the steps fall relative to the wall,
        // up to 1.4 m. A single start might happen to end a step just in touch with it.
        for (int offset = 0; offset < 8; ++offset) {
            SCOPED_TRACE(c.Name);
            PhysicsWorld world;
            // The wall needs a layer other than 0, because the bike's hull excludes layer 0 and
            // would pass through it.
            world.AddCollider({.Shape = c.Wall, .Place = {{0, 0, 10}, {}}, .Layer = 1});
            const Vector3 start{-20, 0, static_cast<float>(offset) * 0.2f};
            TestBike bike(world, {start, Quaternion::Euler(0, c.Heading, 0)});
            // There is no ground here, so with gravity the bike would fall while it flies.
            bike.Body.UsesGravity = false;
            bike.Body.SetVelocity(c.Velocity);
            // Unhindered, the bike would get 48 m ahead, or 30 m in the angled case, so ending
            // before z = 10 means that the wall held it.
            Simulate(world, 0.6f);
            EXPECT_LT(bike.Body.Center().Z, 10);
            EXPECT_LT(bike.Body.Velocity.Z, 5);
            // It slides on along the wall.
            if (c.Velocity.X > 0) EXPECT_GT(bike.Body.Velocity.X, 5);
        }
    }
}

// Alone on large triangles and across the seams of small ones, whichever way they are thrown.
TEST(PhysicsWorld, ThrownBodiesComeToRestOnTheGround) {
    for (const float cell : {1.0f, 20.0f}) {
        PhysicsWorld world;
        AddGround(world, 60, 0.1f, cell);
        // Multiples of 37 degrees give each throw another attitude and another heading.
        for (int i = 0; i < 12; ++i) {
            SCOPED_TRACE(i);
            const auto turn = static_cast<float>(i * 37);
            PhysicsBody& body =
                world.AddBody({.Mass = 200, .Inertia = Vector3{35, 35, 18}, .IsContinuous = true},
                              {{0, 1.5f, 0}, Quaternion::Euler(turn, turn * 2, turn * 3)});
            PhysicsCollider& hull =
                world.AddCollider({.Shape = ColliderShape::Cuboid({0.3f, 0.4f, 1}), .Body = &body});
            body.SetVelocity(Quaternion::Euler(0, turn, 0) * Vector3{0, 0, 15});
            Simulate(world, 9);
            // The ground rises by 0.1 m per metre of z, so this is the height of the centre
            // straight above the slope. Lying on its side the box has it at about 0.3, on its flat
            // face at about 0.4. The limits admit both, but neither sinking in nor standing on
            // end, which would be about 1.
            const float height = body.Now.Position.Y - body.Now.Position.Z * 0.1f;
            EXPECT_TRUE(body.IsAsleep);
            EXPECT_GT(height, 0.27f);
            EXPECT_LT(height, 0.45f);
            world.Remove(hull);
            world.Remove(body);
        }
    }
}

TEST(PhysicsWorld, ContactsBeginStayAndEnd) {
    PhysicsWorld world;
    PhysicsCollider& floor =
        world.AddCollider({.Shape = ColliderShape::Cuboid({5, 1, 5}), .Place = {{0, -1, 0}, {}}});
    PhysicsBody& box = AddBox(world, {0, 1, 0});
    std::vector<TouchPhase> phases;
    Vector3 impulse;
    // Steps the world and keeps the phases without repeats, so a long run of Stay counts as one
    // entry. It reads the contacts after each single step, as a Begin would be lost if several
    // steps were made first.
    const auto watch = [&](float seconds) {
        for (float time = 0; time < seconds; time += Time::PhysicsStep) {
            world.Step();
            for (const ContactEvent& contact : world.Contacts()) {
                EXPECT_EQ(contact.First, box.Colliders[0]);
                EXPECT_EQ(contact.Second, &floor);
                impulse += contact.Impulse;
                if (contact.Phase == TouchPhase::Begin) {
                    // The box falls 0.5 m before it lands: the root of 2 * 9.81 * 0.5 is 3.13 m/s.
                    // The sign is positive although the box moves down, so the velocity is that of
                    // Second relative to First. The normal likewise points up, from the floor to
                    // the box.
                    EXPECT_NEAR(contact.RelativeVelocity.Y, 3.1f, 0.3f);
                    ASSERT_GT(contact.PointCount, 0);
                    ExpectNear(contact.Points[0].Normal, Vector3::Up);
                }
                if (phases.empty() || phases.back() != contact.Phase)
                    phases.push_back(contact.Phase);
            }
        }
    };
    watch(2);
    EXPECT_TRUE(box.IsAsleep);
    EXPECT_NEAR(box.Now.Position.Y, 0.5f, 0.02f);
    // Until it slept, the floor took what gravity gave.
    EXPECT_GT(impulse.Y, 10 * 9.81f * 0.8f);
    // The box is asleep by now, and the last phase is still Stay: falling asleep does not end a
    // touch.
    EXPECT_EQ(phases, (std::vector{TouchPhase::Begin, TouchPhase::Stay}));

    // Setting a velocity must wake the sleeping box. At 4 m/s upwards it is still in the air after
    // 0.2 s, so no new Begin can follow the End.
    box.SetVelocity({0, 4, 0});
    watch(0.2f);
    EXPECT_EQ(phases.back(), TouchPhase::End);
}

// Changing a collider's shape must not break off its contact. If Change dropped the pair, each of
// the 50 steps would report a new Begin, and the box might lose its support.
TEST(PhysicsWorld, DentedColliderGoesOnTouching) {
    PhysicsWorld world;
    world.AddCollider({.Shape = ColliderShape::Cuboid({9, 1, 9}), .Place = {{0, -1, 0}, {}}});
    PhysicsBody& box = AddBox(world, {0, 0.5f, 0});
    PhysicsCollider& collider = *box.Colliders.front();
    int begun = 0, ended = 0;
    for (int i = 0; i < 50; ++i) {
        // Change takes a whole description, so the current collider is copied and only its shape
        // replaced. The half length shrinks from 0.5 to 0.451, while the height stays, so the box
        // should rest at 0.5 throughout.
        PhysicsCollider dented = collider;
        dented.Shape = ColliderShape::Cuboid({0.5f, 0.5f, 0.5f - 0.001f * static_cast<float>(i)});
        world.Change(collider, dented);
        world.Step();
        for (const ContactEvent& event : world.Contacts()) {
            begun += event.Phase == TouchPhase::Begin;
            ended += event.Phase == TouchPhase::End;
        }
    }
    EXPECT_EQ(begun, 1);
    EXPECT_EQ(ended, 0);
    EXPECT_NEAR(box.Now.Position.Y, 0.5f, 0.02f);
}

TEST(PhysicsWorld, CollidersMeetOnlyIfNeitherExcludesTheOther) {
    // The floor is on layer 2 and the box moves to layer 1. Either side alone can refuse the pair:
    // bit 2 set by the box or bit 1 set by the floor. Bit 9 names a layer that neither is on.
    const struct {
        const char* Name;
        std::uint32_t BoxExcludes;
        std::uint32_t FloorExcludes;
        bool Falls;
    } cases[] = {
        {"neither", 0, 0, false},
        {"other layers", 1u << 9, 1u << 9, false},
        {"the box", 1u << 2, 0, true},
        {"the floor", 0, 1u << 1, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        PhysicsWorld world;
        world.AddCollider({.Shape = ColliderShape::Cuboid({5, 1, 5}),
                           .Place = {{0, -1, 0}, {}},
                           .Layer = 2,
                           .ExcludedLayers = c.FloorExcludes});
        PhysicsBody& box = AddBox(world, {0, 0.5f, 0});
        PhysicsCollider changed = *box.Colliders[0];
        Simulate(world, 0.1f);  // they touch before the layers change
        changed.Layer = 1;
        changed.ExcludedLayers = c.BoxExcludes;
        world.Change(*box.Colliders[0], changed);
        Simulate(world, 1);
        EXPECT_EQ(box.Now.Position.Y < 0, c.Falls);
    }
}

// The gate is 0.1 m thick and the ball 0.6 m wide, so they overlap along 0.7 m of the way. At 100
// m/s a step covers 2 m; at 4 m/s it covers 0.08 m and they overlap for about nine steps. Triggers
// report no Stay in either case.
TEST(PhysicsWorld, TriggersNoticeTheWay) {
    const struct {
        const char* Name;
        float Speed;
        bool IsTurnedOff;  // while it is inside
        std::vector<TouchPhase> Expected;
    } cases[] = {
        {"within one step", 100, false, {TouchPhase::Begin, TouchPhase::End}},
        {"slowly", 4, false, {TouchPhase::Begin, TouchPhase::End}},
        {"turned off inside", 4, true, {TouchPhase::Begin}},
    };
    for (const auto& c : cases) {
        for (const bool isTriggerMoving : {false, true}) {
            SCOPED_TRACE(c.Name);
            PhysicsWorld world;
            PhysicsCollider* gate =
                &world.AddCollider({.Shape = ColliderShape::Cuboid({5, 5, 0.05f}),
                                    .Place = {{0, 0, 4.3f}, {}},
                                    .IsTrigger = true});
            PhysicsCollider& ball = world.AddCollider({.Shape = ColliderShape::Sphere(0.3f)});
            std::vector<TouchPhase> phases;
            for (int i = 0; i < 200; ++i) {
                const float way = c.Speed * Time::PhysicsStep;
                PhysicsCollider& mover = isTriggerMoving && gate ? *gate : ball;
                // A moving gate goes backwards, so that the way of one relative to the other is
                // the same in both variants.
                const Vector3 along{0, 0, isTriggerMoving ? -way : way};
                world.Move(mover, {mover.World.Position + along, {}});
                world.Step();
                for (const TriggerEvent& event : world.Triggers()) {
                    EXPECT_EQ(event.Trigger, gate);
                    EXPECT_EQ(event.Other, &ball);
                    phases.push_back(event.Phase);
                }
                // Removing the gate while the ball is inside gives no End. The pointer is cleared
                // because the loop goes on, now with the ball as the mover, to see that none comes
                // later.
                if (c.IsTurnedOff && gate && !phases.empty()) {
                    world.Remove(*gate);
                    gate = nullptr;
                }
            }
            EXPECT_EQ(phases, c.Expected);
        }
    }
}

TEST(PhysicsWorld, PlacedBodyHasNoWay) {
    PhysicsWorld world;
    world.Gravity = {};
    world.AddCollider({.Shape = ColliderShape::Cuboid({5, 5, 0.05f}),
                       .Place = {{0, 0, 5}, {}},
                       .IsTrigger = true});
    PhysicsBody& box = AddBox(world, {});
    box.SetVelocity({0, 0, 1});
    // The gate at z = 5 lies between the old place and the new one. Place sets both Before and
    // Now, so the jump is not swept and the trigger stays silent.
    box.Place({{0, 0, 10}, {}});
    world.Step();
    EXPECT_TRUE(world.Triggers().empty());
    EXPECT_EQ(box.Before.Position.Z, 10);

    // The box is not kinematic, so MoveTo acts as a jump for it too: it crosses no trigger, and
    // its velocity stays 1 instead of becoming 20 m per step.
    box.MoveTo({{0, 0, -10}, {}});
    world.Step();
    EXPECT_TRUE(world.Triggers().empty());
    EXPECT_EQ(box.Now.Position.Z, -10);
    EXPECT_EQ(box.Before.Position.Z, -10);
    EXPECT_NEAR(box.Velocity.Z, 1, 0.01f);
}

TEST(PhysicsWorld, KinematicBodyTravelsAndPushes) {
    PhysicsWorld world;
    world.Gravity = {};
    PhysicsBody& pusher = AddBox(world, {});
    pusher.IsKinematic = true;
    PhysicsBody& box = AddBox(world, {0, 0, 1.1f});
    // The cubes begin 0.1 m apart and the box is left to fall asleep, so the pusher must also wake
    // it.
    Simulate(world, 1);
    EXPECT_TRUE(box.IsAsleep);
    for (int i = 1; i <= 50; ++i) {
        // 0.04 m per step of 0.02 s is 2 m/s, the speed the box should take on. With the pusher at
        // 2, touching cubes put the box at 3; 2.9 allows for some overlap.
        pusher.MoveTo({{0, 0, 0.04f * static_cast<float>(i)}, {}});
        world.Step();
    }
    EXPECT_FLOAT_EQ(pusher.Now.Position.Z, 2);
    EXPECT_GE(box.Now.Position.Z, 2.9f);
    EXPECT_NEAR(box.Velocity.Z, 2, 0.2f);
}

TEST(PhysicsWorld, ForcesMoveAndFrozenAxesHold) {
    const struct {
        const char* Name;
        FrozenAxes Frozen;
        Vector3 Velocity;
        Vector3 AngularVelocity;
    } cases[] = {
        {"free", FrozenAxes::None, {0, 0, 0.5f}, {0, 0.6f, 0}},
        {"rotation", FrozenAxes::Rotation, {0, 0, 0.5f}, {}},
        {"all", FrozenAxes::All, {}, {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        PhysicsWorld world;
        world.Gravity = {};
        PhysicsBody& box = AddBox(world, {});  // 10 kg, 1 m wide: 10/6 kg m²
        box.LinearDamping = box.AngularDamping = 0;
        box.Frozen = c.Frozen;
        // 250 N on 10 kg for 0.02 s gives 0.5 m/s. The lever of -0.2 m along X makes a torque of
        // 50 N m about Y; divided by 10/6 and times 0.02 s that is 0.6 rad/s.
        box.AddForceAt({0, 0, 250}, {-0.2f, 0, 0});
        world.Step();
        ExpectNear(box.Velocity, c.Velocity);
        ExpectNear(box.AngularVelocity, c.AngularVelocity);
        // The force counts for one step only, so a second step must leave the velocity as it is.
        world.Step();
        ExpectNear(box.Velocity, c.Velocity);
    }
}

TEST(PhysicsWorld, ATouchAlwaysPushesABodyButTurnsItOnlyIfItMay) {
    for (const bool turns : {true, false}) {
        SCOPED_TRACE(turns);
        PhysicsWorld world;
        world.Gravity = {};
        PhysicsBody& box = AddBox(world, {});
        box.TurnsByTouch = turns;
        // The cubes overlap by 0.4 m across and start 0.01 m apart, so the push lands off centre
        // and would turn a body that may turn.
        AddBox(world, {0.6f, 0, -1.01f}).SetVelocity({0, 0, 8});  // against its corner
        Simulate(world, 0.2f);
        EXPECT_GT(box.Velocity.Z, 1);
        EXPECT_EQ(box.AngularVelocity.Length() > 1, turns);
    }
}

// Assigning the centre of mass changes neither pose nor spin. Before it, the cube turns about its
// middle, which rests, so afterwards the new centre should stay where it is while the body's
// origin circles round it.
TEST(PhysicsWorld, CentreOfMassMovesNeitherNodeNorVelocity) {
    PhysicsWorld world;
    world.Gravity = {};
    PhysicsBody& box = AddBox(world, {1, 2, 3});
    box.AngularDamping = 0;
    box.SetAngularVelocity({0, 1, 0});
    world.Step();
    const Pose before = box.Now;
    box.CenterOfMass = Vector3{0, 0, 0.5f};
    EXPECT_EQ(box.Now, before);
    Simulate(world, 1);
    EXPECT_FLOAT_EQ(box.AngularVelocity.Y, 1);
    // From now on it turns about that point.
    ExpectNear(box.Center(), before.ToWorld({0, 0, 0.5f}), 0.01f);
}

// Everything at once, twice: the same to the last digit.
TEST(PhysicsWorld, SameStartGivesTheSameEnd) {
    // Builds the whole scene and returns where the bikes end. The extra boxes lose only their
    // colliders; their bodies stay in the world, so the count of bodies differs between runs as
    // well.
    const auto run = [](int other) {
        PhysicsWorld world;
        // What was there before must not matter.
        for (int i = 0; i < other; ++i)
            world.Remove(*AddBox(world, {}).Colliders[0]);
        AddGround(world, 60);
        world.AddCollider(
            {.Shape = ColliderShape::Cuboid({60, 2, 0.1f}), .Place = {{0, 0, 40}, {}}, .Layer = 1});
        std::vector<std::unique_ptr<TestBike>> bikes;
        // The bikes stand close together, drift sideways at -1, 0 or 1 m/s and have different
        // torques, so that they can run into one another as well as into the wall at z = 40.
        for (int i = 0; i < 12; ++i) {
            const Vector3 place{static_cast<float>(i % 4) * 0.9f, 0.1f,
                                static_cast<float>(i) * 1.5f};
            bikes.push_back(std::make_unique<TestBike>(world, Pose{place, {}}));
            bikes.back()->Body.SetVelocity({static_cast<float>(i % 3) - 1, 0, 30});
            bikes.back()->Rear.MotorTorque = static_cast<float>(i * 30);
        }
        Simulate(world, 3);
        std::vector<Pose> poses;
        for (const auto& bike : bikes)
            poses.push_back(bike->Body.Now);
        return poses;
    };
    // Poses are compared exactly. The first line checks that a run repeats itself, the second that
    // leftovers do not matter; if only the second fails, the result depends on what the world held
    // before.
    EXPECT_EQ(run(0), run(0));
    EXPECT_EQ(run(0), run(5));
}

}  // namespace
}  // namespace Engine

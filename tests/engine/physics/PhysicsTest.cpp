/*
 * Tests the physics components on objects built from scene text: which body a collider belongs to,
 * how object and body follow each other, who hears of contacts, and how walkers and wheels move.
 * Input goes in through components or objects, then Frames lets the simulation run, and positions
 * are read back. Distances follow from 0.02 seconds a frame, so 50 frames are one second. Witness
 * components write what they hear into one shared diary, which the fixture empties before each
 * test.
 */
#include "engine/physics/Physics.h"

#include <fmt/format.h>

#include "engine/physics/BoxCollider.h"
#include "engine/physics/Contact.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/WalkingBody.h"
#include "engine/physics/WheelCollider.h"
#include "engine/scene/Register.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

// Witnesses are created from scene text and can't be handed a place to write to, so they all share
// this one.
std::string meetings;

// Records contacts and triggers under the name of its own object, so that a test sees who was told
// what and in which order.
class Witness : public Component, public IContactListener, public ITriggerListener {
public:
    void OnContactBegan(const Contact& contact) override {
        Note("hit", contact.Other);
        LastVelocity = contact.RelativeVelocity;
        LastNormal = contact.Points[0].Normal;
        // Comes last, after everything has been read from the other object. It also tests that a
        // listener may destroy a partner in the middle of the report.
        if (_destroysOther) contact.Other.GetObject().Destroy();
    }
    void OnTriggerEntered(Collider& other) override { Note("in", other); }
    void OnTriggerLeft(Collider& other) override { Note("out", other); }

    Vector3 LastVelocity;
    Vector3 LastNormal;

private:
    // Gives entries such as "box:hit:floor ", with the listener first.
    void Note(const char* what, Collider& other) const {
        meetings += fmt::format("{}:{}:{} ", GetObject().Name(), what, other.GetObject().Name());
    }
    bool _destroysOther = false;

    // Makes the private field known to the loader, so that scene text can set it as
    // "DestroysOther".
    BOOST_DESCRIBE_CLASS(Witness, (Component), (), (), (_destroysOther))
};
REGISTER_COMPONENT(Witness);

class PhysicsTest : public EngineTest {
protected:
    PhysicsTest() { meetings.clear(); }
    // Hands the diary over and leaves an empty one, so nothing is read twice.
    std::string TakeDiary() { return std::exchange(meetings, {}); }
    void Frames(int count) {
        for (int i = 0; i < count; ++i)
            Frame();
    }
};

TEST_F(PhysicsTest, CollidersBelongToTheNearestBody) {
    Object& car = Build(R"({ "name": "car", "RigidBody": { "UsesGravity": false }, "children": [
        { "name": "cabin", "position": [0, 0, 2], "BoxCollider": {} },
        { "name": "trailer", "position": [0, 0, 5], "RigidBody": { "UsesGravity": false },
          "children": [ { "name": "load", "BoxCollider": {} } ] } ] })");
    Object& trailer = *car.Find("trailer");
    Collider& cabin = *car.Find("cabin")->Get<Collider>();
    Collider& load = *trailer.Find("load")->Get<Collider>();
    // Falls from a height of 9 at z = 2, where the cabin is; the trailer's load lies at z = 5, out
    // of the way.
    const Ray ray{.Origin = {0, 9, 2}, .Direction = {0, -1, 0}, .Length = 20};
    RayHit hit;
    ASSERT_TRUE(Physics::Raycast(ray, hit));
    EXPECT_EQ(hit.Collider, &cabin);
    EXPECT_EQ(hit.Body, car.Get<RigidBody>());
    EXPECT_EQ(load.Body(), trailer.Get<RigidBody>());

    // A body goes its own way, whatever its parent does.
    car.Get<RigidBody>()->SetVelocity({5, 0, 0});
    Frames(10);
    // 5 a second for 10 frames of 0.02 seconds makes 1. The trailer is a child of the car but has
    // a body of its own and stays at 0.
    EXPECT_NEAR(car.Position().X, 1, 0.02f);
    EXPECT_NEAR(trailer.Position().X, 0, 1e-4f);

    // Without it, its colliders are the outer body's; an inactive one is nowhere.
    trailer.Get<RigidBody>()->Destroy();
    // The colliders are given to the outer body with the next frame, not by Destroy itself.
    Frame();
    EXPECT_EQ(load.Body(), car.Get<RigidBody>());
    car.Find("cabin")->SetActive(false);
    Frame();
    // The car is still rolling, so the ray starts from its current place. Otherwise it could miss
    // the cabin for the wrong reason.
    EXPECT_FALSE(Physics::Raycast(
        {.Origin = car.Position() + ray.Origin, .Direction = ray.Direction, .Length = 20}, hit));
}

TEST_F(PhysicsTest, MovedObjectTakesItsBodyAlong) {
    Object& box =
        Build(R"({ "name": "box", "RigidBody": { "UsesGravity": false, "Interpolates": true,
                             "LinearDamping": 0 }, "BoxCollider": {} })");
    RigidBody& body = *box.Get<RigidBody>();
    body.SetVelocity({0, 0, 10});
    Frames(5);
    // The object shows the pose before the last one, the body the last one.
    EXPECT_NEAR(body.Position().Z, 1, 1e-4f);
    EXPECT_NEAR(box.Position().Z, 0.8f, 1e-4f);

    // Setting the object moves the body too but leaves its speed alone, so one frame later it has
    // gone 0.2 on from the new place.
    box.SetPosition({7, 0, 0});
    Frame();
    EXPECT_NEAR(body.Position().X, 7, 1e-4f);
    EXPECT_NEAR(body.Position().Z, 0.2f, 1e-4f);
    EXPECT_NEAR(body.Velocity().Z, 10, 1e-4f);

    // Under another parent it stays where it is.
    Object& shelf = Build(R"({ "name": "shelf", "position": [3, 4, 5], "rotation": [0, 90, 0] })");
    // The local position changes with the parent while the place in the world doesn't. This must
    // not be taken for a move: the body just goes from 0.2 to 0.4.
    box.SetParent(&shelf);
    Frame();
    EXPECT_NEAR(body.Position().Z, 0.4f, 1e-3f);
}

TEST_F(PhysicsTest, ListenersHearAfterTheStep) {
    Build(R"({ "name": "floor", "position": [0, -0.5, 0], "BoxCollider": { "Size": [9, 1, 9] } })");
    Build(R"({ "name": "gate", "position": [0, 1.5, 0], "Witness": {},
               "BoxCollider": { "Size": [9, 0.1, 9], "IsTrigger": true } })");
    Object& box = Build(R"({ "name": "box", "position": [0, 2.2, 0], "RigidBody": {},
        "Witness": { "DestroysOther": true },
        "children": [ { "name": "hull", "BoxCollider": {}, "Witness": {} } ] })");
    Frames(100);
    // Both the hull, which has the collider, and the box, which has the body, hear of the gate.
    // The hit is noted by the box alone. The hull has left the gate before it reaches the floor,
    // hence the order.
    EXPECT_EQ(TakeDiary(),
              "gate:in:hull hull:in:gate box:in:gate gate:out:hull hull:out:gate box:out:gate "
              "box:hit:floor ");
    // A fall of about 1.7 gives the square root of 2 * 9.81 * 1.7, or about 5.8. It is the speed
    // before the impact; the body's own speed would be gone by then.
    EXPECT_NEAR(box.Get<Witness>()->LastVelocity.Y, 5.7f, 0.3f);
    EXPECT_NEAR(box.Get<Witness>()->LastNormal.Y, 1, 1e-3f);
    EXPECT_LT(box.Position().Y, -1) << "the floor was destroyed";
}

TEST_F(PhysicsTest, WalkerStaysUprightAndStopsAtWalls) {
    Build(
        R"({ "name": "ground", "position": [0, -1, 0], "BoxCollider": { "Size": [40, 2, 40] } })");
    Build(R"({ "name": "wall", "position": [0, 1, 3], "BoxCollider": { "Size": [40, 2, 0.2] } })");
    // The capsule's centre is at half its height, so the object's position is at the feet and a
    // height of 0 means standing on the ground.
    Object& walker = Build(R"({ "name": "walker", "position": [0, 2, 0],
        "RigidBody": { "Mass": 80, "Frozen": "Rotation" },
        "CapsuleCollider": { "Radius": 0.3, "Height": 1.8, "Center": [0, 0.9, 0], "Friction": 0 },
        "WalkingBody": {} })");
    auto& body = *walker.Get<WalkingBody>();
    Frames(60);
    EXPECT_NEAR(walker.Position().Y, 0, 0.03f) << "it has fallen on its feet";
    // One call is enough: the walker keeps this velocity until the next one. In 50 frames that
    // makes 2.
    body.Walk({2, 0, 0});
    Frames(50);
    EXPECT_NEAR(walker.Position().X, 2, 0.15f) << "he needs a moment to get going";
    body.Walk({0, 0, 5});
    Frames(100);
    // The wall's centre less half its thickness and the walker's radius: 2.6.
    EXPECT_NEAR(walker.Position().Z, 3 - 0.1f - 0.3f, 0.03f);
    EXPECT_NEAR(walker.Position().Y, 0, 0.05f) << "it neither climbs nor sinks";
    // Compared exactly, as a frozen rotation must not drift even a little.
    EXPECT_EQ(walker.Rotation(), Quaternion{});

    // Long enough along z to stand in the walker's way at 2.6, and more than twelve times his
    // mass.
    const Object& load = Build(R"({ "name": "load", "position": [6, 0.5, 0],
        "RigidBody": { "Mass": 1000 }, "BoxCollider": { "Size": [1, 1, 9] } })");
    body.Walk({5, 0, 0});
    Frames(100);
    EXPECT_NEAR(load.Position().X, 6, 0.2f) << "he is no bulldozer";
}

TEST_F(PhysicsTest, AuthoredBikeRides) {
    Object& ground = Build(R"({ "name": "ground", "MeshCollider": {} })");
    const Share<Mesh> plain(new Mesh());
    plain->AddQuad({-50, 0, -50}, {-50, 0, 50}, {50, 0, 50}, {50, 0, -50}, {});
    // The scene text gives the collider no mesh, so it gets its shape here, a flat square at
    // height 0.
    ground.Get<MeshCollider>()->SetMesh(plain);
    Object& bike = Build(R"({ "name": "bike", "layer": 3, "position": [0, 0.1, 0],
        "RigidBody": { "Mass": 200, "Inertia": [35, 35, 18], "CenterOfMass": [0, 0.55, 0],
                       "IsContinuous": true, "Interpolates": true },
        "BoxCollider": { "Size": [0.6, 0.8, 2], "Center": [0, 0.7, 0], "ExcludedLayers": 1 },
        "children": [
            { "name": "front", "position": [0, 0.38, 0.7], "WheelCollider": {} },
            { "name": "rear", "position": [0, 0.38, -0.7], "WheelCollider": {} } ] })");
    WheelCollider& rear = *bike.Find("rear")->Get<WheelCollider>();
    Frames(100);
    EXPECT_TRUE(rear.IsGrounded());
    EXPECT_EQ(rear.Ground(), ground.Get<Collider>());
    // The wheels' springs must come to rest for this; if they kept trembling, the bike would stay
    // awake.
    EXPECT_TRUE(bike.Get<RigidBody>()->IsAsleep());

    // The bike is asleep at this point, so the torque has to wake it as well as drive it.
    rear.SetMotorTorque(300);
    Frames(50);
    EXPECT_GT(bike.Position().Z, 1.5f);
    EXPECT_GT(rear.Rpm(), 100);
    EXPECT_NEAR(rear.HubPose().Position.Y, 0.31f, 0.02f);

    // Once inactive, the bike is out of the simulation. Its parts must still answer, with no speed
    // and no ground, and not with the values of the last step.
    bike.SetActive(false);
    Frame();
    EXPECT_EQ(bike.Get<RigidBody>()->Velocity(), Vector3::Zero);
    EXPECT_FALSE(rear.IsGrounded());
}

}  // namespace
}  // namespace Engine

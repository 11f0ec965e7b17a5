/*
 * Checks which collisions harm a vehicle, when a detachable part comes loose, and what a repair
 * does to the vehicle's mass and body. Build makes a gravity-free box of 1000 kg with one part
 * whose settings each test supplies, and it must run before Hit or any use of the references.
 * Collisions are handed straight to the damage controller and not simulated.
 */
#include "engine/physics/BoxCollider.h"
#include "game/driving/damage/VehicleDamageController.h"
#include "support/EngineTest.h"

namespace Zelvic {
namespace {

using Engine::Vector3;

/// A box of a vehicle, floating, with one part.
class LoosePartTest : public Engine::EngineTest {
protected:
    void Build(const std::string& part) {
        Engine::Object& vehicle = EngineTest::Build(R"({
            "RigidBody": { "Mass": 1000, "UsesGravity": false }, "BoxCollider": { "Size": [2, 1, 4] },
            "MeshRenderer": { "Form": "Box" }, "VehicleDamageController": {},
            "children": [ { "name": "Part", "position": [0, 0, 2.2], "BoxCollider": { "Size": [1, 0.2, 0.2] },
                            "DetachableObject": )" + part +
                                                    "} ] }");
        Damage = vehicle.Get<VehicleDamageController>();
        Body = vehicle.Get<Engine::RigidBody>();
        Part = vehicle.GetBelow<DetachableObject>();
        // One frame lets the new components start before a test uses them.
        Frame();
    }
    /// Blows on its front, each with this velocity; how many of them counted.
    int Hit(Vector3 velocity, std::size_t points = 1) {
        Engine::Object& wall =
            EngineTest::Build(R"({ "position": [0, 0, 50], "BoxCollider": {} })");
        // The points lie on the front face, at half the box's length of 4. Their second vector
        // points back into the vehicle, so a velocity along -Z presses in and one along +Z leads
        // away.
        const std::vector<Engine::ContactPoint> touched(points, {{0, 0, 2}, {0, 0, -1}});
        int counted = 0;
        Engine::Subscription heard =
            Damage->OnDamageAction.Add([&](const DamageData&) { ++counted; });
        Damage->TakeCollision({.Own = *Body->GetObject().Get<Engine::Collider>(),
                               .Other = *wall.Get<Engine::Collider>(),
                               .RelativeVelocity = velocity,
                               .Points = touched},
                              false);
        // The handler writes to a local counter, so it must be gone before this function returns.
        heard.Remove();
        return counted;
    }

    Engine::Ref<VehicleDamageController> Damage;
    Engine::Ref<Engine::RigidBody> Body;
    Engine::Ref<DetachableObject> Part;
};

TEST_F(LoosePartTest, OnlyBlowsIntoTheVehicleCount) {
    Build(R"({ "LooseForce": -1 })");
    // One collision counts at most three of its points, so four yield 3. Speed alone is not
    // enough: 20 m/s along the surface or away from it counts for nothing.
    const struct {
        const char* Name;
        Vector3 Velocity;
        std::size_t Points;
        int Counted;
    } cases[] = {{"head on", {0, 0, -20}, 1, 1},
                 {"of many points three", {0, 0, -20}, 4, 3},
                 {"too slow", {0, 0, -0.9f}, 1, 0},
                 {"along the surface", {20, 0, 0}, 1, 0},
                 {"away from it", {0, 0, 20}, 1, 0}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        EXPECT_EQ(Hit(c.Velocity, c.Points), c.Counted);
    }
}

TEST_F(LoosePartTest, ItLoosensAsItsForceAsks) {
    // A negative LooseForce never lets go and 0 is loose at once. With loose health, blows add up:
    // 4 + 4 + 4 = 12 passes 10. Without it each blow is judged alone, so 4 is too little and 10
    // just enough.
    const struct {
        const char* Name;
        std::string Part;
        std::vector<float> Forces;
        bool IsLoose;
    } cases[] = {{"nothing does", R"({ "LooseForce": -1 })", {1000}, false},
                 {"from the start", R"({ "LooseForce": 0 })", {}, true},
                 {"light blows add up", R"({ "LooseForce": 10 })", {4, 4, 4}, true},
                 {"or don't", R"({ "LooseForce": 10, "UseLooseHealth": false })", {4, 4, 4}, false},
                 {"one is enough", R"({ "LooseForce": 10, "UseLooseHealth": false })", {10}, true}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        Build(c.Part);
        for (const float force : c.Forces)
            Part->SetDamageForce(force);
        EXPECT_EQ(Part->IsLoose(), c.IsLoose);
        Frame();
        // Without a hinge it falls off at once.
        EXPECT_EQ(Part->IsDetached(), c.IsLoose);
    }
}

TEST_F(LoosePartTest, AfterAnyRepairTheVehicleWeighsWhatItDid) {
    for (const bool isSmooth : {false, true}) {
        SCOPED_TRACE(isSmooth);
        // The part is loose from the start but hangs on a hinge too strong to break. Its 15 kg are
        // taken off the vehicle: 1000 - 15 = 985. A repair must neither leave them with the
        // vehicle (1000) nor take them twice (970).
        Build(R"({ "LooseForce": 0, "Mass": 15, "BreakForce": 1e9, "Joints": [{}] })");
        Damage->SmoothMeshRestore = isSmooth;
        EXPECT_EQ(Body->Mass, 985);
        Damage->RestoreCar();
        for (int i = 0; i < 100; ++i)
            Frame();
        EXPECT_EQ(Body->Mass, 985);
        EXPECT_TRUE(Part->IsLoose() && !Part->IsDetached());
    }
}

TEST_F(LoosePartTest, ARepairThatIsBrokenOffLetsTheVehicleFall) {
    Build("{}");
    Damage->RestoreCar();
    Frame();
    // The repair holds the body kinematic while it runs. Without this check the last expectation
    // could pass although no repair had begun.
    ASSERT_TRUE(Body->IsKinematic);
    Damage->SetEnabled(false);
    EXPECT_FALSE(Body->IsKinematic);
}

}  // namespace
}  // namespace Zelvic

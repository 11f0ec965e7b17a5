// The motorcycle that is ridden by keys, in its own scene.

#include "game/proving_ground/motorcycle/MotorcycleController.h"

#include <cmath>

#include "engine/base/Angle.h"
#include "engine/input/Gamepad.h"
#include "engine/input/Keyboard.h"
#include "engine/input/NamedControls.h"
#include "game/driving/riders/Ragdoll.h"
#include "game/proving_ground/motorcycle/Display.h"
#include "support/EngineTest.h"

namespace Orvane::Vehicle {
namespace {

using Engine::Key;

// Loads the motorcycle's scene and works it as a player does, by keys and the stick, so the tests
// cover the way from the input to the bike, its lights and its dashboard.
class MotorcycleTest : public Engine::EngineTest {
protected:
    MotorcycleTest() {
        // The scene has to be loaded before the bike can be looked for in it.
        Restart(std::filesystem::current_path() / "content", "driving/Motorcycle");
        Ride(0.2f);
        Bike = Engine::Scenes::FindFirst<MotorcycleController>();
    }
    void Ride(float seconds) {
        for (float time = 0; time < seconds; time += Engine::Time::PhysicsStep)
            Frame();
    }
    // Holds the key for a tenth of a second and waits as long after letting go, so that two taps
    // in a row are seen as two.
    void Tap(Key key) {
        Engine::Keyboard::Press(key);
        Ride(0.1f);
        Engine::Keyboard::Release(key);
        Ride(0.1f);
    }
    // The Y of the up vector is the cosine of the tilt, so 0.95 allows about 18 degrees.
    bool IsUpright() const { return Bike->GetObject().Up().Y > 0.95f; }

    Engine::Ref<MotorcycleController> Bike;
};

TEST_F(MotorcycleTest, ItStandsRidesShiftsAndBrakes) {
    Ride(2);
    EXPECT_TRUE(IsUpright());
    EXPECT_LT(Bike->Speed(), 1);

    Engine::Keyboard::Press(Key::W);
    Ride(5);
    EXPECT_GT(Bike->Speed(), 80);
    EXPECT_GT(Bike->CurrentGear(), 0);
    Engine::Keyboard::Release(Key::W);
    Engine::Keyboard::Press(Key::Space);
    // Space stays down during the checks, so the brake light is looked at while the bike still
    // brakes. By then the gearbox must have shifted back to gear 0 by itself.
    Ride(4);
    EXPECT_TRUE(Bike->BrakeLight->IsActive());
    EXPECT_LT(Bike->Speed(), 5);
    EXPECT_EQ(Bike->CurrentGear(), 0);
    EXPECT_TRUE(IsUpright());
}

TEST_F(MotorcycleTest, HalfTheSteeringLeansItAQuarterAsFar) {
    Engine::Keyboard::Press(Key::W);
    Ride(4);
    for (const float stick : {0.5f, 1.0f}) {
        Engine::Gamepad::Move(Engine::PadAxis::LeftX, stick);
        Ride(2.5f);
        // Read back from the axis, so that the expected lean follows the steering that the game
        // sees and not the raw stick.
        const float steering = Engine::NamedControls::Axis("Horizontal");
        const Engine::Vector3 up = Bike->MotorcycleMesh->LocalRotation() * Engine::Vector3::Up;
        // The lean grows with the square of the steering: 0.5 gives 45 * 0.25 = 11.25 degrees, and
        // 1 gives the full 45. The arcsine of the up vector's X is the lean of the mesh.
        EXPECT_NEAR(std::asin(up.X) * Engine::DegreesPerRadian, 45 * steering * steering, 1);
    }
}

TEST_F(MotorcycleTest, ItsSwitchesShowOnItAndOnTheDashboard) {
    // The dashboard is still inactive here, which is why the search is given true.
    const auto& dashboard = *Bike->GetObject().GetBelow<Display>(true);
    EXPECT_FALSE(dashboard.GetObject().IsActive());
    Tap(Key::C);
    EXPECT_TRUE(dashboard.GetObject().IsActive());
    Tap(Key::L);
    EXPECT_TRUE(Bike->HeadLight->IsActive());
    EXPECT_TRUE(dashboard.HeadLightIcon->IsActive());

    Tap(Key::E);
    EXPECT_TRUE(Bike->TurnRightLight->IsActive());
    // The light blinks: it is on just after the tap and dark half a second later, though nobody
    // has switched it off.
    Ride(0.5f);
    EXPECT_FALSE(Bike->TurnRightLight->IsActive());
    // The left light takes over from the right one, and a second tap of the same key ends it.
    Tap(Key::Q);
    EXPECT_TRUE(Bike->TurnLeftLight->IsActive());
    EXPECT_FALSE(Bike->TurnRightLight->IsActive());
    Tap(Key::Q);
    EXPECT_FALSE(Bike->TurnLeftLight->IsActive());
}

TEST_F(MotorcycleTest, WhoHitsTheBarrierFliesOffAndTheBikeFalls) {
    // Looked up before the crash, since the rider may no longer be below the bike once he has been
    // thrown off.
    const Engine::Ref<Ragdoll> rider = Bike->GetObject().GetBelow<Ragdoll>();
    Engine::Keyboard::Press(Key::W);
    // Rides on a second at a time until the crash. The limit of 20 makes a bike that hits nothing
    // fail the next check instead of riding for ever.
    for (int tries = 0; tries < 20 && !Bike->IsCrashed(); ++tries)
        Ride(1);
    EXPECT_TRUE(Bike->IsCrashed());
    Ride(2);
    EXPECT_FALSE(IsUpright());
    EXPECT_EQ(rider->Bodies().size(), Ragdoll::BodyCount);
}

}  // namespace
}  // namespace Orvane::Vehicle

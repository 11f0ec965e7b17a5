// Drivers of the computer in cars, on the proving ground.

#include <fmt/format.h>

#include "engine/assets/Assets.h"
#include "game/bike/TestRider.h"
#include "game/driving/wheels/Wheel.h"
#include "game/proving_ground/riders/DriftAIControl.h"
#include "game/proving_ground/riders/PursuitAIControl.h"
#include "game/proving_ground/riders/RaceAIControl.h"
#include "game/race/track/Circuit.h"
#include "support/EngineTest.h"

namespace Zelvic {
namespace {

using Engine::Vector3;

class DriversTest : public Engine::EngineTest {
protected:
    DriversTest() {
        // The order counts: the content must be open before Theme can be fetched, and Theme comes
        // before the circuit that uses its colours.
        Engine::Assets::Open(Engine::AssetIndex::Scan("content", Problems));
        Engine::Assets::Get<Engine::DataAsset>("Theme");  // the colours that a circuit names
        Engine::Object::Create("Ground").Add<Orvane::Race::Circuit>().Build("ProvingGround");
    }

    // Only X and Z of the place are used; the height is fixed at 0.1. The heading is in degrees
    // about Y: 90 looks along +X and 270 along -X.
    CarController& Add(std::string_view vehicle, Vector3 place, float heading) {
        constexpr std::string_view scene =
            R"({{ "name": "Vehicle", "use": "{}", "position": [{}, 0.1, {}], "rotation": [0, {}, 0] }})";
        return *Build(fmt::format(scene, vehicle, place.X, place.Z, heading))
                    .GetBelow<CarController>();
    }
    CarController& AddPursuer(Vector3 place, float heading, const CarController& prey) {
        CarController& car = Add("driving/Pursuer", place, heading);
        // Holds the address of the prey's body, so the prey has to exist for as long as the
        // pursuer drives.
        car.GetObject().Get<PursuitAIControl>()->TargetRB = &prey.RB();
        return car;
    }
    template <class Step>
    void Drive(float seconds, const Step& step) {
        for (float time = 0; time < seconds; time += Engine::Time::PhysicsStep) {
            Frame();
            step();
        }
    }
    /// Seconds until it is so; none within the given time.
    template <class Condition>
    std::optional<float> DriveUntil(float seconds, const Condition& condition) {
        // The condition is asked before each frame, so what is already so gives 0 seconds. That
        // still counts as found, because the optional then holds a value.
        for (float time = 0; time < seconds; time += Engine::Time::PhysicsStep) {
            if (condition()) return time;
            Frame();
        }
        return {};
    }
};

TEST_F(DriversTest, TheRaceDriverLapsTheTrackAndTouchesNothing) {
    CarController& car = Add("driving/RaceDriver", {0, 0, -114}, 270);
    int touches = 0;
    car.CollisionAction.Add([&](VehicleController&, const Engine::Contact&) { ++touches; });
    Drive(100, [] {});
    const auto& driver = *car.GetObject().Get<RaceAIControl>();
    EXPECT_EQ(touches, 0);
    // The distance keeps growing from lap to lap, so this asks for more than two laps in the 100
    // seconds.
    EXPECT_GT(driver.ProgressDistance(), 2 * driver.AIPath->Length());
}

TEST_F(DriversTest, TheDriftDriverSlidesAndStaysOnHisField) {
    const Vector3 middle{45, 0, -4};
    CarController& car = Add("driving/DriftDriver", middle, 0);
    int steps = 0;
    int slidingSteps = 0;
    Drive(60, [&] {
        ++steps;
        // Adds 1 for a step in which the car slides, otherwise 0. The least speed leaves out steps
        // where the car hardly moves and the angle of its velocity says little.
        slidingSteps += car.CurrentSpeed() > 3 && std::abs(car.VelocityAngle()) > 15;
        const Vector3 place = car.Position() - middle;
        // Measured from the middle, so the limits are half sizes: the car has a field of 124 by
        // 48.
        ASSERT_LT(std::abs(place.X), 62);
        ASSERT_LT(std::abs(place.Z), 24);
    });
    EXPECT_GT(slidingSteps, steps / 10);
    const auto& driver = *car.GetObject().Get<DriftAIControl>();
    EXPECT_GT(driver.ProgressDistance(), 2 * driver.AIPath->Length());
}

TEST_F(DriversTest, ThePursuerCatchesWhoFlees) {
    CarController& prey = Add("vehicle/Car", {-60, 0, -80}, 90);
    CarController& car = AddPursuer({-85, 0, -80}, 90, prey);
    TestRider rider;
    prey.CarControl = &rider;
    float time = 0;
    // The condition also drives the prey, once before each frame: full throttle below 70, none
    // above, and steering that swings between -0.3 and 0.3. The pursuer starts 25 behind and has
    // to come within 4.5.
    const auto caught = DriveUntil(30, [&] {
        time += Engine::Time::PhysicsStep;
        rider.Throttle = prey.SpeedInHour() < 70 ? 1 : 0;
        rider.Steering = 0.3f * std::sin(2 * time);
        return Distance(prey.Position(), car.Position()) < 4.5f;
    });
    EXPECT_TRUE(caught);
    // The car is still in the scene when the local rider goes out of scope, so its pointer is
    // cleared first.
    prey.CarControl = nullptr;
}

TEST_F(DriversTest, ThePursuerFreesHimselfFromACorner) {
    const Vector3 corner{-107, 0, 19};
    const CarController& prey = Add("vehicle/Car", {-90, 0, 0}, 90);
    // At -45 degrees he faces -X and +Z, while the prey lies 17 along +X and 19 along -Z, right
    // behind him. Driving straight ahead cannot bring him there.
    const CarController& car = AddPursuer(corner, -45, prey);
    EXPECT_TRUE(DriveUntil(20, [&] { return Distance(car.Position(), prey.Position()) < 5; }));
}

TEST_F(DriversTest, AWreckIsRepairedAndDrivesOn) {
    const CarController& car = Add("driving/RaceDriver", {0, 0, -114}, 270);
    car.EngineDamageableObject->Kill();
    car.Wheels[0]->Kill();
    // The engine and a wheel were destroyed before the first frame, so the car has 30 seconds both
    // to be repaired and to gather speed.
    EXPECT_TRUE(DriveUntil(30, [&] { return car.CurrentSpeed() > 10; }));
    EXPECT_FALSE(car.IsWrecked());
}

TEST_F(DriversTest, WhoHasNowhereToGoPressesNoPedal) {
    // Made by Add and not by AddPursuer, so the test gives him no target, and he is expected to
    // hold the hand brake.
    const CarController& car = Add("driving/Pursuer", {0, 0, 0}, 0);
    Drive(1, [] {});
    EXPECT_TRUE(car.HandBrake());

    CarController& racer = Add("driving/RaceDriver", {0, 0, -114}, 270);
    // The loop changes the path's own waypoints, not copies. With a limit of 0 everywhere the
    // driver has no speed to reach, and he must leave the brake alone as well as the throttle.
    for (WaypointData& waypoint : AIPath::FirstPath()->Waypoints)
        waypoint.SpeedLimit = 0;
    Drive(1, [] {});
    EXPECT_EQ(racer.Acceleration(), 0);
    EXPECT_EQ(racer.BrakeReverse(), 0);
}

TEST_F(DriversTest, AZoneFillsTheBoostAndHasTheDriverUseIt) {
    CarController& car = Add("driving/RaceDriver", {0, 0, -114}, 270);
    car.Engine.EnableBoost = true;
    // The zone lies 30 ahead of the car, which faces -X, so the driver comes to it on his way.
    Build(R"({ "name": "Zone", "use": "driving/BoostZone", "position": [-30, 0, -116] })");
    EXPECT_TRUE(DriveUntil(10, [&] { return car.InBoost(); }));
    EXPECT_TRUE(DriveUntil(10, [&] { return !car.Boost(); }));
}

}  // namespace
}  // namespace Zelvic

/*
 * Rides the bike of the fixture through whole manoeuvres and checks the outcome within tolerances.
 * The tests set the inputs of Rider, which the bike reads as its controls, let time pass with Ride
 * and then read speed, lean and crash state. RollAt gives a speed at once where getting up to it
 * is not the point. Inputs stay as they are until a test changes them, so later steps build on
 * earlier ones.
 */
#include "BikeTest.h"

namespace Zelvic {
namespace {

class BikeRideTest : public BikeTest {};

TEST_F(BikeRideTest, ItShiftsUpToItsTopSpeedAndBrakesStraight) {
    std::vector<int> gears;
    Bike->OnChangeGearAction.Add([&](int gear) { gears.push_back(gear); });
    Rider.Throttle = 1;
    Ride(6);
    EXPECT_GT(Bike->CurrentSpeed(), 50);
    Ride(8);
    EXPECT_NEAR(Bike->CurrentSpeed(), 80, 3);
    // Each gear is reported once and in order, the first included, so the gearbox never shifts
    // back and forth on the way up.
    EXPECT_EQ(gears, (std::vector{1, 2, 3, 4, 5, 6}));

    Rider.Throttle = 0;
    Rider.Brake = 1;
    const float start = Bike->Position().Z;
    Ride(4);
    EXPECT_LT(Bike->CurrentSpeed(), 2);
    // Slowing evenly from 80 to 0 in 4 s takes 80 * 4 / 2 = 160 m, so 180 m leaves a little room.
    EXPECT_LT(Bike->Position().Z - start, 180);
    EXPECT_NEAR(Bike->Position().X, 0, 0.1f);
}

TEST_F(BikeRideTest, ItLeansIntoACircleOfTheRadiusThatItSteers) {
    Rider.Steering = 0.5f;
    Rider.Throttle = 0.06f;
    Bike->HorizontalTargetControl = 0.5f;
    RollAt({0, 0, 10});
    Ride(2);
    // The lean is the steering's share of the greatest angle at this speed, so half the steering
    // gives half of what SpeedRollAngle holds.
    EXPECT_NEAR(Lean(), 0.5f * Bike->Bike.SpeedRollAngle.At(Bike->CurrentSpeed()), 1);

    const float steer = Bike->CurrentSteerAngle() * Engine::RadiansPerDegree;
    const float wheelbase = 1.4f;
    // The radius follows from the steering angle and the lean. With 5 degrees of steering and 30
    // of lean it is 1.4 / (0.0875 * 0.866), about 18.5 m.
    const float radius =
        wheelbase / (std::tan(steer) * std::cos(Lean() * Engine::RadiansPerDegree));
    // Speed divided by the turning rate about the vertical axis, in radians per second, is the
    // radius really ridden.
    EXPECT_NEAR(Bike->CurrentSpeed() / Bike->RB().AngularVelocity().Y, radius, radius * 0.1f);
}

// At each speed the bike is thrown from full right under throttle to full left without it. It may
// slip by up to 16 degrees at first, but must be down to 8 after 3 s, with both wheels on the
// ground, and stand upright within 1 s of letting go.
TEST_F(BikeRideTest, FullSteeringAtAnySpeedHoldsTheRoad) {
    for (const float speed : {10.0f, 25.0f, 50.0f, 75.0f}) {
        SCOPED_TRACE(speed);
        // Back to the start and upright, so that nothing of the last speed's ride carries over.
        Bike->RB().SetPlace({});
        RollAt({0, 0, speed});
        Rider.Steering = Bike->HorizontalTargetControl = 1;
        Rider.Throttle = 1;
        Ride(1.5f);
        EXPECT_LT(std::abs(Bike->VelocityAngle()), 16);
        Rider.Steering = Bike->HorizontalTargetControl = -1;
        Rider.Throttle = 0;
        Ride(3);
        EXPECT_FALSE(Bike->InCrash());
        EXPECT_TRUE(Bike->FrontWheel().IsGrounded() && Bike->RearWheel().IsGrounded());
        EXPECT_LT(std::abs(Bike->VelocityAngle()), 8);
        EXPECT_LT(Lean(), -15);
        Rider.Steering = Bike->HorizontalTargetControl = 0;
        Ride(1);
        EXPECT_NEAR(Lean(), 0, 1);
    }
}

TEST_F(BikeRideTest, OnlyBlowsAndBadLandingsThrowItDown) {
    const auto blow = [&](Engine::Vector3 change) {
        Bike->RB().SetVelocity(Bike->RB().Velocity() + change);
        Ride(0.06f);
    };
    // The blows alternate in direction so that the speed does not run away: from 30 it goes to 44
    // and back to 30. It stops at the first crash.
    const auto isDownAfterBlows = [&](Engine::Vector3 change) {
        for (int i = 0; i < 30 && !Bike->InCrash(); ++i)
            blow(i % 2 ? -change : change);
        return Bike->InCrash();
    };
    RollAt({0, 0, 30});
    EXPECT_FALSE(isDownAfterBlows({0, 0, 8}));
    EXPECT_TRUE(isDownAfterBlows({0, 0, 14}));

    // Put to sleep at full speed, it has hit nothing.
    for (int i = 0; i < 30; ++i) {
        RollAt({0, 0, 60});
        Bike->RB().Sleep();
        Frame();
    }
    EXPECT_FALSE(Bike->InCrash());

    // In the air, tilted by more than 90 degrees.
    Bike->RB().SetPlace({{0, 5, 0}, Engine::Quaternion::Euler(0, 0, 100)});
    // A fall of 0.1 s covers only some 5 cm, so the bike is still high in the air and it is the
    // tilt that counts, not a landing.
    Ride(0.1f);
    EXPECT_TRUE(Bike->InCrash());
}

TEST_F(BikeRideTest, AFallenBikeLiesOnTheGroundAndRidesAgainAfterAReset) {
    int crashes = 0;
    Bike->OnCrashAction.Add([&] { ++crashes; });
    Rider.Throttle = 1;
    RollAt({0, 0, 30});
    Bike->RequestCrash();
    // A bike that is already down does not crash again, so the listener is called once for both
    // requests.
    Bike->RequestCrash();
    Ride(4);
    EXPECT_EQ(crashes, 1);
    EXPECT_FALSE(Bike->EngineIsOn());
    EXPECT_GT(std::abs(Lean()), 60);
    EXPECT_GT(Bike->Position().Y, 0);

    const auto& wholeForm = *Bike->GetObject().Find("Wreck")->Get<Engine::Collider>();
    // Lying down, the collider of the whole form meets everything except the THROWN layer. After
    // the reset its mask excludes all layers, so it touches nothing while the bike rides.
    EXPECT_EQ(wholeForm.ExcludedLayers(), Layers::Mask(Layers::THROWN));

    Bike->ResetVehicle();
    EXPECT_EQ(wholeForm.ExcludedLayers(), ~0u);
    Ride(4);
    // The throttle is still open from before the crash, so the bike drives off without a new
    // input.
    EXPECT_GT(Bike->CurrentSpeed(), 15);
    EXPECT_NEAR(Lean(), 0, 1);
    EXPECT_NEAR(Bike->Position().Y, 0, 0.05f);
}

TEST_F(BikeRideTest, APausedBikeStandsStillAndCannotFall) {
    RollAt({0, 0, 30});
    Bike->SetPaused(true);
    // A request made during the pause is dropped, not kept for later: the bike is still up after
    // it goes on.
    Bike->RequestCrash();
    const Engine::Vector3 place = Bike->Position();
    Ride(1);
    EXPECT_EQ(Bike->Position(), place);
    Rider.Throttle = 1;
    Bike->SetPaused(false);
    Ride(2);
    EXPECT_FALSE(Bike->InCrash());
    EXPECT_GT(Bike->CurrentSpeed(), 10);
}

}  // namespace
}  // namespace Zelvic

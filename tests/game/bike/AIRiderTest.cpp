// The computer's rider: line following, sight and overtaking.

#include "RidersTest.h"
#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/ai/AIOvertake.h"
#include "game/bike/ai/AISensor.h"

namespace Orvane::Vehicle::AI {
namespace {

using Engine::Vector3;

// Each test puts bikes on the track by hand, lets frames pass and then reads what the rider's
// parts decided, so the places and speeds in the tests are chosen to fit the expected numbers.
class AIRiderTest : public RidersTest {};

// The table fits a limit of 50. Throttle is the missing speed divided by AccelSensitivity and held
// to 1: (50 - 45) / 10 = 0.5, while 20 / 10 gives 1. The brake is the excess divided by
// BrakeSensitivity: (60 - 50) / 20 = 0.5. Behind a slower bike that bike's speed takes the place
// of the limit: (30 - 20) / 20 = 0.5.
TEST_F(AIRiderTest, HeHoldsTheLimitAndKeepsBehindOthers) {
    BikeControllerComponent& bike = AddBike({0, 0, 10});
    BikeControllerComponent& slowBike = AddBike({0, 0, 14});
    AIFollowSpline& rider = bike.FollowSpline();
    rider.AccelSensitivity = 10;
    rider.BrakeSensitivity = 20;
    rider.StartFollowSpline();

    const struct {
        const char* Name;
        float Speed, SpeedAhead, Throttle, Brake;
        // How far to the side the slow bike stands. At 2 m it no longer holds him back, and he
        // opens the throttle as if the road were free.
        float Beside = 0;  // m
    } cases[] = {{"far too slow", 30, -1, 1, 0},         {"too slow", 45, -1, 0.5f, 0},
                 {"at the limit", 50, -1, 0, 0},         {"too fast", 60, -1, 0, 0.5f},
                 {"behind a slow one", 30, 20, 0, 0.5f}, {"past a slow one", 30, 20, 1, 0, 2}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        // The frame of the case before has moved both bikes, so each case starts from the same
        // places, and the progress is worked out anew after the jump.
        bike.RB().SetPlace({{0, 0, 10}, {}});
        bike.RacingVehicle().InitializeProgressDistance();
        slowBike.RB().SetPlace({{c.Beside, 0, 14}, {}});
        RollAt(bike, c.Speed);
        // A SpeedAhead of -1 means that nobody is ahead. The slow bike then merely stands there,
        // and the rider is not told of it.
        RollAt(slowBike, std::max(c.SpeedAhead, 0.0f));
        rider.AheadCar = c.SpeedAhead < 0 ? nullptr : &slowBike.RB();
        rider.DistanceToAheadCollider = 0;
        Frame();
        EXPECT_NEAR(rider.Acceleration(), c.Throttle, 0.05f);
        EXPECT_NEAR(rider.BrakeReverse(), c.Brake, 0.05f);
    }
}

// He starts 3 m beside the line. After 2 s he is still in his lane though already riding, and
// after 8 s he has come over to the line at X = 0.
TEST_F(AIRiderTest, OffTheGridHeKeepsHisLaneAndThenTakesTheLine) {
    BikeControllerComponent& bike = AddBike({3, 0, 60});
    bike.RacingVehicle().StartRacing();
    Ride(2);
    EXPECT_NEAR(bike.Position().X, 3, 0.5f);
    EXPECT_GT(bike.CurrentSpeed(), 10);
    Ride(6);
    EXPECT_NEAR(bike.Position().X, 0, 0.8f);

    // As far as those beside him let him steer.
    AIFollowSpline& rider = bike.FollowSpline();
    // The sensor writes HorizontalClamp too, so it has to pause or it could replace the bounds
    // that are set here.
    bike.Sensor().PauseSensor(true);
    // X is the lower bound of the steering and Y the upper one, so he has to steer at least 0.2 to
    // the right even where the line asks for less.
    rider.HorizontalClamp = {0.2f, 1};
    Frame();
    EXPECT_GE(rider.Horizontal(), 0.2f);
    rider.HorizontalClamp = {0.2f, -0.3f};  // no way is left: the left one counts
    Frame();
    // The bounds have crossed, so no value can meet both. The result has to be exactly one of
    // them, whichever side it falls on.
    EXPECT_FLOAT_EQ(rider.Horizontal(), rider.Horizontal() < 0 ? -0.3f : 0.2f);
}

// The sensor's finds are checked first on an empty road, then with one bike ahead and one at the
// right, and last by what they do to the steering of AIFollowSpline.
TEST_F(AIRiderTest, HeSeesOthersAheadAndBesideHimButNotHimself) {
    BikeControllerComponent& bike = AddBike({0, 0, 10});
    AISensor& eyes = bike.Sensor();
    eyes.InitializeSensor();
    Ride(0.5f);
    EXPECT_EQ(eyes.Ahead().Body(), nullptr);
    EXPECT_EQ(eyes.Left().Body(), nullptr);
    EXPECT_EQ(eyes.Right().Body(), nullptr);

    BikeControllerComponent& ahead = AddBike({0, 0, 20});
    BikeControllerComponent& right = AddBike({1.3f, 0, 11});
    Ride(0.5f);
    EXPECT_EQ(eyes.Ahead().Body(), &ahead.RB());
    // The places are 10 m apart, but the distance counts to the other's collider, which begins
    // nearer than the middle of the bike.
    EXPECT_NEAR(eyes.DistanceToAheadCollider(), 9, 0.3f);
    EXPECT_EQ(eyes.Right().Body(), &right.RB());
    EXPECT_EQ(eyes.Left().Body(), nullptr);
    EXPECT_LT(bike.FollowSpline().HorizontalInputOffset, 0);  // away from it
    // The upper bound is the one to the right, so he cannot steer fully into the bike beside him.
    EXPECT_LT(bike.FollowSpline().HorizontalClamp.Y, 1);

    // Without the permission the others no longer bend his steering: the offset returns to 0 and
    // the bounds to the full range, though both bikes are still there.
    eyes.SetOvertakePermission(false);
    Ride(0.1f);
    EXPECT_EQ(bike.FollowSpline().HorizontalInputOffset, 0);
    EXPECT_EQ(bike.FollowSpline().HorizontalClamp, (Engine::Vector2{-1, 1}));
}

// The bike is set down facing backwards, 35 m and then 45 m behind its place. At 35 m it stays at
// Z = 65; at 45 m it is put back to Z = 100. The longer distance has to come last, since the
// checks after the loop look at a bike that was put back.
TEST_F(AIRiderTest, WhoRidesAwayFromHisPlaceOnTheLineIsPutBackThere) {
    BikeControllerComponent& bike = AddBike({0, 0, 100});
    bike.RacingVehicle().StartRacing();
    const float progress = bike.RacingVehicle().ProgressDistance();
    for (const float astray : {35, 45}) {
        bike.RB().SetPlace({{3, 0, 100 - astray}, Engine::Quaternion::Euler(0, 180, 0)});
        Frame();
        EXPECT_NEAR(bike.Position().Z, astray < 40 ? 100 - astray : 100, 1);
    }
    EXPECT_NEAR(bike.RacingVehicle().ProgressDistance(), progress, 1);
    EXPECT_GT((bike.Rotation() * Engine::Vector3::Forward).Z, 0.9f);
}

TEST_F(AIRiderTest, WhoWaitsForHisStartIsLeftInHisBox) {
    constexpr float BesideLine = 8;  // m
    BikeControllerComponent& bike = AddBike({BesideLine, 0, 100});
    bike.FollowSpline().StartFollowSpline();
    Ride(10);
    EXPECT_GT(bike.FollowSpline().Acceleration(), 0);
    EXPECT_NEAR(bike.Position().X, BesideLine, 0.5f);
}

// The expected steering fits 1.5 - distance, held between 0 and 1: at 1 m it is 0.5, below 0.5 m
// it stays at 1 and from 1.5 m on it is 0. The distance is handed over, so the other bike's real
// place, 20 m to the side, does not matter.
TEST_F(AIRiderTest, HeSteersMoreToPassTheNearerHeIs) {
    BikeControllerComponent& bike = AddBike({0, 0, 10});
    BikeControllerComponent& other = AddBike({20, 0, 10});
    AIOvertake& overtake = bike.OvertakeControl();
    const struct {
        float Distance, Steering;
    } cases[] = {{0.4f, 1}, {0.5f, 1}, {1, 0.5f}, {2, 0}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Distance);
        overtake.SetOvertaking(&other.RB(), true, c.Distance, 1.7f);
        EXPECT_TRUE(overtake.IsOvertaking());
        EXPECT_FLOAT_EQ(overtake.Horizontal(), c.Steering);
        EXPECT_FLOAT_EQ(bike.FollowSpline().TargetOffset, 1.7f);
    }
    EXPECT_FLOAT_EQ(overtake.HorizontalInputWeight(), 0.1f);

    // Nobody to pass: all goes back to the line.
    for (int i = 0; i < 60; ++i)
        overtake.SetOvertaking(nullptr, false, 100, 0);
    EXPECT_FALSE(overtake.IsOvertaking());
    EXPECT_EQ(overtake.Horizontal(), 0);
    EXPECT_EQ(overtake.HorizontalInputWeight(), 0);
    EXPECT_EQ(bike.FollowSpline().TargetOffset, 0);
}

}  // namespace
}  // namespace Orvane::Vehicle::AI

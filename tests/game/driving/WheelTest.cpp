/*
 * Checks the wheels of a bike: set-up without a vehicle, braking, grip, loss and repair. The tests
 * reach the wheels through the bike and read the outcome from the wheel collider, to which brake
 * torque and friction are handed on only as frames run. So each test lets time pass between a
 * change and its check.
 */
#include "game/bike/BikeTest.h"
#include "game/bike/model/RaceTires.h"
#include "game/driving/wheels/BikeWheel.h"

namespace Zelvic {
namespace {

class WheelTest : public BikeTest {};

TEST_F(WheelTest, WithoutAVehicleItTakesItselfAway) {
    Engine::Object& loose = Build(R"({ "WheelCollider": {}, "BikeWheel": {} })");
    // Finding no vehicle above it, the component reports a problem and removes itself, leaving the
    // object in place.
    loose.Get<BikeWheel>()->Initialize();
    EXPECT_EQ(loose.Get<BikeWheel>(), nullptr);
    EXPECT_EQ(TakeProblems(), std::vector<std::string>{"[Wheel] Parents without CarController"});
}

TEST_F(WheelTest, BrakesTakeHoldGraduallyAndLetGoAtOnce) {
    const Wheel& wheel = Bike->RearWheel();
    RollAt({0, 0, 60});
    Rider.Throttle = 1;
    Ride(0.5f);
    Rider.Throttle = 0;
    Rider.Brake = 1;
    Ride(0.06f);  // the command is read in one step, handed on in the next
    // Shortly after the lever is pulled only 4 percent of the full torque is on, and a second
    // later more than 80. Letting go brings it to 0 within the same 0.06 s.
    const float share = 0.04f;
    EXPECT_FLOAT_EQ(wheel.Collider().BrakeTorque(), wheel.MaxBrakeTorque * share);
    Ride(1);
    EXPECT_GT(wheel.Collider().BrakeTorque(), wheel.MaxBrakeTorque * 0.8f);
    Rider.Brake = 0;
    Ride(0.06f);
    EXPECT_EQ(wheel.Collider().BrakeTorque(), 0);
}

TEST_F(WheelTest, GroundAndTyreDecideTheGripTogether) {
    struct Tyre : Engine::Owner {
        float Grip() const { return 0.9f; }
    } tyre;
    Wheel& wheel = Bike->FrontWheel();
    Bike->RaceTires().FrontTire.SetTire(Orvane::TireType::MEDIUM);  // neither more nor less
    // The same provider added twice counts twice: 0.9 * 0.9 = 0.81, in both directions of
    // friction.
    wheel.AddStiffnessMultiplier(FloatProvider::Of<&Tyre::Grip>(tyre));
    wheel.AddStiffnessMultiplier(FloatProvider::Of<&Tyre::Grip>(tyre));
    Frame();
    EXPECT_FLOAT_EQ(wheel.Collider().ForwardFriction().Stiffness, 0.81f);
    EXPECT_FLOAT_EQ(wheel.Collider().SidewaysFriction().Stiffness, 0.81f);
}

TEST_F(WheelTest, ADestroyedWheelRollsAwayAndComesBackWhenRepaired) {
    Wheel& wheel = Bike->FrontWheel();
    Engine::Object& view = Engine::Object::Create("View", wheel.GetObject());
    wheel.SetView(&view);
    wheel.Kill();
    Frame();
    EXPECT_FALSE(wheel.IsGrounded());
    // The lost wheel's view leaves the bike and gets a body of its own. The repair has to undo
    // both, or the view would go on rolling by itself.
    EXPECT_EQ(view.Parent(), nullptr);
    EXPECT_NE(view.Get<Engine::RigidBody>(), nullptr);

    wheel.RestoreObject();
    Ride(1);
    EXPECT_TRUE(wheel.IsGrounded());
    EXPECT_EQ(view.Parent(), &wheel.GetObject());
    EXPECT_EQ(view.Get<Engine::RigidBody>(), nullptr);
}

TEST_F(WheelTest, ABikeThatLosesOneFallsAndStaysAboveTheGround) {
    RollAt({0, 0, 20});
    Bike->RearWheel().Kill();
    Ride(3);
    EXPECT_TRUE(Bike->InCrash());
    EXPECT_GT(Bike->RB().WorldCenterOfMass().Y, 0);
}

}  // namespace
}  // namespace Zelvic

/*
 * Drives a bike from the BikeTest fixture through its controller and checks engine torque, speed
 * limit, reverse gear, handbrake and engine repair. Each test sets the rider's inputs, lets time
 * pass with Ride or sets a speed with RollAt, then reads the results off the bike. Torque and
 * limit multipliers come from providers tied to an owner object.
 */
#include "game/bike/BikeTest.h"

namespace Zelvic {
namespace {

class CarControllerTest : public BikeTest {};

TEST_F(CarControllerTest, TheSpeedLimitTakesTheTorqueAway) {
    Rider.Throttle = 1;
    RollAt({0, 0, 30});
    const float full = Bike->CurrentMotorTorque();
    // The bike rolls at 30 m/s throughout. A limit of 0 stands for no limit, 90 is too far off to
    // matter, 40 leaves half the torque, and a limit at or below the speed leaves none.
    const struct {
        float Limit;  // m/s
        float Share;
    } cases[] = {{0, 1}, {90, 1}, {40, 0.5f}, {30, 0}, {20, 0}};
    for (const auto& c : cases) {
        Bike->Engine.SpeedLimit = c.Limit;
        EXPECT_NEAR(Bike->CurrentMotorTorque(), full * c.Share, 0.02f) << c.Limit;
    }
}

TEST_F(CarControllerTest, OthersHaveASayInTheTorque) {
    struct Say : Engine::Owner {
        explicit Say(float value) : Value(value) {}
        float Get() const { return Value; }
        float Value;
    } half(0.5f);
    auto most = std::make_unique<Say>(0.8f);
    const auto first = FloatProvider::Of<&Say::Get>(half);
    const auto second = FloatProvider::Of<&Say::Get>(*most);
    const float alone = Bike->MaxMotorTorque();
    // Multipliers are multiplied together: 0.5 * 0.8 = 0.4 of the torque, and 0.8 once the first
    // is removed.
    Bike->AddEngineMaxTorqueMultiplierGenerator(first);
    Bike->AddEngineMaxTorqueMultiplierGenerator(second);
    EXPECT_FLOAT_EQ(Bike->MaxMotorTorque(), alone * 0.4f);
    Bike->RemoveEngineMaxTorqueMultiplierGenerator(first);
    EXPECT_FLOAT_EQ(Bike->MaxMotorTorque(), alone * 0.8f);

    Bike->Engine.SpeedLimit = 10;
    Bike->Engine.AddSpeedLimitMultiplierGenerator(first);
    Bike->Engine.AddSpeedLimitMultiplierGenerator(second);
    EXPECT_FLOAT_EQ(Bike->Engine.CurrentSpeedLimit(), 3);
    // Destroying the owner drops its factor without a call to remove it, so 10 * 0.5 * 0.8 = 3
    // becomes 10 * 0.5 = 5.
    most.reset();
    EXPECT_FLOAT_EQ(Bike->Engine.CurrentSpeedLimit(), 5) << "who is gone has no say";
}

TEST_F(CarControllerTest, TheBrakeDrivesBackFromAStandstillAndTheThrottleThenBrakes) {
    Rider.Brake = 1;
    Ride(3);
    EXPECT_EQ(Bike->CurrentGear(), -1);
    EXPECT_NEAR(Bike->CurrentSpeed(), Bike->Bike.TargetReverseSpeed, 0.1f);
    EXPECT_EQ(Bike->VehicleDirection(), -1);

    Rider.Brake = 0;
    Rider.Throttle = 1;
    Ride(3);
    EXPECT_GT(Bike->CurrentGear(), 0);
    EXPECT_EQ(Bike->VehicleDirection(), 1);
}

TEST_F(CarControllerTest, TheHandbrakeHoldsABikeWithTheThrottleOpen) {
    Rider.HoldsHandBrake = true;
    Ride(2);
    Rider.Throttle = 1;
    Ride(3);
    EXPECT_LT(Bike->CurrentSpeed(), 0.1f);
    Rider.HoldsHandBrake = false;
    Ride(1);
    EXPECT_GT(Bike->CurrentSpeed(), 5);
}

TEST_F(CarControllerTest, ABrokenEngineStartsAgainOnceRepaired) {
    auto& engine = Engine::Object::Create("Engine", Bike->GetObject()).Add<DamageableObject>();
    Bike->EngineDamageableObject = &engine;
    engine.Kill();
    Bike->StopEngine();
    // The throttle stays open from here on, so the repair alone has to bring the engine back.
    Rider.Throttle = 1;
    Ride(3);
    EXPECT_FALSE(Bike->EngineIsOn());
    engine.RestoreObject();
    Ride(2);
    EXPECT_TRUE(Bike->EngineIsOn());
    EXPECT_GT(Bike->CurrentSpeed(), 5);
}

}  // namespace
}  // namespace Zelvic

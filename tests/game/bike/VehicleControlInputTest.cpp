/*
 * Checks how several control inputs become one: steering and throttle are averages by the weights
 * the inputs claim, with locked inputs left out, and the hand brake is on when an input pulls it.
 * The mixer gets plain pointers to inputs that live in the test, and they can be taken out by
 * pointer or by type.
 */
#include "game/bike/vehicle/VehicleControlInput.h"

#include <gtest/gtest.h>

#include "game/bike/vehicle/StopControlInput.h"

namespace Orvane::Vehicle {
namespace {

/// Steers, and throttles when it has a say in that.
struct Steerer final : HandBrakeControlInput {
    Steerer(float steering, float weight, float throttleWeight = 0)
        : Steering(steering), Weight(weight), ThrottleWeight(throttleWeight) {}

    float Steering;
    float Weight;
    // Zero by default, which leaves the throttle to the other inputs even though Acceleration
    // returns 0.8.
    float ThrottleWeight;
    bool IsLocked = false;

    void EnableControls(bool enabled) override { IsLocked = !enabled; }
    bool IsLock() const override { return IsLocked; }
    float HorizontalInputWeight() const override { return Weight; }
    float AccelerationInputWeight() const override { return ThrottleWeight; }
    float Horizontal() const override { return Steering; }
    float Acceleration() const override { return 0.8f; }
    bool HandBrake() const override { return false; }
};

TEST(VehicleControlInputTest, ItBlendsByTheWeightsOfThoseWhoAreNotLocked) {
    VehicleControlInput input;
    EXPECT_EQ(input.Horizontal(), 0);
    EXPECT_FALSE(input.HandBrake());

    Steerer follower(0.4f, 1, 1);
    Steerer overtaker(1, 0.5f);
    input.AddControllingInput(&follower);
    input.AddControllingInput(&overtaker);
    // (0.4 * 1 + 1 * 0.5) / (1 + 0.5) = 0.6. The throttle has weights of its own, 1 and 0, so
    // there the follower's 0.8 stands alone.
    EXPECT_FLOAT_EQ(input.Horizontal(), 0.6f);
    EXPECT_FLOAT_EQ(input.Acceleration(), 0.8f);

    // The overtaker is left: 0.5 / 0.5 = 1 for the steering. Its throttle weight is 0, so the sum
    // of weights is 0 and the result has to be 0, not a division by it.
    follower.IsLocked = true;
    EXPECT_FLOAT_EQ(input.Horizontal(), 1);
    EXPECT_EQ(input.Acceleration(), 0);
    EXPECT_EQ(input.GetAccelerationInputWeight(), 0);
    // Switches off the mixer as a whole, so even the overtaker, which was steering fully a moment
    // ago, no longer counts.
    input.EnableControls(false);
    EXPECT_EQ(input.Horizontal(), 0);
}

TEST(VehicleControlInputTest, EachInputIsHeldOnce) {
    VehicleControlInput input;
    HandBrakeControlInput handBrake;
    StopControlInput stop;
    // Null is ignored.
    input.AddControllingInput(nullptr);
    input.AddControllingInput(&handBrake);
    // Adding it twice must not store it twice, or one removal would leave the brake on.
    input.AddControllingInput(&handBrake);
    EXPECT_TRUE(input.HandBrake());
    input.RemoveControllingInput(&handBrake);
    EXPECT_FALSE(input.HandBrake());

    input.AddControllingInput(&stop);
    EXPECT_EQ(input.BrakeReverse(), 1);
    // Removal by type takes out the plain hand brake input and leaves the StopControlInput, which
    // pulls the hand brake as well.
    input.RemoveControllerInput(typeid(HandBrakeControlInput));
    EXPECT_TRUE(input.HandBrake());
    input.RemoveControllerInput(typeid(StopControlInput));
    EXPECT_FALSE(input.HandBrake());
}

}  // namespace
}  // namespace Orvane::Vehicle

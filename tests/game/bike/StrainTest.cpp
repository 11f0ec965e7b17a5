// What a race takes from a bike and its rider.

#include "RidersTest.h"
#include "game/bike/model/RaceCrashVehicle.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/tables/circuits/TrackDatabase.h"

namespace Orvane::Race {
namespace {

using enum PaceMode;

class StrainTest : public Vehicle::RidersTest {};

TEST_F(StrainTest, TyresWearAsTheCircuitStressesThemAndNewOnesAreNew) {
    // Set before the bike is added, so that the session it joins already has its circuit.
    Session->Track = TrackDatabase::GetInstance()->GetDataByID(1);
    RaceTires& tires = AddBike({0, 0, 10}).RaceTires();
    // Fits a new tyre, rolls it 100 and returns the distance that counts, which is weighted by the
    // circuit. Fitting has to set the count back to zero, or the second roll of the front tyre
    // would return twice the first.
    const auto roll = [](RaceTire& tire) {
        tire.SetTire(TireType::SOFT);
        tire.UpdateTireDistanceTraveled(100, 0);
        return tire.GetDistanceTraveled();
    };
    const float front = roll(tires.FrontTire);
    EXPECT_GT(front, 0);
    EXPECT_FLOAT_EQ(roll(tires.FrontTire), front);
    // This one asks more of those that drive than of those that brake.
    EXPECT_GT(roll(tires.RearTire), front);
}

// Supplies a factor so large that an ordinary load or chance multiplied by it goes far beyond what
// a rider can bear. That takes the luck out of the test.
struct Much : Engine::Owner {
    float Value() const { return 10000; }
};

TEST_F(StrainTest, OnlyWhoAttacksFallsByChance) {
    Session->RidersMayFall = true;
    Much owner;
    const auto much = Zelvic::FloatProvider::Of<&Much::Value>(owner);
    std::string fallen;
    const auto addRider = [&](PaceMode pace, const char* name, float place) -> RacePaceVehicle& {
        Vehicle::BikeControllerComponent& bike = AddBike({place, 0, 10});
        bike.RaceCrashVehicle().GForceMultipliers.Add(much);  // he can bear nothing
        bike.RaceCrashVehicle().CrashChanceMultipliers.Add(much);
        // Both riders get the same factors and the same far-travelled tyres, so that their pace is
        // what tells them apart.
        for (RaceTire* tire : {&bike.RaceTires().FrontTire, &bike.RaceTires().RearTire})
            tire->UpdateTireDistanceTraveled(1e6f, 0);
        // Each fall adds the name again, so the comparison at the end also proves that the
        // attacker falls just once.
        bike.OnCrashAction.Add([&fallen, name] { fallen += name; });
        bike.RacingVehicle().StartRacing();
        bike.RacePaceVehicle().Strategy.SetMode(pace);
        return bike.RacePaceVehicle();
    };
    RacePaceVehicle& attacker = addRider(Attack, "attacking ", 0);
    addRider(Eco, "careful ", 5);
    // Ridden second by second, so that the stamina can be refilled in between.
    for (int second = 0; second < 13; ++second) {
        attacker.RefillStamina();  // or he would let off by himself
        Ride(1);
    }
    EXPECT_EQ(fallen, "attacking ");
}

// Who takes his time over tyres and drinks would have tired riders at the lights.
TEST_F(StrainTest, NobodyTiresBeforeHeHasStarted) {
    Vehicle::BikeControllerComponent& bike = AddBike({0, 0, 10});
    RacePaceVehicle& rider = bike.RacePaceVehicle();
    // The pace is chosen before the start on purpose: a minute of Push must then cost nothing and
    // leave the mode alone. The same minute after StartRacing must cost stamina, which shows that
    // the first check didn't pass for lack of any effect.
    rider.Strategy.SetMode(Push);
    const float rested = rider.StaminaNormalized();
    rider.UpdateStatus(60);
    EXPECT_EQ(rider.StaminaNormalized(), rested);
    EXPECT_EQ(rider.Strategy.CurrentMode(), Push);
    bike.RacingVehicle().StartRacing();
    rider.UpdateStatus(60);
    EXPECT_LT(rider.StaminaNormalized(), rested);
}

TEST_F(StrainTest, WhoseStrengthRunsOutSaysSoOnce) {
    RacePaceVehicle& rider = AddRacer({0, 0, 10}).RacePaceVehicle();
    int told = 0;
    rider.OnExhausted.Add(rider, [&] { ++told; });
    for (int i = 0; i < 2; ++i) {
        rider.Strategy.SetMode(Push);
        // A hundred seconds of Push use up the stamina. The rider then drops to Fast by himself
        // and OnExhausted is raised.
        rider.UpdateStatus(100);
        EXPECT_EQ(rider.Strategy.CurrentMode(), Fast);
        // The order for Eco comes while he is still exhausted. The short update after it must not
        // put him back to Fast.
        rider.Strategy.SetMode(Eco);
        rider.UpdateStatus(0.01f);
        EXPECT_EQ(rider.Strategy.CurrentMode(), Eco) << "the player's order was lost";
        // One call per round, though UpdateStatus runs twice in it. The second round shows that
        // the signal is ready again once he has been pushed anew.
        EXPECT_EQ(told, i + 1);
    }
}

}  // namespace
}  // namespace Orvane::Race

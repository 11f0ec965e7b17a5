#include "RidersTest.h"

namespace Orvane::Vehicle {
namespace {

class RacingVehicleTest : public RidersTest {
protected:
    /// As if it had ridden there.
    void MoveTo(BikeControllerComponent& bike, Engine::Vector3 place) {
        bike.RB().SetPosition(place);
        bike.RacingVehicle().UpdateProgressDistance();
    }
};

TEST_F(RacingVehicleTest, ProgressGoesOnFromLapToLap) {
    BikeControllerComponent& bike = AddRacer({10, 0, 0});  // on the last side, before the line
    RacingVehicle& race = bike.RacingVehicle();
    race.Session().TotalLaps = 2;
    EXPECT_NEAR(race.ProgressDistance(), 1590, 1);
    EXPECT_EQ(race.ProgressDistanceNormalized(), 0);

    MoveTo(bike, {0, 0, 2});
    MoveTo(bike, {0, 0, 100});
    EXPECT_TRUE(race.HasCrossedStartLine());
    EXPECT_NEAR(race.ProgressDistance(), 1700, 1);
    EXPECT_NEAR(race.ProgressDistanceNormalized(), 100.0f / 3200, 0.001f);

    // A line further inside is shorter; the lap that is done still counts.
    AddLine("Inner", 40);
    race.UpdateNewPath("Inner");
    EXPECT_NEAR(race.ProgressDistance(), 1280 + 60, 1);
    race.UpdateNewPath("Nowhere");
    EXPECT_EQ(race.AIPath()->GetObject().Name(), "Inner");
}

TEST_F(RacingVehicleTest, WhoFallsOutTakesTheLastFreePlace) {
    std::vector<RacingVehicle*> races;
    for (const float place : {0.0f, 1.0f, 2.0f, 3.0f}) {
        races.push_back(&AddRacer({5 * place, 0, 10 * place + 10}).RacingVehicle());
        Session->Vehicles->emplace_back(races.back());
    }

    races[0]->SetDNF();  // no race runs yet
    EXPECT_FALSE(races[0]->IsDNF());
    Session->Stage = [] { return Race::RaceStage::Ridden; };
    for (const int i : {2, 0})
        races[i]->SetDNF();
    races[2]->SetDNF();
    EXPECT_EQ(races[2]->RaceResultPosition(), 4);
    EXPECT_EQ(races[0]->RaceResultPosition(), 3);
    EXPECT_TRUE(races[0]->IsFinished());

    // A wreck is cleared away after a while, unless its rider is shown again before.
    std::vector<std::pair<int, bool>> shown;
    for (const int i : {0, 2})
        races[i]->VisibilitySwitch = [&shown, i](bool isShown) { shown.emplace_back(i, isShown); };
    Ride(8);
    races[0]->SetVisible(true);
    Ride(4);
    EXPECT_EQ(shown, (std::vector<std::pair<int, bool>>{{0, true}, {2, false}}));
}

TEST_F(RacingVehicleTest, WhoFellBeforeTheStartRidesTheRaceLikeAnyOther) {
    RacingVehicle& race = AddRacer({0, 0, 10}).RacingVehicle();
    Session->Stage = [] { return Race::RaceStage::Presented; };
    race.SetDNF();
    EXPECT_TRUE(race.IsFinished());

    race.TakeGridPlace(1);
    EXPECT_FALSE(race.IsDNF());
    EXPECT_FALSE(race.IsFinished());
    EXPECT_EQ(race.CurrentPosition(), 1);
}

}  // namespace
}  // namespace Orvane::Vehicle

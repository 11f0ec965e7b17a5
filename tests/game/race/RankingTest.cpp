/*
 * Checks that ProgressPositioningService ranks those who still ride by their progress and puts the
 * fallen behind them, and that the party's results give the same order.
 */
#include <gmock/gmock.h>

#include "DuelTest.h"
#include "game/race/positioning/ProgressPositioningService.h"

namespace Orvane::Race {
namespace {

using testing::ElementsAre;

TEST_F(DuelTest, WhoStillRidesIsRankedByHisProgressAlsoBehindAWreck) {
    std::vector<Vehicle::RacingVehicle*> races;
    for (const auto& bike : Bikes) {
        // Bike 0 stands at z = 10 and bike 5 at 60, so the progress grows with the index and bike
        // 5 leads.
        bike->RB().SetPosition({0, 0, 10 * static_cast<float>(races.size() + 1)});
        races.push_back(&bike->RacingVehicle());
        races.back()->StartRacing();
        races.back()->InitializeProgressDistance();
    }
    Session->Stage = [] { return RaceStage::Ridden; };
    // Who falls first ends last: bike 2 takes place 6, and bike 0, which falls after it, place 5.
    for (const int i : {2, 0})
        races[i]->SetDNF();

    ProgressPositioningService ranking(Session->Vehicles);
    ranking.Update();
    // An update before StartRace() gives no places, so the position is still 0.
    EXPECT_EQ(races[5]->CurrentPosition(), 0);
    ranking.StartRace();
    ranking.Update();
    EXPECT_EQ(races[5]->CurrentPosition(), 1);
    EXPECT_EQ(races[1]->CurrentPosition(), 4);
    EXPECT_EQ(races[2]->CurrentPosition(), 6);
    // The list itself now stands in race order.
    const auto inOrder = ElementsAre(races[5], races[4], races[3], races[1], races[0], races[2]);
    EXPECT_THAT(*Session->Vehicles, inOrder);

    // The results do the same.
    std::vector<Vehicle::RacingVehicle*> order;
    for (const Parties::ParticipantPilot& pilot : Party->GetAllParticipantsInOrder())
        order.push_back(&pilot.Rider->BikeController()->RacingVehicle());
    EXPECT_THAT(order, inOrder);
}

}  // namespace
}  // namespace Orvane::Race

/*
 * Checks how passing checkpoints moves a rider through a race, and which checkpoints are lit for
 * the player. The tests build a controller with two checkpoints below it and call
 * CheckpointTriggered themselves instead of riding through. A frame runs before StartRace so that
 * the new objects are set up.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "game/bike/RidersTest.h"
#include "game/race/track/CheckpointController.h"

namespace Orvane::Race {
namespace {

using Engine::Object;
using testing::ElementsAre;
using Vehicle::RacingVehicle;

class CheckpointTest : public Vehicle::RidersTest {};

TEST_F(CheckpointTest, CheckpointsCountInOrderAndTheLastOneEndsTheLap) {
    RacingVehicle& race = AddRacer({0, 0, 10}).RacingVehicle();
    race.Session().TotalLaps = 1;
    auto& checkpoints = Object::Create("Checkpoints").Add<CheckpointController>();
    auto& first = Object::Create("First", checkpoints.GetObject()).Add<Checkpoint>();
    auto& last = Object::Create("Last", checkpoints.GetObject()).Add<Checkpoint>();
    int finishes = 0;
    // The event is static and outlives the test, while the handler writes to a local variable;
    // that is why it is removed at the end.
    const auto heard =
        CheckpointController::OnVehicleFinishedRace.Add([&](RacingVehicle&) { ++finishes; });
    Frame();

    // Before the start a checkpoint is reported as a problem and doesn't count.
    checkpoints.CheckpointTriggered(race, first);
    checkpoints.StartRace();
    race.UpdatePosition(3);
    checkpoints.CheckpointTriggered(race, last);  // off the grid, which is no mistake
    EXPECT_EQ(race.NextCheckpointIndex(), 0);
    checkpoints.CheckpointTriggered(race, first);
    // The rider is already on his way to the last one, so the same checkpoint again is the wrong
    // one and leaves the index at 1.
    checkpoints.CheckpointTriggered(race, first);
    EXPECT_THAT(TakeProblems(), ElementsAre("Checkpoint triggered but the race has not started.",
                                            "Wrong checkpoint triggered."));
    EXPECT_EQ(race.NextCheckpointIndex(), 1);
    EXPECT_GE(race.GetCheckpointTime(0), 0);
    // A checkpoint that hasn't been reached yet has the time -1.
    EXPECT_EQ(race.GetCheckpointTime(1), -1);

    checkpoints.CheckpointTriggered(race, last);
    checkpoints.CheckpointTriggered(race, first);  // after the finish nothing counts
    EXPECT_TRUE(race.IsFinished());
    EXPECT_EQ(race.NextCheckpointIndex(), 0);
    EXPECT_THAT(race.PositionPerLap(), ElementsAre(3));
    // The finish has fixed the result at 3, so a later position has no effect.
    race.UpdatePosition(1);
    EXPECT_EQ(race.RaceResultPosition(), 3);
    EXPECT_EQ(race.CurrentPosition(), 3);
    EXPECT_EQ(finishes, 1);
    CheckpointController::OnVehicleFinishedRace.RemoveAll();
}

TEST_F(CheckpointTest, ACheckpointIsLitWhileOneOfThePlayersRidersComesToItNext) {
    auto& checkpoints = Object::Create("Checkpoints").Add<CheckpointController>();
    std::vector<Checkpoint*> all;
    std::vector<bool> areLit(2);
    for (const std::size_t i : {0u, 1u}) {
        all.push_back(&Object::Create("Each", checkpoints.GetObject()).Add<Checkpoint>());
        // The index is captured by value, as each handler outlives its round of the loop; the list
        // is shared by reference.
        all[i]->OnEnableVisualForPlayer.Add([&areLit, i](bool isLit) { areLit[i] = isLit; });
    }
    // All riders join one session and are listed in it, two of them as the player's.
    const auto session = Engine::MakeShare<RaceSession>();
    std::vector<RacingVehicle*> riders;
    for (const float x : {0.0f, 5.0f, 10.0f}) {
        riders.push_back(&AddRacer({x, 0, 10}).RacingVehicle());
        riders.back()->Join(session);
        session->Vehicles->emplace_back(riders.back());
    }
    riders[0]->IsPlayer = riders[1]->IsPlayer = true;
    Frame();
    checkpoints.StartRace();
    EXPECT_THAT(areLit, ElementsAre(true, false));

    struct Case {
        int Rider, Checkpoint;
        bool First, Last;
    };
    // After the opponent changes nothing, rider 0 passes the first checkpoint while rider 1 still
    // comes to it, so both are lit. Once rider 1 follows, only the last is lit. When rider 0
    // passes that, his next is the first again, and both are lit until rider 1 has passed it, too.
    constexpr Case Cases[] = {
        {2, 0, true, false},  // an opponent
        {0, 0, true, true},  {1, 0, false, true}, {0, 1, true, true}, {1, 1, true, false},
    };
    for (const Case& c : Cases) {
        SCOPED_TRACE(fmt::format("rider {} at checkpoint {}", c.Rider, c.Checkpoint));
        checkpoints.CheckpointTriggered(*riders[c.Rider], *all[c.Checkpoint]);
        EXPECT_THAT(areLit, ElementsAre(c.First, c.Last));
    }
}

}  // namespace
}  // namespace Orvane::Race

/*
 * Tests the race of a RacingVehicle: its progress along the line, checkpoints and laps, the
 * finish, falling out and the places. AddRacer() adds a bike that is racing but does not follow
 * the line, so it stays where a test puts it; MoveTo() and direct calls to CheckpointController
 * take it onward. What SetDNF() does depends on the stage of the race, so the tests about falling
 * out hang a RaceStateController with a started state into the session first.
 */
#include <gmock/gmock.h>
#include "RidersTest.h"
#include "game/race/RaceSession.h"
#include "game/race/ai/AIFollowSpline.h"
#include "game/race/positioning/ProgressPositioningService.h"
#include "game/race/state/RaceStateController.h"
#include "game/race/track/CheckpointController.h"
#include "game/race/vehicle/RacingVehicle.h"
#include "game/tables/circuits/TrackDatabase.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/test_rides/RideParty.h"

namespace Orvane::Vehicle {
namespace {

using Engine::MakeShare;
using Engine::Object;
using testing::ElementsAre;

/// Runs, and does nothing.
template <class State>
class QuietStep : public State {
    // Leaves out the work of the real state at its start; the state still counts as the running
    // one, which is what SetDNF() needs.
    void OnStateStarted() override {}
};

class RacingVehicleTest : public RidersTest {
protected:
    /// As if it had ridden there.
    void MoveTo(BikeControllerComponent& bike, Engine::Vector3 place) {
        // The progress is worked out at once, without a frame, so a test can read it right after
        // the move.
        bike.RB().SetPosition(place);
        bike.RacingVehicle().UpdateProgressDistance();
    }
    BikeControllerComponent& AddRacer(Engine::Vector3 place) {
        BikeControllerComponent& bike = AddBike(place);
        bike.RacingVehicle().StartRacing();
        // Otherwise the bike would ride on by itself in Frame() and Ride(), and the distances and
        // ranks that the tests expect would shift.
        bike.FollowSpline().StopFollowSpline();
        return bike;
    }
};

TEST_F(RacingVehicleTest, ProgressGoesOnFromLapToLap) {
    BikeControllerComponent& bike = AddRacer({10, 0, 0});  // on the last side, before the line
    RacingVehicle& race = bike.RacingVehicle();
    race.Session().TotalLaps = 2;
    // The line is 1600 long, and the bike stands 10 before its end. The normalized progress is
    // still 0, as the start line has not been crossed.
    EXPECT_NEAR(race.ProgressDistance(), 1590, 1);
    EXPECT_EQ(race.ProgressDistanceNormalized(), 0);

    // This step goes just over the line. From here the progress runs on past 1600 instead of
    // beginning again at 0.
    MoveTo(bike, {0, 0, 2});
    MoveTo(bike, {0, 0, 100});
    EXPECT_TRUE(race.HasCrossedStartLine());
    EXPECT_NEAR(race.ProgressDistance(), 1700, 1);
    // The stretch up to the start line does not count towards the race: 1700 - 1600 = 100, out of
    // two laps of 1600.
    EXPECT_NEAR(race.ProgressDistanceNormalized(), 100.0f / 3200, 0.001f);

    // A line further inside is shorter; the lap that is done still counts.
    AddLine("Inner", 40);
    race.UpdateNewPath("Inner");
    // Moved in by 40, each of the four sides loses 80, so the lap is 1600 - 320 = 1280 long. The
    // line also begins 40 further on, so z = 100 is 60 along it.
    EXPECT_NEAR(race.ProgressDistance(), 1280 + 60, 1);
    // An unknown name leaves the rider on the path he has.
    race.UpdateNewPath("Nowhere");
    EXPECT_EQ(race.AIPath()->GetObject().Name(), "Inner");
}

TEST_F(RacingVehicleTest, CheckpointsCountInOrderAndTheLastOneEndsTheLap) {
    RacingVehicle& race = AddRacer({0, 0, 10}).RacingVehicle();
    race.Session().TotalLaps = 1;
    auto& checkpoints = Object::Create("Checkpoints").Add<Race::CheckpointController>();
    auto& first = Object::Create("First", checkpoints.GetObject()).Add<Race::Checkpoint>();
    auto& last = Object::Create("Last", checkpoints.GetObject()).Add<Race::Checkpoint>();
    int finishes = 0;
    const auto heard =
        Race::CheckpointController::OnVehicleFinishedRace.Add([&](RacingVehicle&) { ++finishes; });
    Frame();

    // Comes before StartRace(), so it is reported as a problem and does not count.
    checkpoints.CheckpointTriggered(race, first);
    checkpoints.StartRace();
    race.UpdatePosition(3);
    checkpoints.CheckpointTriggered(race, last);  // off the grid, which is no mistake
    EXPECT_EQ(race.NextCheckpointIndex(), 0);
    checkpoints.CheckpointTriggered(race, first);
    // The rider now has to reach checkpoint 1, so passing the first one again is the wrong one: it
    // is reported, and the index stays at 1.
    checkpoints.CheckpointTriggered(race, first);
    EXPECT_THAT(TakeProblems(), ElementsAre("Checkpoint triggered but the race has not started.",
                                            "Wrong checkpoint triggered."));
    EXPECT_EQ(race.NextCheckpointIndex(), 1);
    EXPECT_GE(race.GetCheckpointTime(0), 0);
    // A checkpoint that has not been passed yet has the time -1.
    EXPECT_EQ(race.GetCheckpointTime(1), -1);

    // Completes the only lap and with it the race, and the next checkpoint is the first one again.
    checkpoints.CheckpointTriggered(race, last);
    checkpoints.CheckpointTriggered(race, first);  // after the finish nothing counts
    EXPECT_TRUE(race.IsFinished());
    EXPECT_EQ(race.NextCheckpointIndex(), 0);
    EXPECT_THAT(race.PositionPerLap(), ElementsAre(3));
    // The finish has fixed the place at 3, so a later update no longer changes it.
    race.UpdatePosition(1);
    EXPECT_EQ(race.RaceResultPosition(), 3);
    EXPECT_EQ(race.CurrentPosition(), 3);
    EXPECT_EQ(finishes, 1);
    // The event belongs to the class and outlives the test, while the handler refers to a local
    // counter, so it has to go before the test ends.
    Race::CheckpointController::OnVehicleFinishedRace.RemoveAll();
}

TEST_F(RacingVehicleTest, ACheckpointIsLitWhileOneOfThePlayersRidersComesToItNext) {
    auto& checkpoints = Object::Create("Checkpoints").Add<Race::CheckpointController>();
    std::vector<Race::Checkpoint*> all;
    std::vector<bool> areLit(2);
    for (const std::size_t i : {0u, 1u}) {
        all.push_back(&Object::Create("Each", checkpoints.GetObject()).Add<Race::Checkpoint>());
        all[i]->OnEnableVisualForPlayer.Add([&areLit, i](bool isLit) { areLit[i] = isLit; });
    }
    const auto session = MakeShare<Race::RaceSession>();
    std::vector<RacingVehicle*> riders;
    for (const float x : {0.0f, 5.0f, 10.0f}) {
        riders.push_back(&AddRacer({x, 0, 10}).RacingVehicle());
        riders.back()->Join(session);
        session->Vehicles->emplace_back(riders.back());
    }
    // Riders 0 and 1 are the player's; rider 2 stays an opponent, whose checkpoints must not light
    // anything.
    riders[0]->IsPlayer = riders[1]->IsPlayer = true;
    Frame();
    checkpoints.StartRace();
    EXPECT_THAT(areLit, ElementsAre(true, false));

    struct Case {
        int Rider, Checkpoint;
        bool First, Last;
    };
    // At first both of the player's riders head for checkpoint 0. Once rider 0 has passed it, he
    // heads for 1 and rider 1 still for 0, so both are lit; when rider 1 follows, only 1 is. Then
    // rider 0 passes 1 and heads for 0 again in the next lap, which lights both, until rider 1
    // does the same and leaves only 0.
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

TEST_F(RacingVehicleTest, WhoFallsOutTakesTheLastFreePlace) {
    const auto party = MakeShare<Race::RideParty>(
        Race::RideParty::Setup{.Serie = SerieDatabase::GetInstance()->GetDataByID(1),
                               .Track = TrackDatabase::GetInstance()->GetDataByID(1),
                               .Bikes = 4});
    Session->Party = party;
    std::vector<RacingVehicle*> races;
    for (const auto& team : party->Participants()) {
        for (const auto& pilot : team->Team.Riders()) {
            const auto i = static_cast<float>(races.size());
            // The riders stand at z = 10, 20, 30 and 40, so the last one added leads.
            BikeControllerComponent& bike = AddRacer({i * 5, 0, 10 * i + 10});
            pilot->SetBikeController(&bike);
            races.push_back(&bike.RacingVehicle());
        }
    }

    races[0]->SetDNF();  // no race runs yet
    EXPECT_FALSE(races[0]->IsDNF());
    const auto states = MakeShare<Race::RaceStateController>();
    // From here on a race runs for the vehicles of this session. The same call to SetDNF() that
    // had no effect above now counts.
    Session->Course = states;
    states->RaceState = MakeShare<QuietStep<Race::RaceState>>();
    states->RaceState->Start();
    for (const int i : {2, 0})
        races[i]->SetDNF();
    // Falling out twice changes nothing. Rider 2 fell first and keeps place 4 of four, and rider
    // 0, who fell next, has place 3.
    races[2]->SetDNF();
    EXPECT_EQ(races[2]->RaceResultPosition(), 4);
    EXPECT_EQ(races[0]->RaceResultPosition(), 3);
    EXPECT_TRUE(races[0]->IsFinished());

    // A wreck is cleared away after a while, unless its rider is shown again before.
    std::vector<std::pair<int, bool>> shown;
    for (const int i : {0, 2})
        races[i]->VisibilitySwitch = [&shown, i](bool isShown) { shown.emplace_back(i, isShown); };
    // After 8 both wrecks are still there. Showing rider 0 again calls off his removal, and by 12
    // only rider 2 has been hidden, which is why his entry comes second.
    Ride(8);
    races[0]->SetVisible(true);
    Ride(4);
    EXPECT_EQ(shown, (std::vector<std::pair<int, bool>>{{0, true}, {2, false}}));

    // The others are ranked by their progress, also behind a wreck; the list then stands in race
    // order.
    const auto list = std::make_shared<Race::RacingVehicles>(races.begin(), races.end());
    Race::ProgressPositioningService ranking(list);
    ranking.Update();
    EXPECT_EQ(races[3]->CurrentPosition(), 0);
    ranking.StartRace();
    ranking.Update();
    EXPECT_EQ(list->front(), races[3]);
    EXPECT_EQ(races[3]->CurrentPosition(), 1);
    EXPECT_EQ(races[1]->CurrentPosition(), 2);
    // Rider 2 stands further on than rider 1, at z = 30 against 20, but he has fallen out and
    // keeps the last place.
    EXPECT_EQ(races[2]->CurrentPosition(), 4);
    EXPECT_THAT(*list, ElementsAre(races[3], races[1], races[0], races[2]));

    // The results do the same.
    std::vector<const RacingVehicle*> order;
    for (const Parties::ParticipantPilot& pilot : party->GetAllParticipantsInOrder())
        order.push_back(&pilot.Rider->BikeController()->RacingVehicle());
    EXPECT_THAT(order, ElementsAre(races[3], races[1], races[0], races[2]));
}

TEST_F(RacingVehicleTest, WhoFellBeforeTheStartRidesTheRaceLikeAnyOther) {
    RacingVehicle& race = AddRacer({0, 0, 10}).RacingVehicle();
    const auto states = MakeShare<Race::RaceStateController>();
    Session->Course = states;
    // The presentation comes before the race, and a fall counts in this stage too: the rider is
    // marked as finished until he takes his place on the grid.
    states->RaceTrackPresentationState = MakeShare<QuietStep<Race::TrackPresentationState>>();
    states->RaceTrackPresentationState->Start();
    race.SetDNF();
    EXPECT_TRUE(race.IsFinished());
    TakeProblems();  // no party that gives him a place

    // Taking a place on the grid clears both marks of the fall and sets the position, so nothing
    // from before the start reaches into the race.
    race.TakeGridPlace(1);
    EXPECT_FALSE(race.IsDNF());
    EXPECT_FALSE(race.IsFinished());
    EXPECT_EQ(race.CurrentPosition(), 1);
}

}  // namespace
}  // namespace Orvane::Vehicle

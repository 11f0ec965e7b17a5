/*
 * Rides a whole race frame by frame and judges its report, then rides it again with HasLooks on
 * and expects the same report. The options are static and have to be set before Restart opens the
 * scene, while the report and the summary come back through events as the frames run.
 */
#include "game/test_rides/Ride.h"

#include "game/core/events/EventBus.h"
#include "game/race/RaceManager.h"
#include "game/race/events/RaceEndedEvent.h"
#include "support/EngineTest.h"

namespace Orvane::Race {
namespace {

/// A whole race with the game's own content, without a display.
class RideTest : public Engine::EngineTest {
protected:
    // The options are static and would otherwise carry over into the next test.
    ~RideTest() override { Ride::Options = {}; }

    RideReport Run(RideOptions options) {
        RideReport result;
        Ride::Options = options;
        Ride::OnEnded().Add([&](const RideReport& report) { result = report; });
        auto listening = EventBus<RaceEndedEvent>::Register(
            _listener, [this](const RaceEndedEvent& event) { Summary = event.Summary; });
        Restart("content", std::string(Ride::Scene));
        // The report's bikes tell that the race is over. The limit of 10000 frames lets a ride
        // that never ends fail on its empty report instead of hanging.
        for (int step = 0; step < 10000 && result.Bikes.empty(); ++step)
            Frame();
        // The callback refers to the local result, so it has to be gone before this function
        // returns.
        Ride::OnEnded().RemoveAll();
        listening.Remove();
        // Left out of the comparison of two reports, which must agree in everything else.
        result.RealTimeFactor = 0;
        return result;
    }

    RaceSummary Summary;

private:
    struct : Engine::Owner {
    } _listener;
};

TEST_F(RideTest, RidersFinishAndTheSameSeedGivesTheSameRaceWhateverIsToBeSeen) {
    RideOptions options{.Circuit = "Harrowfell",
                        .Bikes = 4,
                        .Laps = 1,
                        .Tyres = TireType::MEDIUM,
                        .RivalTyres = TireType::HARD};
    const RideReport report = Run(options);
    ASSERT_EQ(report.Bikes.size(), 4u);
    for (const RideLine& bike : report.Bikes) {
        SCOPED_TRACE(bike.Rider);
        EXPECT_EQ(bike.End, "finished");
        EXPECT_LT(bike.BestLap, report.IdealLapTime * 1.4f);  // from a standing start
        EXPECT_LT(bike.OffTrackShare, 0.02f);
        EXPECT_GT(bike.PeakLean, 40);
        const std::string tyre = bike.Role == "PLAYER" ? "MEDIUM" : "HARD";
        EXPECT_EQ(bike.Tyres, (std::vector{tyre, tyre}));
    }
    // The points of the first four places are shared out, and decide the duel.
    const auto& [teams, player, rival] = Summary.Results;
    ASSERT_EQ(teams.size(), 2u);
    EXPECT_EQ(player.TeamScore + rival.TeamScore, 25 + 20 + 16 + 13);
    // Positions count from 0, so the winner of the duel has 0 and the loser 1.
    EXPECT_EQ(Summary.PlayerPosition, Summary.HasPlayerWon ? 0 : 1);

    // Static, so it is set back below for later tests. The second run overwrites Summary, which is
    // why the checks on it stand above.
    RaceManager::HasLooks = true;
    EXPECT_EQ(Engine::ToJson(Run(options)), Engine::ToJson(report));
    RaceManager::HasLooks = false;
}

}  // namespace
}  // namespace Orvane::Race

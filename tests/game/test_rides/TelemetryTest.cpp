/*
 * Raises the events of whole races and runs with a collector listening, then reads back the file
 * that was written for the run. Further tests cover how many files are kept, and how medians,
 * averages and the JSON form of time spans come out. PlayRace leaves its session open, so a test
 * chooses whether a race is ended or abandoned by raising RaceSessionEndedEvent or not.
 */
#include <gtest/gtest.h>

#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/base/TaskLoop.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/QualificationEndedEvent.h"
#include "game/race/events/QualificationStartedEvent.h"
#include "game/race/events/RaceEndedEvent.h"
#include "game/race/events/RaceSessionEndedEvent.h"
#include "game/race/events/RaceSessionStartedEvent.h"
#include "game/race/events/RaceStartedEvent.h"
#include "game/test_rides/telemetry/SessionFileWriter.h"
#include "game/test_rides/telemetry/SessionTelemetryCollector.h"
#include "game/test_rides/telemetry/TelemetrySessionEvents.h"
#include "support/EngineTest.h"

namespace Orvane::Telemetry {
namespace {

using Engine::DateTime;
using Engine::TimeSpan;
using namespace Race;

class TelemetryTest : public Engine::EngineTest {
protected:
    // The position counts from 0 and also sets the qualification: with 3, the two pilots of the
    // player's team get 4 and 5.
    static void PlayRace(bool isWon, int position, std::uint32_t serie = 1) {
        const DateTime now = DateTime::LocalNow();
        EventBus<RaceSessionStartedEvent>::Raise(
            {.Signature = {.StartTime = now, .SerieID = serie}});
        EventBus<QualificationStartedEvent>::Raise({.Signature = {now}});
        EventBus<QualificationEndedEvent>::Raise(
            {{.Results = {.PlayerTeamResult = {{.PilotPosition = position + 1},
                                               {.PilotPosition = position + 2}}}}});
        EventBus<RaceStartedEvent>::Raise({.Signature = {.StartTime = now}});
        EventBus<RaceEndedEvent>::Raise({{.HasPlayerWon = isWon, .PlayerPosition = position}});
    }
    static std::vector<std::filesystem::path> Written() {
        return Engine::Files::List(Engine::DataFolder::Path() / "Telemetry");
    }

    SessionTelemetryCollector _collector;
};

// Only the first race of the run, won at 0, and the last, lost at 3, count, which makes 2 finished
// races and a ratio of 1 / 2 = 0.5. Their qualifying positions 1, 2, 4 and 5 average 3.0. A median
// of 2.0 agrees with halves being rounded to the even number, as 1.5 lies between 0 and 3. The two
// races at 9 would shift these figures if they were counted.
TEST_F(TelemetryTest, ARunIsWrittenWithWhatItsRacesHaveInCommon) {
    PlayRace(true, 0);
    EventBus<RaceSessionEndedEvent>::Raise();  // belongs to no run
    EventBus<TelemetrySessionStarted>::Raise({.Signature = {.StartTime = DateTime::LocalNow()}});
    PlayRace(true, 0);
    EventBus<RaceSessionEndedEvent>::Raise();
    PlayRace(false, 9);     // is left before its results
    PlayRace(false, 9, 0);  // is no duel
    EventBus<RaceSessionEndedEvent>::Raise();
    PlayRace(false, 3);
    EventBus<RaceSessionEndedEvent>::Raise();
    EventBus<TelemetrySessionEnded>::Raise();
    Frame();
    ASSERT_EQ(Written().size(), 1u);
    const std::string text = Engine::Files::Read(Written().front());
    // The line breaks and indents belong to the search: they fix the depth of a member, and the
    // missing comma after the median makes it the last of its object.
    for (const char* line : {"\n    \"FinishedRaces\": 2,", "\n    \"WinLoseRatio\": 0.5,",
                             "\n    \"AverageQualificationPosition\": 3.0,",
                             "\n    \"MedianRacePosition\": 2.0\n", "\"RacesWonCount\": 1,"})
        EXPECT_NE(text.find(line), std::string::npos) << line;
}

TEST_F(TelemetryTest, TheNewestRunsStay) {
    for (int run = 0; run < 7; ++run) {
        // Each write is finished before the next begins, so every run finds the files of those
        // before it.
        Engine::TaskLoop::Main().RunUntilDone(IO::SessionFileWriter::WriteAsync(SessionData()));
        Engine::Files::Write(Engine::DataFolder::Path() / "Telemetry" / "notes.txt", "mine");
    }
    // The one more is notes.txt, which lies in the same folder but is no run.
    EXPECT_EQ(Written().size(), IO::SessionFileWriter::MaxSessions + 1);
}

TEST(DurationTest, MediansAndAverages) {
    // Spans are cut to whole units: the average and the median of 2 and 1 are both 1.5 and become
    // 1.
    const Utils::DurationData data({TimeSpan(2), TimeSpan(1)});
    EXPECT_EQ(data.Total, TimeSpan(3));
    EXPECT_EQ(data.Average, TimeSpan(1));
    EXPECT_EQ(data.Median, TimeSpan(1));
    EXPECT_EQ(data.Longest, TimeSpan(2));
    // Whole numbers round a half to the even neighbour instead: 1.5 gives 2, and so does 2.5
    // below. The input needn't be sorted.
    EXPECT_EQ(Utils::ComputeMedian({2, 1}), 2);
    EXPECT_EQ(Utils::ComputeMedian({3, 2}), 2);
    EXPECT_EQ(Utils::ComputeMedian({4, 1, 3}), 3);
    EXPECT_EQ(Engine::ToJson(TimeSpan::FromSeconds(90)), "\"00:01:30\"");
    // The sign covers the whole span, days and time alike: -(86400 + 1.5) seconds.
    EXPECT_EQ(Engine::FromJson<TimeSpan>("\"-1.00:00:01.5000000\""),
              TimeSpan::FromSeconds(-86401.5));
    EXPECT_EQ(Engine::ToJson(TimeSpan::FromSeconds(-86401.5)), "\"-1.00:00:01.5000000\"");
}

}  // namespace
}  // namespace Orvane::Telemetry

/*
 * Checks the profile that turns a share of the time into a share of the way round the track,
 * slower in bends, and the run that brings the pilots home by their times. ArrivalsOf steps a run
 * to its end and notes when Advance reports someone.
 */
#include "game/race_presentation/pre_race/QualifyingRun.h"

#include <gmock/gmock.h>

#include <limits>

namespace Orvane::Race {
namespace {

using Engine::Vector3;

TEST(TrackCurvatureProfileTest, BendsTakeLongerThanStraights) {
    EXPECT_FLOAT_EQ(TrackCurvatureProfile().Evaluate(0.3f), 0.3f);
    // On a square all is a bend.
    const TrackCurvatureProfile square({{0, 0, 0}, {0, 0, 10}, {10, 0, 10}, {10, 0, 0}});
    EXPECT_NEAR(square.GetSpeed(2), 0.2f, 1e-5f);
    // With the same speed all the way round, the share of the way equals the share of the time.
    EXPECT_NEAR(square.Evaluate(0.3f), 0.3f, 1e-5f);

    std::vector<Vector3> there;
    for (int step = 0; step < 20; ++step)
        there.push_back({0, 0, static_cast<float>(step)});
    const TrackCurvatureProfile back(there);  // and straight back from its end
    EXPECT_LT(back.GetSpeed(0), 0.6f);
    EXPECT_GT(back.GetSpeed(10), 0.9f);
    // The track begins in the bend where it turns back, so 5% of the time brings him less than 5%
    // of the way.
    EXPECT_LT(back.Evaluate(0.05f), 0.05f);
    EXPECT_FLOAT_EQ(back.Evaluate(2), 1);
}

class QualifyingRunTest : public testing::Test {
protected:
    static QualifyingRun RunOf(std::initializer_list<float> times) {
        std::vector<PilotQualifData> pilots;
        for (const float time : times)
            pilots.push_back({.Slot = static_cast<PilotSlot>(pilots.size()), .Time = time});
        return {std::move(pilots), 10, {}};
    }
    /// After how many seconds each arrives, and last when it is over.
    static std::vector<float> ArrivalsOf(QualifyingRun run) {
        std::vector<float> arrivals;
        float time = 0;
        // Those who arrive in one step get the same time. The limit of 60 s ends the loop should
        // the run never be over.
        while (!run.IsOver() && time < 60) {
            time += 0.01f;
            arrivals.insert(arrivals.end(), run.Advance(0.01f).size(), time);
        }
        arrivals.push_back(time);
        return arrivals;
    }
};

TEST_F(QualifyingRunTest, TheFastestArrivesFirstAndWhoHasNoTimeWithTheSlowest) {
    using testing::ElementsAre;
    using testing::FloatNear;
    constexpr float Slack = 0.03f;
    constexpr float NoTime = std::numeric_limits<float>::max();
    // 60 arrives at 9.6 and 62 at 10, so a second of lap time is 0.2 s here, and 60.8 comes at 9.6
    // + 0.8 * 0.2 = 9.76. The run is over 2.5 s after the last.
    EXPECT_THAT(
        ArrivalsOf(RunOf({62, 60, 60.8f, 60.4f})),
        ElementsAre(FloatNear(9.6f, Slack), FloatNear(9.68f, Slack), FloatNear(9.76f, Slack),
                    FloatNear(10, Slack), FloatNear(12.5f, Slack)));
    EXPECT_THAT(ArrivalsOf(RunOf({60, NoTime, 62, NoTime})),
                ElementsAre(FloatNear(9.6f, Slack), FloatNear(10, Slack), FloatNear(10, Slack),
                            FloatNear(10, Slack), FloatNear(12.5f, Slack)));
}

TEST_F(QualifyingRunTest, ASkipBringsAllHomeOnce) {
    QualifyingRun run = RunOf({60, 61, 62, 63});
    EXPECT_TRUE(run.Advance(3).empty());
    EXPECT_EQ(run.Skip().size(), 4u);
    EXPECT_EQ(run.FillOf(PilotSlot::OpponentB), 1);
    EXPECT_TRUE(run.Skip().empty());
    // A skip also leaves out the 2.5 s that otherwise follow the last arrival.
    EXPECT_TRUE(run.IsOver());
}

}  // namespace
}  // namespace Orvane::Race

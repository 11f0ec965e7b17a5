/*
 * Sets the engine's clock to chosen UTC dates and checks what the season and weekend tables say is
 * current, at the edges where one period gives way to the next. The points test doesn't depend on
 * the date.
 */
#include "game/cards/PlayerTest.h"
#include "game/records/competition/GrandPrixPoints.h"
#include "game/tables/competition/GrandPrixDatabase.h"
#include "game/tables/competition/SeasonUtils.h"
#include "game/tables/competition/SeasonsDatabase.h"

namespace Orvane {
namespace {

class CalendarTest : public PlayerTest {
protected:
    static void SetDate(int year, int month, int day, int hour = 0) {
        Engine::Time::SetUtcTicks(Engine::DateTime(year, month, day, hour).Ticks());
    }
};

TEST_F(CalendarTest, SeasonsFollowEachOtherEveryTwoWeeks) {
    struct Case {
        int Month, Day, Hour, Number, Sponsor;
    };
    // 13 July is 14 days after 29 June and starts season 1, while 23:00 on the day before is still
    // season 0. 21 September is 84 days on, season 84 / 14 = 6, where the sponsor IDs start again
    // at 0.
    constexpr Case cases[] = {
        {6, 29, 0, 0, 0}, {7, 12, 23, 0, 0}, {7, 13, 0, 1, 1}, {9, 7, 0, 5, 5}, {9, 21, 0, 6, 0}};
    for (const Case& c : cases) {
        SCOPED_TRACE(fmt::format("{}/{}", c.Month, c.Day));
        SetDate(2026, c.Month, c.Day, c.Hour);
        EXPECT_EQ(Season::SeasonUtils::GetSeasonNumber(), c.Number);
        EXPECT_EQ(Season::SeasonsDatabase::GetInstance()->GetCurrentSeason()->ID, c.Sponsor);
    }
    EXPECT_EQ(Season::SeasonUtils::GetSeasonDateRangeString(0), "29 June - 13 July");
    // A date before the first season gives season 0 and reports one problem.
    SetDate(2026, 6, 28);
    EXPECT_EQ(Season::SeasonUtils::GetSeasonNumber(), 0);
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(CalendarTest, AWeekendIsNextThenPresentThenOver) {
    const auto next = [] { return GrandPrixDatabase::GetInstance()->GetNextGrandPrix()->ID; };
    const auto present = [] {
        const auto weekend = GrandPrixDatabase::GetInstance()->GetCurrentGrandPrix();
        return weekend ? weekend->ID : 0;
    };
    SetDate(2026, 7, 3, 11);
    EXPECT_EQ(next(), 1);
    EXPECT_EQ(present(), 0);
    // The weekend opens at noon. At that same hour it becomes the present one and the next one
    // moves on to 2.
    SetDate(2026, 7, 3, 12);
    EXPECT_EQ(next(), 2);
    EXPECT_EQ(present(), 1);
    SetDate(2026, 7, 6);
    EXPECT_EQ(present(), 0);
    // Six months back, there was none yet.
    EXPECT_EQ(GrandPrixDatabase::GetInstance()->GetGrandPrixAroundCurrentDate().size(), 14u);
}

TEST_F(CalendarTest, PointsComeFromPlacesInTheSession) {
    using enum GrandPrixSession;
    EXPECT_EQ(GrandPrixPoints::GetPlayerPoints(QUALIFYING, 1, 2), 14u);
    EXPECT_EQ(GrandPrixPoints::GetPlayerPoints(MAIN_RACE, 15, 16), 1u);
    EXPECT_EQ(GrandPrixPoints::GetPoints(SPRINT, 0), 0u);

    const auto result = [](std::uint32_t a, std::uint32_t b) {
        GrandPrixRaceResultData data;
        data.PlayerTeamResult.PilotAResult.Position = a;
        data.PlayerTeamResult.PilotBResult.Position = b;
        return data;
    };
    const GrandPrixRaceResultData saved = result(1, 3);  // 19 points
    // The same two places swapped between the riders earn the same points, and a tie is not
    // better.
    EXPECT_FALSE(GrandPrixPoints::IsBetter(SPRINT, result(3, 1), &saved));
    EXPECT_TRUE(GrandPrixPoints::IsBetter(SPRINT, result(1, 2), &saved));
    // With nothing saved, even places 20 and 21 are an improvement.
    EXPECT_TRUE(GrandPrixPoints::IsBetter(SPRINT, result(20, 21), nullptr));
}

}  // namespace
}  // namespace Orvane

/*
 * Checks the order on leaderboards, their groups and tiers, and the seasons that resets divide
 * them into. The fixture sets the clock to 1 July 2026 and writes three boards: one with groups
 * and resets, one with resets alone and one with neither. Players are signed in when their number
 * is first used, and Page shows a board by these numbers instead of the ids. Seasons pass by
 * moving the clock, so the time skipped decides which one a score falls into.
 */
#include "support/CloudTest.h"

namespace Engine::Cloud {
namespace {

constexpr double Days = 86400;

class LeaderboardsTest : public CloudTest {
protected:
    LeaderboardsTest() {
        Time::SetUtcTicks(DateTime(2026, 7, 1).Ticks());
        // The season began two days before the clock's date, so the next reset is on 13 July.
        const DateTime start(2026, 6, 29);
        const TimeSpan season = TimeSpan::FromDays(14);
        Wait(LocalBackend::Current().WriteBoardRules({
            {.Id = "LEAGUE", .GroupSize = 4, .FirstReset = start, .ResetPeriod = season},
            {.Id = "GLOBAL", .FirstReset = start, .ResetPeriod = season},
            {.Id = "PRIX"},
        }));
    }
    Backend& Player(int number) {
        // Signs in everyone up to this number: asking for 3 first makes 0, 1 and 2 as well. The
        // vector may move when it grows, so the returned reference holds only until a higher
        // number is asked for.
        while (static_cast<int>(_players.size()) <= number)
            _players.push_back(SignedIn("player" + std::to_string(_players.size())));
        return _players[static_cast<std::size_t>(number)];
    }
    void Add(const std::string& board, int player, double score, const std::string& note = "{}") {
        Wait(Player(player).Leaderboards->AddScore(board, score, note));
    }
    /// "0:30 1:20", by player and score.
    std::string Page(const std::string& board, int player) {
        std::string text;
        for (const BoardEntry& entry : Wait(Player(player).Leaderboards->Scores(board)).Entries) {
            for (std::size_t i = 0; i < _players.size(); ++i) {
                // The ids are made at sign-in, so entries are matched to the players' places in
                // the list.
                if (_players[i].Accounts->PlayerId() != entry.PlayerId) continue;
                text += (text.empty() ? "" : " ") + std::to_string(i) + ":" +
                        std::to_string(static_cast<int>(entry.Score));
            }
        }
        return text;
    }

private:
    std::vector<Backend> _players;
};

TEST_F(LeaderboardsTest, EqualScoresKeepTheOrderInWhichTheyWereReached) {
    Add("PRIX", 0, 10);
    Add("PRIX", 1, 10);
    Add("PRIX", 2, 30);
    EXPECT_EQ(Page("PRIX", 0), "2:30 0:10 1:10");
    // A new name, the same score.
    Add("PRIX", 0, 10, R"({"PlayerName":"Ada"})");
    EXPECT_EQ(Page("PRIX", 0), "2:30 0:10 1:10");
    // A lower score replaces the higher one. Reaching 10 again counts from now, so player 0 falls
    // behind player 1, who has kept his.
    Add("PRIX", 0, 9);
    Add("PRIX", 0, 10);
    EXPECT_EQ(Page("PRIX", 0), "2:30 1:10 0:10");

    const BoardPage page = Wait(
        Player(1).Leaderboards->Scores("PRIX", {.Offset = 2, .Limit = 5, .HasMetadata = true}));
    // Three entries less the two skipped leave one, although five were allowed.
    ASSERT_EQ(page.Entries.size(), 1);
    EXPECT_EQ(page.Total, 3);
    EXPECT_EQ(page.Entries[0].Rank, 2);
    // The last score came with the default note, which has replaced the one with the name.
    EXPECT_EQ(page.Entries[0].Metadata, "{}");
}

TEST_F(LeaderboardsTest, GroupsFillUpAndEverythingSpeaksOfThePlayersOwn) {
    // The first four fill a group, so players 4 and 5 open the next one, and each page shows only
    // the reader's own group.
    for (int i = 0; i < 6; ++i)
        Add("LEAGUE", i, 10 * i);
    EXPECT_EQ(Page("LEAGUE", 0), "3:30 2:20 1:10 0:0");
    EXPECT_EQ(Page("LEAGUE", 5), "5:50 4:40");
    // In the full group the first is UP and the last BOTTOM. In the group of two nobody is UP:
    // even its leader, player 5, is only MIDDLE.
    const struct {
        int Player;
        int Rank;
        const char* Tier;
    } cases[] = {{3, 0, "UP"},     {2, 1, "MIDDLE"}, {1, 2, "MIDDLE"},
                 {0, 3, "BOTTOM"}, {5, 0, "MIDDLE"}, {4, 1, "BOTTOM"}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Player);
        const BoardEntry entry = Wait(Player(c.Player).Leaderboards->OwnEntry("LEAGUE"));
        EXPECT_EQ(entry.Rank, c.Rank);
        EXPECT_EQ(entry.Tier, c.Tier);
    }
}

TEST_F(LeaderboardsTest, AResetTurnsTheStandingsIntoAVersion) {
    Add("LEAGUE", 0, 5);
    Add("LEAGUE", 1, 7);
    ILeaderboards& boards = *Player(0).Leaderboards;
    BoardVersions versions = Wait(boards.Versions("LEAGUE"));
    EXPECT_TRUE(versions.Past.empty());
    EXPECT_EQ(versions.NextReset, DateTime(2026, 7, 13));

    // Leads to 15 July, past the reset of the 13th, so the new season has no entry for this player
    // yet.
    Time::Skip(14 * Days);
    EXPECT_EQ(ReasonOf(boards.OwnEntry("LEAGUE")), "EntryNotFound");
    Add("LEAGUE", 1, 1);
    Time::Skip(14 * Days);
    versions = Wait(boards.Versions("LEAGUE", 6));
    ASSERT_EQ(versions.Past.size(), 2);
    // The newest version comes first: the one that ended on 27 July is at 0, this one at 1.
    EXPECT_EQ(versions.Past[1].End, DateTime(2026, 7, 13));
    // The newest one was played without this player.
    EXPECT_EQ(Wait(boards.VersionScores("LEAGUE", versions.Past[0].Id)).Total, 0);
    EXPECT_FALSE(Wait(boards.OwnVersionEntry("LEAGUE", versions.Past[0].Id)));
    // The limit shortens the page, not the total.
    EXPECT_EQ(Wait(boards.VersionScores("LEAGUE", versions.Past[1].Id, {.Limit = 1})).Total, 2);
    EXPECT_EQ(Wait(boards.OwnVersionEntry("LEAGUE", versions.Past[1].Id))->Rank, 1);
    EXPECT_EQ(Wait(boards.Versions("LEAGUE", 1)).Past.size(), 1);
}

TEST_F(LeaderboardsTest, SeasonsAreCountedBackwardsToo) {
    // The first reset lies on 29 June, and earlier seasons are counted back from it. An hour
    // before it, a division that rounds towards zero would give the season after it and thus 13
    // July. The moment of a reset already belongs to the new season.
    const struct {
        DateTime Now;
        DateTime NextReset;
    } cases[] = {
        {DateTime(2026, 6, 28, 23), DateTime(2026, 6, 29)},
        {DateTime(2026, 6, 29), DateTime(2026, 7, 13)},
        {DateTime(2026, 6, 15), DateTime(2026, 6, 29)},
        {DateTime(2026, 6, 14, 23), DateTime(2026, 6, 15)},
        {DateTime(2025, 12, 31), DateTime(2026, 1, 12)},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Now.ToIso());
        Time::SetUtcTicks(c.Now.Ticks());
        EXPECT_EQ(Wait(Player(0).Leaderboards->Versions("GLOBAL")).NextReset, c.NextReset);
    }
}

TEST_F(LeaderboardsTest, FailuresTellWhatIsMissing) {
    ILeaderboards& boards = *Player(0).Leaderboards;
    EXPECT_EQ(ReasonOf(boards.OwnEntry("LEAGUE")), "EntryNotFound");
    // A board with groups has nothing to show to someone who is in none yet, while the ungrouped
    // one on the next line can be read without a score.
    EXPECT_EQ(ReasonOf(boards.Scores("LEAGUE")), "ScoreSubmissionRequired");
    EXPECT_EQ(ReasonOf(boards.Scores("GLOBAL")), "none");
    EXPECT_EQ(ReasonOf(boards.Scores("NOWHERE")), "NotFound");
    EXPECT_EQ(ReasonOf(boards.AddScore("NOWHERE", 1, "{}")), "NotFound");
    Add("GLOBAL", 0, 1);  // to version 1, which still runs
    // Nothing, no number, the version still running, a negative number and one too large for 64
    // bits all have to end in the same reason, not in a failed conversion.
    for (const char* version : {"", "x", "1", "-5", "99999999999999999999"})
        EXPECT_EQ(ReasonOf(boards.VersionScores("GLOBAL", version)), "NotFound") << version;
    // Without a reset period there is no next reset, so the value is empty.
    EXPECT_FALSE(Wait(boards.Versions("PRIX")).NextReset);
}

}  // namespace
}  // namespace Engine::Cloud

/*
 * Checks the crowd: stored players who share the boards with real ones and whose scores follow
 * from the date instead of being submitted. Score and Value are handed to the backend through
 * CrowdRules, and it asks them whenever a board or a player's data is read. The fixture sets these
 * rules and the clock first, then writes the boards and the crowd, and signs in last. Skipping
 * time is thus enough to change the standings. The rules outlive a test, so the fixture puts the
 * former ones back.
 */
#include <fmt/format.h>

#include "support/CloudTest.h"

namespace Engine::Cloud {
namespace {

/// Each reaches his note's number by the end of July, on boards that are for them.
std::optional<double> Score(const std::string& board, const std::string& player, DateTime at) {
    // No score means that the crowd stays off this board.
    if (board != "here") return {};
    // With the note "90", ten days give 90 * 10 / 30 = 30. From the thirtieth day on, the factor
    // stays at 1 and the score at 90.
    return std::floor(std::stod(player) *
                      std::min((at - DateTime(2026, 7, 1)).TotalDays() / 30, 1.0));
}
std::string Value(const std::string& key, std::string json, const std::string& player,
                  DateTime at) {
    // The stored "0" is replaced by the score of the moment, other keys pass unchanged. The result
    // may be dereferenced because "here" is the board name for which Score has a number.
    return key == "SCORE" ? ToJson(*Score("here", player, at)) : json;
}

class CrowdTest : public CloudTest {
protected:
    CrowdTest() {
        CrowdRules::Current() = {.Score = &Score, .Value = &Value};
        Time::SetUtcTicks(DateTime(2026, 7, 1).Ticks());
        Wait(LocalBackend::Current().WriteBoardRules({
            {.Id = "LEAGUE",
             .GroupSize = 4,
             .FirstReset = DateTime(2026, 7, 1),
             .ResetPeriod = TimeSpan::FromDays(30),
             .CrowdNote = "here"},
            {.Id = "PRIX", .CrowdNote = "elsewhere"},
        }));
        Wait(LocalBackend::Current().WriteCrowd(
            {Member("ada", 30), Member("bea", 90), Member("cleo", 60)}));
        Wait(Own().Accounts->SignInAnonymously());
    }
    ~CrowdTest() override { CrowdRules::Current() = _before; }

    // The note carries the final score as text, which Score turns back into a number.
    static CrowdPlayer Member(const std::string& id, int score) {
        return {.PlayerId = id,
                .Note = std::to_string(score),
                .Metadata = "{}",
                .Public = {{"SCORE", "0"}, {"NAME", ToJson(id)}}};
    }
    static std::string Standing(const BoardPage& page) {
        std::string text;
        for (const BoardEntry& entry : page.Entries) {
            // The own id is made at sign-in and can't be written into an expected text, so it
            // appears as "I". The last number is the total, not the count of entries shown.
            const bool isOwn = entry.PlayerId == Own().Accounts->PlayerId();
            text += fmt::format("{}:{}:{} ", isOwn ? "I" : entry.PlayerId, entry.Score, entry.Tier);
        }
        return text + std::to_string(page.Total);
    }

private:
    // Initialised before the constructor's body runs, so it holds the rules from before this test.
    CrowdRules _before = CrowdRules::Current();
};

TEST_F(CrowdTest, GoesOnByItselfAndStandsAmongTheOthers) {
    ILeaderboards& boards = *Own().Leaderboards;
    // On the first day the whole crowd still has 0, so 20 points lead.
    Wait(boards.AddScore("LEAGUE", 20, "{}"));
    EXPECT_EQ(Standing(Wait(boards.Scores("LEAGUE"))),
              "I:20:UP ada:0:MIDDLE bea:0:MIDDLE cleo:0:BOTTOM 4");
    // After ten days ada has 10, bea 30 and cleo 20, though nobody has submitted anything for
    // them.
    Time::Skip(10 * 86400);
    // Of equals, who is played stands first.
    EXPECT_EQ(Standing(Wait(boards.Scores("LEAGUE"))),
              "bea:30:UP I:20:MIDDLE cleo:20:MIDDLE ada:10:BOTTOM 4");
    EXPECT_EQ(Standing(Wait(boards.Scores("LEAGUE", {.Offset = 1, .Limit = 2}))),
              "I:20:MIDDLE cleo:20:MIDDLE 4");
    // Ranks count from 0, so 1 is the second place.
    EXPECT_EQ(Wait(boards.OwnEntry("LEAGUE")).Rank, 1);

    // The next one who comes finds the group full.
    const Backend other = SignedIn("other");
    Wait(other.Leaderboards->AddScore("LEAGUE", 5, "{}"));
    // The crowd fills this group as well: its lowest, ada with 10, still stands above the 5
    // points.
    EXPECT_EQ(Wait(other.Leaderboards->OwnEntry("LEAGUE")).Rank, 3);
    EXPECT_EQ(Wait(other.Leaderboards->Scores("LEAGUE")).Total, 4);

    // A finished season was played to its end.
    Time::Skip(50 * 86400);
    const BoardVersions versions = Wait(boards.Versions("LEAGUE"));
    ASSERT_EQ(versions.Past.size(), 1);
    EXPECT_EQ(Wait(boards.OwnVersionEntry("LEAGUE", versions.Past[0].Id))->Rank, 3);

    // The note of this board is "elsewhere", for which Score gives nothing, so the player stands
    // alone.
    Wait(boards.AddScore("PRIX", 1, "{}"));
    EXPECT_EQ(Standing(Wait(boards.Scores("PRIX"))), "I:1:BOTTOM 1");
}

TEST_F(CrowdTest, IsFoundAndReadLikeOthers) {
    Time::Skip(10 * 86400);
    const auto found = Wait(Own().PlayerData->FindPlayers(
        {.Filters = {{"NAME", Comparison::Equal, "bea"}}, .Keys = {"SCORE"}}));
    ASSERT_EQ(found.size(), 1);
    // Readers get the computed value too: 90 * 10 / 30 for bea, and 60 * 10 / 30 for cleo below.
    EXPECT_EQ(found[0].Items.Find("SCORE")->Json(), "30.0");
    EXPECT_EQ(Wait(Own().PlayerData->LoadAllOfPlayer("cleo")).Find("SCORE")->Json(), "20.0");
}

TEST_F(CrowdTest, IsMadeOnceUnlessItIsToBeReplaced) {
    EXPECT_TRUE(Wait(LocalBackend::Current().HasCrowd()));
    const auto isThere = [](const std::string& id) {
        // Whoever has no data counts as absent, which works because Member gives everyone some.
        return !Wait(Own().PlayerData->LoadAllOfPlayer(id)).IsEmpty();
    };
    Wait(LocalBackend::Current().WriteCrowd({Member("dora", 1)}));
    EXPECT_FALSE(isThere("dora"));
    // With true the whole crowd is exchanged, not added to: ada is gone afterwards.
    Wait(LocalBackend::Current().WriteCrowd({Member("dora", 1)}, true));
    EXPECT_TRUE(isThere("dora"));
    EXPECT_FALSE(isThere("ada"));
}

}  // namespace
}  // namespace Engine::Cloud

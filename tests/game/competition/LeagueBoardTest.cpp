/*
 * Shows the league leaderboard on top of a backend board whose size the test sets. Each load asks
 * that board for its scores and builds a list of rows, which the test reads back as object names.
 * This checks where the zone lines and the other leagues stand, how the list recovers when the
 * network returns, and what the labels make of odd names and broken data.
 */
#include <gmock/gmock.h>

#include "engine/cloud/Backend.h"
#include "engine/ui/Label.h"
#include "game/competition/leagues/LeagueLeaderboardDisplayer.h"
#include "game/records/GameState.h"
#include "game/records/LeagueGameStateData.h"
#include "support/GameTest.h"

namespace Orvane::League {
namespace {

using Engine::Task;
using namespace Engine::Cloud;

/// Has as many players as the test wants. The one who plays here is the third.
class Board : public ILeaderboards {
public:
    int Players = 0;

    Task<> AddScore(std::string, double, std::string) override { return {}; }
    Task<BoardEntry> OwnEntry(std::string) override { co_return BoardEntry(); }
    // Ignores the board's name and the paging options and returns the whole board as one page. The
    // second entry has metadata that can't be parsed, and the third carries the ID of the
    // signed-in player.
    Task<BoardPage> Scores(std::string, PageOptions) override {
        BoardPage page{.Total = Players};
        for (int i = 0; i < Players; ++i)
            page.Entries.push_back(
                {.PlayerId = i == 2 ? Backend::Current().Accounts->PlayerId() : std::to_string(i),
                 .Rank = i,
                 .Score = 65536.0 * (100 - i) + 1234,
                 .Metadata = i == 1 ? "{ broken" : R"({"PlayerName":"<b>Ada"})"});
        co_return page;
    }
    Task<BoardVersions> Versions(std::string, std::optional<int>) override {
        co_return BoardVersions();
    }
    Task<BoardPage> VersionScores(std::string, std::string, PageOptions) override {
        co_return BoardPage();
    }
    Task<std::optional<BoardEntry>> OwnVersionEntry(std::string, std::string) override {
        co_return std::nullopt;
    }
};

class LeagueBoardTest : public GameTest {
protected:
    LeagueBoardTest() : GameTest({.Player = "rich"}) {}
};

TEST_F(LeagueBoardTest, LinesStandBetweenTheZones) {
    const auto board = Engine::MakeShare<Board>();
    // Put in place before the first load, so the displayer asks this board. The test keeps its own
    // pointer to change the number of players between loads.
    Backend::Current().Leaderboards = board;
    Engine::Object& object = *Wait(Engine::Script::Find("League/Board"));
    // Loads the list anew and joins the names of its rows in the order they stand.
    const auto rows = [&] {
        Wait(object.Get<LeagueLeaderboardDisplayer>()->LoadAsync());
        std::string names;
        for (const auto& row : object.Find("List/Rows")->Children())
            names += (names.empty() ? "" : " ") + row->Name();
        return names;
    };
    struct Case {
        std::uint16_t League;
        int Players;
        const char* Rows;
    };
    // Higher leagues stand above the player's own and lower ones below, six in all: league 3 has
    // two above and three below. League 0 has no relegation line and league 5 no promotion line.
    // An empty league has a single Nobody row and no lines.
    const Case cases[] = {
        {0, 8, "League League League League League OwnLeague 1 2 Promotion 3 4 5 BestFive 6 7 8"},
        {3, 5,
         "League League OwnLeague 1 Promotion 2 3 Relegation 4 5 BestFive League League League"},
        {5, 4, "OwnLeague 1 2 3 Relegation 4 BestFive League League League League League"},
        {5, 0, "OwnLeague Nobody League League League League League"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.Rows);
        Writable<LeagueGameStateData>().CurrentPlayerLeagueID = c.League;
        board->Players = c.Players;
        EXPECT_EQ(rows(), c.Rows);
    }

    // The list is loaded empty without a network. Then only the network changes and nothing calls
    // for a load, so the row for player 4 can appear only if the displayer loads again by itself.
    Engine::Device::Current().Network = Engine::Network::None;
    board->Players = 0;
    rows();
    board->Players = 4;
    Engine::Device::Current().Network = Engine::Network::Local;
    EXPECT_TRUE(RunUntil([&] { return object.Find("List/Rows/4"); }, 1)) << "the network is back";

    board->Players = 6;
    rows();
    const auto text = [&](const char* path) {
        return object.Find(path)->Get<Engine::Label>()->Text;
    };
    // The tag in the name must be shown as plain text, so the label has tags turned off. Only the
    // ending is compared, which leaves open how the opening bracket is written.
    EXPECT_THAT(text("List/Rows/1/Name"), testing::EndsWith("b>Ada"));
    EXPECT_FALSE(object.Find("List/Rows/1/Name")->Get<Engine::Label>()->HasTags);
    EXPECT_EQ(text("List/Rows/1/Wins"), "100");
    // The first entry scores 65536 * 100 + 1234. The multiple of 65536 is the wins, and the rest
    // is the average in hundredths, so 12.34 is shown as 12.3.
    EXPECT_EQ(text("List/Rows/1/Average"), "12.3");
    // What can't be read costs only its own row.
    EXPECT_EQ(text("List/Rows/2/Rank"), "2");
    // The player's own row shows a different name from the one in the board's metadata.
    EXPECT_EQ(text("List/Rows/3/Name"), "Wolfenbrock-Maximilian");
    TakeProblems();
}

}  // namespace
}  // namespace Orvane::League

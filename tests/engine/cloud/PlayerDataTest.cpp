/*
 * Saves, loads, deletes and searches player data through the local backend, with several signed-in
 * players side by side. Values travel as JSON texts and belong to an access class, private or
 * public, and much of what is checked is that the two don't mix. Further tests cover saves that
 * must happen as a whole, under a condition, or just before the application ends. The search test
 * fills a small field of players whose numbers, texts and gaps are chosen so that a wrong
 * comparison or sort order changes the result.
 */
#include <gmock/gmock.h>

#include <set>

#include "support/CloudTest.h"

namespace Engine::Cloud {
namespace {

using testing::ElementsAre;

class PlayerDataTest : public CloudTest {
protected:
    // Keeps the order of the search result, which the tests compare. A player without a readable
    // NAME becomes "?" instead of dropping out, so the count stays right.
    static std::vector<std::string> Names(const std::vector<FoundPlayer>& players) {
        std::vector<std::string> names;
        for (const FoundPlayer& player : players)
            names.push_back(player.Items.ValueOr("NAME", Item("\"?\"")).Text());
        return names;
    }
};

TEST_F(PlayerDataTest, EachClassKeepsItsOwnValuesAndOthersSeeOnlyThePublicOnes) {
    const Backend own = SignedIn("own");
    const Backend other = SignedIn("other");
    // A key full of quotes and SQL must be treated as plain text and come back unchanged.
    const std::string trap = "'; DROP TABLE items; --";
    const IPlayerData::Values secrets = {{trap, R"({"a":[1,2]})"}, {"count", "7"}};
    Wait(own.PlayerData->Save(secrets, Access::Private));
    Wait(own.PlayerData->Save({{"count", "8"}, {"name", R"("J\u00fcrg")"}}, Access::Public));

    const Items loaded = Wait(own.PlayerData->Load({"missing", "count", trap}, Access::Private));
    // Three keys were asked for; the missing one is left out and is no failure. This has to be an
    // assertion, because the next lines dereference what Find returns.
    ASSERT_EQ(loaded.Size(), 2);
    EXPECT_EQ(loaded.Find("count")->As<int>(), 7);
    EXPECT_EQ(loaded.Find(trap)->Json(), R"({"a":[1,2]})");

    const std::string id = own.Accounts->PlayerId();
    const Items seen = Wait(other.PlayerData->LoadAllOfPlayer(id));
    ASSERT_EQ(seen.Size(), 2);
    // The same key holds 7 privately and 8 publicly, so an 8 here proves which of the two was
    // read.
    EXPECT_EQ(seen.Find("count")->Text(), "8");
    EXPECT_EQ(seen.Find("name")->Text(), "Jürg");
    EXPECT_EQ(Wait(other.PlayerData->LoadOfPlayer(id, {trap, "count"})).Size(), 1);
    // A player nobody knows has no values, which is no failure either.
    EXPECT_TRUE(Wait(other.PlayerData->LoadOfPlayer("dummy", {"count"})).IsEmpty());

    // Without an access class only the private "count" goes. The public one is still among the two
    // values counted at the end.
    Wait(own.PlayerData->DeleteKey("count"));
    EXPECT_EQ(Wait(own.PlayerData->LoadAll(Access::Private)).Size(), 1);
    Wait(own.PlayerData->DeleteAll(Access::Private));
    EXPECT_EQ(Wait(own.PlayerData->LoadAll(Access::Private)).Size(), 0);
    EXPECT_EQ(Wait(own.PlayerData->LoadAll(Access::Public)).Size(), 2);
}

TEST_F(PlayerDataTest, ABatchIsStoredAsAWholeOrNotAtAll) {
    const Backend own = SignedIn("own");
    // The first value is valid JSON and the second is not. Had the first been written before the
    // second was checked, it would be found below.
    EXPECT_EQ(ReasonOf(own.PlayerData->Save({{"a", "1"}, {"b", "{broken"}}, Access::Private)),
              "Request");
    EXPECT_TRUE(Wait(own.PlayerData->LoadAll(Access::Private)).IsEmpty());
}

TEST_F(PlayerDataTest, AConditionHoldsOnlyForTheVeryValueThatItNames) {
    Wait(Own().Accounts->SignInAnonymously());
    // Tries to save "coins" on condition that "mark" has the given value, and returns the reason
    // of the failure, or "none" if the save went through.
    const auto saveIf = [&](const char* mark) {
        return ReasonOf(
            Own().PlayerData->Save({.Private = {{"coins", "1"}}, .Condition = {{"mark", mark}}}));
    };
    // A missing value doesn't match any expectation, so the condition fails here as it does for a
    // wrong value.
    EXPECT_EQ(saveIf("7"), "Superseded");  // all was deleted elsewhere
    Wait(Own().PlayerData->Save({{"mark", "7"}}, Access::Private));
    EXPECT_EQ(saveIf("8"), "Superseded");
    // Only "mark" is there: the refused saves left no "coins" behind.
    EXPECT_EQ(Wait(Own().PlayerData->LoadAll(Access::Private)).Size(), 1);
    EXPECT_EQ(saveIf("7"), "none");
}

TEST_F(PlayerDataTest, TheLastSaveStaysEvenWhenTheGameEndsAtOnce) {
    Wait(Own().Accounts->SignInAnonymously());
    const auto store = DataFolder::Path() / "Cloud/Store.db";
    // Each save may take between 0.01 and 3 seconds. As none is waited for, a later one could
    // overtake an earlier one if the backend didn't keep their order.
    Switches().Of(Call::SaveData) = {.ShortestDelay = 0.01f, .LongestDelay = 3};
    for (int i = 0; i <= 50; ++i)
        Own().PlayerData->Save({{"i", std::to_string(i)}}, Access::Private).IgnoreFailure();
    Application::End();

    // A second backend over the same file sees only what was really stored. Its anonymous sign-in
    // has to lead back to the same player, or there would be nothing to load.
    const Backend later = LocalBackend({.Store = store}).Parts();
    Wait(later.Accounts->SignInAnonymously());
    EXPECT_EQ(Wait(later.PlayerData->LoadAll(Access::Private)).Find("i")->Text(), "50");
}

TEST_F(PlayerDataTest, FiltersCompareNumbersAsNumbersAndSortInTheirOrder) {
    const Backend own = SignedIn("own");
    // The searching player would fit several filters with this 5, the range from -20 to 100 for
    // one, yet is expected in no result: a search leaves out whoever asks.
    Wait(own.PlayerData->Save({{"T", "5"}, {"NAME", R"("me")"}}, Access::Public));
    // These are raw JSON texts: 9 is a number, "9" in quotes a text, and a null pointer means that
    // the player has no such value.
    const struct {
        const char* Name;
        const char* Trophies;
        const char* Team;
    } players[] = {
        {"ada", "-20", R"("b")"}, {"bo", "9", R"("a")"},     {"cy", "100", R"("b")"},
        {"di", R"("9")", "1"},    {"ed", nullptr, R"("a")"}, {"flo", "9.5", R"("a")"},
    };
    for (const auto& player : players) {
        const Backend device = SignedIn(player.Name);
        IPlayerData::Values values = {{"NAME", '"' + std::string(player.Name) + '"'},
                                      {"TEAM", player.Team}};
        if (player.Trophies) values.Set("T", player.Trophies);
        Wait(device.PlayerData->Save(values, Access::Public));
        // The private values would match some filters. They must neither be found nor replace the
        // public T.
        Wait(device.PlayerData->Save({{"T", "9"}, {"SECRET", "1"}}, Access::Private));
    }

    using Filters = std::vector<PlayerFilter>;
    // A false at the end of a filter sorts descending. With "two keys", team a comes first with
    // flo (9.5) and bo (9), then team b with cy (100) and ada (-20); ed has no T, and di's team is
    // a number, which no text filter matches. In "not equal" the text "9" differs from the number
    // 9 and is sorted behind the numbers.
    const struct {
        const char* Name;
        Filters Filters;
        std::vector<std::string> Found;
    } cases[] = {
        {"a range",
         {{"T", Comparison::GreaterOrEqual, -20.0}, {"T", Comparison::Less, 100.0}},
         {"ada", "bo", "flo"}},
        {"descending", {{"T", Comparison::Greater, -20.0, false}}, {"cy", "flo", "bo"}},
        {"a text", {{"T", Comparison::Equal, "9"}}, {"di"}},
        {"not equal", {{"T", Comparison::NotEqual, 9.0}}, {"ada", "flo", "cy", "di"}},
        {"two keys",
         {{"TEAM", Comparison::LessOrEqual, "b"}, {"T", Comparison::LessOrEqual, 100.0, false}},
         {"flo", "bo", "cy", "ada"}},
        {"a private value", {{"SECRET", Comparison::Equal, 1.0}}, {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        const auto found =
            Wait(own.PlayerData->FindPlayers({.Filters = c.Filters, .Keys = {"NAME", "SECRET"}}));
        EXPECT_EQ(Names(found), c.Found);
    }
    // The whole result would be ada, bo, flo, cy. Skipping one and taking two leaves the middle.
    const auto page = Wait(own.PlayerData->FindPlayers(
        {.Filters = {{"T", Comparison::Less, 1000.0}}, .Keys = {"NAME"}, .Offset = 1, .Limit = 2}));
    EXPECT_THAT(Names(page), ElementsAre("bo", "flo"));

    // Each time others, but always in order and never the same half of the field.
    std::set<std::string> drawn;
    for (int i = 0; i < 30; ++i) {
        const auto sample =
            Names(Wait(own.PlayerData->FindPlayers({.Filters = {{"T", Comparison::Less, 1000.0}},
                                                    .Keys = {"NAME"},
                                                    .Limit = 2,
                                                    .SampleSize = 2})));
        ASSERT_EQ(sample.size(), 2);
        // By T the order is ada, bo, flo, cy, which is alphabetical except for flo. Calling him
        // "bo1" puts him between bo and cy, so that comparing the names compares the order.
        EXPECT_LT(sample[0] == "flo" ? "bo1" : sample[0], sample[1] == "flo" ? "bo1" : sample[1]);
        drawn.insert(sample.begin(), sample.end());
    }
    // If each of the four is drawn half of the time, one of them stays out of 30 samples with a
    // chance of about one in a billion.
    EXPECT_EQ(drawn.size(), 4);
}

}  // namespace
}  // namespace Engine::Cloud

/*
 * Checks what the result of a finished season is worth and that it is paid out once. SeasonRewards
 * turns one result into a list of rewards, while ClaimSeasonRewards works through the stored
 * results, one season a call, and puts the prizes into the player's currencies. A prize that the
 * game can't read stays unpaid until the tables make sense again, so the tests call it repeatedly
 * and follow the balance.
 */
#include <regex>

#include "engine/assets/TextResources.h"
#include "game/cards/PlayerTest.h"
#include "game/competition/seasons/SeasonRewards.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Season {
namespace {

using GameStateSystem::SeasonResultData;

class SeasonEndTest : public PlayerTest {
protected:
    SeasonEndTest() { BalancingData::LoadRemoteData(); }
};

TEST_F(SeasonEndTest, TheRankAndWhatIsLeftOverBringRewards) {
    struct Case {
        const char* Name;
        SeasonResultData Result;
        std::vector<std::string> Rewards;
        std::uint64_t Stones;
    };
    // Ranks count from 0, so fifth is 4 and the last to get the RPTempModifierReward. The winner's
    // three currency rewards are the prize for his rank, the coins for what he left unspent and
    // the stones for his streak, 4 * 5 = 20. A streak of -3 gives no stones.
    const Case cases[] = {
        {"winner with something left",
         {.UnspentSeasonCurrency = 300, .DailyStreak = 4, .PreviousSeasonRank = 0},
         {"RPTempModifierReward", "CurrencyReward", "CurrencyReward", "CurrencyReward"},
         20},
        {"fifth", {.PreviousSeasonRank = 4}, {"RPTempModifierReward", "CurrencyReward"}, 0},
        {"sixth", {.PreviousSeasonRank = 5}, {"CurrencyReward"}, 0},
        {"two wheel tokens that he hasn't collected",
         {.RacePassBonusBank = 7, .PreviousSeasonRank = 9, .UnclaimedWheelTokens = 2},
         {"CurrencyReward", "CurrencyReward"},
         0},
        {"an older save, which doesn't say what he has collected",
         {.RacePassBonusBank = 7, .PreviousSeasonRank = 9},
         {"CurrencyReward"},
         0},
        {"impossible streak", {.DailyStreak = -3, .PreviousSeasonRank = 9}, {"CurrencyReward"}, 0},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.Name);
        const SeasonRewards rewards = SeasonRewards::Of(c.Result);
        std::vector<std::string> kinds;
        for (const auto& reward : rewards.All) {
            // typeid needs the object behind the pointer to give the actual kind of reward and not
            // the base class.
            const RewardSystem::Reward& present = *reward;
            EXPECT_TRUE(present.ShouldShowPopup()) << present.Describe();
            kinds.push_back(Engine::ShortTypeName(typeid(present)));
        }
        EXPECT_EQ(kinds, c.Rewards);
        EXPECT_EQ(rewards.Stones, c.Stones);
        EXPECT_EQ(rewards.Coins > 0, c.Result.UnspentSeasonCurrency > 0);
    }
}

TEST_F(SeasonEndTest, EachSeasonIsPaidOnce) {
    Writable<CurrentSeasonData>().SeasonResults = {{.DailyStreak = 2, .PreviousSeasonRank = 30},
                                                   {.DailyStreak = 1, .PreviousSeasonRank = 30}};
    EXPECT_EQ(ClaimSeasonRewards().size(), 2);
    // The first season pays 20 for the rank and 2 * 5 for the streak, and the second adds 20 + 5,
    // which makes 55. A third call finds nothing left.
    EXPECT_EQ(State().CurrencyData->Hard, 20 + 10);
    EXPECT_EQ(ClaimSeasonRewards().size(), 2);
    EXPECT_EQ(State().CurrencyData->Hard, 2 * 20 + 15);
    EXPECT_TRUE(ClaimSeasonRewards().empty());
    EXPECT_EQ(State().CurrencyData->Hard, 2 * 20 + 15);
}

TEST_F(SeasonEndTest, APrizeThatOnlyANewerGameKnowsWaitsAndKeepsBackNoOther) {
    // The event has to follow the replacement, or the loaded tables would keep the old prizes.
    const auto publish = [](Engine::TextResources::Texts tables) {
        Engine::TextResources::Replace(std::move(tables));
        DataLoadingHelper::RemoteData()->OnConfigsUpdated.Raise();
    };
    Writable<CurrentSeasonData>().SeasonResults = {
        {.PreviousSeasonRank = 30}, {.PreviousLeagueID = 1, .PreviousSeasonRank = 30}};
    // The lowest league's.
    publish({{"LEAGUES",
              std::regex_replace(*Engine::TextResources::Read("LEAGUES"), std::regex("CURRENCY"),
                                 "STATUE", std::regex_constants::format_first_only)}});
    // The first season's prize is now of an unknown kind, as only the first match was replaced.
    // The season in league 1 is paid all the same, with 35.
    EXPECT_EQ(ClaimSeasonRewards().size(), 1);
    EXPECT_EQ(State().CurrencyData->Hard, 35);
    EXPECT_TRUE(ClaimSeasonRewards().empty());
    // With the usual tables back, the season that waited is paid its 20, and only once.
    publish({});
    EXPECT_EQ(ClaimSeasonRewards().size(), 1);
    EXPECT_EQ(State().CurrencyData->Hard, 35 + 20);
    EXPECT_TRUE(ClaimSeasonRewards().empty());
    TakeProblems();
}

}  // namespace
}  // namespace Orvane::Season

/*
 * Checks what the race passes grant and how points turn into levels. The season tests write level
 * and points straight into the player's record through Progress() and then claim or count on that
 * same record. The Grand Prix tests make a pass of their own and feed it with session points. The
 * last test needs no player and tries the choice of a milestone by itself.
 */
#include "game/economy/EconomyTest.h"
#include "game/economy/race_pass/ClaimRacePass.h"
#include "game/economy/race_pass/RacePassShortcutDisplayer.h"
#include "game/records/CurrencyData.h"
#include "game/records/GrandPrixRacePassPlayerData.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/rewards/CurrencyReward.h"
#include "game/tables/economy/RacePassDatabases.h"

namespace Orvane::RacePass {
namespace {

class RacePassTest : public EconomyTest {
protected:
    SeasonRacePassPlayerData& Progress() { return Writable<SeasonRacePassPlayerData>(); }
};

TEST_F(RacePassTest, EachRewardOfAReachedLevelIsGrantedOnce) {
    Progress().Level = 3;
    // The claims run one after another on one player, so Coins and Gems are the balances after
    // each row and not what the row grants: the third adds 5 gems, the fourth 500 coins. Levels
    // count from 0 here, so a Level of 3 opens 0, 1 and 2 but not 3.
    const struct {
        std::uint16_t Level;
        bool IsPremium, IsGranted;
        std::uint64_t Coins, Gems;
    } claims[] = {
        {0, false, true, 500, 0},    {0, false, false, 500, 0},  {2, true, true, 500, 5},
        {1, true, true, 1000, 5},    {3, false, false, 1000, 5},  // not reached
        {40, false, false, 1000, 5},                              // there is none
    };
    for (const auto& claim : claims) {
        SCOPED_TRACE(fmt::format("{} {}", claim.Level, claim.IsPremium));
        EXPECT_EQ(ClaimReward(Progress(), claim.Level, claim.IsPremium), claim.IsGranted);
        EXPECT_EQ(State().CurrencyData->Soft, claim.Coins);
        EXPECT_EQ(State().CurrencyData->Hard, claim.Gems);
    }
    // Three reached levels with a free and a premium reward each make six, of which three were
    // claimed above.
    EXPECT_EQ(CountRewardsToClaim(Progress()), 3);  // the pack of level 1, for one
}

TEST_F(RacePassTest, EachLevelBeyondTheLastOneIsATokenOnce) {
    const std::uint32_t levels =
        RacePassSeasonDatabase::GetInstance()->GetCurrentSeasonRacePassMaxLevel();
    Progress().Level = levels;
    EXPECT_FALSE(ClaimTokens(Progress()));
    // Three levels beyond the last one are worth three tokens. One is marked as claimed, so 2 are
    // granted and the counter goes to 3, which leaves nothing for the second call.
    Progress().Level = levels + 3;
    Progress().WheelSpinTokenClaimed = 1;
    EXPECT_TRUE(ClaimTokens(Progress()));
    EXPECT_FALSE(ClaimTokens(Progress()));
    EXPECT_EQ(State().CurrencyData->PremiumWheelSpin, 2u);
    EXPECT_EQ(Progress().WheelSpinTokenClaimed, 3u);
}

TEST_F(RacePassTest, AFreeLevelKeepsNobodyBack) {
    GameStateSystem::GrandPrixRacePassPlayerData pass(1);
    // A reference into the database's own table, not a copy, so the usual price has to be put back
    // at the end.
    std::uint32_t& cost = GrandPrixRacePassDatabase::GetInstance()
                              ->GetGrandPrixRacePass(1)
                              ->racePassLevels[0]
                              .PointToUnlock;
    const std::uint32_t usual = std::exchange(cost, 0);
    // The first level costs nothing and is passed at once; the single point is too little for the
    // next, so the pass must stop at 1.
    pass.AddSessionPoints(GrandPrixSession::QUALIFYING, 1);
    EXPECT_EQ(pass.Level, 1u);
    cost = usual;
}

TEST_F(RacePassTest, TheTotalCountsEachLevelThatWasPaidFor) {
    // Level 1 adds nothing to the points, and level 3 adds the prices 31 and 32. The 1950 is the
    // sum of 31 to 69, and each level beyond the last costs 69 again. At the highest level a
    // 32-bit number can hold, the total stays at the largest value and doesn't wrap round.
    const struct {
        std::uint32_t Level, Points, Total;
    } cases[] = {{1, 5, 5},
                 {3, 5, 31 + 32 + 5},
                 {42, 0, 1950 + 2 * 69},  // two beyond the last one
                 {4294967295, 0, 4294967295}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.Level);
        Progress().Level = each.Level;
        Progress().RacePoint = each.Points;
        EXPECT_EQ(Progress().GetTotalRacePoints(), each.Total);
    }
}

TEST_F(RacePassTest, AWeekendsPassCountsTheBestOfEachSession) {
    using enum GrandPrixSession;
    GameStateSystem::GrandPrixRacePassPlayerData pass(1);  // 10 points a level
    // A result earns only what it adds to the best of its session. In the sprint 9 earns 9, 7
    // earns nothing and 10 earns 1, which makes 10 points and level 1. Qualifying brings the sum
    // to 19, still level 1, and the main race to 30, level 3. The same 11 again earns nothing.
    const struct {
        GrandPrixSession Session;
        std::uint32_t Points, Earned, Level;
    } results[] = {
        {SPRINT, 9, 9, 0},     {SPRINT, 7, 0, 0},      {SPRINT, 10, 1, 1},
        {QUALIFYING, 9, 9, 1}, {MAIN_RACE, 11, 11, 3}, {MAIN_RACE, 11, 0, 3},
    };
    for (const auto& result : results) {
        SCOPED_TRACE(fmt::format("{} in {}", result.Points, Engine::EnumName(result.Session)));
        EXPECT_EQ(pass.AddSessionPoints(result.Session, result.Points), result.Earned);
        EXPECT_EQ(pass.Level, result.Level);
    }
}

TEST(RacePassShortcutTest, LeadsToTheMilestoneBehindThoseThatAreSeen) {
    // Milestones lie at each tenth level up to 50. With 8 to 15 in view 10 is seen, so 20 is next;
    // 12 to 18 shows none, and behind 50 there is none left, so both give -1.
    const struct {
        int First, Last, Next;
    } cases[] = {{8, 15, 20}, {12, 18, -1}, {38, 45, 50}, {44, 50, -1}};
    for (const auto& seen : cases) {
        SCOPED_TRACE(seen.First);
        const auto isSeen = [&](int level) { return seen.First <= level && level <= seen.Last; };
        EXPECT_EQ(NextOffscreenMilestone(50, 10, isSeen), seen.Next);
    }
}

}  // namespace
}  // namespace Orvane::RacePass

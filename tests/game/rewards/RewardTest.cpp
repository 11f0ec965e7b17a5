/*
 * Checks what rewards are worth, how they are granted and how they are put together. Amounts
 * depend on the kind of reward, the currency and the series that the player has reached. A boost
 * is kept in the player's record of temporary modifiers and raises coins as they are added, so the
 * tests add 100 coins to see whether one is at work.
 */
#include "game/cards/PlayerTest.h"
#include "game/records/CurrencyData.h"
#include "game/records/Edit.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/TemporaryModifiersData.h"
#include "game/rewards/CurrencyReward.h"
#include "game/rewards/PilotReward.h"
#include "game/rewards/RewardUtils.h"
#include "game/rewards/SoftCurrencyTempModifierReward.h"
#include "game/rewards/StaticCurrencyReward.h"

namespace Orvane::RewardSystem {
namespace {

using namespace Engine;
using GameStateSystem::CurrencyData;
using GameStateSystem::TemporaryModifiersData;

class RewardTest : public PlayerTest {};

TEST_F(RewardTest, CoinsGrowWithTheSeriesAndAreRoundedUnlessTheyAreFixed) {
    const auto reward = FromJson<std::shared_ptr<Reward>>(
        R"({"Type":"CURRENCY","Currency":"SOFT","BaseAmount":1250,"Weight":10})");
    EXPECT_EQ(reward->Weight, 10);
    EXPECT_EQ(reward->GetAmount(), 1200u);  // a tie goes to the even hundred
    // The nearest hundred would be 0, so a small amount stays as it is.
    EXPECT_EQ(CurrencyReward(CurrencyType::SOFT, 30).GetAmount(), 30u) << "never rounded to none";
    EXPECT_EQ(StaticCurrencyReward(CurrencyType::SOFT, 1250).GetAmount(), 1250u);
    EXPECT_EQ(CurrencyReward(CurrencyType::HARD, 1250).GetAmount(), 1250u);

    // Series 2, with prices a quarter higher.
    Writable<SeriesPlayerData>().seriesPlayerData[0].Trophy = 100;
    EXPECT_EQ(reward->GetAmount(), 1200u);  // he has not been there yet
    Writable<SeriesPlayerData>().seriesPlayerData[1].Discovered = true;
    // 1250 * 1.25 = 1562.5, which goes to 1600. The trophies alone were not enough; the series
    // must be marked as discovered too.
    EXPECT_EQ(reward->GetAmount(), 1600u);

    // The type must match exactly, so another case, a missing type and an empty one all fail
    // instead of giving some default reward.
    for (const char* broken : {R"({"Type":"currency"})", R"({"BaseAmount":1})", R"({"Type":""})"})
        EXPECT_THROW(FromJson<std::shared_ptr<Reward>>(broken), Error) << broken;
}

TEST_F(RewardTest, ASecondBoostOfAKindMakesTheFirstOneLonger) {
    SoftCurrencyTempModifierReward reward;
    reward.Multiplier = 2;
    reward.DurationInMinutes = 30;
    reward.Grant();
    // The second boost adds its 30 minutes to the first, but its factor is dropped: 100 coins
    // become 200, not 900.
    reward.Multiplier = 9;
    reward.Grant();
    EXPECT_EQ(Edit<CurrencyData>()->Add(CurrencyType::SOFT, 100, true), 200u);
    // Without the last argument the coins are added as they are, even while a boost runs.
    EXPECT_EQ(Edit<CurrencyData>()->Add(CurrencyType::SOFT, 100), 100u);

    ASSERT_EQ(TemporaryModifiersData::GetActiveModifiers().size(), 1u);
    EXPECT_EQ(TemporaryModifiersData::GetActiveModifiers()[0]->DurationInMinutesData, 60);
    // Moves the start back by the full 60 minutes. A boost is over at the very moment its time is
    // up, not just after it.
    TemporaryModifiersData::GetActiveModifiers()[0]->StartTime =
        DateTime::UtcNow() - TimeSpan::FromMinutes(60);
    EXPECT_TRUE(TemporaryModifiersData::GetActiveModifiers().empty());
    // The boost that ran out has also left the stored record, not just the answer of the call
    // above.
    EXPECT_TRUE(State().TemporaryModifiersData->ActiveModifierDatas.empty());
    EXPECT_EQ(Edit<CurrencyData>()->Add(CurrencyType::SOFT, 100, true), 100u);
}

TEST_F(RewardTest, OnlyBoostsThatStillRunComeBackAfterARestart) {
    // Plays a restart: the boosts go through JSON, the old ones are disposed of and the money is a
    // new record. A doubled amount can then come only from what Load sets up again.
    const auto restart = [&](double minutesLater) {
        TemporaryModifiersData& boosts = Writable<TemporaryModifiersData>();
        auto stored = FromJson<TemporaryModifiersData>(ToJson(boosts));
        boosts.Dispose();
        State().CurrencyData = MakeShare<CurrencyData>();
        Time::Skip(minutesLater * 60);
        boosts = std::move(stored);
        boosts.Load();
        return Edit<CurrencyData>()->Add(CurrencyType::SOFT, 100, true);
    };
    SoftCurrencyTempModifierReward reward;
    reward.Multiplier = 2;
    reward.DurationInMinutes = 30;
    reward.Grant();
    // After 29 of 30 minutes the boost still runs. The next restart adds one more, which makes 30
    // and ends it.
    EXPECT_EQ(restart(29), 200u);
    EXPECT_EQ(restart(1), 100u);
}

TEST_F(RewardTest, MoreOfTheSameComesTogether) {
    Rewards list;
    const auto add = [&](auto reward) { RewardUtils::AddOrCombineRewards(list, reward); };
    add(std::make_shared<PilotReward>(12, 2));
    add(std::make_shared<CurrencyReward>(CurrencyType::HARD, 10));
    add(std::make_shared<CurrencyReward>(CurrencyType::SOFT, 1000));
    add(std::make_shared<StaticCurrencyReward>(CurrencyType::SOFT, 1));
    add(std::make_shared<PilotReward>(12, 1));
    add(std::make_shared<PilotReward>(13, 1));
    add(std::make_shared<CurrencyReward>(CurrencyType::SOFT, 500));
    // Rewards combine if both their kind and what they give are the same. That leaves pilot 12
    // three times, 10 hard, 1500 soft, the fixed 1 soft by itself, and pilot 13.
    ASSERT_EQ(list.size(), 5u);
    EXPECT_EQ(list[0]->GetAmount(), 3u);
    EXPECT_EQ(list[2]->GetAmount(), 1500u);
    EXPECT_TRUE(RewardUtils::AlreadyContainsReward(list, PilotReward(13)));
    EXPECT_FALSE(RewardUtils::AlreadyContainsReward(list, PilotReward(14)));
}

}  // namespace
}  // namespace Orvane::RewardSystem

/*
 * Checks the prize wheel from its configuration to the collected reward, and the motion and look
 * that go with it. WheelConfigBuilder fills the slots, WheelSpinConfigManager tells whether the
 * next spin is free, BookSpin pays for a spin and puts its prize into the player's daily record,
 * and CollectSpin hands the prize out. The tests of motion and look call plain functions with
 * numbers, while the one for the throttle builds a small scene.
 */
#include "engine/assets/TextResources.h"
#include "engine/input/Screen.h"
#include "game/economy/EconomyTest.h"
#include "game/economy/wheel/BookSpin.h"
#include "game/economy/wheel/SpinTurn.h"
#include "game/economy/wheel/WheelConfigBuilder.h"
#include "game/economy/wheel/WheelDatabase.h"
#include "game/economy/wheel/WheelSpinConfigManager.h"
#include "game/economy/wheel/WheelSpinLook.h"
#include "game/economy/wheel/WheelSpinThrottleHandleController.h"
#include "game/records/CurrencyData.h"
#include "game/records/DailyData.h"
#include "game/records/StatsData.h"
#include "game/rewards/CurrencyReward.h"
#include "game/rewards/PilotReward.h"

namespace Orvane::WheelSpin {
namespace {

using WheelSpinTest = EconomyTest;

// Gives the rewards as bare pointers, which tell them apart by identity and not by content. They
// own nothing, so the tests only compare them and never follow them.
std::vector<const RewardSystem::Reward*> RewardsOf(const WheelConfigData& config) {
    std::vector<const RewardSystem::Reward*> rewards;
    for (const WheelEntryData& entry : config.Entries)
        rewards.push_back(entry.Reward.get());
    return rewards;
}

TEST_F(WheelSpinTest, AWheelStaysUntilItIsSpunOrTheDayIsOver) {
    // Stands for one series of the free wheel; only the number of spins and the clock vary. The
    // same number on the same day must give the same wheel, while one spin more or a new day gives
    // another.
    const auto wheel = [](std::uint32_t spins) {
        return RewardsOf(WheelConfigBuilder::GetConfig(true, 3, spins));
    };
    const auto rewards = wheel(0);
    ASSERT_EQ(rewards.size(), 6u);
    const RewardSystem::Rewards& rare =
        WheelDatabase::GetInstance()->GetSeries(3)->Free.RareRewards;
    // The first two of the six slots hold rare rewards and the other four don't. No reward object
    // may lie on the wheel twice.
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        const bool isRare = std::ranges::any_of(
            rare, [&](const auto& reward) { return reward.get() == rewards[i]; });
        EXPECT_EQ(isRare, i < 2) << i;
        EXPECT_EQ(std::ranges::count(rewards, rewards[i]), 1);
    }
    EXPECT_EQ(wheel(0), rewards);
    EXPECT_NE(wheel(1), rewards);
    Engine::Time::Skip(24 * 3600);
    EXPECT_NE(wheel(0), rewards);
}

TEST_F(WheelSpinTest, ATableThatDoesntFillTheWheelIsReplaced) {
    // The scene is said to have 7 slots while the wheel of the test above has 6. A full wheel of 7
    // must come out all the same, and it doesn't count as a free one even though a free one was
    // asked for.
    WheelSpinConfigManager largerScene(7);
    EXPECT_EQ(largerScene.GetOrLoadConfig(true, 1, 0).Entries.size(), 7u);
    EXPECT_FALSE(largerScene.Config().Free);
}

TEST_F(WheelSpinTest, NothingLiesOnTheWheelThatDoesntExist) {
    Engine::TextResources::Replace({{"WHEEL_SPIN", R"({ "SlotsCount": 4, "RareRewardSlots": 1,
        "Series": [ { "SeriesID": 0, "Free": {
            "Rewards": [{"Type": "CURRENCY", "Currency": "SOFT", "BaseAmount": 200, "Weight": 1},
                        {"Type": "PILOT", "PilotID": 4000, "Weight": 1}, null],
            "RareRewards": [{"Type": "CURRENCY", "Currency": "HARD", "BaseAmount": 5}] } } ] })"}});
    // Four slots have to be filled although only one common and one rare reward can be used: rider
    // 4000 doesn't exist and null is no reward. The checks below accept nothing but currency. The
    // config is a value of its own, so the table can be taken back before it is looked at.
    const WheelConfigData config = WheelConfigBuilder::GetConfig(true, 1, 0);
    Engine::TextResources::Replace({});
    TakeProblems();
    EXPECT_EQ(config.Entries.size(), 4u);
    for (const WheelEntryData& entry : config.Entries)
        EXPECT_TRUE(dynamic_cast<const RewardSystem::CurrencyReward*>(entry.Reward.get()));
}

TEST_F(WheelSpinTest, EachSpinIsPaidWhenItIsDrawnAndCollectedOnce) {
    // Refers to the player's record itself, so the checks below see the balance as it is at that
    // moment.
    const GameStateSystem::CurrencyData& balances = *State().CurrencyData;
    const auto prize = std::make_shared<RewardSystem::CurrencyReward>(CurrencyType::HARD, 7);
    WheelSpinConfigManager wheel(6);
    EXPECT_TRUE(wheel.LoadConfig().Free);
    EXPECT_TRUE(BookSpin(true, prize));
    // Refused because the day's free spin is used up, but the 7 gems of the first one are paid out
    // on the way. That is why nothing is left for CollectSpin.
    EXPECT_FALSE(BookSpin(true, prize));  // which also collects the first one
    EXPECT_EQ(balances.Hard, 7u);
    EXPECT_FALSE(CollectSpin(true));

    EXPECT_FALSE(wheel.LoadConfig().Free);
    // The free spin is gone and there is no token to pay with.
    EXPECT_FALSE(BookSpin(false, prize));
    // A single token has to last for two tries: the prize that can't be given must be refused
    // without taking it, or the next booking would fail.
    Writable<CurrencyData>().PremiumWheelSpin = 1;
    EXPECT_FALSE(BookSpin(false, std::make_shared<RewardSystem::PilotReward>(4000)));
    TakeProblems();  // there is no such rider
    EXPECT_TRUE(BookSpin(false, prize));
    EXPECT_EQ(balances.PremiumWheelSpin, 0u);
    // One free spin and one paid with a token; the refused ones don't count.
    EXPECT_EQ(State().Stats->WheelSpinned, 2u);

    // It waits in the player's records, whatever day comes.
    auto later = Engine::FromJson<GameStateSystem::DailyData>(Engine::ToJson(*State().DailyData));
    // The record has gone to JSON and back, as it does in a saved game, so the waiting prize must
    // survive that as well.
    Writable<DailyData>() = std::move(later);
    Engine::Time::Skip(3 * 24 * 3600);
    DailyData::ResetDataIfNeeded();
    EXPECT_TRUE(wheel.LoadConfig().Free);
    // The prize of the second spin is still waiting: a new day neither pays it out nor drops it,
    // and only collecting it makes 14 of the 7.
    EXPECT_EQ(balances.Hard, 7u);
    EXPECT_TRUE(CollectSpin(true));
    EXPECT_EQ(balances.Hard, 14u);
    EXPECT_FALSE(prize->ShouldShowPopup());  // the wheel's own stays as it is

    // He has drawn a rider who was taken out since.
    Writable<DailyData>().WheelReward = std::make_shared<RewardSystem::PilotReward>(4000, 9);
    EXPECT_FALSE(CollectSpin(true));
    const auto riders = [&] { return State().Inventory->Data->GetTotalItems(DataType::PILOT); };
    // The nine of a rider who can't be given aren't lost. Collecting them fails, but once the next
    // spin is booked the player owns nine riders more than before.
    const std::int32_t before = riders();
    EXPECT_TRUE(BookSpin(true, prize));
    EXPECT_EQ(riders(), before + 9);
    Engine::Time::Skip(24 * 3600);

    EXPECT_TRUE(BookSpin(true, prize));
    Engine::Time::Skip(24 * 3600);  // midnight passes while he looks at the wheel
    EXPECT_TRUE(BookSpin(true, prize));
}

TEST(SpinTurnTest, TheBikeGainsAndLosesSpeedWithoutAJolt) {
    constexpr float First = 1, Loop = 0.5f, Step = 0.01f;
    EXPECT_FLOAT_EQ(FirstTurnShare(0, First, Loop), 0);
    EXPECT_FLOAT_EQ(FirstTurnShare(1, First, Loop), 1);
    // The speed at the end of the first turn, measured over its last hundredth as the share still
    // missing by the time it takes. It must meet the speed of the turns that follow, which is 1 /
    // 0.5 = 2 turns per unit of time.
    const float lastSpeed = (1 - FirstTurnShare(1 - Step, First, Loop)) / Step / First;
    EXPECT_NEAR(lastSpeed, 1 / Loop, 0.05f);
    // These curves start at 0, so the value at 0.001 divided by 0.001 comes close to the slope
    // there: about 1 for Linear, 2 for OutQuad and 3 for OutCubic.
    for (const Engine::Ease ease : {Engine::Ease::OutSine, Engine::Ease::OutQuad,
                                    Engine::Ease::OutCubic, Engine::Ease::Linear})
        EXPECT_NEAR(Engine::Easing(ease).At(0.001f) / 0.001f, GetEaseStartSlope(ease), 0.02f);

    // The way from the first angle forward to the second, plus the full turns. From 10 to 40 it is
    // 30 + 720 = 750. From 40 to 10 it is 330 + 720 = 1050. 730 already points to 10, so just the
    // one turn of 360 remains.
    EXPECT_FLOAT_EQ(AngleToStop(10, 40, 2), 750);
    EXPECT_FLOAT_EQ(AngleToStop(40, 10, 2), 1050);  // never backwards
    EXPECT_FLOAT_EQ(AngleToStop(730, 10, 1), 360);
}

TEST(WheelSpinLookTest, ThePlayerCanAlwaysGoOn) {
    using enum SpinPhase;
    // An idle wheel offers a way to spin or to renew, and a way out. A chosen token counts only if
    // there is one: with 0 tokens the throttle stays away and the renewal is offered. While the
    // wheel spins or selects there is no quitting, and once the prize is shown collecting it is
    // all that is left.
    const struct {
        SpinPhase Phase;
        bool IsFree;
        std::uint64_t Tokens;
        bool IsTokenChosen;
        WheelSpinLook Look;
    } cases[] = {
        {Idle, true, 0, false, {.HasThrottle = true, .HasQuitButton = true}},
        {Idle, false, 0, true, {.HasRenewal = true, .HasQuitButton = true}},
        {Idle,
         false,
         2,
         false,
         {.HasTokenButton = true, .HasRenewal = true, .HasQuitButton = true}},
        {Idle, false, 2, true, {.HasThrottle = true, .HasQuitButton = true}},
        {Spinning, false, 2, true, {.HasThrottle = true}},
        {Selecting, true, 0, false, {}},
        {Shown, true, 0, false, {.HasCollectButton = true}},
    };
    for (const auto& c : cases)
        EXPECT_EQ(LookOf(c.Phase, c.IsFree, c.Tokens, c.IsTokenChosen), c.Look)
            << static_cast<int>(c.Phase) << c.IsFree << c.Tokens << c.IsTokenChosen;
}

TEST_F(WheelSpinTest, TheHandleStaysInPlaceWhenTheWindowChangesItsShape) {
    Engine::Object& track = *Build(R"({ "name": "Canvas", "Canvas": {}, "children": [
        { "name": "Throttle", "rect": { "size": [600, 100] },
          "WheelSpinThrottleHandleController": { "Handle": "Handle", "PointA": "Rest", "PointB": "Full" }, "children": [
            { "name": "Rest", "rect": { "at": "left", "size": 100 } },
            { "name": "Full", "rect": { "at": "right", "size": 100 } },
            { "name": "Handle", "rect": { "size": 100 } } ] } ] })")
                                 .Find("Throttle");
    const auto expectAt = [&](float share) {
        // Both end points are 100 wide and sit at the edges, so the handle travels width - 100,
        // measured from the middle. At a width of 300 a share of 0 lies at -100 and a share of 0.5
        // at 0. The widths end with 600, the size given in the scene, so the press below meets the
        // track as it was built.
        for (const float width : {300.0f, 900.0f, 600.0f}) {
            Engine::RectTransform::Of(track).SetWidth(width);
            EXPECT_FLOAT_EQ(track.Find("Handle")->LocalPosition().X,
                            (width - 100) * (share - 0.5f));
        }
    };
    expectAt(0);
    // A press in the middle of the screen must take the handle half way, and it must stay half way
    // at each width.
    track.Get<WheelSpinThrottleHandleController>()->OnPointerDown(
        {.Position = Engine::Screen::Size() * 0.5f});
    expectAt(0.5f);
}

}  // namespace
}  // namespace Orvane::WheelSpin

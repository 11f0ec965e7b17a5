/*
 * Checks rewarded advertisements from the callbacks of the advertising SDK to the rewards booked
 * for them, and the claiming of daily rewards. ScriptedAds takes the place of the SDK: it notes
 * what the service asks for, and the tests raise its events by hand to play out each course.
 * Balances and counters are then read from the game state of the EconomyTest fixture.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/DataAsset.h"
#include "engine/assets/TextResources.h"
#include "game/core/assets/CachedAssetLoadingService.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/economy/EconomyTest.h"
#include "game/economy/ads/AdSdkRewardedAdService.h"
#include "game/economy/ads/AdStreakButton.h"
#include "game/economy/ads/BookAdvertisement.h"
#include "game/economy/rewards/ClaimDailyRewards.h"
#include "game/records/CurrencyData.h"
#include "game/records/DailyData.h"
#include "game/rewards/BoosterReward.h"
#include "game/rewards/CurrencyReward.h"

namespace Orvane {
namespace {

using Engine::Cloud::IAds;

/// Does what the test says.
class ScriptedAds : public IAds {
public:
    void Start() override { Started.Raise(); }
    void Load(std::string unit) override { Unit = std::move(unit); }
    // Only the unit last asked for is ready, so nothing can be shown until the service has loaded
    // one.
    bool IsReady(std::string_view unit) const override { return unit == Unit; }
    // Merely counts; whether the viewer watched to the end, left early or saw nothing is up to the
    // events a test raises.
    void Show(std::string unit) override { ++Shown; }

    std::string Unit = "none";
    int Shown = 0;
};

class AdsTest : public EconomyTest {
protected:
    AdsTest() {
        IAds::Current() = _ads;
        // The start-up goes on over several frames, so the task is kept while three of them pass.
        const Engine::Task<> begun = _service->OnRegistered();
        for (int i = 0; i < 3; ++i)
            Frame();
    }
    ~AdsTest() override { IAds::Current() = _before; }

    // Members are initialised before the constructor's body runs, so this still holds the service
    // that was there before the scripted one, and the destructor can put it back.
    const Engine::Share<IAds> _before = IAds::Current();
    const Engine::Share<ScriptedAds> _ads = Engine::MakeShare<ScriptedAds>();
    const Engine::Share<AdSdkRewardedAdService> _service =
        Engine::MakeShare<AdSdkRewardedAdService>();
};

TEST_F(AdsTest, OnlyWhoWatchesToTheEndIsPaidAndOnlyOnce) {
    int paid = 0;
    int failed = 0;
    const auto watch = [&] { _service->ShowAd([&] { ++paid; }, [&] { ++failed; }); };

    watch();
    watch();  // one is showing already
    EXPECT_EQ(_ads->Shown, 1);
    EXPECT_EQ(failed, 1);
    // A reward for another unit doesn't count, so hiding the advertisement afterwards is a failure
    // like leaving early.
    _ads->RewardReceived.Raise("another unit");
    _ads->Hidden.Raise(_ads->Unit);
    EXPECT_EQ(failed, 2);

    watch();
    _ads->DisplayFailed.Raise(_ads->Unit, "no picture");
    EXPECT_EQ(failed, 3);
    TakeProblems();

    watch();
    // The reward alone pays nothing yet. Payment comes when the advertisement is hidden, and
    // hiding it a second time pays no more.
    _ads->RewardReceived.Raise(_ads->Unit);
    EXPECT_EQ(paid, 0);
    _ads->Hidden.Raise(_ads->Unit);
    _ads->Hidden.Raise(_ads->Unit);
    EXPECT_EQ(paid, 1);
    EXPECT_EQ(failed, 3);
}

TEST_F(AdsTest, AnEntryFeeIsPaidInFullAndCounted) {
    const auto rewards = AdRewards(AdStreakReward::GOLDS);
    ASSERT_EQ(rewards.size(), 1u);
    EXPECT_TRUE(BookAdvertisement(AdStreakReward::GOLDS, rewards[0]));
    EXPECT_EQ(State().CurrencyData->Soft, rewards[0]->GetAmount());
    EXPECT_EQ(State().DailyData->AdSeriesUnlocks, 1u);
    EXPECT_EQ(AdsWatchedToday(AdStreakReward::GOLDS), 1);
    EXPECT_EQ(AdsWatchedToday(AdStreakReward::MENU), 0);
}

TEST_F(AdsTest, ARewardThatDoesntExistTakesNoPlaceInTheDaysRow) {
    // No booster has the ID 4000, so that entry is dropped and the gems move up to the first
    // place, where they can be booked.
    Engine::TextResources::Replace({{"AD_STREAK_MENU_REWARD", R"([
        {"Type": "BOOSTER", "BoosterID": 4000, "Amount": 1},
        {"Type": "CURRENCY", "Currency": "HARD", "BaseAmount": 5}])"}});
    const auto rewards = AdRewards(AdStreakReward::MENU);
    Engine::TextResources::Replace({});
    TakeProblems();
    ASSERT_EQ(rewards.size(), 1u);
    EXPECT_TRUE(BookAdvertisement(AdStreakReward::MENU, rewards[0]));
}

TEST_F(AdsTest, OneButtonMayOfferTheDaysRowOneAfterTheOther) {
    Engine::Assets::Open(Engine::AssetIndex::Scan("content", Problems));
    Engine::Assets::Get<Engine::DataAsset>("Theme");  // names the colours of templates
    Service::ServiceLocator& services = Service::ServiceLocator::Current();
    services.RegisterOrReplace<AssetLoading::IAssetLoadingService>(
        Engine::MakeShare<AssetLoading::CachedAssetLoadingService>());
    services.RegisterOrReplace<IRewardedAdService>(_service);
    auto& button =
        *Build(R"({ "use": "economy/AdGift", "AdStreakButton": { "IsRandomReward": true } })")
             .Get<AdStreakButton>();
    const auto rewards = AdRewards(AdStreakReward::MENU);
    button.InitializeAdStreakData(AdStreakReward::MENU, 0, rewards);
    // Taps once more than there are rewards. The surplus tap must neither show an advertisement
    // nor count one, although its events are raised all the same.
    for (std::size_t tap = 0; tap <= rewards.size(); ++tap) {
        button.OnClickWatchAd();
        _ads->RewardReceived.Raise(_ads->Unit);
        _ads->Hidden.Raise(_ads->Unit);
    }
    EXPECT_EQ(AdsWatchedToday(AdStreakReward::MENU), 3);
    EXPECT_EQ(_ads->Shown, 3);
    EXPECT_EQ(State().CurrencyData->Hard, 5u);
}

TEST_F(AdsTest, DailyRewardsAreClaimedUpToTheTappedOneAsFarAsDuelsWereWon) {
    GameStateSystem::DailyData& day = Writable<DailyData>();
    // The four places share one reward object, worth a gem each time it is granted.
    day.DailyRewards = RewardSystem::Rewards(
        4, std::make_shared<RewardSystem::CurrencyReward>(CurrencyType::HARD, 1));
    day.DailyRewards[1] = nullptr;  // the table lacks it
    day.RaceWins = 3;
    // With 3 wins, the last place (index 3) can't be claimed and the tap gives nothing. Tapping 1
    // claims places 0 and 1, but the empty one yields no gem: 2 claimed, 1 gem. Places already
    // claimed give nothing again.
    const struct {
        std::uint32_t Tapped, Claimed, Gems;
    } taps[] = {{3, 0, 0}, {1, 2, 1}, {0, 2, 1}, {2, 3, 2}, {2, 3, 2}};
    for (const auto& tap : taps) {
        SCOPED_TRACE(tap.Tapped);
        ClaimDailyRewards(tap.Tapped);
        EXPECT_EQ(day.DailyRewardsClaimed, tap.Claimed);
        EXPECT_EQ(State().CurrencyData->Hard, tap.Gems);
    }
}

TEST_F(AdsTest, DailyRewardsWaitForATableThatCannotBeRead) {
    GameStateSystem::DailyData& day = Writable<DailyData>();
    day.DailyRewards = RewardSystem::Rewards(4, std::make_shared<RewardSystem::BoosterReward>(0));
    day.RaceWins = 2;
    // With the table unreadable the claim must stay open. Were it counted as claimed, the reward
    // would be lost once the table is back.
    Engine::TextResources::Replace({{"BOOSTERS", "{ no table"}});
    ClaimDailyRewards(1);
    EXPECT_EQ(day.DailyRewardsClaimed, 0);
    Engine::TextResources::Replace({});
    // Announces the restored text, so that what was read from the broken table can be read anew
    // before the second try.
    DataLoadingHelper::RemoteData()->OnConfigsUpdated.Raise();
    ClaimDailyRewards(1);
    EXPECT_EQ(day.DailyRewardsClaimed, 2);
    TakeProblems();
}

}  // namespace
}  // namespace Orvane

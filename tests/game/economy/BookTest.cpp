/*
 * Checks that an exchange in the economy happens as a whole or not at all. Book takes the price,
 * grants the reward and gives the price back if the grant fails; the tests use it directly and
 * through the shop, race pass, wheel, daily rewards and advertisements. Rewards and a delivery
 * service that throw on purpose provoke the failures. Further tests look at when listeners are
 * told and in which order events come.
 */
#include "game/economy/Book.h"
#include "game/records/CurrencyData.h"
#include "game/records/DailyData.h"
#include "game/records/Inventory.h"
#include "game/records/SeasonRacePassPlayerData.h"

#include "game/core/events/EventBus.h"
#include "game/economy/EconomyTest.h"
#include "game/economy/OnRewardReceivedPopupRequested.h"
#include "game/economy/ads/BookAdvertisement.h"
#include "game/economy/race_pass/ClaimRacePass.h"
#include "game/economy/rewards/ClaimDailyRewards.h"
#include "game/economy/shop/Purchase.h"
#include "game/economy/wheel/BookSpin.h"
#include "game/rewards/BoosterReward.h"
#include "game/rewards/CurrencyReward.h"
#include "game/rewards/PilotReward.h"
#include "game/rewards/shop/ShopDatabases.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane::Economy {
namespace {

class Listener : public Engine::Owner {};

class BookTest : public EconomyTest {
protected:
    /// For ten gems.
    bool Buy(std::shared_ptr<RewardSystem::Reward> reward) {
        GameStateSystem::CurrencyData& balances = Writable<CurrencyData>();
        return Book({.Name = "a trial",
                     .Take = [&] { return CurrencyData::TrySpend(CurrencyType::HARD, 10); },
                     .GiveBack = [&] { balances.Hard += 10; },
                     .Reward = std::move(reward)});
    }
};

class Jammed : public RewardSystem::CurrencyReward {
public:
    void Grant() override { throw Engine::Error("jammed"); }
};

TEST_F(BookTest, AllOrNothingChangesHands) {
    // Enough for one purchase at 10. A grant that throws, a pilot that doesn't exist and no reward
    // at all each leave the 15 gems as they were and report one problem.
    Writable<CurrencyData>().Hard = 15;
    EXPECT_FALSE(Buy(std::make_shared<Jammed>()));
    EXPECT_FALSE(Buy(std::make_shared<RewardSystem::PilotReward>(4000)));
    EXPECT_FALSE(Buy(nullptr));
    EXPECT_EQ(State().CurrencyData->Hard, 15u);
    EXPECT_EQ(TakeProblems().size(), 3u);

    EXPECT_TRUE(Buy(std::make_shared<RewardSystem::PilotReward>(1)));
    EXPECT_FALSE(Buy(std::make_shared<RewardSystem::PilotReward>(2)));  // he has 5 gems left
    EXPECT_EQ(State().CurrencyData->Hard, 5u);
    EXPECT_EQ(State().Inventory->Data->Items.size(), 1u);
}

/// Delivers no packs until it is mended.
class JammedDelivery : public Boosters::BoosterDeliveryService {
public:
    void EnqueueBoosterDelivery(std::uint16_t id, std::uint32_t amount,
                                std::uint16_t serie) override {
        // Throws before the base class is reached, so a jammed delivery leaves nothing in the
        // queue.
        if (IsJammed) throw Engine::Error("jammed");
        BoosterDeliveryService::EnqueueBoosterDelivery(id, amount, serie);
    }
    bool IsJammed = true;
};

TEST_F(BookTest, WhatCouldNotBeGrantedCanBeTakenLater) {
    const auto delivery = Engine::MakeShare<JammedDelivery>();
    Service::ServiceLocator::Current().RegisterOrReplace<Boosters::IBoosterDeliveryService>(
        delivery);
    const auto pack = std::make_shared<RewardSystem::BoosterReward>(0);
    GameStateSystem::DailyData& day = Writable<DailyData>();
    // Comes before the day's values are set, as a reset after them could wipe them.
    DailyData::ResetDataIfNeeded();
    day.DailyRewards = RewardSystem::Rewards(4, pack);
    day.RaceWins = 1;
    day.WheelReward = pack;
    GameStateSystem::SeasonRacePassPlayerData& pass = Writable<SeasonRacePassPlayerData>();
    pass.Level = 3;
    constexpr auto SeasonShop = Shop::Utils::ShopType::Season;
    const auto offer = Shop::GetShopDatabase(SeasonShop)->GetOffer(3);
    // Just enough for one purchase, so the second round can only succeed if the failed one gave
    // the price back.
    Writable<CurrencyData>().Season = offer->Cost.Amount;
    // Each entry tries one way to a pack and tells whether it counted as taken. The last two look
    // at the day's counters for that.
    const std::pair<const char*, std::function<bool()>> takings[] = {
        {"the only one in the shop", [&] { return Shop::Purchase(offer, SeasonShop); }},
        {"of the race pass", [&] { return RacePass::ClaimReward(pass, 2, false); }},
        {"of the wheel", [] { return WheelSpin::CollectSpin(true); }},
        {"for a won duel",
         [&] {
             ClaimDailyRewards(0);
             return day.DailyRewardsClaimed == 1;
         }},
        {"for an advertisement",
         [&] {
             BookAdvertisement(AdStreakReward::MENU, pack);
             return AdsWatchedToday(AdStreakReward::MENU) == 1;
         }},
    };
    // The same takings run twice over the same state. Jammed, each must fail and stay open;
    // mended, each must succeed without anything being set up again.
    for (const bool isJammed : {true, false}) {
        delivery->IsJammed = isJammed;
        for (const auto& [name, take] : takings)
            EXPECT_EQ(take(), !isJammed) << name;
    }
    // Five packs wait, one for each taking of the second round, and five problems were reported,
    // one for each of the first.
    EXPECT_EQ(delivery->CountWaitingBoosters(), std::size(takings));
    EXPECT_EQ(TakeProblems().size(), std::size(takings));
}

TEST_F(BookTest, ListenersHearOfTheWholeAndUndoNothing) {
    Writable<CurrencyData>().Hard = 10;
    Listener owner;
    std::vector<std::size_t> cardsWhenPaid;
    // Notes how many cards the inventory holds when the payment is announced. The expected single
    // 1 means that the card was already there and that the listener was called once. Its error is
    // reported, but the purchase stands.
    State().CurrencyData->OnBecomeDirty.Add(owner, [&] {
        cardsWhenPaid.push_back(State().Inventory->Data->Items.size());
        throw Engine::Error("a screen fails");
    });
    EXPECT_TRUE(Buy(std::make_shared<RewardSystem::PilotReward>(1)));
    EXPECT_EQ(cardsWhenPaid, std::vector<std::size_t>{1});
    EXPECT_TRUE(Mentions(TakeProblems(), "a screen fails"));
}

TEST_F(BookTest, PacksOpenOnceTheRewardHasBeenShown) {
    Writable<CurrencyData>().Hard = 10;
    Listener owner;
    std::string order;
    // Both handlers add to one string, so it records the order: the popup for the reward is
    // requested before the menu changes its category.
    EventBus<OnRewardReceivedPopupRequested>::Register(owner, [&] { order += "shown "; });
    EventBus<MainMenuCategoryChangedEvent>::Register(owner, [&] { order += "opened"; });
    EXPECT_TRUE(Buy(std::make_shared<RewardSystem::BoosterReward>(0)));
    EXPECT_EQ(order, "shown opened");
}

}  // namespace
}  // namespace Orvane::Economy

#include "game/economy/Book.h"

#include "game/cards/rewards/BoosterReward.h"
#include "game/cards/rewards/CurrencyReward.h"
#include "game/cards/rewards/PilotReward.h"
#include "game/core/events/EventBus.h"
#include "game/economy/EconomyTest.h"
#include "game/economy/OnRewardReceivedPopupRequested.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane::Economy {
namespace {

class Listener : public Engine::Owner {};

class BookTest : public EconomyTest {
protected:
    /// For ten gems.
    bool Buy(std::shared_ptr<RewardSystem::Reward> reward) {
        GameStateSystem::CurrencyData& balances = *State().CurrencyData;
        return Book({.Name = "a trial",
                     .Take = [&] { return balances.TrySpend(CurrencyType::HARD, 10); },
                     .GiveBack = [&] { balances.Hard += 10; },
                     .Reward = std::move(reward)});
    }
};

class Jammed : public RewardSystem::CurrencyReward {
public:
    void Grant() override { throw Engine::Error("jammed"); }
};

TEST_F(BookTest, AllOrNothingChangesHands) {
    State().CurrencyData->Hard = 15;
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

TEST_F(BookTest, ListenersHearOfTheWholeAndUndoNothing) {
    State().CurrencyData->Hard = 10;
    Listener owner;
    std::vector<std::size_t> cardsWhenPaid;
    State().CurrencyData->OnBecomeDirty.Add(owner, [&] {
        cardsWhenPaid.push_back(State().Inventory->Data->Items.size());
        throw Engine::Error("a screen fails");
    });
    EXPECT_TRUE(Buy(std::make_shared<RewardSystem::PilotReward>(1)));
    EXPECT_EQ(cardsWhenPaid, std::vector<std::size_t>{1});
    EXPECT_TRUE(Mentions(TakeProblems(), "a screen fails"));
}

TEST_F(BookTest, PacksOpenOnceTheRewardHasBeenShown) {
    State().CurrencyData->Hard = 10;
    Listener owner;
    std::string order;
    EventBus<OnRewardReceivedPopupRequested>::Register(owner, [&] { order += "shown "; });
    EventBus<MainMenuCategoryChangedEvent>::Register(owner, [&] { order += "opened"; });
    EXPECT_TRUE(Buy(std::make_shared<RewardSystem::BoosterReward>(0)));
    EXPECT_EQ(order, "shown opened");
}

}  // namespace
}  // namespace Orvane::Economy

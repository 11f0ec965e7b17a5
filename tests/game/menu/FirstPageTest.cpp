/*
 * Checks which page the menu shows first to a player who comes back. The fixture loads the saved
 * player "mid-game", whose free spin is still waiting. The tests change his records, start again
 * and ask Sees() for the page. A booster to be delivered and a reward not yet shown come before
 * the wheel, which opens once they are dealt with.
 */
#include "game/core/events/EventBus.h"
#include "game/economy/rewards/PopupClaimedReward.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/rewards/DrinkReward.h"
#include "game/rewards/boosters/Booster.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/pages/MainMenuSceneManager.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

class FirstPageTest : public GameTest {
protected:
    FirstPageTest() : GameTest({.Player = "mid-game"}) {}

    // Waits up to 2 seconds for the page to be visible. When a test expects false, the whole time
    // passes, so the answer means that the page didn't come late either.
    bool Sees(MainMenuScene scene) {
        return RunUntil(
            [&] {
                for (const auto* page : Engine::Scenes::FindAll<MainMenuSceneManager>())
                    if (page->IsVisible() && page->SceneType() == scene) return true;
                return false;
            },
            2);
    }
};

TEST_F(FirstPageTest, IsTheWheelWhileTheDaysFreeSpinWaits) {
    EXPECT_TRUE(Sees(MainMenuScene::WheelSpin));
    Edit<DailyData>()->SetFreeWheelSpinRewardClaimed(true);
    // Leaves time for the change to be saved, as the new start reads the records back.
    Engine::FrameLoop::RunFor(1);
    StartAgain();
    ReachMenu();
    EXPECT_TRUE(Sees(MainMenuScene::Home));
    EXPECT_FALSE(Sees(MainMenuScene::WheelSpin));
    TakeProblems();
}

// It opens once they are out of the way, and only once.
TEST_F(FirstPageTest, IsTheWheelOnlyAfterWhatWasLeftLying) {
    const auto goHome = [] {
        EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = MainMenuScene::Home});
    };
    const auto startAgain = [this] {
        Engine::FrameLoop::RunFor(1);
        StartAgain();
        ReachMenu();
    };
    Get<Boosters::IBoosterDeliveryService>()->EnqueueStarterBooster();
    startAgain();
    EXPECT_TRUE(Sees(MainMenuScene::BoosterDelivery));
    EXPECT_FALSE(Sees(MainMenuScene::WheelSpin));
    goHome();
    EXPECT_TRUE(Sees(MainMenuScene::WheelSpin));
    goHome();
    // The wheel has opened once since the start, so going home a second time must not bring it
    // back.
    EXPECT_FALSE(Sees(MainMenuScene::WheelSpin));

    // Takes the booster out of the queue, so that only the reward set next can hold up the wheel.
    Get<Boosters::IBoosterDeliveryService>()->TakeNextBooster()->GrantRewards();
    Edit<DailyData>()->SetWheelReward(std::make_shared<RewardSystem::DrinkReward>(1));
    startAgain();
    EXPECT_FALSE(Sees(MainMenuScene::WheelSpin));
    // The popup has this one reward to show, so the call closes it and clears the way.
    Engine::Scenes::FindFirst<RewardSystem::UI::PopupClaimedReward>()->NextRewardOrHide();
    EXPECT_TRUE(Sees(MainMenuScene::WheelSpin));
    TakeProblems();
}

}  // namespace
}  // namespace Orvane

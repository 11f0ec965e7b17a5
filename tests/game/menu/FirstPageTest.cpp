#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/ui/pages/MainMenuSceneManager.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

class FirstPageTest : public GameTest {
protected:
    FirstPageTest() : GameTest({.Player = "mid-game"}) {}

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
    Record<DailyData>().SetFreeWheelSpinRewardClaimed(true);
    Engine::FrameLoop::RunFor(1);
    StartAgain();
    ReachMenu();
    EXPECT_TRUE(Sees(MainMenuScene::Home));
    EXPECT_FALSE(Sees(MainMenuScene::WheelSpin));
    TakeProblems();
}

}  // namespace
}  // namespace Orvane

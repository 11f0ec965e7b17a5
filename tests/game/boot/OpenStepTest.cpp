/*
 * Plays single "open" lines of a script in a running game and checks that each screen replaces the
 * one before it, be it a scene or a panel.
 */
#include "engine/base/Error.h"
#include "game/records/IGameStateService.h"
#include "game/records/PlayerData.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

using namespace Engine;

class OpenStepTest : public GameTest {
protected:
    OpenStepTest() : GameTest({.Player = "rich"}) {}
    ~OpenStepTest() override { TakeProblems(); }
};

TEST_F(OpenStepTest, OneScreenAfterAnotherTakesThePlaceOfTheMenu) {
    // The unusual streak proves that the record of the "rich" player was loaded.
    EXPECT_EQ(Get<GameStateSystem::IGameStateService>()->State().Player->DaysStreak, 1234);
    Wait(Script::PlayLine("open gallery/Cards"));
    EXPECT_FALSE(Scenes::Find("Home"));
    EXPECT_TRUE(Scenes::Find("Cards"));
    Wait(Script::PlayLine("open panels/Empty"));
    EXPECT_FALSE(Scenes::Find("Cards"));
    EXPECT_TRUE(Wait(Script::Find("Template/Icon")));
    Wait(Script::PlayLine("open menu/Home"));
    EXPECT_FALSE(Scenes::Find("Opened"));
    EXPECT_TRUE(Get<SceneLoading::ISceneLoadingService>()->AllSceneIsSetup());
    // The failure comes out of the task, so it has to be waited for.
    EXPECT_THROW(Wait(Script::PlayLine("open menu/Nowhere")), Error);
}

}  // namespace
}  // namespace Orvane

/*
 * Restarts the running game and checks what holds in the middle of it and after it.
 */
#include "engine/base/Error.h"
#include "engine/base/Preferences.h"
#include "game/core/debugger/Watermark.h"
#include "game/core/service/Reboot.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

class RestartTest : public GameTest {};

TEST_F(RestartTest, WhoStillWorksOnTheOldGameEndsQuietly) {
    const Engine::Task<> restart = Service::Reboot(Service::PendingSaves::Drop);
    // Stops inside the restart, when the old services are gone and the new ones aren't there yet.
    // Asking for the game state then throws Cancelled, which ends leftover work without an error
    // of its own.
    ASSERT_TRUE(RunUntil([] {
        return !Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>();
    }));
    ASSERT_TRUE(Service::IsRebooting());
    EXPECT_THROW(GameStateSystem::GameState::Current(), Engine::Cancelled);
    Wait(restart);
    ReachMenu();
    TakeProblems();
}

TEST_F(RestartTest, TheTestersMarkStaysThroughEach) {
    Engine::Preferences::Shared().Set("DEBUG_MENU", 1);
    // Several rounds, since a mark might survive one restart and be lost in the next.
    for (int i = 0; i < 3; ++i) {
        Wait(Service::Reboot(Service::PendingSaves::Flush));
        ReachMenu();
        EXPECT_TRUE(Debugger::Watermark::Instance()) << i;
    }
    TakeProblems();
}

}  // namespace
}  // namespace Orvane

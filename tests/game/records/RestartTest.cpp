#include "engine/base/Error.h"
#include "game/core/service/Reboot.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

class RestartTest : public GameTest {};

TEST_F(RestartTest, WhoStillWorksOnTheOldGameEndsQuietly) {
    const Engine::Task<> restart = Service::Reboot(Service::PendingSaves::Drop);
    ASSERT_TRUE(RunUntil([] {
        return !Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>();
    }));
    ASSERT_TRUE(Service::IsRebooting());
    EXPECT_THROW(GameStateSystem::GameState::Current(), Engine::Cancelled);
    Wait(restart);
    ReachMenu();
    TakeProblems();
}

}  // namespace
}  // namespace Orvane

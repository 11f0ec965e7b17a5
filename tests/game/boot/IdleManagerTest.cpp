/*
 * Sends the game into the background, skips time and brings it back, to see whether the idle
 * manager loads the scene anew. A changed id of the active scene is the sign of a restart.
 */
#include "game/core/scenes/IdleManager.h"

#include "engine/base/Files.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

class IdleManagerTest : public EngineTest {
protected:
    // The scene and the list that names it must be written before Restart, which opens this
    // folder; the short run afterwards lets the scene load.
    IdleManagerTest() {
        const std::filesystem::path content = Application::Options().ContentFolder;
        Files::CreateFolder(content / "scenes");
        Files::Write(content / "scenes/Game.json", R"({ "name": "Game", "IdleManager": {} })");
        Files::Write(content / "scenes.json", R"(["Game"])");
        Restart(std::filesystem::path(content));
        FrameLoop::RunFor(0.1);
    }
};

TEST_F(IdleManagerTest, OnlyALongAbsenceStartsTheGameAnew) {
    const struct {
        double Away;  // seconds
        bool WatchesAdvertisement;
        bool Restarts;
    } cases[] = {{119, false, false},
                 {600, true, false},
                 {120, false, true},  // the longer limit counted for one absence
                 {1800, true, true}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Away);
        const std::uint64_t before = Scenes::Active().Id();
        // Fetched anew in each round, because a restart replaces the scene and the manager in it.
        IdleManager& idle = *IdleManager::Instance();
        if (c.WatchesAdvertisement) idle.EnableIdleReset(false);
        Application::SetLeft(true);
        Time::Skip(c.Away);
        Application::SetLeft(false);
        FrameLoop::RunFor(0.2);
        EXPECT_EQ(Scenes::Active().Id() != before, c.Restarts);
    }
}

TEST_F(IdleManagerTest, AnAbsenceCountsThatBeganWhileTheGameWasLoading) {
    // The manager is removed and a new one made only after the player has left, so it never sees
    // the moment of leaving and must still count the 120 seconds.
    IdleManager::Instance()->GetObject().Destroy();
    Frame();
    Application::SetLeft(true);
    Object::Create("Game").Add<IdleManager>();
    Frame();
    Time::Skip(120);
    const std::uint64_t before = Scenes::Active().Id();
    Application::SetLeft(false);
    FrameLoop::RunFor(0.2);
    EXPECT_NE(Scenes::Active().Id(), before);
}

}  // namespace
}  // namespace Orvane

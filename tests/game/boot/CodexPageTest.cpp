#include "engine/base/Files.h"
#include "engine/scene/Template.h"
#include "game/boot/loading_screen/LoadingScreen.h"
#include "game/boot/scenes/ISceneLoadingService.h"
#include "game/core/data/Databases.h"
#include "game/core/service/ServiceLocator.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

/// The game with a page in its codex that belongs to the first menu: a new player has played no
/// duel.
class CodexPageTest : public EngineTest {
protected:
    CodexPageTest() {
        _content =
            std::filesystem::temp_directory_path() / ("codex-test-" + std::to_string(getpid()));
        std::filesystem::copy(std::filesystem::current_path() / "content", _content,
                              std::filesystem::copy_options::recursive);
        Files::Write(_content / "resources/CODEX.json", R"([
            { "ID": 3, "TemplateKey": "text/Title", "UnlockType": 2 },
            { "ID": 4, "TemplateKey": "text/Title", "UnlockType": 0, "UnlockValue": 0 } ])");
        Restart(_content);
    }
    ~CodexPageTest() override {
        Databases::DropAll();
        TakeProblems();  // there are no saves yet
        std::filesystem::remove_all(_content);
    }

private:
    std::filesystem::path _content;
};

TEST_F(CodexPageTest, AfterARaceAPageStaysUntilItIsRead) {
    FrameLoop::RunFor(6);
    LoadingScreen* screen = LoadingScreen::Instance();
    ASSERT_TRUE(screen);
    Object& loading = *screen->GetObject().Find("Loading");
    EXPECT_EQ(loading.Get<CanvasGroup>()->Opacity, 0);

    const auto scenes =
        Service::ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
    scenes->UnloadScene("FirstMenu");
    Frame();
    scenes->LoadScenes({{"menu/FirstMenu"}}, {.ShowLoadingScreen = true, .ExitRace = true});
    FrameLoop::RunFor(1);
    EXPECT_TRUE(scenes->AllSceneIsSetup());
    EXPECT_EQ(loading.Get<CanvasGroup>()->Opacity, 1);
    EXPECT_EQ(loading.Find("Page")->Children().size(), 1u);
    EXPECT_TRUE(loading.Find("Next")->IsActive());
    EXPECT_FALSE(loading.Find("Details")->IsActive());

    screen->ExitCodex();
    FrameLoop::RunFor(0.5);
    EXPECT_EQ(loading.Get<CanvasGroup>()->Opacity, 0);
    EXPECT_TRUE(loading.Find("Page")->Children().empty());
}

TEST_F(CodexPageTest, WithoutTheTableLoadingEndsAsItAlwaysDoes) {
    FrameLoop::RunFor(6);
    Files::Write(Application::Options().ContentFolder / "resources/CODEX.json", "[ {");
    Databases::DropAll();
    const auto scenes =
        Service::ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
    scenes->UnloadScene("FirstMenu");
    Frame();
    scenes->LoadScenes({{"menu/FirstMenu"}}, {.ShowLoadingScreen = true, .ExitRace = true});
    FrameLoop::RunFor(1);
    EXPECT_TRUE(Scenes::Find("FirstMenu"));
    const Object& loading = *LoadingScreen::Instance()->GetObject().Find("Loading");
    EXPECT_EQ(loading.Get<CanvasGroup>()->Opacity, 0);
}

}  // namespace
}  // namespace Orvane

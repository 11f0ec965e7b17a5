/*
 * Checks what keeps the loading screen up after a race: a codex page until the player leaves it,
 * or a tip until its time is up or he taps. The tests replace the text tables, come back to the
 * menu through the real scene loading, and read the opacity of the screen. A broken table must not
 * stop the way back.
 */
#include "engine/ui/Button.h"
#include "game/boot/loading_screen/LoadingScreen.h"
#include "game/core/service/OneGame.h"
#include "game/race/tips/TipsDatabase.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

using namespace Engine;

/// The game with a page in its codex that belongs to the first menu: a new player has played no
/// duel.
class CodexPageTest : public GameTest {
protected:
    CodexPageTest()
        : GameTest({.Tables = {{"CODEX", R"([
              { "ID": 3, "TemplateKey": "text/Title", "UnlockType": 2 },
              { "ID": 4, "TemplateKey": "text/Title", "UnlockType": 0, "UnlockValue": 0 } ])"}}}) {
        FrameLoop::RunFor(1);  // the loading screen fades away
    }
    ~CodexPageTest() override { TakeProblems(); }

    void ComeBackFromRace() {
        const auto scenes = Get<SceneLoading::ISceneLoadingService>();
        // Home is unloaded and gone for a frame before it is loaded again, as if the player had
        // been away in a race.
        scenes->UnloadScene("Home");
        Frame();
        scenes->LoadScenes({{"menu/Home"}}, {.ShowLoadingScreen = true, .ExitRace = true});
        // Long enough to load and fade out, so a screen that is still opaque afterwards is being
        // held by something.
        FrameLoop::RunFor(1);
    }
};

TEST_F(CodexPageTest, AfterARaceAPageStaysUntilItIsRead) {
    LoadingScreen* screen = LoadingScreen::Instance();
    ASSERT_TRUE(screen);
    Object& loading = *screen->GetObject().Find("Loading");
    // Hidden at first, so that the opacity below is due to the way back from the race.
    EXPECT_EQ(loading.Get<CanvasGroup>()->Opacity, 0);

    ComeBackFromRace();
    EXPECT_TRUE(Get<SceneLoading::ISceneLoadingService>()->AllSceneIsSetup());
    EXPECT_EQ(loading.Get<CanvasGroup>()->Opacity, 1);
    EXPECT_EQ(loading.Find("Page")->Children().size(), 1u);
    EXPECT_TRUE(loading.Find("Next")->IsActive());
    EXPECT_FALSE(loading.Find("Details")->IsActive());
    // Nor does a pack or the end of a season come behind it.
    EXPECT_TRUE(Get<Boosters::IBoosterDeliveryService>()->IsHeldUp());

    screen->ExitCodex();
    // Held-up deliveries are let go at once, while the screen is still fading.
    EXPECT_FALSE(Get<Boosters::IBoosterDeliveryService>()->IsHeldUp());
    FrameLoop::RunFor(0.5);
    EXPECT_EQ(loading.Get<CanvasGroup>()->Opacity, 0);
    EXPECT_TRUE(loading.Find("Page")->Children().empty());

    // The page has been read, so the second way back ends like one without a page.
    ComeBackFromRace();
    EXPECT_EQ(loading.Get<CanvasGroup>()->Opacity, 0) << "a page is shown twice";
}

TEST_F(CodexPageTest, AnAdviceStaysUntilItHasBeenReadOrATap) {
    // The empty codex keeps a page from taking the place of the tip.
    TextResources::Replace({{"CODEX", "[]"}, {"TIPS", R"([{ "ID": 1, "Tips": [
        { "ID": 1, "Result": 2 } ] }])"}});
    // Drops what was read from the old tables, so that the replaced texts are read.
    OneGame::End();
    LoadingScreen& screen = *LoadingScreen::Instance();
    Object& loading = *screen.GetObject().Find("Loading");
    // Permits a tip and comes back. A second after the request, the tip must still be fully
    // visible.
    const auto comeBack = [&] {
        *LoadingScreen::CanShowTips = true;
        ComeBackFromRace();
        EXPECT_TRUE(loading.Find("Tip")->IsActive());
        EXPECT_EQ(loading.Get<CanvasGroup>()->Opacity, 1);
    };
    comeBack();
    // Without a tap the tip goes away by itself within these six seconds.
    FrameLoop::RunFor(6);
    EXPECT_EQ(loading.Get<CanvasGroup>()->Opacity, 0);

    comeBack();
    loading.Get<Button>()->Click();
    // Half a second is enough for the fade, so it was the tap that ended the tip and not its time.
    FrameLoop::RunFor(0.5);
    EXPECT_EQ(loading.Get<CanvasGroup>()->Opacity, 0);
}

TEST_F(CodexPageTest, AnAdviceDoesntComeAgainAtOnceWhileAnotherOneFits) {
    TextResources::Replace({{"TIPS", R"([{ "ID": 1, "Tips": [
        { "ID": 1, "Result": 2, "Priority": 1 }, { "ID": 2, "Result": 2 } ] }])"}});
    OneGame::End();
    // The first tip has the higher priority and comes first. It is then passed over because it was
    // just shown, so the second one follows.
    EXPECT_EQ(TipsDatabase::GetRandomTipEntry(), "Tips.1");
    EXPECT_EQ(TipsDatabase::GetRandomTipEntry(), "Tips.2");
    EXPECT_EQ(TipsDatabase::GetRandomTipEntry(), "Tips.1")
        << "none is left, so the best one counts";
}

TEST_F(CodexPageTest, WithoutTheTableLoadingEndsAsItAlwaysDoes) {
    // Not valid JSON, so the codex can't be read; Home must load all the same and the screen must
    // fade.
    TextResources::Replace({{"CODEX", "[ {"}});
    OneGame::End();
    ComeBackFromRace();
    EXPECT_TRUE(Scenes::Find("Home"));
    const Object& loading = *LoadingScreen::Instance()->GetObject().Find("Loading");
    EXPECT_EQ(loading.Get<CanvasGroup>()->Opacity, 0);
}

}  // namespace
}  // namespace Orvane

/*
 * Sends scene changes over the event bus to a race screen and a pause screen built from JSON, and
 * after each stretch of frames checks the time scale and what is visible. The rows of the table
 * tell one story: each starts from the state the row before it left, so their order matters.
 */
#include "engine/scene/Register.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/events/EventBus.h"
#include "game/core/scenes/SceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/events/RaceCategoryChangedEvent.h"
#include "game/race_presentation/screens/RaceSceneManager.h"
#include "support/EngineTest.h"

namespace Orvane::Race {
namespace {

class TestScreen : public RaceSceneManager {
    BOOST_DESCRIBE_CLASS(TestScreen, (RaceSceneManager), (), (), ())
};
REGISTER_COMPONENT(TestScreen);

class RaceScreensTest : public Engine::EngineTest {
protected:
    ~RaceScreensTest() override { Service::ServiceLocator::Renew(); }
};

TEST_F(RaceScreensTest, TimeStandsStillWhileTheRaceIsPaused) {
    const auto scenes = Engine::MakeShare<SceneLoading::SceneLoadingService>();
    Service::ServiceLocator::Current().RegisterOrReplace<SceneLoading::ISceneLoadingService>(
        scenes);
    Build(R"({ "RaceTransitionManager": {} })");
    const Engine::Object& race = Build(R"({ "CanvasGroup": {}, "rect": {},
        "TestScreen": { "SceneType": "Race", "SceneRoot": ".", "UseFadeTransition": true } })");
    Engine::Object& pause = Build(R"json({ "CanvasGroup": {}, "rect": {},
        "RaceSettingsManager": { "SceneType": "Settings", "SceneRoot": ".", "UseFadeTransition": true },
        "RaceOnSceneVisibleListener": { "Scene": "Settings" }, "on": { "RaceOnSceneVisibleListener.OnSceneVisible": "Card/Object.SetActive(true)" },
        "children": [ { "name": "Card", "active": false } ] })json");
    scenes->OnLoadingComplete.Raise();
    // A scale other than the usual 1 shows that resuming brings back the earlier value and doesn't
    // just set 1.
    Engine::Time::SetScale(2);

    // After 0.3 seconds the pause is opaque while time still runs at 2; after 0.6 it has stopped.
    // The calling off therefore runs for 0.6, long enough for a stop still pending to show.
    const struct {
        const char* Name;
        RaceScene Asked;
        double Seconds;
        float Scale;
        bool IsPauseShown;
    } cases[] = {
        {"the race comes into view", RaceScene::Race, 0.3, 2, false},
        {"the pause comes before time stops", RaceScene::Settings, 0.3, 2, true},
        {"and is called off", RaceScene::Default, 0.6, 2, false},
        {"it stops", RaceScene::Settings, 0.6, 0, true},
        {"and goes on as before", RaceScene::Race, 0.3, 2, false},
        {"again", RaceScene::Settings, 0.6, 0, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        EventBus<RaceCategoryChangedEvent>::Raise({c.Asked});
        Engine::FrameLoop::RunFor(c.Seconds);
        EXPECT_EQ(Engine::Time::Scale(), c.Scale);
        EXPECT_EQ(pause.Get<Engine::CanvasGroup>()->Opacity, c.IsPauseShown ? 1 : 0);
        EXPECT_EQ(race.Get<Engine::CanvasGroup>()->Opacity, c.IsPauseShown ? 0 : 1);
        // Only the first row has the address of the array, so the card is inactive there and stays
        // active ever after.
        EXPECT_EQ(pause.Find("Card")->IsActive(), &c != cases) << "made at the first pause";
    }
    // The last row left the scale at 0; destroying the pause screen in that state must give back
    // the 2.
    pause.DestroyNow();
    EXPECT_EQ(Engine::Time::Scale(), 2);
}

}  // namespace
}  // namespace Orvane::Race

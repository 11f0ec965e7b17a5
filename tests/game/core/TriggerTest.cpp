/*
 * Checks when each trigger component raises its event. The scene text connects every trigger to a
 * diary on the root, which survives when the triggers are destroyed, so one string shows the whole
 * order. The loading events come from a service that the test raises by hand.
 */
#include <gtest/gtest.h>

#include "engine/scene/Register.h"
#include "game/core/scenes/SceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

class TriggerDiary : public Engine::Component {
public:
    // Each word ends with a space, so the expected texts do too.
    void Write(std::string word) { Text += word + " "; }
    std::string Text;

private:
    // The scene text calls Write by name, so it has to be described here.
    BOOST_DESCRIBE_CLASS(TriggerDiary, (Component), (Write, Text), (), ())
};
REGISTER_COMPONENT(TriggerDiary);

using TriggerTest = Engine::EngineTest;

TEST_F(TriggerTest, EachCallsAtItsMoment) {
    auto& services = Service::ServiceLocator::Current();
    const auto loading = Engine::MakeShare<SceneLoading::SceneLoadingService>();
    // The service is in place before the objects are built, so it is there whenever the triggers
    // look for it.
    services.RegisterOrReplace<SceneLoading::ISceneLoadingService>(loading);

    Engine::Object& root = Build(R"json({ "name": "Root", "TriggerDiary": {}, "children": [
        { "name": "Triggers",
          "OnAwakeTriggerEvent": {}, "OnStartTriggerEvent": {}, "OnEnableTriggerEvent": {},
          "OnDisableTriggerEvent": {}, "OnDestroyTriggerEvent": {},
          "OnSceneLoadedTriggerEvent": {}, "OnSetupCompleteTriggerEvent": {},
          "on": {
              "OnAwakeTriggerEvent.OnAwake": "/TriggerDiary.Write('awake')",
              "OnStartTriggerEvent.OnStart": "/TriggerDiary.Write('start')",
              "OnEnableTriggerEvent.OnEnableEvent": "/TriggerDiary.Write('enable')",
              "OnDisableTriggerEvent.OnDisableEvent": "/TriggerDiary.Write('disable')",
              "OnDestroyTriggerEvent.OnDestroyEvent": "/TriggerDiary.Write('destroy')",
              "OnSceneLoadedTriggerEvent.OnSceneLoaded": "/TriggerDiary.Write('loaded')",
              "OnSetupCompleteTriggerEvent.OnSetupComplete": "/TriggerDiary.Write('set-up')" } } ] })json");
    Engine::Object& triggers = *root.Find("Triggers");
    // A reference, so that the later checks see the diary grow.
    const std::string& text = root.Get<TriggerDiary>()->Text;
    // Awake and enable come while building; start waits for the first frame.
    EXPECT_EQ(text, "awake enable ");
    Frame();
    loading->OnLoadingComplete.Raise();
    loading->OnSetupComplete.Raise();
    triggers.SetActive(false);
    triggers.SetActive(true);
    EXPECT_EQ(text, "awake enable start loaded set-up disable enable ");
    triggers.Destroy();
    // Raised after the destruction, this must add no second "set-up": the trigger no longer
    // listens. Destroying also disables first, hence "disable destroy" at the end.
    loading->OnSetupComplete.Raise();
    Frame();
    EXPECT_EQ(text, "awake enable start loaded set-up disable enable disable destroy ");
}

}  // namespace
}  // namespace Orvane

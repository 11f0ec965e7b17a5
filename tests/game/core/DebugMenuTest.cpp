/*
 * Builds the game's own debug menu from its content and works it as a tester would, with touches,
 * clicks and switches. The fixture keeps the menu's inner object, whose activity tells whether the
 * menu is open. What a tester may use depends on a stored preference, and a toggle event makes the
 * listening objects look at it again, so tests set the preference first and raise the event
 * second. Settings are registered through a static handler and appear as controls in the panel of
 * their category. Building the menu a second time stands for the next start of the game.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "engine/base/Preferences.h"
#include "engine/input/Touches.h"
#include "engine/ui/Canvas.h"
#include "game/core/debug_menu/DebugControls.h"
#include "game/core/debug_menu/DebugEnabler.h"
#include "game/core/debug_menu/DebugMenuUI.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"
#include "game/core/events/EventBus.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using testing::ElementsAre;

class DebugMenuTest : public EngineTest {
protected:
    DebugMenuTest() {
        // The content folder is looked for below the current directory, so the tests must be
        // started from the directory that holds it.
        Restart(std::filesystem::current_path() / "content");
        Scenes::RefuseLoads();  // the game itself would begin
        Build(R"({ "name": "DebugMenu", "use": "debug/Menu" })");
        Menu = DebugMenuUI::Instance()->GetObject().Find("Menu");
        Frame();
    }
    // The hot area is a sibling of the menu, so it can be pressed while the menu is closed. The
    // last 0.1 s lets the release be handled before the next hold begins.
    void Hold(double seconds) {
        const auto* area = Menu->Parent()->Find("HotArea")->Get<RectTransform>();
        Touches::Press(1, Canvas::ToScreen(*area, area->Rect().Center()));
        FrameLoop::RunFor(seconds);
        Touches::Release(1);
        FrameLoop::RunFor(0.1);
    }

    Ref<Object> Menu;
};

TEST_F(DebugMenuTest, OpensWhenATesterHoldsItsHotAreaLongEnough) {
    Hold(3.1);  // as any player may
    EXPECT_FALSE(Menu->IsActive());
    Preferences::Shared().Set("DEBUG_MENU", 1);
    EventBus<OnDebugSystemToggle>::Raise({DebugSystem::MENU});
    Frame();
    // The limit lies between 2.9 and 3.1 s, and a hold that is too short leaves nothing behind
    // that would shorten the next one.
    Hold(2.9);
    EXPECT_FALSE(Menu->IsActive());
    Hold(3.1);
    EXPECT_TRUE(Menu->IsActive());
    // Seven seconds would be enough for two switches. Two would leave the menu open as it was, so
    // finding it closed proves that there was just one.
    Hold(7);  // once a hold
    EXPECT_FALSE(Menu->IsActive());
}

TEST_F(DebugMenuTest, EachSettingHasAControlThatWorks) {
    std::vector<std::string> calls;
    // The callbacks keep copies of this, but it refers to the local list, so the controls may only
    // be worked while the test runs.
    const auto write = [&](std::string call) { calls.push_back(std::move(call)); };
    const auto registerAll = [&] {
        DebugSettingsHandler::RegisterSetting(DebugSettingSliderData{
            .Id = "GRIP",
            .Category = DebugSettingCategory::Bike,
            .Label = "Grip",
            .OnValueChanged = [=](float value) { write(fmt::format("grip {}", value)); }});
        DebugSettingsHandler::RegisterSetting(DebugSettingToggleData{
            .Id = "STATS",
            .Category = DebugSettingCategory::Bike,
            .Label = "Stats",
            .DefaultValue = true,
            .OnToggleChanged = [=](bool isOn) { write(isOn ? "on" : "off"); }});
        DebugSettingsHandler::RegisterSetting(DebugSettingButtonData{
            .Id = "CRASH",
            .Category = DebugSettingCategory::Bike,
            .Label = "Crash",
            .OnButtonPressed = {[=] { write("down"); }, nullptr, [=] { write("up"); }}});
    };
    registerAll();
    registerAll();  // the first one of an Id stays

    Menu->SetActive(true);
    Object& panel = *Menu->Find("Bike");
    EXPECT_FALSE(panel.IsActive());
    Menu->Find("Categories/Bike")->Get<Button>()->Click();
    EXPECT_TRUE(panel.IsActive());
    EXPECT_FALSE(Menu->Find("Race")->IsActive());

    // One slider after two registrations: the repeated Id has added no second control.
    ASSERT_EQ(panel.GetAllBelow<Slider>().size(), 1u);
    auto& slider = *panel.GetBelow<Slider>();
    // Values reach the callback rounded to two decimals, with halves going to the even digit: 12.5
    // hundredths become 0.12 and 37.5 become 0.38.
    slider.SetValue(0.125f);
    slider.SetValue(0.375f);
    panel.GetBelow<Toggle>()->SetOn(false);
    // A click calls the first callback and then the last. The one between them is null and is
    // passed over.
    panel.GetBelow<DebugButtonUI>()->GetObject().Get<Button>()->Click();
    EXPECT_THAT(calls, ElementsAre("grip 0.12", "grip 0.38", "off", "down", "up"));
    TakeProblems();  // buttons miss the sound service
}

TEST_F(DebugMenuTest, ASwitchThatTheDeviceRemembersIsOnAtTheNextStart) {
    // Registers with whichever menu is the current one and returns its switch. Calling it again
    // for the same menu is harmless, as the Id is already known.
    const auto open = [&]() -> Toggle& {
        DebugSettingsHandler::RegisterPreference(
            {.Id = "FIGURES", .Category = DebugSettingCategory::Bike, .Label = "Figures"});
        return *DebugMenuUI::Instance()->GetObject().Find("Menu/Bike")->GetBelow<Toggle>(true);
    };
    EXPECT_FALSE(open().IsOn());
    open().SetOn(true);
    Build(R"({ "name": "DebugMenu", "use": "debug/Menu" })");
    // This switch belongs to the new menu and was never touched, so its state comes from the
    // stored preference.
    EXPECT_TRUE(open().IsOn());
}

TEST_F(DebugMenuTest, TheNextStartsMenuTakesItsPlace) {
    Build(R"({ "name": "DebugMenu", "use": "debug/Menu" })");
    // The old menu is gone as soon as the new one is built, without a frame in between.
    EXPECT_FALSE(Menu);
    Object& next = *DebugMenuUI::Instance()->GetObject().Find("Menu");
    Frame();
    next.SetActive(true);
    // The first slider below the menu sets the time scale, which shows that the new menu's own
    // controls are connected.
    next.GetBelow<Slider>()->SetValue(2);
    EXPECT_EQ(Time::Scale(), 2);
    // A single root among the objects that outlive scenes: the old menu has not stayed beside the
    // new one.
    EXPECT_EQ(Scenes::Surviving().Roots().size(), 1u);
}

TEST_F(DebugMenuTest, TestersFeaturesFollowTheirPreference) {
    Object& gate = Build(
        R"({ "name": "Gate", "Button": {}, "DebugEnabler": { "System": "GP", "ObjectsToEnable": ["Race"] },
                              "children": [ { "name": "Race" } ] })");
    EXPECT_FALSE(gate.Get<Button>()->IsInteractable);
    Preferences::Shared().Set("DEBUG_GP", 1);
    // An event for another system is ignored, even though the gate's own preference has already
    // been set. Only the event for GP makes it look.
    EventBus<OnDebugSystemToggle>::Raise({DebugSystem::FRIENDS});
    EXPECT_FALSE(gate.Find("Race")->IsActive());
    EventBus<OnDebugSystemToggle>::Raise({DebugSystem::GP});
    EXPECT_TRUE(gate.Find("Race")->IsActive());
    EXPECT_TRUE(gate.Get<Button>()->IsInteractable);
}

}  // namespace
}  // namespace Orvane

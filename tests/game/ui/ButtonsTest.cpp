/*
 * Presses buttons with a simulated finger and counts what they report, for how long a finger
 * stays, for locked buttons and for an animator beside the button. BuildButton places a single
 * button on a canvas and Hold plays one touch on it, with frames run in between so that each step
 * is noticed.
 */
#include "engine/animation/Animator.h"
#include "engine/base/JsonParse.h"
#include "engine/input/Touches.h"
#include "game/ui/buttons/HoldingButton.h"
#include "game/ui/buttons/ToggleButton.h"
#include "game/ui/buttons/TouchButton.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

class ButtonsTest : public EngineTest {
protected:
    // The component is spliced in as further members of the button's object. "Ear" is inactive,
    // and its Click serves as a target that events can be wired to in JSON.
    Object& BuildButton(const std::string& component) {
        Object& canvas = Build(R"({ "name": "Canvas", "Canvas": {}, "children": [
            { "name": "Ear", "active": false, "Button": {} },
            { "name": "Button", "Shape": {}, )" +
                               component + " } ] }");
        Frame();
        return *canvas.Find("Button");
    }
    // The frames around the wait add to the time, so the finger stays slightly longer than the
    // given seconds.
    void Hold(double seconds) {
        Touches::Press(1, {100, 100});
        Frame();
        FrameLoop::RunFor(seconds);
        Touches::Release(1);
        Frame();
    }
};

TEST_F(ButtonsTest, ALockedOneIsDeafAndSaysSo) {
    Object& object = BuildButton(R"("TouchButton": { "TargetImage": "/Button" })");
    auto& button = *object.Get<TouchButton>();
    int taps = 0;
    button.Clicked.Add([&] { ++taps; });
    Hold(0);
    button.SetInteractable(false);
    EXPECT_EQ(object.Get<Graphic>()->Color, button.DisableColor);
    Hold(0);
    // A direct call has to be refused like a touch, so only the first Hold, before the lock, is
    // counted.
    button.Tap();
    EXPECT_EQ(taps, 1);
}

TEST_F(ButtonsTest, AnAnimatorIsToldOfTheFingerOnAButton) {
    Object& object =
        BuildButton(R"("TouchButton": {}, "Animator": {}, "PressedAnimatedElement": {})");
    auto& animator = *object.Get<Animator>();
    // The controller has one parameter and a single state without transitions, which is enough to
    // see "Pressed" being written.
    animator.SetController(AnimatorController::Read(
        ParseContent(R"({ "Parameters": { "Pressed": false }, "States": { "Still": {} } })"),
        "a test"));
    // A locked button must not set "Pressed" at all, and a free one has to clear it when the
    // finger leaves.
    for (const bool isLocked : {false, true}) {
        object.Get<Control>()->SetInteractable(!isLocked);
        Touches::Press(1, {100, 100});
        Frame();
        EXPECT_EQ(animator.Number("Pressed"), isLocked ? 0 : 1);
        Touches::Release(1);
        Frame();
        EXPECT_EQ(animator.Number("Pressed"), 0);
    }
}

TEST_F(ButtonsTest, HowLongAFingerStaysDecides) {
    // The times lie on both sides of a limit: between 0.9 and 1.1 seconds for HoldingButton,
    // between 0.2 and 0.3 for ToggleButton. A ToggleButton that is held reports twice, a tapped
    // one once.
    const struct {
        const char* Name;
        const char* Button;
        double Seconds;
        int Heard;
        bool IsLocked = false;
    } cases[] = {
        {"let go too early", "HoldingButton", 0.9, 0},
        {"held", "HoldingButton", 1.1, 1},
        {"tapped", "ToggleButton", 0.2, 1},
        {"held and let go", "ToggleButton", 0.3, 2},
        {"held while it is locked", "ToggleButton", 0.3, 0, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        const std::string name = c.Button;
        // The event is wired in the JSON itself, for example "ToggleButton.OnToggle" to
        // "/Ear/Button.Click", so a case also fails if the event can't be found by its name.
        const std::string event = name + (name == "ToggleButton" ? ".OnToggle" : ".OnHoldComplete");
        Object& object = BuildButton("\"" + name + R"(": {}, "on": { ")" + event +
                                     R"(": "/Ear/Button.Click" })");
        object.Get<Control>()->SetInteractable(!c.IsLocked);
        int heard = 0;
        object.Parent()->Find("Ear")->Get<Button>()->Clicked.Add([&] { ++heard; });
        Hold(c.Seconds);
        EXPECT_EQ(heard, c.Heard);
        // Takes the whole canvas away, so that the next case's touch meets its own button.
        object.Parent()->DestroyNow();
    }
}

}  // namespace
}  // namespace Orvane

/*
 * Sends touches to small scenes and checks which components hear of them, and in which order.
 * Listeners append words to one shared string, which is compared as a whole, so an event too many
 * or in the wrong order fails as well as a missing one. Touches take effect when a frame passes.
 * Positions are in pixels on a screen of 540 × 960, while sizes in the JSON are canvas units, two
 * to a pixel.
 */
#include "engine/ui/PointerEvents.h"

#include "engine/input/Touches.h"
#include "engine/scene/Register.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerSlide.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

// Shared by all listeners and by all tests of this file, so it has to be cleared before a scene is
// used; BuildList does that.
std::string heard;

/// Writes down what it hears.
class TouchListener : public Component,
                      public IPointerDown,
                      public IPointerUp,
                      public IPointerClick {
public:
    void OnPointerDown(const PointerEvent&) override { Note("down"); }
    void OnPointerUp(const PointerEvent&) override {
        Note("up");
        // Switches the object off in the middle of handling a release, between the "up" and the
        // click that would follow.
        if (HidesOnUp) GetObject().SetActive(false);
    }
    void OnPointerClick(const PointerEvent&) override { Note("click"); }
    bool HidesOnUp = false;

private:
    void Note(const char* what) { heard += GetObject().Name() + "." + what + " "; }
    // HidesOnUp is described here so that a scene's JSON can set it.
    BOOST_DESCRIBE_CLASS(TouchListener, (Component), (HidesOnUp), (), ())
};
class Dragged : public Component, public IDragStart, public IDrag, public IDragEnd {
public:
    void OnDragStart(const PointerEvent&) override { heard += "start "; }
    void OnDrag(const PointerEvent& event) override { Sum += event.Movement; }
    void OnDragEnd(const PointerEvent&) override { heard += "end "; }
    Vector2 Sum;

private:
    BOOST_DESCRIBE_CLASS(Dragged, (Component), (), (), ())
};
REGISTER_COMPONENT(TouchListener);
class Slid : public Component, public IPointerEnter, public IPointerExit {
public:
    void OnPointerEnter(const PointerEvent&) override { heard += GetObject().Name() + "+ "; }
    void OnPointerExit(const PointerEvent&) override { heard += GetObject().Name() + "- "; }

private:
    BOOST_DESCRIBE_CLASS(Slid, (Component), (), (), ())
};
REGISTER_COMPONENT(Dragged);
REGISTER_COMPONENT(Slid);

/// A list over the lower half of the screen with a row in it, 540 × 100 pixels from (0, 0).
class PointerEventsTest : public EngineTest {
protected:
    // rowKeys goes into the row's own object and more behind the list among the canvas's children,
    // where it lies on top. Both must begin with a comma, as they continue JSON that is already
    // open.
    Object& BuildList(const std::string& rowKeys = "", const std::string& more = "") {
        heard.clear();
        Object& canvas = Build(R"({ "name": "Canvas", "Canvas": {}, "children": [
            { "name": "List", "rect": { "at": "bottom", "size": ["100%", "50%"] }, "Shape": {}, "Dragged": {}, "TouchListener": {},
              "children": [ { "name": "Locks", "children": [
                { "name": "Row", "rect": { "at": "bottom", "size": ["100%", 200] }, "Shape": {}, "TouchListener": {} )" +
                               rowKeys + "} ] } ] }" + more + "] }");
        Frame();
        return canvas;
    }
    // Press, move and release each get a frame of their own, so they arrive as separate steps.
    void Touch(Vector2 from, Vector2 to) {
        Touches::Press(1, from);
        Frame();
        Touches::Move(1, to);
        Frame();
        Touches::Release(1);
        Frame();
    }
};

TEST_F(PointerEventsTest, EventsReachTheNearestThatHandlesThem) {
    // The row reaches up to 100 pixels and the list to 480, so these points hit the row, the list
    // beside the row, and nothing.
    const Vector2 onRow{10, 10}, onList{10, 300}, nowhere{10, 900};
    // Five pixels of movement are still a tap; 5.1 begin a drag. The row doesn't handle drags, so
    // the list around it does, while "up" still goes to the row that was pressed and no click
    // follows. "HidesOnUp" repeats a key the row already has, and one listener, the hiding one, is
    // expected. A cover without listeners takes the touch and nobody hears it, but a shape 4000
    // wide takes nothing outside the mask that cuts it.
    const struct {
        const char* Name;
        const char* Row;
        const char* More;
        Vector2 From, To;
        const char* Heard;
    } cases[] = {
        {"tap", "", "", onRow, onRow, "Row.down Row.up Row.click "},
        {"small move", "", "", onRow, {15, 10}, "Row.down Row.up Row.click "},
        {"drag in a list", "", "", onRow, {15.1f, 10}, "Row.down start end Row.up "},
        {"beside the row", "", "", onList, onList, "List.down List.up List.click "},
        {"beside everything", "", "", nowhere, nowhere, ""},
        {"hidden by its release", R"(, "TouchListener": { "HidesOnUp": true })", "", onRow, onRow,
         "Row.down Row.up "},
        {"touches pass through", R"(, "CanvasGroup": { "BlocksTouches": false })", "", onRow, onRow,
         "List.down List.up List.click "},
        {"locked", R"(, "CanvasGroup": { "IsInteractable": false })", "", onRow, onRow,
         "List.down List.up List.click "},
        {"unseen", R"(, "CanvasGroup": { "Opacity": 0 })", "", onRow, onRow,
         "Row.down Row.up Row.click "},
        {"covered", "", R"(, { "name": "Cover", "Shape": {} })", onRow, onRow, ""},
        {"covered behind a mask", "",
         R"(, { "name": "Window", "rect": { "at": "top", "size": 100 }, "Mask": {}, "children": [
               { "name": "Wide", "rect": { "size": 4000 }, "Shape": {}, "TouchListener": {} } ] })",
         onRow, onRow, "Row.down Row.up Row.click "},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        Object& canvas = BuildList(c.Row, c.More);
        Touch(c.From, c.To);
        EXPECT_EQ(heard, c.Heard);
        // The canvas has to go at once, or it would still be there to take the touches of the next
        // case.
        canvas.DestroyNow();
    }
}

TEST_F(PointerEventsTest, FingerSlidesFromOneControlToTheNext) {
    heard.clear();
    Build(R"({ "name": "Canvas", "Canvas": {}, "children": [
        { "name": "Left", "rect": { "at": "bottom left", "size": 200 }, "Shape": {}, "Slid": {} },
        { "name": "Right", "rect": { "at": "bottom right", "size": 200 }, "Shape": {}, "Slid": {} } ] })");
    Frame();
    // One finger goes from the left control to the right one, off both, back to the right one and
    // up. Controls are left before the next is entered, and lifting the finger counts as leaving.
    Touches::Press(1, {10, 10});
    Frame();
    Touches::Move(1, {530, 10});
    Frame();
    Touches::Move(1, {270, 500});
    Frame();
    Touches::Move(1, {530, 10});
    Frame();
    Touches::Release(1);
    Frame();
    EXPECT_EQ(heard, "Left+ Left- Right+ Right- Right+ Right- ");
}

TEST_F(PointerEventsTest, ButtonsAnswerOnlyWhenTheyMay) {
    Object& canvas = BuildList(R"(, "Button": {})");
    Button& button = *canvas.Find("List/Locks/Row")->Get<Button>();
    int clicks = 0;
    button.Clicked.Add([&] { ++clicks; });
    // Press and release may come within one frame.
    Touches::Press(Touches::Mouse, {10, 10});
    Touches::Release(Touches::Mouse);
    Frame();
    Frame();
    EXPECT_EQ(clicks, 1);
    // This stops touches, but Click called from code still counts, which is why the last count is
    // 2.
    button.IsInteractable = false;
    Touch({10, 10}, {10, 10});
    EXPECT_EQ(clicks, 1);
    button.Click();
    EXPECT_EQ(clicks, 2);
}

}  // namespace
}  // namespace Engine

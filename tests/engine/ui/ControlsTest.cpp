/*
 * Plays touches, keys and the wheel against the controls and checks what they do and which events
 * they raise. BuildOnCanvas sets up the elements and runs a frame, then Drag and Tap press, move
 * and release one finger with a frame after each step, so that the controls see the steps one by
 * one. Handlers gather what they hear in local variables, which are compared at the end or along
 * the way. Touches are given in pixels from the lower left corner while sizes in the JSON are
 * canvas units, so the expected numbers often carry a factor of two.
 */
#include "engine/input/Clipboard.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Mouse.h"
#include "engine/input/Screen.h"
#include "engine/input/Touches.h"
#include "engine/scene/Script.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Selection.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

/// The screen is 540 × 960 pixels, the canvas twice as many units.
class ControlsTest : public EngineTest {
protected:
    // Takes one or more JSON objects separated by commas, without the brackets of a list. The
    // frame at the end lets the canvas lay itself out before the first touch.
    Object& BuildOnCanvas(const std::string& elements) {
        Object& canvas =
            Build(R"({ "name": "Canvas", "Canvas": {}, "children": [)" + elements + "] }");
        Frame();
        return canvas;
    }
    // Moves in equal steps and reaches the end exactly in the last one: from 300 to 200 in 4
    // frames goes 25 pixels a frame. With 0 frames the finger would be lifted where it came down.
    void Drag(Vector2 from, Vector2 to, int frames = 1) {
        Touches::Press(1, from);
        Frame();
        for (int i = 1; i <= frames; ++i) {
            Touches::Move(
                1, from + (to - from) * (static_cast<float>(i) / static_cast<float>(frames)));
            Frame();
        }
        Touches::Release(1);
        Frame();
    }
    // Press, a move to the same place, and release: three frames in all.
    void Tap(Vector2 place) { Drag(place, place); }
};

TEST_F(ControlsTest, AFumblingScriptStaysBelowItsObject) {
    // Play covers the upper 960 of 1920 units and No the rest, so a touch that strays below the
    // middle of the screen would be counted by outside.
    Object& canvas = BuildOnCanvas(R"json(
        { "name": "Play", "rect": { "at": "top", "size": ["100%", 960] }, "children": [
            { "name": "Yes", "rect": { "at": "center", "size": [400, 300] }, "Shape": {}, "Button": {} } ] },
        { "name": "No", "rect": { "at": "bottom", "size": ["100%", 960] }, "Shape": {}, "Button": {} })json");
    int inside = 0;
    int outside = 0;
    canvas.Find("Play/Yes")->Get<Button>()->Clicked.Add([&] { ++inside; });
    canvas.Find("No")->Get<Button>()->Clicked.Add([&] { ++outside; });
    const Task<> played = Script::PlayLine("fumble Play 10 3");
    // The limit makes a script that doesn't end fail the test instead of hanging it.
    for (int i = 0; i < 600 && !played.IsDone(); ++i)
        Frame();
    ASSERT_TRUE(played.IsDone() && !played.HasFailed());
    EXPECT_GT(inside, 10);
    EXPECT_EQ(outside, 0);
    EXPECT_TRUE(Touches::All().empty());
}

// A window of 1000 units on content of 3000, which leaves 2000 units to scroll.
constexpr const char* List =
    R"json({ "name": "List", "rect": { "at": "bottom", "size": ["100%", 1000] }, "Shape": {},
    "ScrollView": { "Content": "Rows" }, "children": [
        { "name": "Rows", "rect": { "at": "top", "size": ["100%", 3000] } } ] })json";

TEST_F(ControlsTest, AListFollowsTheFingerCoastsAndStops) {
    Object& canvas = BuildOnCanvas(List);
    ScrollView& view = *canvas.Find("List")->Get<ScrollView>();
    RectTransform& rows = *view.Content;
    int heard = 0;
    view.Changed.Add([&](Vector2) { ++heard; });
    EXPECT_EQ(view.NormalisedPosition(), Vector2(1, 1));

    Touches::Press(1, {100, 100});
    Frame();
    Touches::Move(1, {100, 110});  // the drag begins here
    Frame();
    // 50 pixels past the place where the drag began are 100 units; the first 10 pixels only start
    // it and don't move the rows. Of 2000 units to scroll, 100 are 0.05, so the position falls
    // from 1 at the top to 0.95.
    Touches::Move(1, {100, 160});
    Frame();
    EXPECT_FLOAT_EQ(rows.AnchoredPosition().Y, 100);
    EXPECT_FLOAT_EQ(view.NormalisedPosition().Y, 0.95f);
    EXPECT_EQ(heard, 1);
    Touches::Release(1);
    Frame();

    // Set by hand after the release, so the result doesn't depend on the drag. After one second a
    // tenth is left: 500 becomes 50.
    view.Velocity = {0, 500};
    FrameLoop::RunFor(1);
    EXPECT_NEAR(view.Velocity.Y, 50, 1);
    // Touching a coasting list stops it, even without a drag.
    Touches::Press(1, {100, 100});
    Frame();
    EXPECT_EQ(view.Velocity, Vector2());
    Touches::Release(1);
    Frame();

    heard = 0;
    view.SetVerticalPosition(0);
    EXPECT_EQ(heard, 1);
    EXPECT_FLOAT_EQ(rows.AnchoredPosition().Y, 2000);
    // Content moved from outside is noticed in the next frame and told then, whereas
    // SetVerticalPosition tells at once.
    rows.SetAnchoredPosition({0, 1000});
    Frame();
    EXPECT_EQ(heard, 2);
    EXPECT_FLOAT_EQ(view.NormalisedPosition().Y, 0.5f);
    // A disabled view can still be set and moves its rows, but raises no event.
    view.SetEnabled(false);
    view.SetVerticalPosition(1);
    EXPECT_EQ(heard, 2);
    EXPECT_FLOAT_EQ(rows.AnchoredPosition().Y, 0);
}

TEST_F(ControlsTest, BeyondItsEndsAListDoesWhatItsMovementSays) {
    const struct {
        ScrollMovement Movement;
        bool GivesWay;
        bool ComesBack;
    } cases[] = {{ScrollMovement::Elastic, true, true},
                 {ScrollMovement::Clamped, false, true},
                 {ScrollMovement::Unrestricted, true, false}};
    for (const auto& c : cases) {
        SCOPED_TRACE(EnumName(c.Movement));
        Object& canvas = BuildOnCanvas(List);
        ScrollView& view = *canvas.Find("List")->Get<ScrollView>();
        view.Movement = c.Movement;
        // The list rests at its top and the finger pulls down, so the rows are dragged beyond
        // their end, to a negative Y. The first 10 pixels begin the drag.
        Touches::Press(1, {100, 400});
        Frame();
        Touches::Move(1, {100, 390});
        Frame();
        Touches::Move(1, {100, 200});
        Frame();
        // -50 is well short of the 380 units the finger travels, which leaves room for an elastic
        // list that follows by less than the whole way.
        EXPECT_EQ(view.Content->AnchoredPosition().Y < -50, c.GivesWay);
        Touches::Release(1);
        Frame();
        FrameLoop::RunFor(2);
        EXPECT_EQ(view.Content->AnchoredPosition().Y == 0, c.ComesBack);
        // The next round builds another canvas on the same places, so this one has to be gone at
        // once.
        canvas.DestroyNow();
    }
}

// Steps are counted from the minimum: 10, 12, 14 and so on. The value 13 lies between two of them
// and becomes 14.
constexpr const char* Volume =
    R"json({ "name": "S", "rect": { "at": "bottom left", "size": [1000, 100] }, "Shape": {},
    "Slider": { "Minimum": 10, "Maximum": 20, "Step": 2, "Value": 13, "Fill": "Fill" }, "children": [ { "name": "Fill" } ] })json";

TEST_F(ControlsTest, ASliderTakesTheFingersPlaceAndTellsOfChanges) {
    Object& canvas = BuildOnCanvas(Volume);
    Slider& slider = *canvas.Find("S")->Get<Slider>();
    std::vector<float> heard;
    slider.Changed.Add([&](float value) { heard.push_back(value); });
    EXPECT_FLOAT_EQ(slider.Value(), 14);
    Tap({100, 20});
    // The slider is 500 pixels wide. 100 is a fifth of it and gives 12, which the tap has already
    // set, so the press isn't heard again. 200 gives 14 and 300 gives 16, and at 0.6 the fill is
    // 600 of 1000 units wide.
    Drag({100, 20}, {300, 20}, 2);
    EXPECT_EQ(heard, (std::vector<float>{12, 14, 16}));
    EXPECT_FLOAT_EQ(canvas.Find("S/Fill")->Get<RectTransform>()->Size().X, 600);
    // 99 is held to the maximum. Limits without a range pull the value to 0, and the normalised
    // value is 0 instead of a division by zero. Between them the two calls raise one event, the
    // fourth.
    slider.SetSilently(99);
    EXPECT_FLOAT_EQ(slider.Value(), 20);
    slider.SetLimits(0, 0);
    EXPECT_FLOAT_EQ(slider.NormalisedValue(), 0);
    EXPECT_EQ(heard.size(), 4u);
}

TEST_F(ControlsTest, WhoScrollsFromASliderDoesNotSetIt) {
    // The same slider inside a list. The rows sit at the bottom of the list and the slider at the
    // bottom of the rows, so the finger finds it at the same pixels in both rounds.
    const std::string list =
        R"({ "name": "List", "Shape": {}, "ScrollView": { "Content": "Rows" }, "children": [
        { "name": "Rows", "rect": { "at": "bottom", "size": ["100%", 4000] }, "children": [)" +
        std::string(Volume) + "] } ] }";
    for (const std::string& elements : {std::string(Volume), list}) {
        SCOPED_TRACE(elements);
        Object& canvas = BuildOnCanvas(elements);
        Drag({100, 20}, {110, 30}, 1);
        // Goes 80 pixels sideways and 100 down, so it is more of a scroll than a slide; the drag
        // before it goes as far up as sideways.
        Drag({100, 20}, {180, 20 - 100}, 4);
        EXPECT_FLOAT_EQ(canvas.FindDeep("S")->Get<Slider>()->Value(), 14);
        canvas.DestroyNow();
    }
}

TEST_F(ControlsTest, WhatRestsAtFirstIsMeantOnlyByWhoeverHasSeenIt) {
    // The items are twice as wide as the screen: First fills the visible half, and Second comes
    // into view when the list is scrolled to its end.
    Object& canvas = BuildOnCanvas(
        R"json({ "name": "Page", "CanvasGroup": { "Opacity": 0 }, "children": [
            { "name": "Tiles", "rect": { "at": "bottom", "size": ["100%", 400] }, "Shape": {}, "ScrollView": { "Content": "Items", "IsHorizontal": true, "IsVertical": false }, "children": [
                { "name": "Items", "rect": { "at": "left", "size": [2160, 400] }, "children": [
                    { "name": "First", "rect": { "at": "left", "size": [1080, 400] }, "Shape": {}, "Button": { "RestsAtFirst": true } },
                    { "name": "Second", "rect": { "at": "right", "size": [1080, 400] }, "Shape": {}, "Button": { "RestsAtFirst": true } } ] } ] } ] },
        { "name": "Cover", "Shape": {} })json");
    std::string heard;
    // name is copied into the handler because the loop variable changes; heard outlives the loop
    // and is referred to.
    for (const char* name : {"First", "Second"})
        canvas.FindDeep(name)->Get<Button>()->Clicked.Add([&heard, name] { heard += name; });
    const Vector2 place{270, 100};
    auto& page = *canvas.Find("Page")->Get<CanvasGroup>();
    // A second transparent and then a second behind Cover: neither counts as being seen, so the
    // wait starts only when Cover goes.
    FrameLoop::RunFor(1);
    page.Opacity = 1;
    FrameLoop::RunFor(1);
    canvas.Find("Cover")->SetActive(false);
    FrameLoop::RunFor(0.3);
    Tap(place);
    // What counts is when the finger comes down, not when it lifts. Holding it for half a second
    // outlasts the wait, and the click is still refused. The next tap comes down late enough.
    Touches::Press(1, place);
    FrameLoop::RunFor(0.5);
    Touches::Release(1);
    Frame();
    EXPECT_EQ(heard, "") << "nobody had seen it when the finger came down";
    Tap(place);
    EXPECT_EQ(heard, "First");

    // Scrolling brings Second under the same place. It needs no wait of its own, since the list
    // around it has been seen for long enough.
    canvas.Find("Page/Tiles")->Get<ScrollView>()->SetHorizontalPosition(1);
    Tap(place);
    EXPECT_EQ(heard, "FirstSecond") << "it came with a list that was seen";

    // A single frame at opacity 0 is enough to start the wait again.
    page.Opacity = 0;
    Frame();
    page.Opacity = 1;
    Tap(place);
    EXPECT_EQ(heard, "FirstSecond") << "its page came anew";
    const Task<> played = Script::PlayLine("tap Second");
    FrameLoop::RunFor(1);
    EXPECT_TRUE(played.IsDone());
    EXPECT_EQ(heard, "FirstSecondSecond") << "a script waits as long as it takes";
}

TEST_F(ControlsTest, OfSeveralChoicesOneIsOn) {
    Object& canvas = BuildOnCanvas(
        R"({ "name": "A", "rect": { "at": "bottom left", "size": 200 }, "Shape": {}, "Toggle": { "IsChoice": true, "IsOn": true } },
        { "name": "B", "rect": { "at": "bottom right", "size": 200 }, "Shape": {}, "Toggle": { "IsChoice": true } },
        { "name": "C", "rect": { "at": "top left", "size": 200 }, "Shape": {}, "Toggle": {} })");
    const auto isOn = [&](const char* name) { return canvas.Find(name)->Get<Toggle>()->IsOn(); };
    // The second tap on B must not turn it off, since a choice stays on until another one is
    // taken. B also turns A off, while C isn't a choice and changes by itself.
    Tap({500, 10});
    Tap({500, 10});
    Tap({10, 950});
    EXPECT_FALSE(isOn("A"));
    EXPECT_TRUE(isOn("B"));
    EXPECT_TRUE(isOn("C"));
}

TEST_F(ControlsTest, AFieldTakesWhatIsTypedUntilThePlayerTurnsAway) {
    // Elsewhere fills the canvas behind the field, so a tap at 900 lands on it and takes the
    // typing away from the field.
    Object& canvas = BuildOnCanvas(R"({ "name": "Elsewhere", "Shape": {} },
        { "name": "F", "rect": { "at": "bottom", "size": [1000, 100] }, "Shape": {}, "InputField": { "CharacterLimit": 5, "Label": "Text" },
          "children": [ { "name": "Text", "Label": { "HasTags": false } } ] })");
    InputField& field = *canvas.Find("F")->Get<InputField>();
    std::string changes, ends;
    field.Changed.Add([&](const std::string& text) { changes += text + "|"; });
    field.Ended.Add([&](const std::string& text) { ends += text + "|"; });

    Keyboard::Typed().Raise("unheard");
    Tap({100, 20});
    // Left steps over the whole é, so the x lands between the two letters, and Delete takes the é
    // behind it. "ax" and one letter of two units make 4 of the 5 allowed; a second would make 6
    // and is left out whole.
    Keyboard::Typed().Raise("aé");
    Keyboard::Pressed().Raise(Key::Left);
    Keyboard::Typed().Raise("x");
    Keyboard::Pressed().Raise(Key::Delete);
    Keyboard::Typed().Raise("\U0001D400\U0001D400");  // two units each: the second doesn't fit
    EXPECT_EQ(changes, "aé|axé|ax|ax\U0001D400|");
    EXPECT_EQ(canvas.Find("F/Text")->Get<Label>()->Text, field.Text());
    Tap({100, 900});
    // Typing ends by a tap elsewhere or by Enter, and Ended is raised both times although the text
    // hasn't changed in between.
    Tap({100, 20});
    Keyboard::Pressed().Raise(Key::Enter);
    EXPECT_EQ(ends, "ax\U0001D400|ax\U0001D400|");
    // Enter has ended the typing, so the field can still be set by code but no longer hears the
    // keyboard.
    field.SetText("b");
    Keyboard::Typed().Raise("unheard");
    EXPECT_EQ(field.Text(), "b");

    // Copied with the end of its line.
    Clipboard::SetText(" c\nd\r\n");
    Keyboard::Pressed().Raise(Key::Paste);
    EXPECT_EQ(field.Text(), "b");
    Tap({100, 20});
    // The leading space and the line breaks are dropped, so "cd" goes in behind the b. PasteOver
    // then replaces the whole text instead of adding to it.
    Keyboard::Pressed().Raise(Key::Paste);
    EXPECT_EQ(field.Text(), "bcd");
    field.PasteOver();
    EXPECT_EQ(field.Text(), "cd");
    Keyboard::Pressed().Raise(Key::Home);
    // Two of the five places are taken, so the 4 is cut off and the text behind the caret stays.
    Keyboard::Typed().Raise("1234");
    EXPECT_EQ(field.Text(), "123cd");

    // The field is full here, but the paste replaces what is selected, so the old text doesn't
    // count towards the limit.
    Keyboard::Pressed().Raise(Key::SelectAll);
    Keyboard::Pressed().Raise(Key::Paste);
    EXPECT_EQ(field.Text(), "cd");
    Keyboard::Pressed().Raise(Key::SelectAll);
    Keyboard::Pressed().Raise(Key::Delete);
    EXPECT_EQ(field.Text(), "");
    Keyboard::Typed().Raise("old");
    Keyboard::Pressed().Raise(Key::SelectAll);
    // Right drops the selection and leaves the caret behind it, so "er" is added; with the
    // selection still there it would replace "old".
    Keyboard::Pressed().Raise(Key::Right);
    Keyboard::Typed().Raise("er");
    EXPECT_EQ(field.Text(), "older");

    // An input method still has the last syllable.
    field.SetText("한");
    Keyboard::Pressed().Raise(Key::End);
    Keyboard::Composed().Raise("가");
    EXPECT_EQ(canvas.Find("F/Text")->Get<Label>()->Text, "한가");
    // Turning away must keep the syllable that is still being composed, or the player would lose
    // what the label already shows.
    Tap({100, 900});
    EXPECT_EQ(field.Text(), "한가");

    field.SetText("12345");
    Tap({100, 20});
    // The field is full, so the syllable doesn't appear, neither while it is composed nor once it
    // is typed.
    Keyboard::Composed().Raise("가");
    Keyboard::Typed().Raise("가");
    EXPECT_EQ(canvas.Find("F/Text")->Get<Label>()->Text, "12345");
    Tap({100, 900});
}

TEST_F(ControlsTest, ADropdownTellsOnlyWhatThePlayerChose) {
    Object& canvas =
        BuildOnCanvas(R"({ "name": "D", "rect": { "at": "top", "size": [600, 100] }, "Shape": {},
        "Dropdown": { "List": "List", "Panel": "List/Panel", "Row": "List/Panel/Row", "Options": [ { "Text": "a" }, { "Text": "b" }, { "Text": "c" } ] },
        "children": [ { "name": "List", "active": false, "children": [
            { "name": "Panel", "rect": { "size": [600, "fit"] }, "VerticalLayout": {}, "children": [
                { "name": "Row", "active": false, "rect": { "size": [600, 100] }, "Shape": {}, "children": [ { "name": "Text", "Label": {} } ] } ] } ] } ] })");
    Dropdown& dropdown = *canvas.Find("D")->Get<Dropdown>();
    std::string heard;
    dropdown.Changed.Add([&](int index) { heard += std::to_string(index); });
    // An index beyond the end is held to the last option: 7 becomes 2, and with two options left 2
    // becomes 1. Neither is told, as the player had no part in it.
    dropdown.SetSilently(7);
    EXPECT_EQ(dropdown.Index(), 2);
    dropdown.SetOptions({{.Text = "x"}, {.Text = "y"}});
    EXPECT_EQ(dropdown.Index(), 1);
    EXPECT_EQ(heard, "");
    // The control is 50 pixels high and reaches from 910 to 960, so this tap opens it, and the one
    // at 880 falls below it.
    Tap({270, 950});
    ASSERT_TRUE(dropdown.IsOpen());
    Tap({270, 880});  // the first row, below the control and a gap
    EXPECT_EQ(heard, "0");
    EXPECT_FALSE(dropdown.IsOpen());
}

TEST_F(ControlsTest, ALongDropdownScrollsToWhatIsChosen) {
    Object& canvas =
        BuildOnCanvas(R"({ "name": "D", "rect": { "at": "top", "size": [600, 100] }, "Shape": {},
        "Dropdown": { "List": "List", "Panel": "List/Panel", "Row": "List/Panel/Rows/Row" },
        "children": [ { "name": "List", "active": false, "children": [
            { "name": "Panel", "rect": { "size": 600 }, "Shape": {}, "ScrollView": { "Content": "Rows" }, "children": [
                { "name": "Rows", "rect": { "at": "top", "size": [600, "fit"] }, "VerticalLayout": {}, "children": [
                    { "name": "Row", "active": false, "rect": { "size": [600, 100] }, "Shape": {} } ] } ] } ] } ] })");
    Dropdown& dropdown = *canvas.Find("D")->Get<Dropdown>();
    dropdown.SetOptions(std::vector<DropdownOption>(54));
    // Opening has to scroll down to the chosen row. If the list opened at its top, the tap would
    // pick one of the first rows and not 53.
    dropdown.SetSilently(53);
    dropdown.Open();
    Frame();
    Tap({270, 30});  // the last row, at the lower end of the screen
    EXPECT_FALSE(dropdown.IsOpen());
    EXPECT_EQ(dropdown.Index(), 53);
    dropdown.Open();
    Frame();
    // A drag that starts on a row must scroll without choosing it or closing the list. 300 pixels
    // are 600 units, about six rows, so the row at the lower end is then an earlier one; 50 leaves
    // room for the part of the way that only begins the drag.
    Drag({270, 400}, {270, 100}, 5);
    EXPECT_TRUE(dropdown.IsOpen());
    FrameLoop::RunFor(3);
    Tap({270, 30});
    EXPECT_LT(dropdown.Index(), 50);
}

TEST_F(ControlsTest, AnOpenDropdownFollowsAWindowThatChangesItsShape) {
    Object& canvas = BuildOnCanvas(R"({ "name": "D", "rect": { "at": "top", "size": ["100%", 100] },
        "Dropdown": { "List": "List", "Panel": "List/Panel", "Row": "List/Panel/Row", "Options": [ { "Text": "a" } ] },
        "children": [ { "name": "List", "active": false, "children": [
            { "name": "Panel", "rect": { "size": 600 }, "children": [ { "name": "Row" } ] } ] } ] })");
    Object& control = *canvas.Find("D");
    const RectTransform& panel = *control.Find("List/Panel")->Get<RectTransform>();
    control.Get<Dropdown>()->Open();
    // The usual size comes last, so the list is tried with a second change and the screen ends as
    // the other tests expect it. The panel is built 600 wide and the control as wide as the
    // canvas, so they agree only if the panel follows.
    for (const Vector2 size : {Vector2{960, 540}, Screen::UsualSize}) {
        Screen::SetSize(size);
        Frame();
        Frame();
        EXPECT_FLOAT_EQ(panel.Size().X, control.Get<RectTransform>()->Size().X);
    }
}

TEST_F(ControlsTest, ARowThatScrollsSidewaysLeavesTheListItsOwnDirection) {
    Object& canvas = BuildOnCanvas(
        R"({ "name": "List", "Shape": {}, "ScrollView": { "Content": "Rows" }, "children": [
        { "name": "Rows", "rect": { "at": "top", "size": ["100%", 4000] }, "children": [
            { "name": "Row", "rect": { "at": "top", "size": ["100%", 400] }, "Shape": {}, "ScrollView": { "Content": "Items", "IsHorizontal": true, "IsVertical": false }, "children": [
                { "name": "Items", "rect": { "at": "left", "size": [4000, 400] } } ] } ] } ] })");
    const auto place = [&](const char* name) {
        return canvas.FindDeep(name)->Get<RectTransform>()->AnchoredPosition();
    };
    // Starts on Row and goes 100 pixels sideways but 10 up, so Row takes the whole drag and the
    // list around it doesn't move at all.
    Drag({300, 900}, {200, 910}, 4);
    EXPECT_LT(place("Items").X, -50);
    EXPECT_EQ(place("Rows").Y, 0);
    const float before = place("Items").X;
    // Stops the coasting, so that before still holds when the next drag is compared with it.
    canvas.FindDeep("Row")->Get<ScrollView>()->Velocity = {};
    // The same finger on the same row, now mostly upwards: the drag passes to the list, and the 10
    // pixels sideways are not given to the items.
    Drag({300, 800}, {310, 900}, 4);
    EXPECT_GT(place("Rows").Y, 50);
    EXPECT_NEAR(place("Items").X, before, 1);

    // The wheel does the same as the finger.
    FrameLoop::RunFor(3);
    // Read only after the list has had time to come to rest, so the difference below is the work
    // of the wheel alone.
    const float above = place("Rows").Y;
    Mouse::WheelTurned().Raise({300, 900}, {0, -1});
    FrameLoop::RunFor(3);
    EXPECT_NEAR(place("Rows").Y, above + 220, 20);
    EXPECT_NEAR(place("Items").X, before, 1);
}

TEST_F(ControlsTest, EscapeTapsTheWayOutThatAFingerCouldReach) {
    // Popup has no rect of its own and covers the canvas, so Back can't be reached while it is
    // open.
    Object& canvas = BuildOnCanvas(R"(
        { "name": "Back", "rect": { "at": "top", "size": 200 }, "Shape": {}, "Button": {}, "WayOut": {} },
        { "name": "Popup", "Shape": {}, "children": [
            { "name": "Close", "rect": { "size": 200 }, "Shape": {}, "Button": {}, "WayOut": {} },
            { "name": "Name", "rect": { "at": "bottom", "size": [600, 100] }, "Shape": {}, "InputField": {} } ] })");
    std::string tapped;
    canvas.Find("Back")->Get<Button>()->Clicked.Add([&] { tapped += "back "; });
    canvas.Find("Popup/Close")->Get<Button>()->Clicked.Add([&] {
        tapped += "close ";
        // Hiding the popup uncovers Back, which is why the next escape gets through to it.
        canvas.Find("Popup")->SetActive(false);
    });
    const auto escape = [] {
        Keyboard::Pressed().Raise(Key::Escape);
        FrameLoop::RunFor(0.1);
    };
    // With the field selected, the first escape ends the typing and taps nothing. The second finds
    // Close, and the third finds Back.
    Selection::Select(canvas.Find("Popup/Name"));
    escape();
    EXPECT_EQ(tapped, "") << "whoever types only stops typing";
    escape();
    escape();
    EXPECT_EQ(tapped, "close back ");
}

}  // namespace
}  // namespace Engine

/*
 * Tries the small helpers for interface objects on scenes built from short texts: finding siblings
 * and tags, fitting rectangles, scrolling, fading, counting down and parsing colours. Most cases
 * aim at the edges, such as an index outside the list, a row that can't be centred, a fade dropped
 * halfway or a division by zero. Helpers that take time are started and then carried on by the
 * frame loop, so their results are read after RunFor.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/base/Time.h"
#include "game/core/time/TimerDisplayer.h"
#include "game/core/utils/ColorExtensions.h"
#include "game/core/utils/ControlExtensions.h"
#include "game/core/utils/CurveExtensions.h"
#include "game/core/utils/Fade.h"
#include "game/core/utils/SceneObjectExtensions.h"
#include "game/core/utils/ScrollViewExtensions.h"
#include "game/core/utils/TransformExtensions.h"
#include "support/EngineTest.h"

namespace Orvane::Utils {
namespace {

using namespace Engine;

using InterfaceExtensionsTest = EngineTest;

TEST_F(InterfaceExtensionsTest, ChildrenGoRoundAndTagsAreFoundBelow) {
    Object& root = Build(R"({ "name": "Root", "children": [ { "name": "A" },
        { "name": "B", "children": [ { "name": "Flag" } ] }, { "name": "C" } ] })");
    // The first argument is the parent. With three children, -1 wraps to index 2 and the one after
    // 2 is index 0.
    EXPECT_EQ(GetSiblingAtWrappedIndex(&root, -1)->Name(), "C");
    EXPECT_EQ(GetNextSibling(&root, 2)->Name(), "A");
    // A has no children to go round, which gives null instead of a failure.
    EXPECT_EQ(GetPreviousSibling(root.Find("A"), 0), nullptr);
    root.Find("B/Flag")->SetTag("Finish");
    EXPECT_FALSE(HasTag(root, "Finish"));
    EXPECT_TRUE(HasTag(root, "Finish", true));
}

TEST_F(InterfaceExtensionsTest, ARectangleCoversAnotherFromAnywhere) {
    Object& canvas = Build(R"({ "name": "Screen", "Canvas": {}, "children": [
        { "name": "Target", "rect": { "at": "top left", "size": [200, 100], "offset": [40, -60] } },
        { "name": "Large", "scale": 2, "children": [ { "name": "Frame", "rect": { "size": [10, 10] } } ] } ] })");
    Frame();
    const auto& target = *canvas.Find("Target")->Get<RectTransform>();
    auto& frame = *canvas.Find("Large/Frame")->Get<RectTransform>();
    PositionOverElement(frame, target);
    // Two corners, so that the size is checked along with the place.
    for (const int corner : {0, 2})
        EXPECT_LT(Distance(frame.WorldCorners()[corner], target.WorldCorners()[corner]), 0.01f);
    Resize(canvas, 300, 200);
    // An object without a rectangle is reported as a problem and otherwise left alone.
    Resize(Build(R"({ "name": "Bike" })"), 1, 1);
    EXPECT_EQ(TakeProblems(), std::vector<std::string>{"[Resize] Bike has no rectangle"});
}

TEST_F(InterfaceExtensionsTest, AListScrollsToARowAndNoFurtherThanItsEnds) {
    std::string rows;
    for (int i = 0; i < 10; ++i)
        rows += fmt::format(R"({}{{ "name": "{}", "rect": {{ "size": ["100%", 100] }} }})",
                            i ? "," : "", i);
    Object& canvas = Build(R"({ "name": "Screen", "Canvas": {}, "children": [
        { "name": "List", "rect": { "size": [400, 400] }, "ScrollView": { "Content": "Rows" }, "children": [
            { "name": "Rows", "rect": { "at": "top", "size": ["100%", "fit"] }, "VerticalLayout": {},
              "children": [)" +
                           rows + "] } ] } ] }");
    Frame();
    auto& list = *canvas.Find("List")->Get<ScrollView>();
    const struct {
        const char* Row;
        float Position;
        const char* Nearest;
    } cases[] = {{"9", 0, "7"}, {"5", 1 - 350 / 600.0f, "5"}, {"0", 1, "1"}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Row);
        ScrollTo(list, list.Content->GetObject().Find(c.Row), 0.5f);
        FrameLoop::RunFor(0.25);
        // Each case starts where the one before ended, so halfway through the 0.5 s the list can't
        // have arrived yet. Reordering the cases could break this.
        EXPECT_NE(list.NormalisedPosition().Y, c.Position);
        FrameLoop::RunFor(0.3);
        EXPECT_NEAR(list.NormalisedPosition().Y, c.Position, 0.001f);
        EXPECT_EQ(GetClosestItemToCenter(list)->Name(), c.Nearest);
    }
    ScrollTo(list, list.Content->GetObject().Find("9"), 1);
    FrameLoop::RunFor(0.1);
    list.SetVerticalPosition(0.5f);  // as a finger would
    FrameLoop::RunFor(1);
    // A position set from elsewhere ends the scrolling, which would otherwise have pulled the list
    // on to row 9.
    EXPECT_NEAR(list.NormalisedPosition().Y, 0.5f, 0.001f);
    ScrollTo(list, list.Content->GetObject().Find("9"), 1);
    canvas.Find("List")->Destroy();  // the scrolling ends with it
    FrameLoop::RunFor(0.1);
}

TEST_F(InterfaceExtensionsTest, AFadeRunsByItselfAndReportsItsEndOnce) {
    auto& group = *Build(R"({ "name": "Cover", "CanvasGroup": {} })").Get<CanvasGroup>();
    int ends = 0;
    // Both fades run on after the loop has let go of them. Halfway through, one going out and one
    // coming in agree on an opacity of 0.5, so it doesn't matter which writes last.
    for (const bool fadesOut : {true, false}) {
        const auto fade = MakeShare<Fade>(group, 1.0f, fadesOut);
        fade->OnFadeCompleted.Add([&ends] { ++ends; });
        fade->Start();
    }
    FrameLoop::RunFor(0.5);
    EXPECT_NEAR(group.Opacity, 0.5f, 0.03f);
    const auto dropped = MakeShare<Fade>(group, 0.1f);
    // Adding 100 makes a report from the dropped fade stand out from the two that are expected.
    dropped->OnFadeCompleted.Add([&ends] { ends += 100; });
    dropped->Start();
    dropped->Dispose();
    // Once disposed of, a fade can't be started again.
    dropped->Start();
    FrameLoop::RunFor(1);
    EXPECT_EQ(ends, 2);
    // Nothing that kept the fade running still holds on to it.
    EXPECT_EQ(dropped->Shares(), 1u);
}

TEST_F(InterfaceExtensionsTest, ACountdownShowsDaysAndStopsAtItsTarget) {
    Object& object =
        Build(R"({ "name": "Left", "Label": {}, "TimerDisplayer": { "TimerText": "/" } })");
    auto& displayer = *object.Get<TimerDisplayer>();
    const auto shown = [&](double seconds) {
        displayer.InitTimer(DateTime::LocalNow() + TimeSpan::FromSeconds(seconds));
        // Long enough for the text to be refreshed. The half seconds in the inputs absorb the
        // delay: 61.5 - 0.12 = 61.38 still shows as 00:01:01.
        FrameLoop::RunFor(0.12);
        return object.Get<Label>()->Text;
    };
    EXPECT_EQ(shown(2 * 86400 + 3 * 3600 + 4 * 60 + 5.5), "2d 03:04:05");
    EXPECT_EQ(shown(61.5), "00:01:01");
    EXPECT_EQ(shown(-5), "00:00:00");
}

TEST_F(InterfaceExtensionsTest, SmallChanges) {
    Object& button = Build(R"({ "name": "Go", "Button": {}, "CanvasGroup": {}, "Image": {},
                                "children": [ { "name": "Text", "Label": {} } ] })");
    SetText(*button.Get<Button>(), "Race");
    // An opacity above 1 is cut to 1.
    SetTextOpacity(*button.Get<Button>(), 2);
    EXPECT_EQ(button.Find("Text")->Get<Label>()->Text, "Race");
    EXPECT_EQ(button.Find("Text")->Get<Label>()->Color.A, 1);
    Toggle(*button.Get<CanvasGroup>(), false);
    // Switching the group off does not by itself let touches through.
    EXPECT_TRUE(button.Get<CanvasGroup>()->BlocksTouches);
    // Zero of zero gives an empty bar, where a plain division would give no number.
    SetSliderPercentageSize(*button.Get<Image>(), 0, 0);
    EXPECT_EQ(button.Get<Image>()->Fill, 0);

    EXPECT_EQ(HexToColor("#FFF"), (Color{1, 1, 1, 1}));
    // The mark in front is optional, and a fourth pair of digits is the opacity: 80 in hexadecimal
    // is 128 of 255.
    EXPECT_EQ(HexToColor("00FF0080"), (Color{0, 1, 0, 128 / 255.0f}));
    EXPECT_THROW(HexToColor("12345"), Error);
    Curve curve = Curve::Straight(0, 1, 1, 3);
    // More keys are asked for than the straight line has. The change stops at the last one, which
    // lies at 1.
    SetFirstXKeysOfCurve(curve, 10, 0);
    EXPECT_EQ(curve.At(1), 0);
}

}  // namespace
}  // namespace Orvane::Utils

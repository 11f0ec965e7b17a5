/*
 * Builds small canvases from JSON, lets a frame pass and compares where elements lie with places
 * worked out by hand. Single rectangles come first, then groups that place their children, the
 * mirroring for languages read from the right, and sizes that follow content. Expected places are
 * in canvas units from the bottom left, with Y upwards. Canvases stay alive until their test ends,
 * so a test can change the language or a text, let another frame pass and measure the same
 * elements again.
 */
#include "engine/ui/Layout.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutGroup.h"
#include "support/EngineTest.h"
#include "support/Languages.h"

namespace Engine {
namespace {

/// Elements of a canvas that is 1080 × 1920 units large, on a screen of half as many pixels.
class LayoutTest : public EngineTest {
protected:
    // Wraps the JSON of one element in a canvas and returns that element, not the canvas. The
    // frame passes first, so that groups have placed their children by the time a test measures
    // them.
    Object& BuildOnCanvas(const std::string& element) {
        Object& canvas =
            Build(R"({ "name": "Canvas", "Canvas": {}, "children": [)" + element + "] }");
        Frame();
        return *canvas.Children().front();
    }
    /// From the canvas's bottom left, in its units.
    static Rect Place(const Object& element) {
        // Corner 0 is the bottom left and corner 2 the top right. They come in pixels, and a pixel
        // is two units here, hence the doubling.
        const auto corners = element.Get<RectTransform>()->WorldCorners();
        return {{corners[0].X * 2, corners[0].Y * 2}, {corners[2].X * 2, corners[2].Y * 2}};
    }
    static void ExpectPlace(const Object& element, const Rect& expected) {
        const Rect place = Place(element);
        EXPECT_NEAR(place.Min.X, expected.Min.X, 0.01f);
        EXPECT_NEAR(place.Min.Y, expected.Min.Y, 0.01f);
        EXPECT_NEAR(place.Max.X, expected.Max.X, 0.01f);
        EXPECT_NEAR(place.Max.Y, expected.Max.Y, 0.01f);
    }
};

TEST_F(LayoutTest, RectanglesLieWhereTheirFileSays) {
    // Four numbers for "stretch" are the margins left, top, right and bottom: [48, 160, 40, 0]
    // leaves x from 48 to 1080 - 40 = 1040 and y from 0 to 1920 - 160 = 1760. "at" names the same
    // point on the parent and on the element, so "top" hangs the element by its upper edge: with
    // an offset of -48 it ends at 1872 and, 120 high, begins at 1752. Without "at" it is centred:
    // (1080 - 880) / 2 = 100.
    const struct {
        const char* Form;
        Rect Place;
    } cases[] = {
        {R"("stretch")", {{0, 0}, {1080, 1920}}},
        {R"({ "stretch": 24 })", {{24, 24}, {1056, 1896}}},
        {R"({ "stretch": [48, 160, 40, 0] })", {{48, 0}, {1040, 1760}}},
        {R"({ "size": [880, 560] })", {{100, 680}, {980, 1240}}},
        {R"({ "at": "top", "size": ["100% - 96", 120], "offset": [0, -48] })",
         {{48, 1752}, {1032, 1872}}},
        {R"({ "size": ["50%", "100%"], "at": "right" })", {{540, 0}, {1080, 1920}}},
        {R"({ "at": "bottom left", "size": 100 })", {{0, 0}, {100, 100}}},
        {R"({ "at": [0.5, 0], "size": 100 })", {{490, 0}, {590, 100}}},
        {R"({ "anchors": [0, 0, 1, 0.5], "size": ["100%", 10] })", {{0, 955}, {1080, 965}}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Form);
        ExpectPlace(BuildOnCanvas(std::string(R"({ "name": "E", "rect": )") + c.Form + "}"),
                    c.Place);
    }
    ExpectPlace(BuildOnCanvas(R"({ "name": "E" })"), {{0, 0}, {1080, 1920}});
    // A size that can't be read is reported as one problem.
    Build(R"({ "name": "E", "rect": { "size": "half" } })");
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(LayoutTest, PositionAndAnchoredPositionMoveEachOther) {
    Object& element =
        BuildOnCanvas(R"({ "name": "E", "rect": { "at": "top left", "size": 100 }, "children": [
        { "name": "Inner", "rect": "stretch" } ] })");
    RectTransform& rect = *element.Get<RectTransform>();
    // The anchored position counts from the anchor, here the canvas's top left, and the local
    // position from the canvas's middle. So (10, -20) is the point (10, 1900) from the bottom
    // left, and less (540, 960) that is (-530, 940).
    rect.SetAnchoredPosition({10, -20});
    EXPECT_EQ(element.LocalPosition(), Vector3(-530, 940, 0));
    element.SetLocalPosition({0, 0, 0});
    EXPECT_EQ(rect.AnchoredPosition(), Vector2(540, -960));

    // From here on places are read without a frame in between, so a change to a rectangle must
    // show at once, in its children too.
    rect.SetWidth(300);
    ExpectPlace(*element.Find("Inner"), {{540, 860}, {840, 960}});
    // The pivot stays at (540, 960) while the rectangle moves around it: what hung to the right of
    // and below that point now lies to the left of and above it.
    rect.SetPivot({1, 0});
    ExpectPlace(*element.Find("Inner"), {{240, 960}, {540, 1060}});
    Object& copy = element.Copy(*element.Parent());
    copy.Get<RectTransform>()->StretchToFill();
    ExpectPlace(*copy.Find("Inner"), {{0, 0}, {1080, 1920}});
    // The copy keeps its stretch rather than its place on the screen, so under its new parent it
    // shrinks from the whole canvas to that parent's 300 × 100.
    copy.SetParent(&element, KeepPose::Local);
    ExpectPlace(*copy.Find("Inner"), {{240, 960}, {540, 1060}});
}

TEST_F(LayoutTest, GroupsPlaceTheirChildren) {
    const std::string boxes = R"("children": [
        { "name": "A", "rect": { "size": [100, 50] } },
        { "name": "Off", "rect": { "size": [100, 50] }, "active": false },
        { "name": "B", "rect": { "size": [200, 80] } },
        { "name": "C", "rect": { "size": ["100%", 20] } } ])";
    // "Off" is inactive and must take neither room nor spacing. In the horizontal group C's 100%
    // means what is left over: 1000 - 2 × 20 padding - 2 × 10 spacing - 100 - 200 = 640, from 340
    // to 980. In the vertical one it is the width inside the padding, 1000 - 60 = 940. The grid
    // ignores the children's own sizes; its two columns need 620, so they begin at 190, and C,
    // alone in the last row, is centred by itself at 350.
    const struct {
        const char* Group;
        Rect A, B, C;
    } cases[] = {
        {R"("HorizontalLayout": { "Spacing": 10, "Padding": [20, 5] })",
         {{20, 345}, {120, 395}},
         {{130, 315}, {330, 395}},
         {{340, 375}, {980, 395}}},
        {R"("VerticalLayout": { "Spacing": 10, "Align": "top right", "Padding": [0, 30, 60, 0] })",
         {{840, 320}, {940, 370}},
         {{740, 230}, {940, 310}},
         {{0, 200}, {940, 220}}},
        {R"("GridLayout": { "CellSize": [300, 100], "Columns": 2, "Spacing": [20, 10], "Align": "center" })",
         {{190, 205}, {490, 305}},
         {{510, 205}, {810, 305}},
         {{350, 95}, {650, 195}}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Group);
        Object& group = BuildOnCanvas(
            std::string(
                R"({ "name": "G", "rect": { "at": "bottom left", "size": [1000, 400] }, )") +
            c.Group + "," + boxes + "}");
        ExpectPlace(*group.Find("A"), c.A);
        ExpectPlace(*group.Find("B"), c.B);
        ExpectPlace(*group.Find("C"), c.C);
    }
}

TEST_F(LayoutTest, ListsBeginWhereTheLanguageIsRead) {
    const auto build = [&](const std::string& group) -> Object& {
        return BuildOnCanvas(
            R"({ "name": "G", "rect": { "at": "bottom left", "size": [1000, 100] }, )" + group +
            R"(, "children": [ { "name": "A", "rect": { "size": [100, 50] } },
                               { "name": "B", "rect": { "size": [200, 50] } } ] })");
    };
    ReadLanguages();
    Localisation::Select(Localisation::FindLocale("ar"));
    Object& list = build(
        R"("HorizontalLayout": { "FollowsReading": true, "Spacing": 10, "Padding": [20, 0, 0, 0] })");
    // Reading from the right turns the left padding of 20 into a right one: A ends at 1000 - 20 =
    // 980, and B follows to its left after a spacing of 10.
    ExpectPlace(*list.Find("A"), {{880, 50}, {980, 100}});
    ExpectPlace(*list.Find("B"), {{670, 50}, {870, 100}});
    // A horizontal group that isn't told to follow the reading still begins on the left, whereas a
    // grid turns without being told: its first cell is 700 to 1000, so B gets 400 to 700.
    ExpectPlace(*build(R"("HorizontalLayout": {})").Find("A"), {{0, 50}, {100, 100}});
    ExpectPlace(*build(R"("GridLayout": { "CellSize": [300, 50] })").Find("B"),
                {{400, 50}, {700, 100}});

    Object& row = BuildOnCanvas(
        R"({ "name": "Row", "rect": { "at": "bottom left", "size": [1000, 100] }, "SidesFollowReading": {}, "children": [
            { "name": "Name", "rect": { "at": "left", "size": ["100% - 300", 100], "offset": [40, 0] }, "Label": { "Horizontal": "Left" } },
            { "name": "Share", "Image": { "Fill": 0.3 } } ] })");
    // The name is 1000 - 300 = 700 wide and 40 from the left; mirrored, it ends at 1000 - 40 =
    // 960. The label's alignment and the image's fill direction turn with it.
    ExpectPlace(*row.Find("Name"), {{260, 0}, {960, 100}});
    EXPECT_EQ(row.Find("Name")->Get<Label>()->Horizontal, HorizontalAlignment::Right);
    EXPECT_EQ(row.Find("Share")->Get<Image>()->FillTo, FillDirection::Left);
    Object& bar = BuildOnCanvas(
        R"({ "name": "Bar", "rect": { "at": "bottom left", "size": [1000, 100] }, "Slider": { "FollowsReading": true, "Value": 0.3, "Fill": "Fill" },
            "children": [ { "name": "Fill" } ] })");
    ExpectPlace(*bar.Find("Fill"), {{700, 0}, {1000, 100}});

    Localisation::Select(Localisation::FindLocale("en"));
    // Going back must undo the mirroring exactly rather than mirror once more, for the groups as
    // well as for the sides and the slider.
    Frame();
    ExpectPlace(*list.Find("A"), {{20, 50}, {120, 100}});
    ExpectPlace(*row.Find("Name"), {{40, 0}, {740, 100}});
    ExpectPlace(*bar.Find("Fill"), {{0, 0}, {300, 100}});
}

// A template may give an element all the room, and whoever uses it the size of its text.
TEST_F(LayoutTest, WhatFitsItsContentTakesNoShareOfTheLine) {
    Object& line =
        BuildOnCanvas(R"({ "name": "Line", "rect": { "at": "bottom left", "size": [1000, 100] },
        "HorizontalLayout": { "Align": "left" }, "children": [
            { "name": "Text", "rect": { "size": ["100%", 40] }, "ContentFitter": { "Width": true }, "Label": { "Text": "One" } },
            { "name": "Rest", "rect": { "size": ["100%", 40] } } ] })");
    const Rect text = Place(*line.Find("Text"));
    EXPECT_NEAR(text.Min.X, 0, 0.01f);
    // If the text still claimed its 100%, the two would share the line and it would end near 500.
    // Fitted, it is as wide as its word, and "Rest" gets everything after it.
    EXPECT_LT(text.Max.X, 200);
    ExpectPlace(*line.Find("Rest"), {{text.Max.X, 30}, {1000, 70}});
}

TEST_F(LayoutTest, AGridIsAsHighAsItsRows) {
    std::string cards;
    // The rows expected for one to five cards in two columns; each turn adds a card and builds a
    // new grid.
    for (const int rows : {1, 1, 2, 2, 3}) {
        cards += std::string(cards.empty() ? "" : ",") + R"({ "name": "Card" })";
        const Object& grid = BuildOnCanvas(
            R"({ "name": "Grid", "rect": { "size": [500, "fit"] }, "GridLayout": {
                "CellSize": [200, 100], "Columns": 2, "Spacing": [10, 10], "Padding": 20 }, "children": [)" +
            cards + "] }");
        // Rows of 100 with 10 between them and 20 of padding above and below: 100 × rows + 10 ×
        // (rows - 1) + 40.
        EXPECT_FLOAT_EQ(grid.Get<RectTransform>()->Size().Y, 110 * static_cast<float>(rows) + 30);
    }
}

TEST_F(LayoutTest, ALineFollowsWhatChangesInIt) {
    Object& column =
        BuildOnCanvas(R"({ "name": "Column", "rect": { "at": "top", "size": [400, "fit"] },
        "VerticalLayout": { "Padding": 10, "Spacing": 5 }, "children": [
            { "name": "Text", "rect": { "size": ["100%", "fit"] }, "Label": { "Text": "One", "Size": 40 } },
            { "name": "Row", "rect": { "size": ["100%", 60] } } ] })");
    // The height of a line depends on the font, so it is measured and the rest is counted from it:
    // 2 × 10 padding + 5 spacing + 60 for the row = 85.
    const float line = column.Find("Text")->Get<RectTransform>()->Size().Y;
    EXPECT_GT(line, 40);
    EXPECT_FLOAT_EQ(column.Get<RectTransform>()->Size().Y, line + 85);

    column.Find("Text")->Get<Label>()->Text = "One\nTwo";
    Frame();
    EXPECT_FLOAT_EQ(column.Get<RectTransform>()->Size().Y, 2 * line + 85);
    // With the row goes its spacing, which leaves the padding of 20 around the text.
    column.Find("Row")->SetActive(false);
    Frame();
    EXPECT_FLOAT_EQ(column.Get<RectTransform>()->Size().Y, 2 * line + 20);
    column.Find("Text")->Destroy();
    // Lays the column out at once, without waiting for a frame. The destroyed text must no longer
    // count, and the row is still inactive, so only the padding remains.
    Layout::Rebuild(*column.Get<RectTransform>());
    EXPECT_FLOAT_EQ(column.Get<RectTransform>()->Size().Y, 20);

    // A disabled group leaves its children alone, so a position set by hand outlasts the frame.
    column.Get<VerticalLayout>()->SetEnabled(false);
    column.Find("Row")->SetActive(true);
    column.Find("Row")->SetLocalPosition({1, 2, 3});
    Frame();
    EXPECT_EQ(column.Find("Row")->LocalPosition(), Vector3(1, 2, 3));
}

// Only texts that something is laid out by are asked whether they have changed.
TEST_F(LayoutTest, ATextIsFollowedFromTheMomentItIsFitted) {
    Object& text = BuildOnCanvas(R"({ "name": "Text", "rect": { "size": [50, 50] },
        "Label": { "Text": "One" } })");
    // Nothing is laid out by this text yet, so its rectangle keeps the 50 from the file.
    text.Get<Label>()->Text = "Some more";
    Frame();
    EXPECT_FLOAT_EQ(text.Get<RectTransform>()->Size().X, 50);

    // The fitter arrives after the text has changed: it must take up the present text first, and
    // then notice the next change by itself.
    text.Add<ContentFitter>().Width = true;
    Frame();
    const float width = text.Get<RectTransform>()->Size().X;
    EXPECT_GT(width, 50);
    text.Get<Label>()->Text = "Some more than that";
    Frame();
    EXPECT_GT(text.Get<RectTransform>()->Size().X, width);
}

}  // namespace
}  // namespace Engine

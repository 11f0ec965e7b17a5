/*
 * Compares what a canvas draws and which places it hits, for canvases on the screen, before a
 * camera and in the world. The first test keeps one ElementTree and one CanvasPicture through a
 * chain of changes and checks the result against a picture built from nothing. The others use
 * known screen sizes and rotations, so that the expected places can be worked out by hand. A Frame
 * runs after building or changing objects and before places are measured.
 */
#include "engine/ui/Canvas.h"

#include "engine/ui/Button.h"
#include "engine/ui/CanvasPicture.h"
#include "engine/ui/GradientEffect.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Shape.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

class CanvasTest : public EngineTest {};

// Only what changed is drawn anew, so every kind of change is compared with a picture drawn from
// nothing.
TEST_F(CanvasTest, ThePictureIsTheSameHoweverItCameAbout) {
    Object& canvas = Build(R"({ "name": "Canvas", "Canvas": {}, "children": [
        { "name": "Panel", "rect": { "size": 400 }, "Shape": {}, "CanvasGroup": {}, "Mask": {}, "children": [
            { "name": "Text", "Label": { "Text": "12:34" } },
            { "name": "Image", "rect": { "size": 50 }, "Image": {}, "Button": {} } ] },
        { "name": "Last", "Shape": { "Shadow": 4 }, "GradientEffect": {} } ] })");
    Object& panel = *canvas.Find("Panel");
    Object& text = *canvas.Find("Panel/Text");
    auto& image = *canvas.Find("Panel/Image")->Get<Image>();
    auto& last = *canvas.Find("Last")->Get<Shape>();
    // The changes run in this order, and each builds on what the earlier ones left: "a value of
    // it" needs the material set just before, and "back in it" needs the mask turned on again.
    // "gone" has to stay last, as it destroys the object that text refers to.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"nothing", [] {}},
        {"a text of the same length", [&] { text.Get<Label>()->Text = "56:78"; }},
        {"a longer text", [&] { text.Get<Label>()->Text = "1:23:45"; }},
        {"a place", [&] { panel.SetLocalPosition({30, 20, 0}); }},
        {"a size", [&] { panel.Get<RectTransform>()->SetSize({300, 200}); }},
        {"a colour", [&] { last.Color = {1, 0, 0, 1}; }},
        {"a fade", [&] { panel.Get<CanvasGroup>()->Opacity = 0.5f; }},
        {"a picture", [&] { image.Sprite = Picture::Placeholder(); }},
        {"a part of it", [&] { image.Fill = 0.5f; }},
        {"a locked button", [&] { image.GetObject().Get<Button>()->SetInteractable(false); }},
        {"a material", [&] { image.Material = MakeShare<Material>(Surface::Element); }},
        {"a value of it", [&] { image.Material->Set("_Greyness", 1); }},
        {"no shadow", [&] { last.Shadow = 0; }},
        {"no mask", [&] { panel.Get<Mask>()->SetEnabled(false); }},
        {"the order", [&] { canvas.Find("Last")->MoveFirst(); }},
        {"hidden", [&] { panel.Get<CanvasGroup>()->Opacity = 0; }},
        {"moved while hidden", [&] { panel.SetLocalPosition({1, 2, 0}); }},
        {"shown", [&] { panel.Get<CanvasGroup>()->Opacity = 1; }},
        {"far outside its mask",
         [&] {
             // "no mask" turned it off earlier. The panel is 200 high by now, so a text moved to
             // 900 lies wholly outside.
             panel.Get<Mask>()->SetEnabled(true);
             text.SetLocalPosition({0, 900, 0});
         }},
        {"back in it", [&] { text.SetLocalPosition({0, 0, 0}); }},
        {"gone", [&] { text.Destroy(); }},
    };
    Frame();
    ElementTree tree;
    // Lives through the whole loop, unlike fresh below, so a part that wrongly stays from an
    // earlier change shows up as a difference.
    CanvasPicture kept;
    for (const auto& [name, change] : changes) {
        SCOPED_TRACE(name);
        change();
        Frame();
        // The revision is copied before the second Update, which may hand back the same list;
        // otherwise the list could be compared with itself. Update with false, meaning that
        // nothing changed, must leave the revision as it was.
        const std::uint64_t before = kept.Update(tree, tree.Refresh(canvas)).Revision;
        const DrawList& list = kept.Update(tree, false);
        EXPECT_EQ(list.Revision, before);
        CanvasPicture fresh;
        const DrawList& expected = fresh.Update(tree, true);
        // Ends the test when the sizes differ, because the loop reads both lists with the same
        // index. The same goes for the batches further down.
        ASSERT_EQ(list.Vertices.size(), expected.Vertices.size());
        for (std::size_t i = 0; i < list.Vertices.size(); ++i) {
            EXPECT_EQ(list.Vertices[i].Position, expected.Vertices[i].Position);
            EXPECT_EQ(list.Vertices[i].Tint, expected.Vertices[i].Tint);
            EXPECT_EQ(list.Vertices[i].TexCoord, expected.Vertices[i].TexCoord);
        }
        EXPECT_EQ(list.Indices, expected.Indices);
        EXPECT_EQ(list.Clips.size(), expected.Clips.size());
        ASSERT_EQ(list.Batches.size(), expected.Batches.size());
        for (std::size_t i = 0; i < list.Batches.size(); ++i)
            EXPECT_TRUE(list.Batches[i].LooksLike(expected.Batches[i]));
    }
}

TEST_F(CanvasTest, ACanvasBeforeACameraFillsItsView) {
    Object& root = Build(R"({ "name": "Root", "children": [
        { "name": "Eye", "position": [5, 1, -3], "rotation": [10, 70, 0], "Camera": { "FieldOfView": 40 } },
        { "name": "Canvas", "Canvas": { "Camera": "/Eye" }, "children": [
            { "name": "Corner", "rect": { "at": "top right", "size": [200, 100] }, "Shape": {} },
            { "name": "Turned", "rect": { "size": 400 }, "rotation": [0, 60, 0], "Shape": {} } ] } ] })");
    Frame();
    Object& corner = *root.Find("Canvas/Corner");
    const auto& rect = *corner.Get<RectTransform>();
    // The screen is 540 × 960 pixels and a pixel is two units, so 200 × 100 units are 100 × 50
    // pixels. In the top right corner the lower left end lies at 540 - 100 = 440 and 960 - 50 =
    // 910.
    const Vector2 seen = Canvas::ToScreen(rect, rect.Rect().Min);
    EXPECT_NEAR(seen.X, 440, 0.1f);
    EXPECT_NEAR(seen.Y, 910, 0.1f);
    EXPECT_NEAR(Canvas::ToLocal(rect, {540, 960}).X, rect.Rect().Max.X, 0.1f);
    // One pixel inside that end, and then one pixel to the left of it.
    EXPECT_EQ(Canvas::HitTest({441, 911}), corner.Get<Shape>());
    EXPECT_EQ(Canvas::HitTest({439, 911}), nullptr);
    // Half as wide when it is turned by 60 degrees, but for the perspective.
    EXPECT_NE(Canvas::HitTest({310, 480}), nullptr);
    // Unturned, 400 units would reach 100 pixels from the middle, to 370, and this place would be
    // hit. Turned by 60 degrees they reach about 50 pixels, to 320, so 310 is inside and 350 is
    // not.
    EXPECT_EQ(Canvas::HitTest({350, 480}), nullptr);
}

TEST_F(CanvasTest, ACanvasOfSomethingThatMovesStaysOnTheScreen) {
    Object& bike =
        Build(R"({ "name": "Bike", "children": [ { "name": "Dashboard", "Canvas": {} } ] })");
    Frame();
    const Matrix4 before = bike.Children()[0]->WorldMatrix();
    bike.SetPosition({300, 2, 40});
    bike.SetRotation(Quaternion::Euler(10, 170, 30));
    Frame();
    const Matrix4 after = bike.Children()[0]->WorldMatrix();
    // The origin and a point along each of two axes: together they show a shift, a turn or a
    // stretch. 540 and 960 are half the width and height of the canvas in units.
    for (const Vector3 point : {Vector3{}, Vector3{540, 0, 0}, Vector3{0, 960, 0}})
        EXPECT_LT(Distance(before.TransformPoint(point), after.TransformPoint(point)), 0.1f);
}

TEST_F(CanvasTest, ACanvasCanStandInTheWorld) {
    // Stands in for the real painter. A canvas with a WorldWidth must come through DrawInWorld, so
    // a call of Draw is a failure; the places of the vertices are gathered in a box.
    struct Painter : IPainter {
        void Draw(const DrawList&, const Matrix4&) override { ADD_FAILURE(); }
        void DrawInWorld(const DrawList& list, int layer, int) override {
            EXPECT_EQ(layer, 3);
            for (const DrawVertex& vertex : list.Vertices)
                Seen.Add(vertex.Position);
        }
        Box Seen;
    } painter;
    Build(R"({ "name": "Sign", "layer": 3, "position": [5, 1, -3], "rotation": [0, 90, 0],
        "Canvas": { "WorldWidth": 2, "ReferenceSize": [100, 50] },
        "children": [ { "name": "Area", "Shape": {} } ] })");
    Frame();
    Canvas::DrawAll(painter);
    EXPECT_NEAR((painter.Seen.Center() - Vector3(5, 1, -3)).Length(), 0, 1e-3f);
    // 100 units are 2 wide in the world, so a unit is 0.02 and the height of 50 becomes 1. The
    // turn by 90 degrees about Y lays the width along Z, which leaves 0 for X.
    EXPECT_NEAR((painter.Seen.Size() - Vector3(0, 1, 2)).Length(), 0, 0.1f);
    EXPECT_EQ(Canvas::HitTest({540, 960}), nullptr);
}

TEST_F(CanvasTest, AGradientCanLeaveATextsOwnFontAlone) {
    auto& label =
        Build(R"({ "name": "Prize", "Label": { "Text": "AB<sprite=0>" } })").GetOrAdd<Label>();
    auto& effect = label.GetObject().Add<GradientEffect>();
    // Black at both ends, so a vertex the effect has coloured has no red left, and one that is
    // still bright was spared.
    effect.SetColors({0, 0, 0, 1}, {0, 0, 0, 1});
    for (const bool spares : {false, true}) {
        effect.SparesOwnFont = spares;
        // New lists for each round: Draw fills plain, and Paint reads it and writes to colored.
        DrawList plain, colored;
        label.Draw({plain, {}});
        effect.Paint(plain, {colored, {}}, label);
        const auto isBright = [](const DrawVertex& vertex) { return vertex.Tint.R > 0; };
        const auto bright = std::ranges::count_if(colored.Vertices, isBright);
        EXPECT_EQ(bright > 0, spares);
        // Even with the font spared something must be coloured. Without it the count is 0, and the
        // check still asks that there are vertices at all.
        EXPECT_LT(bright, static_cast<std::ptrdiff_t>(colored.Vertices.size()));
    }
}

}  // namespace
}  // namespace Engine

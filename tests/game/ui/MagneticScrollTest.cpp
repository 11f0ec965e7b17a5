/*
 * Moves a horizontal list by finger, by speed and by direct calls, and checks that it comes to
 * rest with exactly one item in the middle. Position tells where the list stands, counted in
 * items, and Heard collects the names of the items that OnMagnetisation reports. Most movements
 * need time, so the tests run frames before they look.
 */
#include "game/ui/scroll/MagneticScroll.h"

#include "engine/input/Touches.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

/// Five items side by side, each as wide as the screen: 540 pixels, 1080 units.
class MagneticScrollTest : public EngineTest {
protected:
    MagneticScrollTest() {
        std::string items;
        for (const char* name : {"A", "B", "C", "D", "E"})
            items += std::string(items.empty() ? "" : ",") + R"({ "name": ")" + name +
                     R"(", "rect": { "size": [1080, 400] }, "Shape": {}, "Button": {} })";
        Object& canvas = Build(
            R"({ "name": "Canvas", "Canvas": {}, "children": [
            { "name": "List", "Shape": {}, "ScrollView": { "Content": "Items", "IsHorizontal": true, "IsVertical": false }, "MagneticScroll": {}, "children": [
                { "name": "Items", "rect": { "at": "left", "size": [5400, 400] }, "HorizontalLayout": {}, "children": [)" +
            items + "] } ] } ] }");
        // Lays out the items before the list is used.
        Frame();
        Scroll = canvas.Find("List")->Get<MagneticScroll>();
        Scroll->OnMagnetisation.Add(
            [this](Ref<RectTransform> item) { Heard += item->GetObject().Name(); });
    }
    // The content moves left as the list advances, so its X is negative: -1080 gives 1, which is
    // B, and -4320 gives 4, which is E. A whole number means that an item is in the middle.
    float Position() const {
        return Scroll->ScrollRectMagnetic()->Content->AnchoredPosition().X / -1080;
    }
    RectTransform& Item(const char* name) const {
        return *Scroll->GetObject().FindDeep(name)->Get<RectTransform>();
    }

    Ref<MagneticScroll> Scroll;
    std::string Heard;
};

TEST_F(MagneticScrollTest, WhateverAFingerDoesOneItemRestsInTheMiddle) {
    Touches::Press(1, {400, 480});
    Frame();
    // From 400 to 60 the finger covers 340 pixels, which are 680 of an item's 1080 units. That is
    // more than half, so B is nearer than A.
    for (const float x : {380.0f, 100.0f, 60.0f}) {
        Touches::Move(1, {x, 480});
        Frame();
    }
    // The pause takes the speed out of the release, so the place alone decides.
    FrameLoop::RunFor(1);  // it holds still
    Touches::Release(1);
    FrameLoop::RunFor(1);
    EXPECT_EQ(Position(), 1);
    EXPECT_EQ(Heard, "B");

    // Stopped by a touch while it coasts.
    Scroll->ScrollRectMagnetic()->Velocity = {-3000, 0};
    FrameLoop::RunFor(0.2);
    Touches::Press(1, {270, 480});
    Frame();
    // Makes sure that the touch caught the list between two items, as the check below would
    // otherwise prove nothing.
    EXPECT_NE(Position(), std::round(Position()));
    Touches::Release(1);
    FrameLoop::RunFor(1);
    EXPECT_EQ(Position(), std::round(Position()));
}

TEST_F(MagneticScrollTest, ATargetThatIsNamedDuringAMovementIsReached) {
    Scroll->StartMagnetisationTo(Item("C"), true);
    FrameLoop::RunFor(0.2);
    Scroll->StartMagnetisationTo(Item("E"), true);
    // C has been reported by now, but E isn't before it is reached.
    EXPECT_EQ(Heard, "C");
    FrameLoop::RunFor(1);
    EXPECT_EQ(Position(), 4);
    EXPECT_EQ(Heard, "CE");
    // Without animation both the move and the report happen within the call, with no frame in
    // between.
    Scroll->StartMagnetisationTo(Item("A"), false);
    EXPECT_EQ(Position(), 0);
    EXPECT_EQ(Heard, "CEA");
}

TEST_F(MagneticScrollTest, AnItemStaysInTheMiddleWhenTheWindowChangesItsShape) {
    Scroll->StartMagnetisationTo(Item("C"), false);
    // Wider and then back to the first width: the offset that centres an item depends on the
    // list's width, so it has to be corrected within one frame each time.
    for (const float width : {3000.0f, 1080.0f}) {
        RectTransform::Of(Scroll->GetObject()).SetSize({width, 1920});
        Frame();
        EXPECT_EQ(Item("C").GetObject().Position().X, Scroll->GetObject().Position().X);
    }
}

}  // namespace
}  // namespace Orvane

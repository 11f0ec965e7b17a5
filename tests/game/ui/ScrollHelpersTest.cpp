/*
 * Builds small lists from JSON and checks where their content comes to rest and what is told or
 * shown on the way. BuildList gives the list, whose parent is the canvas. The tests then place the
 * content or ask for a jump, run frames, and read the position, the order of the children or an
 * opacity. Items are 400 units long, so the expected numbers follow from that length and the size
 * of the view.
 */
#include "engine/input/Touches.h"
#include "game/ui/scroll/InfiniteScroll.h"
#include "game/ui/scroll/MagneticScrollClamped.h"
#include "game/ui/scroll/ScrollToCategory.h"
#include "game/ui/scroll/ShowOnScroll.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

class ScrollHelpersTest : public EngineTest {
protected:
    /// Items of 400 units in a view of 1080 × 1920.
    Object& BuildList(bool isHorizontal, int count, const std::string& components) {
        std::string items;
        // Names count up from A, so up to 26 items have a single letter each and OrderOf gives one
        // letter per item.
        for (int i = 0; i < count; ++i)
            items += std::string(i == 0 ? "" : ",") + R"({ "name": ")" +
                     static_cast<char>('A' + i) + R"(", "rect": { "size": 400 } })";
        const std::string axes = isHorizontal ? R"("IsHorizontal": true, "IsVertical": false)" : "";
        const std::string place = isHorizontal ? R"("rect": { "at": "left", "size": ["fit", 400] })"
                                               : R"("rect": { "at": "top", "size": [400, "fit"] })";
        Object& canvas = Build(R"({ "name": "Canvas", "Canvas": {}, "children": [
            { "name": "Top", "ShowOnScroll": { "ScrollRect": "/List" } },
            { "name": "List", "Shape": {}, "ScrollView": { "Content": "Items")" +
                               (axes.empty() ? "" : ", " + axes) + " }, " + components +
                               R"(, "children": [ { "name": "Items", )" + place + ", \"" +
                               (isHorizontal ? "HorizontalLayout" : "VerticalLayout") +
                               R"(": {}, "children": [)" + items + "] } ] } ] }");
        Frame();
        return *canvas.Find("List");
    }
    static std::string OrderOf(const Object& list) {
        std::string order;
        for (const Share<Object>& item : list.Children().front()->Children())
            order += item->Name();
        return order;
    }
};

TEST_F(ScrollHelpersTest, AListWithoutEndsHasItemsOnBothSides) {
    for (const bool isHorizontal : {true, false}) {
        SCOPED_TRACE(isHorizontal);
        Object& list = BuildList(isHorizontal, isHorizontal ? 5 : 7, R"("InfiniteScroll": {})");
        RectTransform& content = *list.Get<ScrollView>()->Content;
        // Towards the end of the list, then back beyond its start.
        const Vector2 onwards = isHorizontal ? Vector2{-10, 0} : Vector2{0, 10};
        // One step is 10 units and one frame, so the list can react before the next item's edge is
        // reached. A negative count turns the direction round.
        const auto move = [&](float steps) {
            for (int i = 0; i < std::abs(steps); ++i) {
                content.SetAnchoredPosition(content.AnchoredPosition() +
                                            onwards * (steps > 0 ? 1.0f : -1.0f));
                Frame();
            }
        };
        // 450 units are more than one item of 400, so A moves from the start to the end.
        move(45);
        EXPECT_EQ(OrderOf(list), isHorizontal ? "BCDEA" : "BCDEFGA");
        // 600 units back end 150 before the original start, and two items from the end now stand
        // ahead of A.
        move(-60);
        EXPECT_EQ(OrderOf(list), isHorizontal ? "DEABC" : "FGABCDE");
        // The next pass builds a canvas with the same names, so this one has to go first.
        list.Parent()->DestroyNow();
    }
}

TEST_F(ScrollHelpersTest, AClampedListTellsItsItemAndStaysNearItsEnds) {
    Object& list = BuildList(true, 8, R"("MagneticScrollClamped": {})");
    auto& scroll = *list.Get<MagneticScrollClamped>();
    std::string heard;
    scroll.OnScrollIndexChanged.Add([&](int index) { heard += std::to_string(index); });
    RectTransform& content = *list.Get<ScrollView>()->Content;
    // The middle of the view, 540, then lies 1340 units into the content, and 1340 / 400 gives
    // index 3. The second frame must not tell it again.
    content.SetAnchoredPosition({-800, 0});
    Frame();
    Frame();
    EXPECT_EQ(heard, "3");
    // The start may be pulled 500 units into the view; a single frame brings 900 back to that.
    content.SetAnchoredPosition({900, 0});
    Frame();
    EXPECT_EQ(content.AnchoredPosition().X, 500);

    // One that fits is not pushed off its start.
    Object& shortList = BuildList(true, 1, R"("MagneticScrollClamped": {})");
    RectTransform& shortContent = *shortList.Get<ScrollView>()->Content;
    shortContent.SetAnchoredPosition({});
    shortList.Get<MagneticScrollClamped>()->ApplyHardClamp();
    EXPECT_EQ(shortContent.AnchoredPosition().X, 0);
}

TEST_F(ScrollHelpersTest, ASectionComesToTheTopAndTheWayBackAppears) {
    Object& list = BuildList(false, 10, R"("ScrollToCategory": { "ScrollRect": "." })");
    const auto* top = list.Parent()->Find("Top")->Get<CanvasGroup>();
    EXPECT_EQ(top->Opacity, 0);
    auto& jump = *list.Get<ScrollToCategory>();
    // Two items of 400 lie above C, so the content moves up by 800.
    jump.ScrollTo(list.FindDeep("C"));
    FrameLoop::RunFor(0.3);
    EXPECT_NEAR(list.Get<ScrollView>()->Content->AnchoredPosition().Y, 800, 0.1f);
    EXPECT_EQ(top->Opacity, 1);
    // J begins at 3600, but 4000 units in a view of 1920 scroll by 2080 at most. The jump ends
    // there, at the normalised position 0.
    jump.ScrollTo(list.FindDeep("J"));
    FrameLoop::RunFor(0.3);
    EXPECT_NEAR(list.Get<ScrollView>()->NormalisedPosition().Y, 0, 0.001f);
}

}  // namespace
}  // namespace Orvane

/*
 * Builds three toggles in a scrolling list and writes down what they tell as a short text: "+A"
 * for A going on, "-A" for it going off, and the bare index when the group reports a selection.
 * The tests compare that text, so the order of the events counts as well as their number. One
 * covers toggles in a group, the other touches on toggles that stand alone.
 */
#include "game/ui/toggles/BetterToggle.h"

#include "engine/input/Touches.h"
#include "game/ui/toggles/BetterToggleGroup.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

class BetterToggleTest : public EngineTest {
protected:
    /// Three toggles, the first one on, in a list that scrolls. Each is 100 pixels high.
    void BuildList(const std::string& group, const std::string& toggle = "{}") {
        // The pieces are joined into JSON text. The group stands right before "children", so it
        // must be empty or end with a comma.
        const std::string row =
            R"("rect": { "size": ["100%", 200] }, "Shape": {}, "BetterToggle": )";
        Object& canvas = Build(
            R"({ "name": "Canvas", "Canvas": {}, "children": [
            { "name": "List", "rect": { "at": "top", "size": ["100%", 400] }, "Shape": {}, "ScrollView": { "Content": "Rows" }, "children": [
                { "name": "Rows", "rect": { "at": "top", "size": ["100%", 600] }, "VerticalLayout": {}, )" +
            group + R"( "children": [
                    { "name": "A", )" +
            row + R"({ "ActiveByDefault": true } },
                    { "name": "B", )" +
            row + toggle + R"( },
                    { "name": "C", )" +
            row + toggle + "} ] } ] } ] }");
        Rows = canvas.Find("List/Rows");
        for (int i = 0; i < 3; ++i) {
            BetterToggle& one = At(i);
            // Listening starts before the first frame, so a toggle that told of its default state
            // there would show up in Heard.
            one.OnValueChanged.Add(
                [this, i](bool isOn) { Heard += std::string(isOn ? "+" : "-") + "ABC"[i]; });
        }
        Frame();
    }
    BetterToggle& At(int index) {
        return *Rows->Children()[static_cast<std::size_t>(index)]->Get<BetterToggle>();
    }
    // Empties the record, so that each check sees only what came after the last one.
    std::string TakeHeard() { return std::exchange(Heard, ""); }
    void Drag(Vector2 from, Vector2 to) {
        Touches::Press(1, from);
        Frame();
        Touches::Move(1, to);
        Frame();
        Touches::Release(1);
        Frame();
    }

    Ref<Object> Rows;
    std::string Heard;
};

TEST_F(BetterToggleTest, OfAGroupOneIsOn) {
    for (const bool allowsNone : {false, true}) {
        SCOPED_TRACE(allowsNone);
        BuildList(allowsNone ? R"("BetterToggleGroup": { "AllowSwitchOff": true },)"
                             : R"("BetterToggleGroup": {},)");
        auto& group = *Rows->Get<BetterToggleGroup>();
        group.OnSelectionChanged.Add([this](int index) { Heard += std::to_string(index); });
        EXPECT_EQ(group.GetActiveIndex(), 0);

        // A goes off before B goes on, and the group reports index 1 after both.
        At(1).Toggle();
        EXPECT_EQ(TakeHeard(), "-A+B1");
        At(1).Toggle();
        // Here "-1" is the group's index for no selection, not a toggle.
        EXPECT_EQ(TakeHeard(), allowsNone ? "-B-1" : "");
        // There is no toggle 3, so this call changes nothing and is not heard. The next one
        // switches to C, and no index follows: a selection made through the group is not reported
        // back by it.
        group.SetSelectedIndex(3);
        group.SetSelectedIndex(2);
        EXPECT_EQ(TakeHeard(), allowsNone ? "+C" : "-B+C");
        At(0).SetInteractable(false);
        At(0).Toggle();
        EXPECT_EQ(TakeHeard(), "");

        At(0).GetObject().Destroy();
        Frame();
        // C is still on, but with A gone its index falls from 2 to 1.
        EXPECT_EQ(group.GetActiveIndex(), 1);
        // Two parents up from the rows is the canvas. It goes at once, before the next round
        // builds another.
        Rows->Parent()->Parent()->DestroyNow();
    }
}

TEST_F(BetterToggleTest, AListScrollsFromAToggleWithoutSwitchingIt) {
    BuildList("", R"({ "UsePointerUp": true })");
    // A path of 60 pixels is a drag and switches nothing, while the 2 pixels further down still
    // count as a tap.
    Drag({200, 800}, {200, 860});
    EXPECT_EQ(TakeHeard(), "");
    FrameLoop::RunFor(1);
    Drag({200, 780}, {200, 782});
    EXPECT_EQ(TakeHeard(), "+B");
    At(1).SetState(true, true);  // alone, it tells of every call
    EXPECT_EQ(TakeHeard(), "+B");
}

}  // namespace
}  // namespace Orvane

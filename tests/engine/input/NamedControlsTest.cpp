/*
 * Feeds keys and mouse movements in directly and reads them back, both raw and through named
 * controls. Input is gathered between frames and takes effect with the next one, so the tests turn
 * on where Frame is called.
 */
#include "engine/input/NamedControls.h"

#include "engine/input/Mouse.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

using NamedControlsTest = EngineTest;

TEST_F(NamedControlsTest, ShortPressLastsAFrame) {
    // Pressed and released before a frame could see it. The key must still count as held for one
    // whole frame, or a quick tap would be lost.
    Keyboard::Press(Key::F);
    Keyboard::Release(Key::F);
    EXPECT_FALSE(Keyboard::IsHeld(Key::F)) << "counts from the next frame on";
    Frame();
    EXPECT_TRUE(Keyboard::WentDown(Key::F));
    EXPECT_TRUE(Keyboard::IsHeld(Key::F));
    Frame();
    EXPECT_FALSE(Keyboard::IsHeld(Key::F));
    Keyboard::Press(Key::F);
    Frame();
    // The repetition keeps the key held but is no new press.
    Keyboard::Press(Key::F);  // a held key repeats itself
    Frame();
    EXPECT_TRUE(Keyboard::IsHeld(Key::F));
    EXPECT_FALSE(Keyboard::WentDown(Key::F));
}

TEST_F(NamedControlsTest, NamedAxesFollowKeysAndMouse) {
    NamedControls::Bind({{.Name = "Trial turn", .Up = {Key::D, Key::Right}, .Down = {Key::A}},
                         {.Name = "Trial view", .MouseAxis = MouseAxis::Y}});
    // The axis is the up keys against the down keys, kept between -1 and 1: Right and D together
    // still give 1, A and D cancel out to 0.
    const struct {
        const char* Name;
        std::vector<Key> Held;
        float Axis;
    } cases[] = {
        {"none", {}, 0},
        {"up", {Key::Right}, 1},
        {"up twice", {Key::Right, Key::D}, 1},
        {"down", {Key::A}, -1},
        {"against each other", {Key::A, Key::D}, 0},
        {"another's", {Key::W}, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        // Releasing takes effect with a frame as well, so one runs before the next keys are
        // pressed.
        Keyboard::ReleaseAll();
        Frame();
        for (const Key key : c.Held)
            Keyboard::Press(key);
        Frame();
        EXPECT_EQ(NamedControls::Axis("Trial turn"), c.Axis);
    }
    // Movements within a frame add up: 20 - 10 = 10 along y, times the mouse speed. A frame
    // without movement brings the axis back to 0.
    Mouse::Move({5, 20});
    Mouse::Move({5, -10});
    Frame();
    EXPECT_FLOAT_EQ(NamedControls::Axis("Trial view"), 10 * NamedControls::MouseSpeed);
    Frame();
    EXPECT_EQ(NamedControls::Axis("Trial view"), 0);
    // A name that was never bound reads as 0.
    EXPECT_EQ(NamedControls::Axis("Unknown"), 0);
}

}  // namespace
}  // namespace Engine

/*
 * Tests that a label lasts for one frame: the handler draws it anew in each, so two frames leave
 * one label and not two, and none remains after the handler is removed.
 */
#include "engine/render/Overlay.h"

#include "support/EngineTest.h"

namespace Engine {
namespace {

class OverlayTest : public EngineTest {};

TEST_F(OverlayTest, IsDrawnAnewInEachFrame) {
    Subscription drawing = Overlay::Drawing().Add([] { Overlay::Draw({.Text = "FPS: 60"}); });
    Frame();
    Frame();
    ASSERT_EQ(Overlay::Labels().size(), 1u);
    EXPECT_EQ(Overlay::Labels()[0].Text, "FPS: 60");
    drawing.Remove();
    Frame();
    EXPECT_TRUE(Overlay::Labels().empty());
}

}  // namespace
}  // namespace Engine

#include <gtest/gtest.h>

#include "engine/input/Window.h"
#include "engine/render/Renderer.h"

namespace Engine {
namespace {

/// With the real driver, which has limits that the silent one doesn't know. Without a screen there
/// is nothing to try; `ctest` gives it one.
TEST(WindowTest, HoldsAScreenFullOfBatches) {
    const std::unique_ptr<Window> window = Window::Open({.Width = 54, .Height = 96});
    if (!window) GTEST_SKIP() << "there is no screen";
    Renderer renderer(Renderer::Display::Window);
    renderer.SetWindow(window->Handle(), {54, 96});
    World world;
    const auto corner = [](float x, float y) {
        return DrawVertex{.Position = {x, y, 0}, .Tint = Color{1, 1, 1, 1}};
    };
    const auto draw = [&](int batches) {
        DrawList list;
        for (int i = 0; i < batches; ++i)
            list.AddQuad({corner(0, 0), corner(0, 96), corner(54, 96), corner(54, 0)},
                         {.Kind = i % 2 ? DrawKind::Solid : DrawKind::Picture});
        renderer.Draw(list, PixelsToClip(54, 96));
    };
    for (int frame = 0; frame < 20; ++frame) {
        draw(1500 + frame);
        renderer.ShowFrame(world);
    }
    draw(1);
    const PictureFile picture = renderer.ShowAndRead(world);
    EXPECT_EQ(int(picture.Pixels[0]), 255) << "the last frame has one white batch";
}

}  // namespace
}  // namespace Engine

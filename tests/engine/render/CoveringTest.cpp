/*
 * Tests HidesAllBehind with canvases of one quad. Each case starts from a page that fills a 540 by
 * 960 screen and changes one thing about its size, place, look or edge. The same canvas is then
 * tried with a matrix that has perspective, where the answer must be false even for a full page.
 */
#include "engine/render/Covering.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(Covering, OnlyAFullPlainAreaHidesAllBehindACanvas) {
    constexpr float Width = 540, Height = 960;
    const struct {
        const char* Name;
        bool HidesAll;
        Vector2 Size{Width, Height};
        Vector2 Offset{};
        std::uint8_t Opacity = 255;
        float Corner = 0;
        DrawBatch Look{};
    } cases[] = {
        {"a page", true},
        {"a larger area", true, {Width + 50, Height + 50}},
        {"a page that slides in", false, {Width, Height}, {3, 0}},
        {"a page that fades in", false, {Width, Height}, {}, 254},
        {"a footer", false, {Width, 200}},
        {"round corners", false, {Width, Height}, {}, 255, 20},
        {"a picture", false, {Width, Height}, {}, 255, 0, {.Texture = TextureId(1)}},
        {"in a mask", false, {Width, Height}, {}, 255, 0, {.Clip = 0}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        const Vector2 half = c.Size * 0.5f;
        // x and y are signs. The quad reaches 1.5 beyond the area on each side, while Edge keeps
        // the true half size: a page has its left vertices at 270 - 271.5 = -1.5. An offset of 3
        // outdoes this margin, as they then lie at 1.5.
        const auto corner = [&](float x, float y) {
            constexpr float Margin = 1.5f;  // for the smooth edge
            const Vector2 fromCenter{x * (half.X + Margin), y * (half.Y + Margin)};
            const Vector2 at = Vector2(Width, Height) * 0.5f + c.Offset + fromCenter;
            DrawVertex vertex{.Position = {at.X, at.Y, 0}, .Tint = {10, 10, 10, c.Opacity}};
            vertex.Edge = {.FromCenter = fromCenter, .HalfSize = half, .Radius = c.Corner};
            return vertex;
        };
        DrawList canvas;
        canvas.AddQuad({corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1)}, c.Look);
        Matrix4 toClip = PixelsToClip(Width, Height);
        EXPECT_EQ(HidesAllBehind(canvas, toClip), c.HidesAll);
        // M[11] makes w depend on z. The vertices have z 0 and stay where they are, so the matrix
        // itself must lead to the refusal.
        toClip.M[11] = 0.1f;  // before a camera: what is further away is smaller
        EXPECT_FALSE(HidesAllBehind(canvas, toClip));
    }
}

}  // namespace
}  // namespace Engine

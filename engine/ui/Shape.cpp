#include "engine/ui/Shape.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Register.h"
#include "engine/ui/LookHash.h"

namespace Engine {

std::size_t Shape::Look() const {
    return LookHash::Of(Color, LowerColor, Corner, Slant, Outline, OutlineColor, Shadow,
                        ShadowColor, ShadowOffset);
}

void Shape::Draw(const Brush& brush) {
    const bool isPlain = LowerColor == Engine::Color{0, 0, 0, 0};
    const Engine::Color lower = isPlain ? Color : LowerColor.WithAlpha(LowerColor.A * Color.A);
    if (Shadow > 0) {
        const Engine::Color shade = ShadowColor.WithAlpha(ShadowColor.A * Color.A);
        DrawLayer(brush, {0, ShadowOffset, Shadow, shade, shade});
    }
    if (Outline > 0) DrawLayer(brush, {0, {}, 0, OutlineColor, OutlineColor});
    DrawLayer(brush, {Outline, {}, 0, Color, lower});
}

void Shape::DrawLayer(const Brush& brush, const Layer& layer) const {
    const Engine::Rect rect = Rect().Rect().Grown(-layer.Inset);
    const Vector2 size = rect.Size();
    const float lean = Slant * size.Y;
    const Vector2 half{(size.X - std::abs(lean)) / 2, size.Y / 2};
    if (half.X <= 0 || half.Y <= 0) return;

    // The outer half of the fade lies beyond the outline; a unit more for the smooth edge.
    const float margin = layer.Softness / 2 + 1.5f;
    const Vector2 reach = half + Vector2{margin, margin};
    const float radius = std::clamp(Corner - layer.Inset, 0.0f, std::min(half.X, half.Y));
    const auto corner = [&](float x, float y) {
        const Vector2 fromCenter{x * reach.X, y * reach.Y};
        const Vector2 leaning{fromCenter.X + lean * fromCenter.Y / size.Y, fromCenter.Y};
        DrawVertex vertex = brush.Vertex(rect.Center() + layer.Offset + leaning, {0, 0},
                                         y > 0 ? layer.Upper : layer.Lower);
        vertex.Edge = {fromCenter, half, radius, layer.Softness};
        return vertex;
    };
    brush.Add({corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1)});
}

namespace {

REGISTER_COMPONENT(Shape);

}  // namespace

}  // namespace Engine

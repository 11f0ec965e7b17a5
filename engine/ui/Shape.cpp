/*
 * Draws a shape as up to three layers from back to front: shadow, outline and fill. The outline is
 * a whole shape beneath a fill that is inset by its width. DrawLayer turns a layer into one quad,
 * whose corners carry the measures of the rounded edge along with their colours.
 */
#include "engine/ui/Shape.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/base/JsonParse.h"
#include "engine/scene/Register.h"
#include "engine/ui/LookHash.h"

namespace Engine {

void JsonForm<ShapeFill>::Read(ShapeFill& target, const JsonValue& value, JsonReader& reader) {
    // Starts with one element, so a single colour is both front and back and fills both ends.
    std::vector<Color> colors(1);
    if (value.is_array())
        ReadJson(colors, value, reader);
    else
        ReadJson(colors[0], value, reader);
    if (colors.empty() || colors.size() > 2) reader.Fail("one or two colours", value);
    target = {colors.front(), colors.back()};
}
void JsonForm<ShapeFill>::Write(const ShapeFill& value, JsonWriter& writer) {
    WriteJson(std::vector<Color>{value.Upper, value.Lower}, writer);
}

void Shape::SetGradient(const Gradient& colors) {
    if (!colors.IsEmpty()) Fill = {colors.At(0), colors.At(1)};
}

std::size_t Shape::Look() const {
    // Covers the shape's own fields that drawing reads, so a new one that changes the picture
    // belongs here too.
    return LookHash::Of(Color, Fill.Upper, Fill.Lower, Corner, Slant, Outline, OutlineColor, Shadow,
                        ShadowColor, ShadowOffset);
}

void Shape::Draw(const Brush& brush) {
    // Shadow and outline take only the alpha of Color and keep their hue; the fill is multiplied
    // by all of it.
    const auto faded = [&](Engine::Color color) { return color.WithAlpha(color.A * Color.A); };
    if (Shadow > 0)
        DrawLayer(brush, {0, ShadowOffset, Shadow, faded(ShadowColor), faded(ShadowColor)});
    if (Outline > 0) DrawLayer(brush, {0, {}, 0, faded(OutlineColor), faded(OutlineColor)});
    const bool isSeen = Fill.Upper.A > 0 || Fill.Lower.A > 0;
    if (isSeen) DrawLayer(brush, {Outline, {}, 0, Fill.Upper * Color, Fill.Lower * Color});
}

namespace {

// Cool, as graphite is: a neutral grey would look brown beside it.
Color Greyed(Color color, float share) {
    const float light = 0.30f * color.R + 0.59f * color.G + 0.11f * color.B;
    return Lerp(color, Color{light * 0.92f, light, light * 1.16f, color.A}, share);
}

}  // namespace

void Shape::DrawLayer(const Brush& brush, const Layer& layer) const {
    const Engine::Rect rect = Rect().Rect().Grown(-layer.Inset);
    const Vector2 size = rect.Size();
    const float lean = Slant * size.Y;
    // The lean is taken from the width, so that the slanted shape stays inside. At 100 by 40 with
    // a Slant of 0.5 it is 20: half the width becomes 40, and the upper edge shifts by 10 to end
    // at 50.
    const Vector2 half{(size.X - std::abs(lean)) / 2, size.Y / 2};
    if (half.X <= 0 || half.Y <= 0) return;

    // The outer half of the fade lies beyond the outline; a unit more for the smooth edge.
    const float margin = layer.Softness / 2 + 1.5f;
    const Vector2 reach = half + Vector2{margin, margin};
    // Less by the inset, so that the fill's corners run parallel to the outline's: a corner of 10
    // within an outline of 2 gets 8.
    const float radius = std::clamp(Corner - layer.Inset, 0.0f, std::min(half.X, half.Y));
    const auto corner = [&](float x, float y) {
        const Vector2 fromCenter{x * reach.X, y * reach.Y};
        const Vector2 leaning{fromCenter.X + lean * fromCenter.Y / size.Y, fromCenter.Y};
        const Engine::Color color = y > 0 ? layer.Upper : layer.Lower;
        DrawVertex vertex = brush.Vertex(rect.Center() + layer.Offset + leaning, {0, 0},
                                         Greyed(color, brush.Effect.Greyness));
        // The edge gets the upright place, not the leaning one, so its measures stay those of a
        // plain rounded rectangle.
        vertex.Edge = {fromCenter, half, radius, layer.Softness};
        return vertex;
    };
    brush.Add({corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1)});
}

namespace {

REGISTER_COMPONENT(Shape);

}  // namespace

}  // namespace Engine

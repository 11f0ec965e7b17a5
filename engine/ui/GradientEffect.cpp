/*
 * Paints a graphic's finished triangles again with a gradient multiplied into their tints. Corner
 * colours only blend evenly across a triangle, so Paint cuts each one at the gradient's keys,
 * where the colour may turn. Every corner carries its time on the gradient through Cut and Between
 * to Add, which looks up the colour there and writes quads to the brush's list.
 */
#include "engine/ui/GradientEffect.h"

#include <algorithm>
#include <vector>

#include "engine/scene/Register.h"
#include "engine/ui/ElementTree.h"
#include "engine/ui/Label.h"
#include "engine/ui/LookHash.h"

namespace Engine {
namespace {

struct Corner {
    DrawVertex Vertex;
    float Time;  // on the gradient
};
using Polygon = std::vector<Corner>;

// Multiplying by ones leaves a tint as it was, for quads that are spared the gradient.
const Gradient White({1, 1, 1, 1}, {1, 1, 1, 1});

std::uint8_t Mix(std::uint8_t a, std::uint8_t b, float share) {
    // The added half rounds to the nearest: halfway from 100 to 201 is 150.5 and becomes 151.
    return static_cast<std::uint8_t>(
        static_cast<float>(a) + (static_cast<float>(b) - static_cast<float>(a)) * share + 0.5f);
}

Corner Between(const Corner& a, const Corner& b, float time) {
    // Cut calls this only when the two times lie on opposite sides of the line, so the divisor is
    // never zero. From 0.2 to 0.6, time 0.3 gives a share of 0.25.
    const float share = (time - a.Time) / (b.Time - a.Time);
    // Starts as a copy of the first corner; vertex fields that aren't mixed below keep its values.
    Corner mixed{a.Vertex, time};
    DrawVertex& vertex = mixed.Vertex;
    vertex.Position = a.Vertex.Position + (b.Vertex.Position - a.Vertex.Position) * share;
    vertex.TexCoord = Lerp(a.Vertex.TexCoord, b.Vertex.TexCoord, share);
    vertex.Edge.FromCenter = Lerp(a.Vertex.Edge.FromCenter, b.Vertex.Edge.FromCenter, share);
    vertex.Tint.R = Mix(a.Vertex.Tint.R, b.Vertex.Tint.R, share);
    vertex.Tint.G = Mix(a.Vertex.Tint.G, b.Vertex.Tint.G, share);
    vertex.Tint.B = Mix(a.Vertex.Tint.B, b.Vertex.Tint.B, share);
    vertex.Tint.A = Mix(a.Vertex.Tint.A, b.Vertex.Tint.A, share);
    return mixed;
}

// The part on one side of a line across the gradient.
Polygon Cut(const Polygon& polygon, float time, bool keepsBefore) {
    const auto isKept = [&](const Corner& corner) {
        // A corner right on the line belongs to both sides, so the two parts share an edge and
        // leave no gap.
        return keepsBefore ? corner.Time <= time : corner.Time >= time;
    };
    Polygon part;
    for (std::size_t i = 0; i < polygon.size(); ++i) {
        const Corner& here = polygon[i];
        const Corner& next = polygon[(i + 1) % polygon.size()];
        if (isKept(here)) part.push_back(here);
        // Strict on both sides: a corner on the line has already been kept and must not be added
        // twice.
        const bool crosses =
            (here.Time < time && next.Time > time) || (here.Time > time && next.Time < time);
        if (crosses) part.push_back(Between(here, next, time));
    }
    return part;
}

PackedColor Tinted(PackedColor tint, Color color) {
    const auto byte = [](std::uint8_t a, float b) {
        return static_cast<std::uint8_t>(static_cast<float>(a) * std::clamp(b, 0.0f, 1.0f) + 0.5f);
    };
    tint.R = byte(tint.R, color.R);
    tint.G = byte(tint.G, color.G);
    tint.B = byte(tint.B, color.B);
    tint.A = byte(tint.A, color.A);
    return tint;
}

void Add(DrawList& list, const Polygon& polygon, const Gradient& colors, const DrawBatch& look) {
    const auto corner = [&](std::size_t i) {
        const Corner& found = polygon[std::min(i, polygon.size() - 1)];
        DrawVertex vertex = found.Vertex;
        vertex.Tint = Tinted(vertex.Tint, colors.At(found.Time));
        return vertex;
    };
    // A fan of quads around corner 0, with indices past the end held at the last corner. A
    // triangle becomes 0, 1, 2, 2; five corners become 0, 1, 2, 3 and 0, 3, 4, 4. Fewer than three
    // draw nothing.
    for (std::size_t i = 1; i + 1 < polygon.size(); i += 2)
        list.AddQuad({corner(0), corner(i), corner(i + 1), corner(i + 2)}, look);
}

}  // namespace

void GradientEffect::Paint(const DrawList& plain, const Brush& brush, Graphic& graphic) const {
    // A label draws its quads in order, four corners each.
    auto* label = SparesOwnFont ? dynamic_cast<Label*>(&graphic) : nullptr;
    const std::vector<TextQuad> none;
    const std::vector<TextQuad>& quads = label ? label->Layout().Quads() : none;
    const auto isSpared = [&](std::uint32_t vertex) {
        // Vertex 9 belongs to quad 2. For anything but a label the list is empty, and nothing is
        // spared.
        return vertex / 4 < quads.size() && quads[vertex / 4].IsOwnFont;
    };
    const Rect rect = graphic.Rect().Rect();
    std::vector<float> keys;
    for (const Gradient::ColorKey& key : Colors.ColorKeys)
        keys.push_back(key.Time);
    for (const Gradient::AlphaKey& key : Colors.AlphaKeys)
        keys.push_back(key.Time);
    // The cutting below moves forward through the gradient, so keys must ascend; a time shared by
    // a colour and an alpha key needs one cut.
    std::sort(keys.begin(), keys.end());
    keys.erase(std::unique(keys.begin(), keys.end()), keys.end());

    // Vertices are already placed on the canvas, while the rectangle is in the graphic's own
    // space.
    const Matrix4 toLocal = brush.ToCanvas.InversePose();
    const Vector2 size = rect.Size();
    const auto timeOf = [&](const DrawVertex& vertex) {
        const Vector3 place = toLocal.TransformPoint(vertex.Position);
        // Time runs from left to right or from top to bottom: in a rectangle from 0 to 100, a
        // height of 75 is time 0.25.
        return IsHorizontal ? (place.X - rect.Min.X) / size.X : (rect.Max.Y - place.Y) / size.Y;
    };
    for (const DrawBatch& batch : plain.Batches) {
        for (std::uint32_t i = batch.FirstIndex; i < batch.FirstIndex + batch.IndexCount; i += 3) {
            Polygon rest;
            for (std::uint32_t k = i; k < i + 3; ++k) {
                const DrawVertex& vertex = plain.Vertices[plain.Indices[k]];
                rest.push_back({vertex, timeOf(vertex)});
            }
            if (isSpared(plain.Indices[i])) {
                Add(brush.List, rest, White, batch);
                continue;
            }
            // Each key splits off what lies before it and passes on the remainder. With keys 0,
            // 0.5 and 1, a triangle spanning 0 to 1 yields two visible pieces; what lies past the
            // last key is added after the loop.
            for (const float key : keys) {
                Add(brush.List, Cut(rest, key, true), Colors, batch);
                rest = Cut(rest, key, false);
            }
            Add(brush.List, rest, Colors, batch);
        }
    }
}

// A setting that alters the painting has to enter this hash, or its change gives the same look.
std::size_t GradientEffect::Look() const {
    std::size_t look = LookHash::Of(IsHorizontal, SparesOwnFont, IsEnabled());
    for (const Gradient::ColorKey& key : Colors.ColorKeys)
        look = LookHash::Of(look, key.Time, key.Value);
    for (const Gradient::AlphaKey& key : Colors.AlphaKeys)
        look = LookHash::Of(look, key.Time, key.Value);
    return look;
}

void GradientEffect::OnEnabled() {
    // Trees hold a pointer to the working effect, so they must be made again when it comes or
    // goes.
    ElementTree::PartsChanged();
}
void GradientEffect::OnDisabled() {
    ElementTree::PartsChanged();
}

namespace {

REGISTER_COMPONENT(GradientEffect);

}  // namespace

}  // namespace Engine

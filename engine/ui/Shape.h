#pragma once

#include "engine/base/Gradient.h"
#include "engine/base/JsonForms.h"
#include "engine/ui/Graphic.h"

namespace Engine {

/// One colour, or two that run into each other. Files write "accent", or ["accent", "accentLow"].
struct ShapeFill {
    Color Upper;
    Color Lower;
};
template <>
struct JsonForm<ShapeFill> {
    static void Read(ShapeFill& target, const JsonValue& value, JsonReader& reader);
    static void Write(const ShapeFill& value, JsonWriter& writer);
};

/// A plain area with a sharp outline at any size: panels, buttons, bars, lines and dots.
class Shape final : public Graphic {
public:
    /// Its own colours. Color, white unless somebody dims or fades it, multiplies them.
    ShapeFill Fill;
    /// Radius of the corners. More than there is room for makes round ends.
    float Corner = 0;
    /// How far the upper edge leans to the right, as a share of the height. It stays in its
    /// rectangle.
    float Slant = 0;

    float Outline = 0;  // width, inside the rectangle
    Engine::Color OutlineColor{1, 1, 1, 0.16f};

    /// Width of the fade of the shadow; 0 casts none.
    float Shadow = 0;
    Engine::Color ShadowColor{0, 0, 0, 0.45f};
    Vector2 ShadowOffset{0, -8};

    /// From above to below, by its ends. An empty one changes nothing.
    void SetGradient(const Gradient& colors);

    void Draw(const Brush& brush) override;
    std::size_t Look() const override;

private:
    struct Layer {
        float Inset;  // from the rectangle; below 0 beyond it
        Vector2 Offset;
        float Softness;
        Engine::Color Upper;
        Engine::Color Lower;
    };
    void DrawLayer(const Brush& brush, const Layer& layer) const;

    BOOST_DESCRIBE_CLASS(Shape, (Graphic),
                         (Fill, Corner, Slant, Outline, OutlineColor, Shadow, ShadowColor,
                          ShadowOffset),
                         (), ())
};

}  // namespace Engine

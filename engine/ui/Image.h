#pragma once

#include <boost/describe/enum.hpp>

#include "engine/assets/DataReference.h"
#include "engine/assets/Picture.h"
#include "engine/render/Material.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Placing.h"

namespace Engine {

enum class FillDirection {
    Right,  // from the left to the right
    Left,
    Up,
    Down,
    Around,  // clockwise from the top
};
BOOST_DESCRIBE_ENUM(FillDirection, Right, Left, Up, Down, Around)

/// A picture in a rectangle: its sprite's, or else its material's. Without both it shows nothing;
/// plain areas are Shapes.
class Image final : public Graphic, public IContentSize {
public:
    Share<Picture> Sprite;
    /// Of the surface Element: grey for what is locked, a flash, a shine. Its values may change at
    /// any time; a copy of it changes this image alone.
    Share<Engine::Material> Material;
    /// The edges of the picture that keep their size while the middle stretches, in its own pixels.
    Insets Border;
    /// As large as it fits into the rectangle without distortion.
    bool KeepsAspect = false;
    /// Fills the rectangle without distortion: what reaches beyond it is cut off.
    bool IsCropped = false;
    /// Which point of the picture then comes closest to the middle, in shares from its top left.
    Vector2 CropMiddle{0.5f, 0.5f};
    /// Radius of the corners.
    float Corner = 0;
    /// How much of it shows, 0 to 1.
    float Fill = 1;
    FillDirection FillTo = FillDirection::Right;

    void SetSprite(Share<Picture> sprite) { Sprite = std::move(sprite); }

    bool HasContentSize() const override { return true; }
    /// A pixel of the picture is a unit of the canvas.
    float ContentSize(Axis axis) override;
    void Draw(const Brush& brush) override;
    std::size_t Look() const override;
    bool Prepare() override;

private:
    const Share<Picture>& Shown() const;

    BOOST_DESCRIBE_CLASS(Image, (Graphic),
                         (Sprite, Material, Border, KeepsAspect, IsCropped, CropMiddle, Corner,
                          Fill, FillTo),
                         (), ())
};

}  // namespace Engine

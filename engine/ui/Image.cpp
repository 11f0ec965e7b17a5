/*
 * Draws a picture into the rectangle of its element. Draw settles the picture, the box and how
 * much of it shows, then hands over to one way of drawing: nine parts for a border, a crop, a fan
 * around the middle or a straight fill. They all work in shares from 0 to 1 and leave the real
 * size and place to PictureBox. Shares of the box count from the bottom, those of the picture from
 * the top, which is why y is turned over throughout.
 */
#include "engine/ui/Image.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "engine/render/Display.h"
#include "engine/scene/Register.h"
#include "engine/ui/LookHash.h"
#include "engine/ui/PictureBox.h"

namespace Engine {
namespace {

// The smaller ratio decides, so neither side reaches out: a picture of 100 by 100 in a rectangle
// of 200 by 100 gets scale 1 and stands centred, 100 wide.
Rect Fitted(const Rect& rect, Vector2 picture) {
    const Vector2 size = rect.Size();
    const float scale = std::min(size.X / picture.X, size.Y / picture.Y);
    const Vector2 half = picture * (scale / 2);
    return {rect.Center() - half, rect.Center() + half};
}

// Which part of the picture shows in a rectangle that it fills.
Rect Cropped(Vector2 room, Vector2 picture, Vector2 middle) {
    // The larger ratio covers both sides. A picture of 100 by 100 in a room of 200 by 100 gets
    // scale 2, so half is 0.5 by 0.25 and the middle may move between 0.25 and 0.75 in height.
    const float scale = std::max(room.X / picture.X, room.Y / picture.Y);
    // Rounding could lift a half just above 0.5; the bounds of the clamp below would then cross,
    // which std::clamp does not allow.
    const Vector2 half{std::min(room.X / (picture.X * scale) / 2, 0.5f),
                       std::min(room.Y / (picture.Y * scale) / 2, 0.5f)};
    middle.X = std::clamp(middle.X, half.X, 1 - half.X);
    middle.Y = std::clamp(middle.Y, half.Y, 1 - half.Y);
    return {middle - half, middle + half};
}

void DrawFilled(const PictureBox& box, const Brush& brush, float fill, FillDirection direction) {
    Rect part{{0, 0}, {1, 1}};
    if (direction == FillDirection::Right) part.Max.X = fill;
    if (direction == FillDirection::Left) part.Min.X = 1 - fill;
    if (direction == FillDirection::Up) part.Max.Y = fill;
    if (direction == FillDirection::Down) part.Min.Y = 1 - fill;
    // With Up and a fill of 0.25, the box part runs from 0 to 0.25 and the picture part from 0.75
    // to 1: its lowest quarter.
    box.DrawPart(brush, part, {{part.Min.X, 1 - part.Max.Y}, {part.Max.X, 1 - part.Min.Y}});
}

// Where the hand of a clock that began at the top leaves the box.
Vector2 OnEdge(float turn) {
    const float angle = turn * 2 * std::numbers::pi_v<float>;
    // Sine for X and cosine for Y let the hand start upwards and turn clockwise.
    const Vector2 hand{std::sin(angle), std::cos(angle)};
    // Stretches the hand until its longer component is 0.5. An eighth of a turn has two equal
    // components and so ends in the corner at 1, 1.
    const float reach = 0.5f / std::max(std::abs(hand.X), std::abs(hand.Y));
    return Vector2{0.5f, 0.5f} + hand * reach;
}

void DrawAround(const PictureBox& box, const Brush& brush, float fill) {
    // The shares of a turn at which the hand passes a corner. Pieces must end there, as a straight
    // edge across a corner would cut it off.
    constexpr float Corners[] = {0, 0.125f, 0.375f, 0.625f, 0.875f, 1};
    const auto vertex = [&](Vector2 share) {
        return box.Vertex(brush, share, {share.X, 1 - share.Y});
    };
    for (int i = 0; i < 5 && Corners[i] < fill; ++i) {
        const Vector2 from = OnEdge(Corners[i]);
        const Vector2 to = OnEdge(std::min(fill, Corners[i + 1]));
        // Add takes four vertices; giving the last one twice makes a triangle. A fill of 0.5 adds
        // three of them, ending at 0.125, 0.375 and 0.5.
        brush.Add({vertex({0.5f, 0.5f}), vertex(from), vertex(to), vertex(to)}, box.Texture);
    }
}

// Nine parts: corners keep their size, edges stretch along, the middle both ways.
void DrawSliced(const PictureBox& box, const Brush& brush, const Insets& border, Vector2 picture) {
    const Vector2 size = box.Box.Size();
    // Borders that together exceed the box shrink by one common factor: 20 and 20 in a width of 20
    // become 10 each. The lower bound of 1 keeps a missing border from dividing by zero.
    const float shrink = std::min({1.0f, size.X / std::max(border.Left + border.Right, 1.0f),
                                   size.Y / std::max(border.Top + border.Bottom, 1.0f)});
    const std::array<float, 4> x = {0, border.Left * shrink / size.X,
                                    1 - border.Right * shrink / size.X, 1};
    const std::array<float, 4> y = {0, border.Bottom * shrink / size.Y,
                                    1 - border.Top * shrink / size.Y, 1};
    // The picture is cut at the full border even when the box parts have shrunk.
    const std::array<float, 4> u = {0, border.Left / picture.X, 1 - border.Right / picture.X, 1};
    const std::array<float, 4> v = {1, 1 - border.Bottom / picture.Y, border.Top / picture.Y, 0};
    for (std::size_t row = 0; row < 3; ++row)
        for (std::size_t column = 0; column < 3; ++column)
            box.DrawPart(brush, {{x[column], y[row]}, {x[column + 1], y[row + 1]}},
                         {{u[column], v[row + 1]}, {u[column + 1], v[row]}});
}

}  // namespace

// Without sprite and material this is the empty Sprite, so callers must test the result.
const Share<Picture>& Image::Shown() const {
    return Sprite || !Material ? Sprite : Material->ColorPicture();
}

std::size_t Image::Look() const {
    // The material's address stays the same when its values change, so its revision counts too.
    return LookHash::Of(Color, Sprite.Get(), Material.Get(), Material ? Material->Revision() : 0,
                        Border, KeepsAspect, IsCropped, CropMiddle, Corner, Fill, FillTo);
}

bool Image::Prepare() {
    return Shown() && Display::Textures().SendAhead(Shown());
}

float Image::ContentSize(Axis axis) {
    const Share<Picture>& shown = Shown();
    if (!shown) return 0;
    return static_cast<float>(axis == Axis::X ? shown->Width : shown->Height);
}

void Image::Draw(const Brush& canvas) {
    Brush brush = canvas;
    // What is seen on a locked button keeps its colours.
    brush.Effect = {};
    if (Material)
        brush.Effect = {.Greyness = Material->Number("_Greyness"),
                        .Flash = Material->Number("_Flash"),
                        .Shine = Material->Number("_Shine")};
    // std::clamp would pass NaN on, so it counts as 0 here and nothing is drawn.
    const float fill = std::isnan(Fill) ? 0 : std::clamp(Fill, 0.0f, 1.0f);
    const Share<Picture>& shown = Shown();
    if (!shown || fill == 0) return;
    const Vector2 size{static_cast<float>(shown->Width), static_cast<float>(shown->Height)};
    const PictureBox box{.Box = KeepsAspect ? Fitted(Rect().Rect(), size) : Rect().Rect(),
                         .Color = Color,
                         .Texture = Display::Textures().Of(shown),
                         .Corner = Corner};
    // A border comes before cropping, and both before a partial fill, which they ignore.
    if (Border != Insets{}) return DrawSliced(box, brush, Border, size);
    if (IsCropped)
        return box.DrawPart(brush, {{0, 0}, {1, 1}}, Cropped(box.Box.Size(), size, CropMiddle));
    // A full turn needs no fan: DrawFilled narrows nothing for Around and draws the whole box.
    if (FillTo == FillDirection::Around && fill < 1) return DrawAround(box, brush, fill);
    DrawFilled(box, brush, fill, FillTo);
}

namespace {

REGISTER_COMPONENT(Image);

}  // namespace

}  // namespace Engine

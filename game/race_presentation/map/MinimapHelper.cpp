/*
 * Turns places in the world into pixels of the map's picture, and those into places around the
 * middle of an image on the screen. Height is ignored: the world's Z becomes the picture's Y.
 */
#include "game/race_presentation/map/MinimapHelper.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Angle.h"

namespace Orvane::Race::Minimap::MinimapHelper {

using Engine::Vector2;

Vector2 WorldToPixel(Engine::Vector3 world, int width, int height, float orthographicSize,
                     float angleDegrees) {
    const Vector2 size{static_cast<float>(width), static_cast<float>(height)};
    // With a width of 1000 and a size of 500 m, X = 250 gives 250 pixels from the middle, so 750
    // without a turn.
    const Vector2 place = Vector2{world.X, world.Z} * size * (0.5f / orthographicSize);
    const float angle = angleDegrees * Engine::RadiansPerDegree;
    const float cosine = std::cos(angle);
    const float sine = std::sin(angle);
    return size * 0.5f +
           Vector2{place.X * cosine - place.Y * sine, place.X * sine + place.Y * cosine};
}

Vector2 PixelToScreen(Vector2 pixel, Vector2 imageSize, int widthTexture, int heightTexture) {
    const float side = std::min(imageSize.X, imageSize.Y);
    return {(pixel.X / static_cast<float>(widthTexture) - 0.5f) * side,
            (pixel.Y / static_cast<float>(heightTexture) - 0.5f) * side};
}

}  // namespace Orvane::Race::Minimap::MinimapHelper

#pragma once

#include "engine/base/Vector2.h"
#include "engine/base/Vector3.h"

namespace Orvane::Race::Minimap::MinimapHelper {

/// The world's origin is the picture's middle, and `orthographicSize` metres lie between it and
/// each edge. The picture is turned against the world by the angle.
Engine::Vector2 WorldToPixel(Engine::Vector3 world, int width, int height, float orthographicSize,
                             float angleDegrees);
/// From a pixel to a place in a square around the origin, as large as fits into the image.
Engine::Vector2 PixelToScreen(Engine::Vector2 pixel, Engine::Vector2 imageSize, int widthTexture,
                              int heightTexture);

}  // namespace Orvane::Race::Minimap::MinimapHelper

/*
 * Keeps a drawable texture in step with the wanted size. Fit changes only Width and Height; the
 * next call of Texture() compares them with the real texture and replaces it if need be, so its id
 * can change between calls.
 */
#include "engine/render/RenderTexture.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/RegisterData.h"
#include "engine/render/Camera.h"
#include "engine/render/Display.h"

namespace Engine {
namespace {

REGISTER_DATA(RenderTexture);

}  // namespace

RenderTexture::~RenderTexture() {
    Display::Textures().Free(_texture);
}

TextureId RenderTexture::Texture() {
    const TextureSize size = Display::Textures().SizeOf(_texture);
    if (size == TextureSize{Width, Height}) return _texture;
    // It is gone when the display was opened anew, as tests do.
    if (size != TextureSize() && !Camera::Draws(*this)) return _texture;
    Display::Textures().Free(_texture);
    return _texture = Display::CreateTarget({Width, Height});
}

void RenderTexture::Fit(Vector2 pixels) {
    if (!FitsElement && !FitsShape) return;
    // FitsShape wins over FitsElement and keeps the width: 512 wide, shown at 1024 by 256, gives a
    // scale of 0.5 and a height of 128.
    const float scale = FitsShape ? float(Width) / std::max(pixels.X, 1.0f) : 1;
    Width = std::max(1, int(std::lround(pixels.X * scale)));
    Height = std::max(1, int(std::lround(pixels.Y * scale)));
}

}  // namespace Engine

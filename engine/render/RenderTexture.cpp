#include "engine/render/RenderTexture.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/assets/RegisterData.h"
#include "engine/render/Display.h"

namespace Engine {
namespace {

REGISTER_DATA(RenderTexture);

}  // namespace

RenderTexture::~RenderTexture() {
    Display::Textures().Free(_texture);
}

TextureId RenderTexture::Texture() {
    // Gone when the display was opened anew, as tests do.
    if (Display::Textures().SizeOf(_texture) != TextureSize{Width, Height})
        _texture = Display::CreateTarget({Width, Height});
    return _texture;
}

void RenderTexture::Fit(Vector2 pixels) {
    if (!FitsElement && !FitsShape) return;
    const float scale = FitsShape ? float(Width) / std::max(pixels.X, 1.0f) : 1;
    const TextureSize size{std::max(1, int(std::lround(pixels.X * scale))),
                           std::max(1, int(std::lround(pixels.Y * scale)))};
    if (size == TextureSize{Width, Height}) return;
    Width = size.Width;
    Height = size.Height;
    Display::Textures().Free(std::exchange(_texture, TextureId::None));
}

}  // namespace Engine

#include "engine/render/RenderTexture.h"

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

}  // namespace Engine

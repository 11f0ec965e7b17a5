#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/render/Textures.h"

namespace Engine {

/// A picture that a camera draws. Scenes join the two by its address, code by holding one:
///     { "Type": "RenderTexture", "Width": 512, "Height": 512 }
class RenderTexture final : public DataAsset {
public:
    int Width = 512;
    int Height = 512;

    ~RenderTexture() override;

    /// Made when first asked for.
    TextureId Texture();

private:
    TextureId _texture = TextureId::None;

    BOOST_DESCRIBE_CLASS(RenderTexture, (DataAsset), (Width, Height), (), ())
};

}  // namespace Engine

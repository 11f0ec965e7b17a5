#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/base/Vector2.h"
#include "engine/render/Textures.h"

namespace Engine {

/// A picture that a camera draws. Scenes join the two by its address, code by holding one:
///     { "Type": "RenderTexture", "Width": 512, "Height": 512 }
class RenderTexture final : public DataAsset {
public:
    int Width = 512;
    int Height = 512;
    bool FitsElement = false;  // as large as what shows it, on any screen
    bool FitsShape = false;    // as high for its width as what shows it

    ~RenderTexture() override;

    /// Made when first asked for. It gets another size only while a camera draws it: the last
    /// picture stays.
    TextureId Texture();
    /// It is shown so large, in pixels.
    void Fit(Vector2 pixels);

private:
    TextureId _texture = TextureId::None;

    BOOST_DESCRIBE_CLASS(RenderTexture, (DataAsset), (Width, Height, FitsElement, FitsShape), (),
                         ())
};

}  // namespace Engine

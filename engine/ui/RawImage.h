#pragma once

#include "engine/render/RenderTexture.h"
#include "engine/ui/Graphic.h"

namespace Engine {

/// Any texture, or what a camera draws.
class RawImage final : public Graphic {
public:
    TextureId Texture = TextureId::None;
    Ref<RenderTexture> Source;  // wins over Texture
    bool IsGraded = false;      // in the colours of what cameras show on the screen

    void OnFrame() override;
    void Draw(const Brush& brush) override;
    std::size_t Look() const override;

private:
    TextureId Shown() const { return Source ? Source->Texture() : Texture; }

    BOOST_DESCRIBE_CLASS(RawImage, (Graphic), (Source, IsGraded), (), ())
};

}  // namespace Engine

#pragma once

#include "engine/render/Textures.h"
#include "engine/ui/Graphic.h"

namespace Engine {

/// Any texture, such as one that a camera draws into.
class RawImage final : public Graphic {
public:
    TextureId Texture = TextureId::None;

    void Draw(const Brush& brush) override;
    std::size_t Look() const override;

private:
    BOOST_DESCRIBE_CLASS(RawImage, (Graphic), (), (), ())
};

}  // namespace Engine

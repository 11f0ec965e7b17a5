#include "engine/ui/RawImage.h"

#include "engine/scene/Register.h"
#include "engine/ui/LookHash.h"
#include "engine/ui/PictureBox.h"

namespace Engine {

std::size_t RawImage::Look() const {
    return LookHash::Of(Color, Shown());
}

void RawImage::Draw(const Brush& brush) {
    if (Shown() == TextureId::None) return;
    PictureBox{.Box = Rect().Rect(), .Color = Color, .Texture = Shown()}.Draw(brush);
}

namespace {

REGISTER_COMPONENT(RawImage);

}  // namespace

}  // namespace Engine

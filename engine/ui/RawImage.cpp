/*
 * Draws one texture over the element's rectangle, and each frame has its source, if any, fit that
 * rectangle's size in pixels.
 */
#include "engine/ui/RawImage.h"

#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LookHash.h"
#include "engine/ui/PictureBox.h"

namespace Engine {

void RawImage::OnFrame() {
    if (Source) Source->Fit(Rect().Rect().Size() * Canvas::PixelsPerUnit());
}

std::size_t RawImage::Look() const {
    return LookHash::Of(Color, Shown(), IsGraded);
}

void RawImage::Draw(const Brush& canvas) {
    if (Shown() == TextureId::None) return;
    // Grading is set on a copy, so the caller's brush stays as it was.
    Brush brush = canvas;
    brush.Effect.IsGraded = IsGraded;
    PictureBox{.Box = Rect().Rect(), .Color = Color, .Texture = Shown()}.Draw(brush);
}

namespace {

REGISTER_COMPONENT(RawImage);

}  // namespace

}  // namespace Engine

#pragma once

#include <vector>

#include "engine/base/Matrix4.h"
#include "engine/render/DrawList.h"
#include "engine/ui/text/TextLayout.h"

namespace Engine {

/// Puts texts into draw lists and keeps the glyph atlas in textures.
class TextPainter {
public:
    TextPainter(Fonts& fonts, ITextures& textures) : _fonts(fonts), _textures(textures) {}
    TextPainter(const TextPainter&) = delete;
    ~TextPainter();

    /// `toCanvas` leads from the text's box, with its origin at the bottom left, to the canvas.
    void Add(DrawList& list, TextLayout& text, const Matrix4& toCanvas, float opacity = 1,
             int clip = -1);

private:
    void SendNewGlyphs();

    Fonts& _fonts;
    ITextures& _textures;
    std::vector<TextureId> _pages;
};

}  // namespace Engine

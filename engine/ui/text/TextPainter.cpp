/*
 * Draws a text's quads and mirrors the glyph atlas, page by page, in textures. Add first asks the
 * layout for its quads, which may draw new glyphs into the atlas, then sends what changed, and
 * only then fills the draw list. So `_pages` has a texture for each atlas page before a quad looks
 * one up.
 */
#include "engine/ui/text/TextPainter.h"

#include <algorithm>
#include <span>

namespace Engine {

TextPainter::~TextPainter() {
    // The painter owns these textures, so `_textures` has to outlive it.
    for (const TextureId page : _pages)
        _textures.Free(page);
}

void TextPainter::Add(DrawList& list, TextLayout& text, const Matrix4& toCanvas, float opacity,
                      int clip) {
    const std::vector<TextQuad>& quads = text.Quads();
    SendNewGlyphs();
    for (const TextQuad& quad : quads) {
        const bool isIcon = quad.Page == TextQuad::IconPage;
        // Opacity scales alpha alone: an alpha of 0.5 at an opacity of 0.5 gives 0.25.
        const PackedColor tint = quad.Color.WithAlpha(quad.Color.A * opacity);
        const auto corner = [&](float x, float y, float texX, float texY) {
            DrawVertex vertex{toCanvas.TransformPoint({x, y, 0}), {texX, texY}, tint, {}};
            if (!isIcon) vertex.Stroke = {quad.Weight, quad.Softness};
            return vertex;
        };
        // The corners go round from the bottom left. The box's y runs up and the texture's runs
        // down, so the lower corners take TexMax.Y.
        list.AddQuad({corner(quad.Min.X, quad.Min.Y, quad.TexMin.X, quad.TexMax.Y),
                      corner(quad.Max.X, quad.Min.Y, quad.TexMax.X, quad.TexMax.Y),
                      corner(quad.Max.X, quad.Max.Y, quad.TexMax.X, quad.TexMin.Y),
                      corner(quad.Min.X, quad.Max.Y, quad.TexMin.X, quad.TexMin.Y)},
                     {.Kind = isIcon ? DrawKind::Picture : DrawKind::Glyph,
                      .Texture = isIcon ? _fonts.Icons().Texture
                                        : _pages[static_cast<std::size_t>(quad.Page)],
                      .Clip = clip});
    }
}

void TextPainter::SendNewGlyphs() {
    GlyphAtlas& atlas = _fonts.Atlas;
    constexpr int Size = GlyphAtlas::PageSize;
    const int sentBefore = static_cast<int>(_pages.size());
    while (static_cast<int>(_pages.size()) < atlas.PageCount()) {
        _pages.push_back(
            _textures.Create({Size, Size}, {}, {.Format = PixelFormat::R8, .HasMipmaps = false}));
    }
    for (int page = 0; page < atlas.PageCount(); ++page) {
        GlyphAtlas::Area changed = atlas.TakeChanged(page);
        // Some of its glyphs may have been sent already, to a display that is gone.
        if (page >= sentBefore) changed = {0, 0, Size, Size};
        if (changed.Width == 0) continue;
        const auto pixels = std::as_bytes(std::span(atlas.Pixels(page)));
        std::vector<std::byte> rows;
        rows.reserve(static_cast<std::size_t>(changed.Width * changed.Height));
        // The atlas has `Size` bytes to a row, but the update gets rows without gaps. An area 20
        // wide and 5 high at x 10, y 3 becomes 100 bytes, read from offset 3 * Size + 10 on.
        for (int y = changed.Y; y < changed.Y + changed.Height; ++y) {
            const auto row = pixels.subspan(static_cast<std::size_t>(y * Size + changed.X),
                                            static_cast<std::size_t>(changed.Width));
            rows.insert(rows.end(), row.begin(), row.end());
        }
        _textures.Update(_pages[static_cast<std::size_t>(page)], changed.X, changed.Y,
                         {changed.Width, changed.Height}, rows);
    }
}

}  // namespace Engine

#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/base/Vector2.h"
#include "engine/ui/text/DistanceField.h"

namespace Engine {

class Font;

/// Where a glyph's distance field lies in the atlas, and how to draw it.
struct AtlasGlyph {
    int Page = -1;   // none: there is nothing to draw, as for a space
    Vector2 TexMin;  // 0 to 1, from the page's top left
    Vector2 TexMax;
    /// The field's corners around the glyph's place on the base line, y up, as shares of the size.
    Vector2 Min;
    Vector2 Max;
};

/// The pictures of all glyphs that were ever drawn, made when they are first asked for.
class GlyphAtlas {
public:
    static constexpr int PageSize = 1024;
    static constexpr int SamplingSize = 90;  // pixels that a text of size 1 is high in the atlas
    /// Pixels around a glyph, and the reach of its field. canvas_glyph.mat knows it, too.
    static constexpr int Padding = 9;

    struct Area {
        int X = 0;  // from the page's top left
        int Y = 0;
        int Width = 0;
        int Height = 0;
    };

    /// Without a font, the box that stands for characters that no font has.
    const AtlasGlyph& Find(const Font* font, std::uint32_t glyph);

    int PageCount() const { return static_cast<int>(_pages.size()); }
    /// One byte a pixel, the top row first.
    const std::vector<std::uint8_t>& Pixels(int page) const { return _pages[At(page)].Pixels; }
    /// What was drawn on the page since the last call; no width when nothing was.
    Area TakeChanged(int page);

private:
    struct Page {
        std::vector<std::uint8_t> Pixels;
        Area Changed;
    };
    /// Glyphs of about the same height, side by side.
    struct Shelf {
        int Page;
        int Y;
        int Height;
        int Used;
    };
    struct Key {
        const Font* Font;
        std::uint32_t Glyph;
        bool operator==(const Key&) const = default;
    };
    struct KeyHash {
        std::size_t operator()(const Key& key) const {
            return std::hash<const void*>()(key.Font) ^ key.Glyph * 0x9E3779B97F4A7C15u;
        }
    };

    static std::size_t At(int index) { return static_cast<std::size_t>(index); }
    AtlasGlyph Draw(const Outline& outline);
    Shelf& ShelfFor(int width, int height);
    void Put(const DistanceField& field, const Shelf& shelf);

    std::unordered_map<Key, AtlasGlyph, KeyHash> _glyphs;
    std::vector<Page> _pages;
    std::vector<Shelf> _shelves;
};

}  // namespace Engine

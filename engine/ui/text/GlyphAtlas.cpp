/*
 * Draws a glyph as a distance field when it is first asked for and packs the fields into pages of
 * one byte a pixel; later requests are a map lookup. A new glyph goes from outline to field, then
 * to a shelf with room, where its pixels are copied. Shelves and pages are appended and a shelf
 * fills from left to right, so what has been drawn stays where it is. A page also gathers one
 * rectangle of changes until that is taken.
 */
#include "engine/ui/text/GlyphAtlas.h"

#include <algorithm>
#include <utility>

#include "engine/ui/text/Font.h"

namespace Engine {
namespace {

/// An upright frame, as wide and high as a capital letter.
Outline MissingGlyph() {
    constexpr float Size = GlyphAtlas::SamplingSize;
    constexpr Vector2 Min{0.06f * Size, 0};
    constexpr Vector2 Max{0.54f * Size, 0.71f * Size};
    constexpr float Line = 0.05f * Size;

    Outline box;
    box.MoveTo(Min);
    box.LineTo({Max.X, Min.Y});
    box.LineTo(Max);
    box.LineTo({Min.X, Max.Y});
    box.Close();
    box.MoveTo({Min.X + Line, Min.Y + Line});
    box.LineTo({Min.X + Line, Max.Y - Line});
    box.LineTo({Max.X - Line, Max.Y - Line});
    box.LineTo({Max.X - Line, Min.Y + Line});
    box.Close();
    return box;
}

}  // namespace

const AtlasGlyph& GlyphAtlas::Find(const Font* font, std::uint32_t glyph) {
    // References to entries of an unordered_map outlive a rehash, so the result stays valid while
    // other glyphs are added.
    const auto [place, isNew] = _glyphs.try_emplace(Key{font, glyph});
    if (isNew) place->second = Draw(font ? font->OutlineOf(glyph, SamplingSize) : MissingGlyph());
    return place->second;
}

GlyphAtlas::Area GlyphAtlas::TakeChanged(int page) {
    return std::exchange(_pages[At(page)].Changed, {});
}

AtlasGlyph GlyphAtlas::Draw(const Outline& outline) {
    const DistanceField field = DistanceField::Of(outline, Padding);
    // An outline without area gets the default AtlasGlyph, whose Page of -1 tells callers to draw
    // nothing.
    if (field.Width == 0) return {};
    // Larger than a page: no letter of any language, but a font may hold whole sentences.
    if (field.Width > PageSize || field.Height > PageSize) return Draw(MissingGlyph());

    Shelf& shelf = ShelfFor(field.Width, field.Height);
    Put(field, shelf);
    const Vector2 corner{static_cast<float>(shelf.Used), static_cast<float>(shelf.Y)};
    const Vector2 size{static_cast<float>(field.Width), static_cast<float>(field.Height)};
    // Put and the corner above need the old value, so the shelf advances last.
    shelf.Used += field.Width;
    return {.Page = shelf.Page,
            .TexMin = corner / PageSize,
            .TexMax = (corner + size) / PageSize,
            .Min = -field.Origin / SamplingSize,
            .Max = (size - field.Origin) / SamplingSize};
}

GlyphAtlas::Shelf& GlyphAtlas::ShelfFor(int width, int height) {
    // A shelf of its own for every height would leave the pages half empty.
    constexpr int Step = 8;
    // Rounds up to a multiple of 8: 41 becomes 48, which then accepts shelves from 48 to 64 high.
    const int wanted = (height + Step - 1) / Step * Step;
    for (Shelf& shelf : _shelves) {
        const bool isFitting = shelf.Height >= wanted && shelf.Height <= wanted + 2 * Step;
        if (isFitting && shelf.Used + width <= PageSize) return shelf;
    }

    // Shelves are stacked in the order they were made, so the last one on the newest page tells
    // where free space begins.
    int y = 0;
    for (const Shelf& shelf : _shelves)
        if (shelf.Page == PageCount() - 1) y = shelf.Y + shelf.Height;
    if (_pages.empty() || y + wanted > PageSize) {
        _pages.emplace_back().Pixels.resize(std::size_t{PageSize} * PageSize);
        y = 0;
    }
    // This may move the other shelves in memory: the reference holds until the next shelf is
    // added.
    return _shelves.emplace_back(Shelf{PageCount() - 1, y, wanted, 0});
}

void GlyphAtlas::Put(const DistanceField& field, const Shelf& shelf) {
    Page& page = _pages[At(shelf.Page)];
    for (int row = 0; row < field.Height; ++row) {
        std::copy_n(&field.Pixels[At(row * field.Width)], field.Width,
                    &page.Pixels[At((shelf.Y + row) * PageSize + shelf.Used)]);
    }

    Area& changed = page.Changed;
    const Area added{shelf.Used, shelf.Y, field.Width, field.Height};
    if (changed.Width == 0) {
        changed = added;
        return;
    }
    // The smallest rectangle around both. It may take in unchanged pixels between them.
    const int right = std::max(changed.X + changed.Width, added.X + added.Width);
    const int bottom = std::max(changed.Y + changed.Height, added.Y + added.Height);
    changed.X = std::min(changed.X, added.X);
    changed.Y = std::min(changed.Y, added.Y);
    changed.Width = right - changed.X;
    changed.Height = bottom - changed.Y;
}

}  // namespace Engine

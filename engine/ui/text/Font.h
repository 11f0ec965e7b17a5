#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/Vector2.h"
#include "engine/ui/text/DistanceField.h"

struct hb_buffer_t;
struct hb_font_t;

namespace Engine {

/// A glyph in its place within a word. Lengths are shares of the text's size.
struct ShapedGlyph {
    std::uint32_t Index = 0;      // in the font
    std::uint32_t Character = 0;  // the first one it stands for, counted from the word's start
    float Advance = 0;
    Vector2 Offset;
};

/// A word's glyphs, from left to right also when it is read from right to left.
using ShapedWord = std::vector<ShapedGlyph>;

/// One font file: which glyphs show a text, and how they look.
class Font {
public:
    /// Nothing when there is no usable font at `path`. A collection holds several faces.
    static std::unique_ptr<Font> Load(std::string name, const std::string& path, int face = 0);
    ~Font();

    const std::string& Name() const { return _name; }
    /// Above and below the base line, as shares of the text's size.
    float Ascender() const { return _ascender; }
    float Descender() const { return _descender; }
    float CapHeight() const { return _capHeight; }

    /// 0 when the font lacks the character.
    std::uint32_t GlyphOf(char32_t character) const;
    /// Words come again and again, so each is shaped once. Valid until the next call.
    const ShapedWord& Shape(std::u32string_view word, bool isRightToLeft);
    /// `size` units high, with the origin on the base line.
    Outline OutlineOf(std::uint32_t glyph, float size) const;

    /// Where glyphs are sought that this font lacks, before those that all fonts share.
    std::vector<Font*> Fallbacks;
    Font* Bold = nullptr;  // drawn in its place between <b> and </b>
    /// Makes the strokes heavier (above 0) or lighter; 1 is as far as glyphs can grow.
    float Weight = 0;

private:
    struct WordHash {
        using is_transparent = void;
        std::size_t operator()(std::u32string_view word) const {
            return std::hash<std::u32string_view>()(word);
        }
    };
    using WordCache = std::unordered_map<std::u32string, ShapedWord, WordHash, std::equal_to<>>;

    Font(std::string name, hb_font_t* font);
    ShapedWord ShapeAnew(std::u32string_view word, bool isRightToLeft) const;

    std::string _name;
    hb_font_t* _font;
    hb_buffer_t* _buffer;
    float _unit = 0;  // of the font's own grid, as a share of the text's size
    float _ascender = 0;
    float _descender = 0;
    float _capHeight = 0;
    WordCache _leftToRight;
    WordCache _rightToLeft;
};

}  // namespace Engine

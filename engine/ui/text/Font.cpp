/*
 * Wraps a HarfBuzz font: it loads a face, shapes words into glyphs and draws glyphs as outlines.
 * HarfBuzz reports lengths in the font's own grid, and _unit turns them into shares of the text's
 * size. Shape answers from a cache for each direction and leaves new words to ShapeAnew, which
 * reuses one buffer, so calls on the same font must not overlap.
 */
#include "engine/ui/text/Font.h"

#include <hb-ot.h>
#include <hb.h>

#include <utility>

namespace Engine {
namespace {

// Some 5 MB; numbers that count up would fill it without end.
constexpr std::size_t MaximumWords = 20000;

// Receives one glyph while HarfBuzz draws it, scaling each point before it is added, so that
// curves are split to suit the final size.
struct Pen {
    Outline Drawn;
    float Scale = 1;

    Vector2 At(float x, float y) const { return Vector2{x, y} * Scale; }
    static Pen& Of(void* data) { return *static_cast<Pen*>(data); }
};

// Built on first use and then shared by all fonts. It holds no state of its own: the pen comes in
// with each call as the drawing data.
hb_draw_funcs_t* DrawFunctions() {
    static hb_draw_funcs_t* const functions = [] {
        auto* draw = hb_draw_funcs_create();
        hb_draw_funcs_set_move_to_func(
            draw,
            [](hb_draw_funcs_t*, void* pen, hb_draw_state_t*, float x, float y, void*) {
                Pen::Of(pen).Drawn.MoveTo(Pen::Of(pen).At(x, y));
            },
            nullptr, nullptr);
        hb_draw_funcs_set_line_to_func(
            draw,
            [](hb_draw_funcs_t*, void* pen, hb_draw_state_t*, float x, float y, void*) {
                Pen::Of(pen).Drawn.LineTo(Pen::Of(pen).At(x, y));
            },
            nullptr, nullptr);
        // HarfBuzz passes quadratic curves on as cubic ones when no function is set for them, so
        // this one serves TrueType glyphs too.
        hb_draw_funcs_set_cubic_to_func(
            draw,
            [](hb_draw_funcs_t*, void* pen, hb_draw_state_t*, float cx, float cy, float dx,
               float dy, float x, float y, void*) {
                Pen::Of(pen).Drawn.CurveTo(Pen::Of(pen).At(cx, cy), Pen::Of(pen).At(dx, dy),
                                           Pen::Of(pen).At(x, y));
            },
            nullptr, nullptr);
        hb_draw_funcs_set_close_path_func(
            draw,
            [](hb_draw_funcs_t*, void* pen, hb_draw_state_t*, void*) {
                Pen::Of(pen).Drawn.Close();
            },
            nullptr, nullptr);
        hb_draw_funcs_make_immutable(draw);
        return draw;
    }();
    return functions;
}

}  // namespace

std::unique_ptr<Font> Font::Load(std::string name, const std::string& path, int face) {
    hb_blob_t* file = hb_blob_create_from_file_or_fail(path.c_str());
    if (!file) return nullptr;
    hb_face_t* opened = hb_face_create(file, static_cast<unsigned>(face));
    // The face holds its own reference to the file, and the font to the face, so both can be let
    // go here.
    hb_blob_destroy(file);
    // HarfBuzz returns an empty face rather than null for data it can't read, so the number of
    // glyphs tells whether the face is usable.
    hb_font_t* font = hb_face_get_glyph_count(opened) > 0 ? hb_font_create(opened) : nullptr;
    hb_face_destroy(opened);
    return font ? std::unique_ptr<Font>(new Font(std::move(name), font)) : nullptr;
}

Font::Font(std::string name, hb_font_t* font)
    : _name(std::move(name)), _font(font), _buffer(hb_buffer_create()) {
    // A new HarfBuzz font is scaled to its grid. With 2048 units per em, an ascender of 1900
    // becomes about 0.93.
    _unit = 1.0f / static_cast<float>(hb_face_get_upem(hb_font_get_face(font)));
    hb_font_extents_t extents;
    hb_font_get_h_extents(font, &extents);
    _ascender = static_cast<float>(extents.ascender) * _unit;
    // HarfBuzz gives the depth below the base line as a negative number; it is kept here as a
    // positive one.
    _descender = static_cast<float>(-extents.descender) * _unit;
    hb_position_t capHeight = 0;
    hb_ot_metrics_get_position_with_fallback(font, HB_OT_METRICS_TAG_CAP_HEIGHT, &capHeight);
    _capHeight = static_cast<float>(capHeight) * _unit;
}

Font::~Font() {
    hb_buffer_destroy(_buffer);
    hb_font_destroy(_font);
}

std::uint32_t Font::GlyphOf(char32_t character) const {
    hb_codepoint_t glyph = 0;
    return hb_font_get_nominal_glyph(_font, character, &glyph) ? glyph : 0;
}

const ShapedWord& Font::Shape(std::u32string_view word, bool isRightToLeft) {
    WordCache& known = isRightToLeft ? _rightToLeft : _leftToRight;
    const auto found = known.find(word);
    if (found != known.end()) return found->second;
    // Drops the whole cache, and with it every word returned earlier for this direction.
    if (known.size() >= MaximumWords) known.clear();
    return known.emplace(word, ShapeAnew(word, isRightToLeft)).first->second;
}

ShapedWord Font::ShapeAnew(std::u32string_view word, bool isRightToLeft) const {
    hb_buffer_clear_contents(_buffer);
    // Numbers the characters from 0, which is what each glyph's cluster refers to after shaping.
    hb_buffer_add_codepoints(_buffer, reinterpret_cast<const hb_codepoint_t*>(word.data()),
                             static_cast<int>(word.size()), 0, static_cast<int>(word.size()));
    hb_buffer_set_direction(_buffer, isRightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    // Fills in script and language from the text; the direction set above stays. It has to follow
    // the text and come before shaping.
    hb_buffer_guess_segment_properties(_buffer);
    // Without "fi" as one glyph: Turkish needs the dot, and texts appear letter by letter.
    constexpr hb_feature_t NoLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START,
                                       HB_FEATURE_GLOBAL_END};
    // With a count of 0 the feature is not passed, so words from right to left keep their
    // ligatures.
    hb_shape(_font, _buffer, &NoLigatures, isRightToLeft ? 0 : 1);

    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(_buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(_buffer, &count);
    ShapedWord shaped(count);
    for (unsigned i = 0; i < count; ++i) {
        // After shaping, `codepoint` holds the glyph's index in the font and no longer a
        // character.
        shaped[i] = {.Index = glyphs[i].codepoint,
                     .Character = glyphs[i].cluster,
                     .Advance = static_cast<float>(places[i].x_advance) * _unit,
                     .Offset = Vector2{static_cast<float>(places[i].x_offset),
                                       static_cast<float>(places[i].y_offset)} *
                               _unit};
    }
    return shaped;
}

Outline Font::OutlineOf(std::uint32_t glyph, float size) const {
    Pen pen{.Scale = size * _unit};
    hb_font_get_glyph_shape(_font, glyph, DrawFunctions(), &pen);
    // A member of a local is not moved on return by itself; without this the lines would be
    // copied.
    return std::move(pen.Drawn);
}

}  // namespace Engine

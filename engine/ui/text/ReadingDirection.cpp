/*
 * Finds the embedding level of each character with FriBidi. A scan comes first, and when it meets
 * nothing that could run from right to left, the result is empty and FriBidi is not called.
 * Otherwise the text is cut into paragraphs whose levels are appended in order, so an index into
 * the result is also an index into the text.
 */
#include "engine/ui/text/ReadingDirection.h"

#include <fribidi.h>

#include <algorithm>

namespace Engine {
namespace {

/// Quick and generous: a character too many costs time, nothing else.
bool MayRunRightToLeft(char32_t c) {
    return (c >= 0x590 && c < 0x900) || c == 0x200F || (c >= 0x202A && c <= 0x202E) ||
           (c >= 0x2066 && c <= 0x2069) || (c >= 0xFB1D && c < 0xFF00) ||
           (c >= 0x10800 && c < 0x1F000);
}

void AddParagraph(std::u32string_view paragraph, std::vector<ReadingLevel>& levels) {
    const auto length = static_cast<FriBidiStrIndex>(paragraph.size());
    const auto* characters = reinterpret_cast<const FriBidiChar*>(paragraph.data());
    std::vector<FriBidiCharType> types(paragraph.size());
    std::vector<FriBidiBracketType> brackets(paragraph.size());
    std::vector<FriBidiLevel> found(paragraph.size());
    fribidi_get_bidi_types(characters, length, types.data());
    fribidi_get_bracket_types(characters, length, types.data(), brackets.data());
    // Neutral on the way in, so that the letters decide; the call below writes back the direction
    // it found.
    FriBidiParType direction = FRIBIDI_PAR_ON;
    // Zero means failure. All characters then get the paragraph's base level.
    const bool isDone = fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), length,
                                                            &direction, found.data()) != 0;

    const auto base = static_cast<std::uint8_t>(FRIBIDI_IS_RTL(direction) ? 1 : 0);
    for (const FriBidiLevel level : found)
        levels.push_back({isDone ? static_cast<std::uint8_t>(level) : base, base});
}

}  // namespace

std::vector<ReadingLevel> FindReadingLevels(std::u32string_view text) {
    std::vector<ReadingLevel> levels;
    if (std::ranges::none_of(text, MayRunRightToLeft)) return levels;
    levels.reserve(text.size());
    while (!text.empty()) {
        const std::size_t end = text.find(U'\n');
        // The line feed stays with the paragraph it ends: "ab\ncd" is cut into 3 and 2 characters.
        const std::size_t length = end == std::u32string_view::npos ? text.size() : end + 1;
        AddParagraph(text.substr(0, length), levels);
        text.remove_prefix(length);
    }
    return levels;
}

}  // namespace Engine

/*
 * Reads and writes UTF-8 one character at a time and measures text in UTF-16 units. Counting and
 * cutting both go through TakeCharacter, which takes at least one byte per call, so their loops
 * end on broken text too.
 */
#include "engine/base/Utf8.h"

namespace Engine {
namespace {

std::size_t UnitsOf(char32_t character) {
    return character > 0xFFFF ? 2 : 1;
}

}  // namespace

char32_t TakeCharacter(std::string_view& text) {
    constexpr char32_t Broken = 0xFFFD;
    const auto first = static_cast<unsigned char>(text[0]);
    text.remove_prefix(1);
    if (first < 0x80) return first;
    // 0x80 to 0xBF can only follow, 0xC0 and 0xC1 could only begin overlong forms, and bytes above
    // 0xF4 would lead past U+10FFFF.
    if (first < 0xC2 || first > 0xF4) return Broken;

    const int followers = first < 0xE0 ? 1 : first < 0xF0 ? 2 : 3;
    // The mask keeps the 5, 4 or 3 payload bits of the first byte. E2 82 AC starts as 2, becomes
    // 0x82 and ends as 0x20AC.
    char32_t character = first & (0x3F >> followers);
    for (int i = 0; i < followers; ++i) {
        // The byte that doesn't fit stays in the text and is read as the start of the next
        // character.
        if (text.empty() || (text[0] & 0xC0) != 0x80) return Broken;
        character = character << 6 | (text[0] & 0x3F);
        text.remove_prefix(1);
    }
    constexpr char32_t Smallest[] = {0, 0x80, 0x800, 0x10000};
    const bool isHalfPair = character >= 0xD800 && character <= 0xDFFF;
    // E0 80 80 has the right shape but gives 0, below the 0x800 that three bytes must reach, so it
    // counts as broken.
    if (character < Smallest[followers] || isHalfPair || character > 0x10FFFF) return Broken;
    return character;
}

void AppendUtf8(std::string& text, char32_t character) {
    const auto add = [&](char32_t byte) { text += static_cast<char>(byte); };
    const auto follow = [&](int shift) { add(0x80 | (character >> shift & 0x3F)); };
    if (character < 0x80) return add(character);
    if (character < 0x800) {
        add(0xC0 | character >> 6);
    } else if (character < 0x10000) {
        add(0xE0 | character >> 12);
        follow(6);
    } else {
        add(0xF0 | character >> 18);
        follow(12);
        follow(6);
    }
    follow(0);
}

std::size_t CountUnits(std::string_view text) {
    std::size_t units = 0;
    while (!text.empty())
        units += UnitsOf(TakeCharacter(text));
    return units;
}

std::string_view CutToUnits(std::string_view text, std::size_t units) {
    std::string_view rest = text;
    std::size_t length = 0;
    while (!rest.empty()) {
        const std::size_t needed = UnitsOf(TakeCharacter(rest));
        // The first character that doesn't fit ends the cut, even if a later one would fit: "a",
        // an emoji and "b" cut to 2 units leave "a".
        if (needed > units) break;
        units -= needed;
        // Counted in bytes of the original text, since a broken sequence may be shorter than its
        // replacement character.
        length = text.size() - rest.size();
    }
    return text.substr(0, length);
}

}  // namespace Engine

#include "engine/ui/text/LineBreaks.h"

namespace Engine {
namespace {

using Characters = std::u32string_view;

constexpr Characters ClosingMarks =
    U"!%),.:;?]}…‰℃¢–—‐゠、。，．・：；？！％）］｝〉》」』】〕〗〙〟’”‥〜～｡｣､･";
constexpr Characters OpeningMarks = U"([{¿¡$€£¥#（［｛〈《「『【〔〖〘〝‘“＄￥￡｢";
// They belong to the letter before them.
constexpr Characters SmallLetters =
    U"ー゛゜ヽヾゝゞ々〻ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶㇰㇱㇲㇳㇴㇵㇶㇷㇸㇹㇺㇻㇼ"
    U"ㇽㇾㇿ"
    U"ｰｧｨｩｪｫｯｬｭｮﾞﾟ";
constexpr Characters Hyphens = U"-‐–—";

bool Holds(Characters characters, char32_t c) {
    return characters.find(c) != Characters::npos;
}

/// Scripts written without spaces between words.
bool IsIdeographic(char32_t c) {
    if (c < 0x2E80) return false;
    const bool isKorean = (c >= 0x3131 && c <= 0x318E) || (c >= 0xA960 && c <= 0xD7FF);
    if (isKorean) return false;
    return c < 0xA4D0 || (c >= 0xF900 && c < 0xFB00) || (c >= 0xFE30 && c < 0xFE50) ||
           (c >= 0xFF01 && c < 0xFFA0) || (c >= 0x20000 && c < 0x40000);
}

bool IsDigit(char32_t c) {
    return c >= U'0' && c <= U'9';
}

bool IsHiragana(char32_t c) {
    return c > 0x3040 && c < 0x30A0;
}

bool NeverBeginsLine(char32_t c) {
    return Holds(ClosingMarks, c) || Holds(SmallLetters, c);
}

bool IsKanji(char32_t c) {
    return c >= 0x4E00 && c < 0xA000;
}

/// "お" and "ご" before a noun or verb: "お名前".
bool IsPolitePrefix(Characters text, std::size_t at) {
    return Holds(U"おご", text[at]) && at + 1 < text.size() && IsKanji(text[at + 1]);
}

/// Most Japanese words begin with other letters and end with hiragana: particles and inflections.
bool IsBetweenJapaneseWords(Characters text, std::size_t at) {
    const char32_t last = text[at - 1];
    const char32_t next = text[at];
    if (NeverBeginsLine(next) || Holds(OpeningMarks, last)) return false;
    if (Holds(ClosingMarks, last) || Holds(OpeningMarks, next)) return true;
    if (!IsHiragana(last) || IsPolitePrefix(text, at - 1)) return false;
    return !IsHiragana(next) || IsPolitePrefix(text, at);
}

}  // namespace

bool IsBreakingSpace(char32_t c) {
    return c == U' ' || c == 0x200B || c == 0x3000 || (c >= 0x2000 && c <= 0x200A && c != 0x2007);
}

bool MayBreakBefore(std::u32string_view text, std::size_t at) {
    const char32_t last = text[at - 1];
    const char32_t next = text[at];
    if (IsBreakingSpace(next)) return false;
    // French sets a space before "!" and "?", Russian one before a dash.
    if (IsBreakingSpace(last)) return !NeverBeginsLine(next);
    if (IsIdeographic(last) || IsIdeographic(next)) return IsBetweenJapaneseWords(text, at);

    const bool isInsideWord = at >= 2 && !IsBreakingSpace(text[at - 2]);
    return isInsideWord && Holds(Hyphens, last) && !Holds(Hyphens, next) &&
           !NeverBeginsLine(next) && !IsDigit(next);
}

}  // namespace Engine

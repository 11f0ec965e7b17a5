#include "engine/ui/text/LineBreaks.h"

namespace Engine {
namespace {

using Characters = std::u32string_view;

constexpr Characters NeverFirst =
    U"!%),.:;?]}…‰℃¢–—"
    U"、。，．・：；？！％）］｝〉》」』】〕〗〙〟’”‥ー〜～゛゜ヽヾゝゞ々〻‐゠"
    U"ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶㇰㇱㇲㇳㇴㇵㇶㇷㇸㇹㇺㇻㇼㇽㇾㇿ"
    U"。、」・ーｧｨｩｪｫｯｬｭｮﾞﾟ";
constexpr Characters NeverLast = U"([{¿¡$€£¥#（［｛〈《「『【〔〖〘〝‘“＄￥￡｢";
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

}  // namespace

bool IsBreakingSpace(char32_t c) {
    return c == U' ' || c == 0x200B || c == 0x3000 || (c >= 0x2000 && c <= 0x200A && c != 0x2007);
}

bool MayBreakBefore(std::u32string_view text, std::size_t at) {
    const char32_t last = text[at - 1];
    const char32_t next = text[at];
    if (IsBreakingSpace(next)) return false;
    // French sets a space before "!" and "?", Russian one before a dash.
    if (IsBreakingSpace(last)) return !Holds(NeverFirst, next);
    if (IsIdeographic(last) || IsIdeographic(next))
        return !Holds(NeverFirst, next) && !Holds(NeverLast, last);

    const bool isInsideWord = at >= 2 && !IsBreakingSpace(text[at - 2]);
    return isInsideWord && Holds(Hyphens, last) && !Holds(Hyphens, next) &&
           !Holds(NeverFirst, next) && !IsDigit(next);
}

}  // namespace Engine

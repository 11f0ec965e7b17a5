/*
 * Classifies and converts characters with the C library's wide-character functions, under a locale
 * of its own rather than the process's. The string versions walk through UTF-8 text one character
 * at a time: TakeCharacter returns the first and shortens the view it was given.
 */
#include "engine/base/Characters.h"

#include <locale.h>
#include <wctype.h>

#include "engine/base/Utf8.h"

namespace Engine {
namespace {

// The C library's own Unicode tables. They come with it, whatever language the machine speaks.
locale_t Unicode() {
    static const locale_t unicode = [] {
        const locale_t found = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
        return found ? found : newlocale(LC_CTYPE_MASK, "C", nullptr);
    }();
    return unicode;
}

// One character becomes exactly one, so a capital form that needs two letters, as for the German
// sharp s, can't come out. The length in bytes may still change.
std::string Convert(std::string_view text, char32_t (*convert)(char32_t)) {
    std::string converted;
    converted.reserve(text.size());
    while (!text.empty())
        AppendUtf8(converted, convert(TakeCharacter(text)));
    return converted;
}

}  // namespace

bool IsLetter(char32_t character) {
    return iswalpha_l(character, Unicode());
}

bool IsSpace(char32_t character) {
    // The tables leave out the spaces at which no line may break.
    const bool isUnbreakable = character == 0x00A0 || character == 0x2007 || character == 0x202F;
    return isUnbreakable || iswspace_l(character, Unicode());
}

char32_t ToLower(char32_t character) {
    return towlower_l(character, Unicode());
}

char32_t ToUpper(char32_t character) {
    return towupper_l(character, Unicode());
}

std::string ToLower(std::string_view text) {
    // The name has two overloads; the parameter's type picks the one for single characters.
    return Convert(text, ToLower);
}

std::string ToUpper(std::string_view text) {
    return Convert(text, ToUpper);
}

std::string_view Trim(std::string_view text) {
    std::string_view rest = text;
    // The text moves up only after a space was taken, so it still begins with the first other
    // character.
    while (!rest.empty() && IsSpace(TakeCharacter(rest)))
        text = rest;
    std::size_t length = 0;
    for (rest = text; !rest.empty();) {
        const bool isSpace = IsSpace(TakeCharacter(rest));
        // Bytes up to the end of the last character that is no space, so inner spaces stay: "a b "
        // gives 1, then 3, and the last space leaves it at 3.
        if (!isSpace) length = text.size() - rest.size();
    }
    // A view into the caller's text, valid as long as that is; text of spaces alone gives an empty
    // one.
    return text.substr(0, length);
}

}  // namespace Engine

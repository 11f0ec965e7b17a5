#include "game/core/text/PlainName.h"

#include "engine/base/Characters.h"
#include "engine/base/Utf8.h"

namespace Orvane {
namespace {

constexpr char32_t ZeroWidthSpace = 0x200B;

// Breaks, joins and turns of the writing direction, which would reach beyond the name.
bool IsInvisible(char32_t c) {
    return (c >= 0x200B && c <= 0x200F) || (c >= 0x2028 && c <= 0x202E) ||
           (c >= 0x2060 && c <= 0x206F) || c == 0xFEFF;
}

bool IsBlank(char32_t c) {
    return Engine::IsSpace(c) || c < U' ' || (c >= 0x7F && c < 0xA0) || c == 0x2028 || c == 0x2029;
}

}  // namespace

std::string PlainName(std::string_view typed) {
    std::string name;
    bool isAfterBlank = false;
    while (!typed.empty()) {
        const char32_t character = Engine::TakeCharacter(typed);
        if (IsBlank(character)) {
            isAfterBlank = true;
            continue;
        }
        if (IsInvisible(character)) continue;
        if (isAfterBlank && !name.empty()) name += ' ';
        isAfterBlank = false;
        Engine::AppendUtf8(name, character);
        // Every tag begins with the one, and every key has the other inside.
        if (character == U'<' || character == U'.') Engine::AppendUtf8(name, ZeroWidthSpace);
    }
    return name;
}

}  // namespace Orvane

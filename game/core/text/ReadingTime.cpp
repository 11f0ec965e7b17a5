#include "game/core/text/ReadingTime.h"

namespace Orvane::Utils {

float SecondsToRead(std::string_view text) {
    constexpr float ToFindIt = 1;
    constexpr float LettersPerSecond = 17;
    constexpr unsigned char FirstOfCharacter = 0xC0;  // below, from 0x80 on, one goes on
    constexpr unsigned char FirstOfEastAsia = 0xE3;   // each says as much as two letters
    int letters = 0;
    for (const char each : text) {
        const auto byte = static_cast<unsigned char>(each);
        if (byte < 0x80 || byte >= FirstOfCharacter) letters += byte >= FirstOfEastAsia ? 2 : 1;
    }
    return ToFindIt + static_cast<float>(letters) / LettersPerSecond;
}

}  // namespace Orvane::Utils

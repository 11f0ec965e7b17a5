/*
 * Reads two to four numbers parted by dots. Parts that aren't given stay at -1, so that 1.4 sorts
 * before 1.4.0.
 */
#include "game/boot/AppVersion.h"

#include <charconv>

#include "engine/base/Characters.h"

namespace Orvane {

std::optional<AppVersion> AppVersion::Parse(std::string_view text) {
    text = Engine::Trim(text);
    AppVersion version;
    const char* place = text.data();
    const char* end = text.data() + text.size();
    std::size_t count = 0;
    for (; count < version.Parts.size(); ++count) {
        const auto [next, problem] = std::from_chars(place, end, version.Parts[count]);
        // A minus sign would be read as part of the number, and -1 already means a part that isn't
        // there.
        if (problem != std::errc() || version.Parts[count] < 0) return std::nullopt;
        place = next;
        if (place == end) break;
        if (*place++ != '.') return std::nullopt;
    }
    // The break leaves count at the last part's index: 1 for "1.4", 0 for "1", which is refused.
    // After a fourth dot count is 4, so "1.4.2.7." fails too.
    const bool isWhole = place == end && count >= 1 && count < version.Parts.size();
    return isWhole ? std::optional(version) : std::nullopt;
}

}  // namespace Orvane

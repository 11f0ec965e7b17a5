/*
 * Turns a sound JSON text into a damaged one, with the place and the kind of damage drawn from the
 * caller's random numbers, so the same seed and text give the same result. The text is cut short,
 * lengthened, changed in one byte or, most often, given a wrong value. It is handled as plain
 * characters and not parsed, so the result may or may not still be JSON.
 */
#include "game/trials/spoilt/SpoiltRecord.h"

#include <iterator>

namespace Orvane {
namespace {

constexpr const char* Wrong[] = {
    "null",      "-1",    "99999999999", "\"x\"",  "[]",
    "{}",        "1e300", "32767",       "-32768", "\"<size=900%>\\n\\u202EGeneric.Quit\"",
    "[[[[1]]]]", "65535", "4294967295",  "true",   "0.5"};

/// Another value in place of one that begins behind this place.
std::string WithWrongValue(std::string json, std::size_t place, const char* wrong) {
    // In {"a":12,"b":3}, place 0 finds the colon at 4 and replaces 12. Place 5 finds the comma at
    // 7 and replaces the key "b". With no such sign left, the wrong value becomes the whole text.
    const std::size_t colon = json.find_first_of(":,[", place);
    if (colon == std::string::npos) return wrong;
    const std::size_t first = colon + 1;
    std::size_t last = first;
    if (first < json.size() && json[first] == '"') {
        last = json.find('"', first + 1);
        if (last != std::string::npos) ++last;
    } else {
        // For a nested object or list this is the first sign inside it, so its remainder stays
        // behind and breaks the structure.
        last = json.find_first_of(",]}", first);
    }
    if (last == std::string::npos) last = json.size();
    return json.replace(first, last - first, wrong);
}

}  // namespace

std::string SpoiltRecord(std::string json, Engine::Random& random) {
    constexpr std::size_t Endless = 10'000;
    const auto place = static_cast<std::size_t>(random.Integer(0, static_cast<int>(json.size())));
    switch (random.Integer(0, 10)) {
        case 0:
            return json.substr(0, place);
        case 1:
            return json + std::string(Endless, 'x');
        case 2:
            return WithWrongValue(std::move(json), place,
                                  ('"' + std::string(Endless, '<') + '"').c_str());
        case 3:
            json[place] = static_cast<char>(random.Integer(0, 256));
            return json;
        default:
            return WithWrongValue(std::move(json), place,
                                  Wrong[random.Integer(0, static_cast<int>(std::size(Wrong)))]);
    }
}

}  // namespace Orvane

/*
 * Keeps one list of cultures for the whole process and hands out copies from it by language code,
 * with the region adjusted to the code. Learn replaces the list that Of searches, so cultures
 * handed out earlier do not change. Region names come from a fixed table, and capitals depend on
 * the culture's language.
 */
#include "engine/base/Culture.h"

#include <boost/algorithm/string/replace.hpp>

#include <utility>

#include "engine/base/Characters.h"

namespace Engine {
namespace {

/// English is known before any other was read.
std::vector<Culture>& Known() {
    static auto& known = *new std::vector<Culture>{{.Language = "en",
                                                    .EnglishName = "English",
                                                    .OwnName = "English",
                                                    .Region = "US",
                                                    .GeneralPattern = "M/d/yyyy h:mm:ss tt"}};
    return known;
}

// Where many speak a language of the game.
constexpr std::pair<std::string_view, std::string_view> Regions[] = {
    {"AR", "Argentina"}, {"AT", "Austria"},        {"AU", "Australia"},   {"BE", "Belgium"},
    {"BR", "Brazil"},    {"CA", "Canada"},         {"CH", "Switzerland"}, {"CL", "Chile"},
    {"CO", "Colombia"},  {"DE", "Germany"},        {"EG", "Egypt"},       {"ES", "Spain"},
    {"FR", "France"},    {"GB", "United Kingdom"}, {"ID", "Indonesia"},   {"IE", "Ireland"},
    {"IN", "India"},     {"IT", "Italy"},          {"JP", "Japan"},       {"KR", "South Korea"},
    {"MX", "Mexico"},    {"NZ", "New Zealand"},    {"PE", "Peru"},        {"PT", "Portugal"},
    {"RU", "Russia"},    {"SA", "Saudi Arabia"},   {"TR", "Turkey"},      {"US", "United States"},
    {"VE", "Venezuela"}, {"ZA", "South Africa"},
};

}  // namespace

void Culture::Learn(std::vector<Culture> cultures) {
    // The whole list goes, the built-in English too: "en" is then known only if the new list holds
    // it.
    Known() = std::move(cultures);
}

Culture Culture::Of(std::string_view code) {
    const std::string language = ToLower(code.substr(0, 2));
    // The language must end after two letters: "fr" and "fr-CA" pass, "fra" does not.
    const bool isWholeName = code.size() == 2 || (code.size() > 2 && !IsLetter(code[2]));
    for (const Culture& known : Known()) {
        if (!isWholeName || known.Language != language) continue;
        Culture culture = known;
        // The region comes last: "zh-Hans-CN".
        const std::string_view last = code.substr(code.find_last_of("-_") + 1);
        // In "zh-Hans" the last part has four letters, so the main region stays. The size check is
        // for a bare "fr": without a separator, last is the whole code and would become region
        // "FR".
        if (code.size() > 2 && last.size() == 2) culture.Region = ToUpper(last);
        return culture;
    }
    // No language matched, so the neutral defaults go out, with an empty Language.
    return {};
}

std::string Culture::RegionName() const {
    for (const auto& [code, name] : Regions)
        if (code == Region) return std::string(name);
    return Region;
}

std::string Culture::Capitals(std::string text) const {
    // This must come before ToUpper, which is told no language and could not treat Turkish
    // differently.
    if (Language == "tr") boost::algorithm::replace_all(text, "i", "İ");
    return ToUpper(text);
}

}  // namespace Engine

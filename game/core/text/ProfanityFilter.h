#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Orvane::Profanity {

/// Masks what nobody should read in another player's name. The terms come from text files, one a
/// line, and are read on first use. Any thread may ask.
class ProfanityFilter {
public:
    static constexpr std::string_view DEFAULT_RESOURCE_FOLDER = "ProfanityFilterData";

    /// Every character of a listed term becomes an asterisk. Terms of three letters count only as
    /// whole words; all others also inside longer ones, unless their line begins with "=".
    static std::string Filter(std::string_view input);
    /// Any listed term, wherever it stands.
    static bool ContainsProfanity(std::string_view input);

    /// Adds the terms of all files of a folder.
    static void Load(std::string_view resourceFolder = DEFAULT_RESOURCE_FOLDER);
    static void LoadTerms(const std::vector<std::string>& terms);
    static void Clear();
    static int TermsCount();
    static bool IsLoaded() { return TermsCount() > 0; }
};

}  // namespace Orvane::Profanity

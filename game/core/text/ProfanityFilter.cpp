/*
 * Finds listed terms in a text with a trie of lowercase 16-bit units and covers them with
 * asterisks. Load and LoadTerms feed the trie through Add; Filter and ContainsProfanity walk it
 * through FindTerms and first load the default folder if it holds no terms. Filter also asks
 * Counts whether a find stands where it matters, which ContainsProfanity doesn't. All of them
 * share one state, and the public methods hold its lock while they use it.
 */
#include "game/core/text/ProfanityFilter.h"

#include <fmt/format.h>

#include <memory>
#include <mutex>
#include <sstream>
#include <unordered_map>

#include "engine/assets/TextResources.h"
#include "engine/base/Characters.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"

namespace Orvane::Profanity {
namespace {

using namespace Engine;

/// The listed terms, letter by letter.
struct TrieNode {
    std::unordered_map<char16_t, std::unique_ptr<TrieNode>> Children;
    bool IsEndOfWord = false;
    bool IsUnmarked = false;  // in at least one line
};

struct State {
    // Recursive because the public methods nest: Filter holds it while EnsureLoaded calls Load,
    // which locks again and then calls TermsCount, which locks a third time.
    std::recursive_mutex Lock;
    TrieNode Root;
    int TermsCount = 0;
};

// Created on first use and not destroyed, so it can still be used while other statics are torn
// down at exit.
State& TheState() {
    static auto& state = *new State();
    return state;
}

// Names and terms are measured in units of 16 bits: an emoji counts as two.
std::u16string ToUnits(std::string_view text) {
    std::u16string units;
    while (!text.empty()) {
        const char32_t character = TakeCharacter(text);
        if (character < 0x10000) {
            units += static_cast<char16_t>(character);
        } else {
            // U+1F600 becomes 0xD83D and 0xDE00: 0xD7C0 + 0x7D, then 0xDC00 + 0x200. The base
            // 0xD7C0 already has the 0x10000 taken off that such pairs leave out.
            units += static_cast<char16_t>(0xD7C0 + (character >> 10));
            units += static_cast<char16_t>(0xDC00 + (character & 0x3FF));
        }
    }
    return units;
}

// Undoes ToUnits and needs the second half of a pair right behind the first. An emoji inside a
// masked term comes out as two asterisks, one a unit.
std::string FromUnits(const std::u16string& units) {
    std::string text;
    for (std::size_t i = 0; i < units.size(); ++i) {
        const bool isFirstOfTwo = (units[i] & 0xFC00) == 0xD800;
        AppendUtf8(text, isFirstOfTwo ? (char32_t(units[i]) - 0xD7C0) << 10 | (units[i + 1] & 0x3FF)
                                      : units[i]);
        i += isFirstOfTwo;
    }
    return text;
}

char16_t Lower(char16_t unit) {
    return static_cast<char16_t>(ToLower(char32_t(unit)));
}

// Expects the lock to be held. An empty line, or one with nothing but the mark, adds no term;
// otherwise the root itself would become one.
void Add(std::string_view line) {
    constexpr char WordMark = '=';
    std::string_view term = Trim(line);
    const bool isMarked = term.starts_with(WordMark);
    if (isMarked) term.remove_prefix(1);
    if (term.empty()) return;
    TrieNode* node = &TheState().Root;
    for (const char16_t unit : ToUnits(term)) {
        std::unique_ptr<TrieNode>& child = node->Children[Lower(unit)];
        if (!child) child = std::make_unique<TrieNode>();
        node = child.get();
    }
    // A term listed twice counts once. If one of its lines is unmarked, it stays unmarked,
    // whatever the order of the lines.
    if (!node->IsEndOfWord) ++TheState().TermsCount;
    node->IsEndOfWord = true;
    if (!isMarked) node->IsUnmarked = true;
}

// Tells each term in the text by its first place and the one behind its last, until `found` says
// stop.
template <class Found>
void FindTerms(const std::u16string& text, const Found& found) {
    // Starts anew at every unit and goes on past a find, so nested and overlapping terms are told
    // too: with "ab" and "abc" listed, "abc" gives 0 to 2 and 0 to 3.
    for (std::size_t start = 0; start < text.size(); ++start) {
        const TrieNode* node = &TheState().Root;
        for (std::size_t place = start; place < text.size(); ++place) {
            const auto child = node->Children.find(Lower(text[place]));
            if (child == node->Children.end()) break;
            node = child->second.get();
            if (node->IsEndOfWord && !found(*node, start, place + 1)) return;
        }
    }
}

// Only letters join a word: "fox" is whole in "fox_7" but not in "foxy".
bool IsWholeWord(const std::u16string& text, std::size_t start, std::size_t end) {
    const bool isLetterBefore = start > 0 && IsLetter(text[start - 1]);
    const bool isLetterBehind = end < text.size() && IsLetter(text[end]);
    return !isLetterBefore && !isLetterBehind;
}

// In a joined name a capital begins the next word: NightFox, xXFoxXx.
bool IsBetweenWords(const std::u16string& text, std::size_t place) {
    if (place == 0 || place == text.size()) return true;
    if (!IsLetter(text[place - 1]) || !IsLetter(text[place])) return true;
    const auto isCapital = [](char16_t unit) { return Lower(unit) != unit; };
    if (!isCapital(text[place])) return false;
    // After another capital, one begins a word only if a small letter follows: "XFox" parts before
    // the F, while "FOX" stays in one piece.
    const bool isFollowedBySmall =
        place + 1 < text.size() && IsLetter(text[place + 1]) && !isCapital(text[place + 1]);
    return !isCapital(text[place - 1]) || isFollowedBySmall;
}

bool Counts(const TrieNode& term, const std::u16string& text, std::size_t start, std::size_t end) {
    constexpr std::size_t ShortTerm = 3;
    // The length decides before the mark does. Among the other terms, a marked "nest" counts in
    // "BirdNest" but not in "honest".
    if (end - start == ShortTerm) return IsWholeWord(text, start, end);
    return term.IsUnmarked || (IsBetweenWords(text, start) && IsBetweenWords(text, end));
}

void EnsureLoaded() {
    if (TheState().TermsCount == 0) ProfanityFilter::Load();
}

}  // namespace

std::string ProfanityFilter::Filter(std::string_view input) {
    if (input.empty()) return "";
    const std::lock_guard guard(TheState().Lock);
    EnsureLoaded();
    const std::u16string text = ToUnits(input);
    std::u16string shown = text;
    // The search reads the untouched text and the asterisks go into a copy, so masking one term
    // can't hide another that overlaps it.
    FindTerms(text, [&](const TrieNode& term, std::size_t start, std::size_t end) {
        if (Counts(term, text, start, end))
            std::fill(shown.begin() + static_cast<std::ptrdiff_t>(start),
                      shown.begin() + static_cast<std::ptrdiff_t>(end), u'*');
        return true;
    });
    return FromUnits(shown);
}

bool ProfanityFilter::ContainsProfanity(std::string_view input) {
    if (input.empty()) return false;
    const std::lock_guard guard(TheState().Lock);
    EnsureLoaded();
    bool isFound = false;
    FindTerms(ToUnits(input), [&](const TrieNode&, std::size_t, std::size_t) {
        isFound = true;
        return false;
    });
    return isFound;
}

void ProfanityFilter::Load(std::string_view resourceFolder) {
    const std::lock_guard guard(TheState().Lock);
    const std::vector<TextResources::Text> files = TextResources::ReadFolder(resourceFolder);
    if (files.empty())
        return Log::Warning(fmt::format(
            "[ProfanityFilter] No profanity text assets found in Resources folder '{}'.",
            resourceFolder));
    for (const TextResources::Text& file : files) {
        std::istringstream lines(file.Content);
        for (std::string line; std::getline(lines, line);)
            Add(line);
    }
    Log::Info(
        fmt::format("[ProfanityFilter] Loaded {} profanity terms from {} resource files in '{}'.",
                    TermsCount(), files.size(), resourceFolder));
}

// Terms added before the first question keep the default folder from being read, as the trie is no
// longer empty.
void ProfanityFilter::LoadTerms(const std::vector<std::string>& terms) {
    const std::lock_guard guard(TheState().Lock);
    for (const std::string& term : terms)
        Add(term);
}

// The next Filter or ContainsProfanity with a text that isn't empty loads the default folder
// again.
void ProfanityFilter::Clear() {
    const std::lock_guard guard(TheState().Lock);
    TheState().Root = {};
    TheState().TermsCount = 0;
}

int ProfanityFilter::TermsCount() {
    const std::lock_guard guard(TheState().Lock);
    return TheState().TermsCount;
}

}  // namespace Orvane::Profanity

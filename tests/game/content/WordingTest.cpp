/*
 * Reads the text tables of all languages and checks their wording: no forbidden synonym for a
 * thing, one translation for each English text, and commas in large numbers. Each test gathers its
 * findings in a list and compares that with an empty one at the end, so a run shows all of them
 * with language and key. The search for words relies on texts that were cleared of variables and
 * put in lower case beforehand.
 */
#include <gmock/gmock.h>

#include <fmt/format.h>

#include <map>
#include <regex>
#include <set>

#include "engine/assets/Localisation.h"
#include "engine/base/Characters.h"
#include "engine/base/Files.h"
#include "engine/base/JsonParse.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

using Texts = std::map<std::string, std::string>;

// Lower case is enough, as the texts searched have been lowered by WithoutVariables.
constexpr std::string_view Letters = "abcdefghijklmnopqrstuvwxyz";

/// Words of scripts without capitals may have others written before them.
bool HasWord(const std::string& text, const std::string& beginning) {
    // Upper and lower case are equal only in scripts without capitals. There any occurrence
    // counts, whatever stands before it.
    const bool standsAlone = ToUpper(beginning) != ToLower(beginning);
    const std::string wanted = ToLower(beginning);
    // Goes on after a hit inside a longer word, since a later one may stand alone. With "car" in
    // "scar car", the hit at 1 follows an "s" and is passed over, while the one at 5 follows a
    // space and counts. What comes after isn't looked at, so "cars" is found too.
    for (std::size_t at = text.find(wanted); at != std::string::npos;
         at = text.find(wanted, at + 1)) {
        // A byte above 127 belongs to a letter with an accent, or to another script's.
        const bool isWithin = at > 0 && (Letters.find(text[at - 1]) != std::string_view::npos ||
                                         static_cast<unsigned char>(text[at - 1]) > 127);
        if (!standsAlone || !isWithin) return true;
    }
    return false;
}

/// Names of variables are no words.
std::string WithoutVariables(std::string text) {
    // Both braces go along with the name: in "{0} laps" three characters are erased from position
    // 0, leaving " laps".
    for (std::size_t open = text.find('{'); open != std::string::npos; open = text.find('{'))
        text.erase(open, text.find('}', open) - open + 1);
    // HasWord lowers only the word it looks for, so the text has to be lowered here.
    return ToLower(text);
}

class WordingTest : public EngineTest {
protected:
    WordingTest() { Restart(std::filesystem::current_path() / "content"); }

    static std::filesystem::path Folder() {
        return std::filesystem::current_path() / "content/texts";
    }
    static boost::json::object Parse(const std::filesystem::path& file) {
        return ParseContent(Files::Read(file), file.string()).as_object();
    }
    // Joins all tables of a language into one map. If two files share a key, emplace keeps the
    // text that came first.
    static Texts TextsOf(const std::string& language) {
        Texts all;
        for (const std::filesystem::path& file : Files::List(Folder() / language))
            if (file.filename() != StringTable::LanguageFile)
                for (const auto& text : Parse(file))
                    all.emplace(text.key(), text.value().as_string());
        return all;
    }
};

TEST_F(WordingTest, EachThingHasOneName) {
    // For each thing and language code there is an array: the proper name first, then the words
    // that must not be used for it.
    const boost::json::object terms = Parse(Folder() / "Terms.json");
    std::vector<std::string> problems;
    for (const Locale& locale : Localisation::Locales()) {
        const Texts texts = TextsOf(locale.Code);
        for (const auto& thing : terms) {
            // Its name, and what it isn't called.
            const boost::json::array& words = thing.value().at(locale.Code).as_array();
            // Starts at 1 to leave out the proper name. A thing with nothing but its name is thus
            // never searched for.
            for (std::size_t i = 1; i < words.size(); ++i)
                for (const auto& [key, text] : texts)
                    if (HasWord(WithoutVariables(text), std::string(words[i].as_string())))
                        problems.push_back(fmt::format("{}: {} says \"{}\" for \"{}\"", locale.Code,
                                                       key, std::string_view(words[i].as_string()),
                                                       std::string_view(words[0].as_string())));
        }
    }
    EXPECT_THAT(problems, testing::IsEmpty());
}

TEST_F(WordingTest, WhatHasOneNameInEnglishHasOneInEachLanguage) {
    // One English word for a tyre and a setting, for one series and several.
    const std::set<std::string> others = {"Tires.Type.Medium", "Tires.Type.Unknown", "Menu.Series"};
    const Texts english = TextsOf("en");
    std::vector<std::string> problems;
    for (const Locale& locale : Localisation::Locales()) {
        const Texts texts = TextsOf(locale.Code);
        std::map<std::string, std::string> firstKeys;  // by the English text
        for (const auto& [key, text] : english) {
            // Skipped before firstKeys is touched, so an exempt key can't become the one that
            // others are compared with either.
            if (others.contains(key)) continue;
            // try_emplace leaves an existing entry alone, so this is the first key in alphabetical
            // order with the same English text. On its first appearance a key is compared with
            // itself.
            const std::string& first = firstKeys.try_emplace(text, key).first->second;
            // at throws for a missing key, so each language needs all the keys of English here.
            if (texts.at(first) != texts.at(key))
                problems.push_back(fmt::format("{}: {} is \"{}\", but {} is \"{}\"", locale.Code,
                                               first, texts.at(first), key, texts.at(key)));
        }
    }
    EXPECT_THAT(problems, testing::IsEmpty());
}

// Amounts on screens have commas in every language.
TEST_F(WordingTest, ThousandsAreGroupedAsOnAllScreens) {
    // Finds "1000", "1.000" and "1 000", but neither "1,000" nor "1.5". The separators stand in a
    // group and not in brackets because this regex compares single chars, and the two special
    // spaces take several bytes each in UTF-8.
    const std::regex otherwise("[0-9]{4}|[0-9](\\.|\u00A0|\u202F| )[0-9]{3}");
    std::vector<std::string> problems;
    for (const Locale& locale : Localisation::Locales())
        for (const auto& [key, text] : TextsOf(locale.Code))
            if (std::regex_search(text, otherwise))
                problems.push_back(fmt::format("{}: {} says \"{}\"", locale.Code, key, text));
    EXPECT_THAT(problems, testing::IsEmpty());
}

}  // namespace
}  // namespace Orvane

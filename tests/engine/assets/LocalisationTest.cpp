/*
 * Tests how language files are read, completed from English, selected and shown. The fixture
 * writes three languages into a fresh folder and gathers log lines; a test may replace or add
 * files first, and only then calls Read. After that it looks up texts directly or through a
 * LocalisedString, and the exact list of log lines tells which faults were noticed.
 */
#include "engine/assets/Localisation.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/assets/LocalisedString.h"
#include "engine/base/Log.h"
#include "support/FreshDataFolder.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// English and French texts in files, and what reading them logs.
class LocalisationTest : public testing::Test {
protected:
    LocalisationTest() {
        Log::SetConsole(false);
        _listener = Log::Written().Add([&](const LogLine& line) { Logged.push_back(line.Text); });
        Write("en/Language.json", R"({ "Number": 0, "EnglishName": "English" })");
        Write("fr/Language.json",
              R"({ "Number": 1, "EnglishName": "French", "Months": "janvier" })");
        Write("pt-BR/Language.json", R"({ "Number": 2, "EnglishName": "Portuguese" })");
        Write("en/Race.json", R"({ "Race.Lap": "Lap {lap} of {count}", "Race.Pit": "Pit" })");
        Write("en/Shop.json", R"({ "Shop.Free": "Free" })");
        Write("fr/Race.json", R"({ "Race.Lap": "Tour {lap} sur {count}", "Race.Pit": "Stand" })");
        Write("pt-BR/Race.json",
              R"({ "Race.Lap": "Volta {lap}", "Race.Pit": "Box", "Shop.Free": "Grátis" })");
    }
    ~LocalisationTest() override {
        // The handler refers to this fixture, while the log goes on after it.
        _listener.Remove();
        Log::SetConsole(true);
    }

    // An existing file is replaced, which tests use to break a language before reading it.
    void Write(const std::string& file, std::string_view content) {
        Files::CreateFolder((Folder.Path / file).parent_path());
        Files::Write(Folder.Path / file, content);
    }
    std::string Find(std::string_view key) {
        const std::string* found = Localisation::Find(Localisation::MainTable, key);
        return found ? *found : "none";
    }

    FreshDataFolder Folder;
    std::vector<std::string> Logged;

private:
    Subscription _listener;
};

TEST_F(LocalisationTest, TablesArePutTogetherAndFilledFromEnglish) {
    Localisation::Read(Folder.Path);
    // Portuguese has all three keys and so is not mentioned; ElementsAre allows no further line.
    EXPECT_THAT(Logged,
                ElementsAre(HasSubstr(
                    "French has no text of its own for these keys and shows English: Shop.Free")));

    // Nothing is selected after reading, and lookups then give English.
    EXPECT_EQ(Localisation::Selected(), nullptr);
    EXPECT_EQ(Find("Race.Pit"), "Pit");
    Localisation::Select(1);
    EXPECT_EQ(Find("Race.Pit"), "Stand");
    EXPECT_EQ(Find("Shop.Free"), "Free");
    EXPECT_EQ(Find("Shop.None"), "none");
    EXPECT_EQ(Localisation::Find("OtherTable", "Race.Pit"), nullptr);
    // No language has the number 7, so French stays selected. The culture of "fr-CA" is taken from
    // "fr" in the same way as its texts would be.
    Localisation::Select(7);
    EXPECT_EQ(Localisation::Selected()->Culture().EnglishName, "French");
    EXPECT_EQ(Culture::Of("fr-CA").Months, "janvier");
}

TEST_F(LocalisationTest, BrokenFilesAreNamedAndTheRestStands) {
    Write("en/Broken.json", "{ \"A\": \"a\",\n  \"B\" }");
    Write("en/Twice.json", R"({ "Race.Pit": "Box", "New": "New" })");
    Write("fr/Race.json", R"({ "Race.Pit": [] })");
    Localisation::Read(Folder.Path);
    // The second line of Broken.json has its closing brace in column 7, where a colon was due. Its
    // key "A" is not among those French lacks, so nothing of that file was taken. French lost its
    // only file of texts and lacks all four keys; Portuguese lacks just "New".
    EXPECT_THAT(Logged,
                ElementsAre(HasSubstr("en/Broken.json: line 2, column 7"),
                            testing::AllOf(HasSubstr("en/Twice.json"), HasSubstr("\"Race.Pit\"")),
                            testing::AllOf(HasSubstr("fr/Race.json"), HasSubstr("Race.Pit")),
                            HasSubstr("English: New, Race.Lap, Race.Pit, Shop.Free"),
                            HasSubstr("Portuguese")));
    // Race.Pit keeps the text of Race.json, while the other key of Twice.json still counts.
    EXPECT_EQ(Find("Race.Pit") + Find("New"), "PitNew");
}

TEST_F(LocalisationTest, ALanguageThatCantBeReadLeavesTheOthersTheirNumbers) {
    Write("fr/Language.json", R"({ "Number": 1, "EnglishName": [] })");
    Write("pt-PT/Language.json", R"({ "Number": 2, "EnglishName": "Portuguese" })");
    Localisation::Read(Folder.Path);
    EXPECT_THAT(Logged, ElementsAre(HasSubstr("fr/Language.json: "),
                                    HasSubstr("no language has the number 1"),
                                    HasSubstr("pt-PT has the number of another")));
    // Number 1 stays a gap and leads to English. Portuguese is not moved up, and of the two that
    // claim number 2 pt-BR keeps it.
    Localisation::Select(1);
    EXPECT_EQ(Find("Race.Pit"), "Pit");
    Localisation::Select(2);
    EXPECT_EQ(Find("Race.Pit"), "Box");
}

TEST_F(LocalisationTest, TheDevicesLanguageFindsItsLocale) {
    Localisation::Read(Folder.Path);
    // Letter case doesn't matter. An unknown region falls back on the same language, as fr-CA on
    // fr and pt-PT on pt-BR, and an unknown language on English at 0.
    const std::pair<const char*, int> cases[] = {{"fr", 1},    {"fr-CA", 1}, {"PT-br", 2},
                                                 {"pt-PT", 2}, {"de-DE", 0}, {"", 0}};
    for (const auto& [code, place] : cases)
        EXPECT_EQ(Localisation::FindLocale(code), place) << code;
}

TEST_F(LocalisationTest, LocalisedStringsFillInTheirVariables) {
    Write("en/More.json", R"({ "Odd": "{ {lap} {other} {empty}} {lap" })");
    Localisation::Read(Folder.Path);
    LocalisedString text;
    text.Variables = {{"lap", "3"}, {"count", "12"}, {"empty", ""}};
    // Only a closed pair of braces around a known variable is replaced: `{lap}` becomes 3, while
    // `{other}`, a lone brace and the unclosed `{lap` stay as written. A key without a text is
    // shown itself.
    const std::pair<const char*, const char*> cases[] = {
        {"Race.Lap", "Lap 3 of 12"}, {"Odd", "{ 3 {other} } {lap"}, {"Race.None", "Race.None"}};
    for (const auto& [key, shown] : cases) {
        text.Key = key;
        EXPECT_EQ(text.Text(), shown);
    }
    text.Key = "Race.Lap";
    // Its own locale goes before the selection, which is still empty here.
    text.OwnLocale = "fr";
    EXPECT_EQ(text.Text(), "Tour 3 sur 12");
}

TEST_F(LocalisationTest, LocalisedStringsFollowEverySelection) {
    Localisation::Read(Folder.Path);
    std::vector<std::string> heard;
    LocalisedString text;
    text.Key = "Race.Pit";
    {
        LocalisedString copy = text;  // follows by itself, and ends by itself
        copy.Resolved.Add([&](const std::string& shown) { heard.push_back(shown); });
        Localisation::Select(1);
        Localisation::Select(1);
        text.Refresh();
    }
    Localisation::Select(0);
    // The three calls inside the block bring exactly two entries. Selecting English adds none,
    // because the copy and its handlers are gone by then.
    EXPECT_THAT(heard, ElementsAre("Stand", "Stand"));
}

}  // namespace
}  // namespace Engine

/*
 * Checks that a label shows the text of a key in the selected language, with variables put in, and
 * that it follows when key, variable or language changes. Each test starts from two small
 * languages written into the content folder, with English selected. Labels are read right after a
 * change, without a frame in between, so updates must be immediate.
 */
#include "engine/ui/LocalizedText.h"

#include "engine/base/Files.h"
#include "engine/ui/Label.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

class LocalizedTextTest : public EngineTest {
protected:
    LocalizedTextTest() {
        // The files must exist before Localisation::Read. "Number" is what Select takes: 0 for
        // English, 1 for French. The English sentence has stray spaces and a tab, which the tests
        // expect to be tidied away.
        const std::filesystem::path texts = Application::Options().ContentFolder / "texts";
        Files::CreateFolder(texts / "en");
        Files::CreateFolder(texts / "fr");
        Files::Write(texts / "en/Language.json", R"({ "Number": 0, "EnglishName": "English" })");
        Files::Write(texts / "fr/Language.json", R"({ "Number": 1, "EnglishName": "French" })");
        Files::Write(texts / "en/A.json",
                     R"({ "Race.Won": "{who}  won \t by {gap} ", "Team.Us": "We" })");
        Files::Write(texts / "fr/A.json", R"({ "Race.Won": "{who} : {gap}", "Team.Us": "Nous" })");
        Localisation::Read(texts);
        Localisation::Select(0);
    }
};

TEST_F(LocalizedTextTest, ALabelFollowsKeyVariablesAndLanguage) {
    Object& object = Build(
        R"({ "name": "T", "Label": {}, "LocalizedText": { "Key": "Race.Won", "Variables": { "who": "Team.Us", "gap": "1.2M" } } })");
    // A reference to the label's own text, so each check below sees its present value.
    const std::string& shown = object.Get<Label>()->Text;
    LocalizedText& text = *object.Get<LocalizedText>();
    std::string resolved;
    // Added after the first text was resolved, so "We won by 1.2M" is missing from what it
    // collects. The variable "Team.Us" is itself a key and is translated; "1.2M" is none and stays
    // as it is.
    text.OnTextResolved.Add([&](const std::string& now) { resolved += now + "|"; });
    EXPECT_EQ(shown, "We won by 1.2M");
    text.AddOrUpdateVariable("gap", "  ");
    EXPECT_EQ(shown, "We won by");
    text.AddOrUpdateVariable("gap", "3 s");
    Localisation::Select(1);
    EXPECT_EQ(shown, "Nous : 3 s");
    text.SetKey("Team.Us");
    EXPECT_EQ(resolved, "We won by|We won by 3 s|Nous : 3 s|Nous|");

    object.SetActive(false);
    // An inactive object keeps its old text; the new key takes effect once it is active again,
    // with the variables it had.
    text.SetKey("Race.Won");
    EXPECT_EQ(shown, "Nous");
    object.SetActive(true);
    EXPECT_EQ(shown, "Nous : 3 s");
}

TEST_F(LocalizedTextTest, VariablesFollowTheLanguageHoweverItsLabelComesAndGoes) {
    Object& object = Build(
        R"({ "name": "T", "active": false, "Label": {}, "LocalizedText": { "Key": "Race.Won" } })");
    object.Get<LocalizedText>()->AddOrUpdateVariable("who", "Team.Us");
    object.Get<LocalizedText>()->AddOrUpdateVariable("gap", "1 s");
    // The first turn activates the object for the first time, with variables set before that; the
    // second switches it off and on again. The language change afterwards must still reach it.
    for (int i = 0; i < 2; ++i) {
        object.SetActive(false);
        object.SetActive(true);
        EXPECT_EQ(object.Get<Label>()->Text, "We won by 1 s");
    }
    Localisation::Select(1);
    EXPECT_EQ(object.Get<Label>()->Text, "Nous : 1 s");
}

TEST_F(LocalizedTextTest, WhatIsMissingIsPlainToSee) {
    EXPECT_EQ(Build(R"({ "name": "T", "Label": {}, "LocalizedText": {} })").Get<Label>()->Text,
              "<color=red>MISSING LOCALIZATION KEY</color>");
    // Without a label there is nowhere to show a message, so the problem is reported instead.
    Build(R"({ "name": "T", "LocalizedText": { "Key": "Team.Us" } })");
    EXPECT_EQ(TakeProblems(), std::vector<std::string>{"LocalizedText: T has no text label"});
}

}  // namespace
}  // namespace Engine

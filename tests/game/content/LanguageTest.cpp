/*
 * Switches the running menu from English to Russian and searches its labels for texts that stayed
 * behind. The text files of both languages are read directly and give the two sets that the labels
 * are compared with.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/assets/Localisation.h"
#include "engine/base/JsonParse.h"
#include "engine/ui/Label.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

using namespace Engine;

class LanguageTest : public GameTest {
protected:
    LanguageTest() : GameTest({.Player = "rich"}) {}
    // The chosen language outlives the fixture, so the first one is selected again for the tests
    // that follow.
    ~LanguageTest() override { Localisation::Select(0); }

    static std::set<std::string> TextsOf(const std::string& language) {
        std::set<std::string> texts;
        for (const auto& file :
             Files::List(std::filesystem::current_path() / "content/texts" / language)) {
            if (file.filename() == StringTable::LanguageFile) continue;
            const boost::json::value table = ParseContent(Files::Read(file), file.string());
            for (const auto& text : table.as_object())
                texts.emplace(text.value().as_string());
        }
        return texts;
    }
};

TEST_F(LanguageTest, NothingInTheMenuKeepsTheLanguageOfBefore) {
    // The position in the list of languages; it has to stay in step with the folder "ru" read
    // below.
    constexpr int Russian = 11;
    const std::set<std::string> before = TextsOf("en");
    const std::set<std::string> after = TextsOf("ru");
    Localisation::Select(Russian);
    // The condition never holds, so this simply lets the menu run for the whole limit.
    RunUntil([] { return false; }, 1.5);
    std::vector<std::string> kept;
    for (const Label* const label : Scenes::FindAll<Label>()) {
        const std::string& text = label->Text;
        // A text that both languages share proves nothing and is let through. A distance such as
        // "12 km" is put together with a number and stands in no table, so its ending is checked
        // instead.
        if ((before.contains(text) && !after.contains(text)) || text.ends_with(" km"))
            kept.push_back(label->GetObject().Path() + ": " + text);
    }
    EXPECT_THAT(kept, testing::IsEmpty());
}

}  // namespace
}  // namespace Orvane

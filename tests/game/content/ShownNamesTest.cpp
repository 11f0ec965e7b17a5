/*
 * Checks the profanity filter from both sides: names the game shows by itself must pass unchanged,
 * and plain insults in many languages must vanish completely. The harmless names come from the
 * text tables, the table of riders and the generator of made-up players, joined by a fixed list of
 * difficult ones. New content is therefore covered without a change here.
 */
#include <gmock/gmock.h>

#include "engine/base/Files.h"
#include "engine/base/JsonParse.h"
#include "game/competition/crowd/CrowdNames.h"
#include "game/core/text/ProfanityFilter.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using Profanity::ProfanityFilter;

class ShownNamesTest : public EngineTest {
protected:
    ShownNamesTest() {
        Restart(Content());
        // The filter's state is static. It is cleared before and after each test, so none works
        // with what another has left.
        ProfanityFilter::Clear();
    }
    ~ShownNamesTest() override { ProfanityFilter::Clear(); }

    static std::filesystem::path Content() { return std::filesystem::current_path() / "content"; }
    static boost::json::value Parse(const std::filesystem::path& file) {
        return ParseContent(Files::Read(file), file.string());
    }
    /// What the game itself calls riders, teams, circuits, countries and made-up players.
    static std::vector<std::string> OwnNames() {
        std::vector<std::string> names;
        for (const auto& language : std::filesystem::directory_iterator(Content() / "texts"))
            for (const char* const table : {"Countries.json", "Tables.json"}) {
                const std::filesystem::path file = language.path() / table;
                // A language needn't have both tables. The folder also holds plain files such as
                // Terms.json, and below those nothing exists either.
                if (!std::filesystem::exists(file)) continue;
                // Kept in a variable because as_object only refers into it; a temporary could be
                // gone before the loop reads it.
                const boost::json::value texts = Parse(file);
                for (const auto& text : texts.as_object())
                    names.emplace_back(text.value().as_string());
            }
        const boost::json::value riders = Parse(Content() / "resources/PILOTS.json");
        for (const boost::json::value& rider : riders.as_array())
            for (const char* const part : {"FirstName", "LastName", "ShortName"})
                names.emplace_back(rider.at(part).as_string());
        constexpr int EnoughForEachPair = 10'000;
        // The fixed seed draws the same names in each run, so a failure can be repeated.
        Random random(1);
        Crowd::CrowdNames crowd(random);
        for (int i = 0; i < EnoughForEachPair; ++i)
            names.push_back(crowd.Draw().Name);
        return names;
    }
};

// All terms but those of three letters and the marked ones count inside longer words too.
TEST_F(ShownNamesTest, InsultsAreMaskedAndHarmlessNamesStay) {
    // Many of the added names contain a term that is masked when it stands alone: "Dickson" has
    // "Dick", "Nazir" has "Nazi", "Merdeka" has "merde" and "Ciputat" has "puta".
    std::vector<std::string> harmless = OwnNames();
    harmless.insert(
        harmless.end(),
        {"Dickson",   "Hancock",    "Cassidy",   "Yamashita", "Fukuda",  "Nakashima", "Essex",
         "Nazir",     "Montenegro", "Marschall", "Moroni",    "Vergara", "Porras",    "Scribner",
         "Siriporn",  "Babacar",    "NicoJones", "しばかわ",  "Мурод",   "نيك",       "GamerDad",
         "RosaLopez", "Merdeka",    "Nanjing",   "Ciputat"});
    // Collected first, so that one failure lists every name that was hit.
    std::vector<std::string> masked;
    for (const std::string& name : harmless)
        if (ProfanityFilter::Filter(name) != name) masked.push_back(name);
    EXPECT_THAT(masked, testing::IsEmpty());

    // Nothing but asterisks may remain, so a term masked only in part fails. Upper and lower case
    // are mixed on purpose of the check: "Dick" and "NAZI" must be caught too.
    for (const char* const insult :
         {"fuck", "cunt", "shit", "Dick", "NAZI", "merde", "puta", "сука", "Scheiße", "putain",
          "mierda", "cazzo", "caralho", "kontol", "orospu", "хуй", "씨발", "死ね", "شرموط"})
        EXPECT_EQ(ProfanityFilter::Filter(insult).find_first_not_of('*'), std::string::npos)
            << insult;
}

}  // namespace
}  // namespace Orvane

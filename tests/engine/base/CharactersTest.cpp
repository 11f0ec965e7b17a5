/*
 * Checks the text helpers for UTF-8: counting and cutting by units, changing case, telling letters
 * and trimming. The units are those of UTF-16, not bytes, and the tests use several alphabets
 * because a helper that worked byte by byte would pass with plain English.
 */
#include "engine/base/Characters.h"

#include <gtest/gtest.h>

#include "engine/base/Utf8.h"

namespace Engine {
namespace {

TEST(Utf8, CutsByUnitsAndNeverWithinACharacter) {
    const struct {
        const char* Text;
        std::size_t Units;
        std::size_t Limit;
        const char* Cut;
    } cases[] = {
        {"", 0, 3, ""},
        {"Rider", 5, 3, "Rid"},
        {"Élodie", 6, 1, "É"},
        {"日本語", 3, 2, "日本"},
        {"a🏍b", 4, 2, "a"},  // the motorcycle takes two units and does not fit
        {"a🏍b", 4, 3, "a🏍"},
        {"ab", 2, 9, "ab"},
        {"\xE6\x97", 1, 1, "\xE6\x97"},  // a broken sequence counts as one character
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Text);
        // "Élodie" has 6 units in 7 bytes.
        EXPECT_EQ(CountUnits(c.Text), c.Units);
        EXPECT_EQ(CutToUnits(c.Text, c.Limit), c.Cut);
    }
}

TEST(Characters, EveryAlphabetHasItsCases) {
    EXPECT_EQ(ToLower("ÉCLAIR Ωμέγα ЯМА ŞI Ğ 7"), "éclair ωμέγα яма şi ğ 7");
    // The ß stays, as its capital form would take two letters.
    EXPECT_EQ(ToUpper("straße ñandú щи"), "STRAßE ÑANDÚ ЩИ");
    EXPECT_TRUE(IsLetter(U'é') && IsLetter(U'日') && IsLetter(U'я'));
    EXPECT_FALSE(IsLetter(U'1') || IsLetter(U'-') || IsLetter(U' '));
}

TEST(Characters, TrimTakesEveryKindOfSpace) {
    const struct {
        const char* Text;
        const char* Trimmed;
    } cases[] = {
        {"", ""}, {" \t\r\n", ""}, {" a b ", "a b"}, {"\u00A0\u3000é\u2003", "é"}, {"a", "a"}};
    for (const auto& c : cases)
        EXPECT_EQ(Trim(c.Text), c.Trimmed) << c.Text;
}

}  // namespace
}  // namespace Engine

/*
 * Checks that a typed name appears as one plain line, by parsing the result as rich text and
 * comparing the characters that would be seen.
 */
#include "game/core/text/PlainName.h"

#include <gtest/gtest.h>

#include "engine/ui/text/RichText.h"

namespace Orvane {
namespace {

TEST(PlainName, IsOneLineWithoutMarkupOrKeys) {
    const struct {
        const char* Typed;
        std::u32string Seen;
    } cases[] = {
        {"Ada", U"Ada"},
        {" Ada \n\t Lovelace\r\n", U"Ada Lovelace"},
        {"<size=900>Ada</size>", U"<size=900>Ada</size>"},
        {"<sprite=1>", U"<sprite=1>"},
        {"Generic.Cancel", U"Generic.Cancel"},
        {"\u202E\u200Bada\xFF", U"ada\uFFFD"},
        {"\x01\n", U""},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Typed);
        const std::string name = PlainName(c.Typed);
        std::u32string seen = Engine::RichText::Parse(name).Characters;
        // Invisible spaces may be there to break up tags and keys, so they don't count as a
        // difference.
        std::erase(seen, U'\u200B');
        EXPECT_EQ(seen, c.Seen);
    }
    // It looks the same as the key but must not be equal to it, or it would be looked up as one.
    EXPECT_NE(PlainName("Generic.Cancel"), "Generic.Cancel");
}

}  // namespace
}  // namespace Orvane

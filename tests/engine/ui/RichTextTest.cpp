/*
 * Checks how text with tags is split into characters and stretches of equal looks. Show turns a
 * parsed text into one readable string, so a case is just the text and what it should become.
 * Properties left at their default aren't shown, so "[]" is a stretch in the label's own style.
 */
#include "engine/ui/text/RichText.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "engine/base/Utf8.h"

namespace Engine {
namespace {

std::string Utf8(std::u32string_view text) {
    std::string utf8;
    for (const char32_t c : text)
        AppendUtf8(utf8, c == RichText::IconCharacter ? U'@' : c);
    return utf8;
}

/// Each stretch as its properties in brackets, then its characters; "@" is an icon.
std::string Show(const RichText& text) {
    std::string shown;
    for (std::size_t i = 0; i < text.Spans.size(); ++i) {
        const TextSpan& span = text.Spans[i];
        // A stretch has no end of its own: it reaches to the beginning of the next, and the last
        // one to the end of the text.
        const std::size_t end =
            i + 1 < text.Spans.size() ? text.Spans[i + 1].Begin : text.Characters.size();
        // Stretches without characters can't be seen and are left out, so the cases don't depend
        // on whether they exist.
        if (span.Begin == end) continue;
        shown += "[";
        if (span.Color) shown += span.Color->ToHex();
        if (span.IsBold) shown += "b";
        if (!span.Font.empty()) shown += fmt::format("'{}'", span.Font);
        if (span.SizeShare != 1) shown += fmt::format("{}x", span.SizeShare);
        if (span.FixedSize != 0) shown += fmt::format("{}u", span.FixedSize);
        if (span.Icon) {
            shown += fmt::format("icon {}{}", span.Icon->Index, span.Icon->IsTinted ? " tint" : "");
            if (span.Icon->Tint != Color{}) shown += " " + span.Icon->Tint.ToHex();
        }
        shown += "]" + Utf8(text.Characters.substr(span.Begin, end - span.Begin));
    }
    return shown;
}

TEST(RichText, ReadsTags) {
    // A closing tag ends the latest tag of its own kind, whatever else is open: after "b" in
    // "crossed" the size of 35 goes on without the bold. Shares of a size don't multiply: 50%
    // within 125% is 0.5, not 0.625. An unknown tag or a value without meaning stays as text, but
    // a known closing tag with nothing open vanishes. Each broken byte becomes one replacement
    // character.
    const struct {
        const char* Name;
        const char* Text;
        const char* Shown;
    } cases[] = {
        {"none", "plain é 日", "[]plain é 日"},
        {"colour name", "a<color=white>b</color>c", "[]a[#FFFFFF]b[]c"},
        {"colour with alpha", "<color=#10203040>b", "[#10203040]b"},
        {"nested", "<b><color=#112233>x</color>y</b>z", "[#112233b]x[b]y[]z"},
        {"nested alike", "<color=#111111>a<color=#222222>b</color>c",
         "[#111111]a[#222222]b[#111111]c"},
        {"crossed", "<b>a<size=35>b</b>c</size>d", "[b]a[b35u]b[35u]c[]d"},
        {"size as a share of the label", "<size=125%>a<size=50%>b", "[1.25x]a[0.5x]b"},
        {"font whose closing tag repeats it",
         "<font=GameText-Bold SDF>7</font=GameText-Bold SDF>/9", "['GameText-Bold SDF']7[]/9"},
        {"font in quotes", "<font=\"A B\">x</font>", "['A B']x"},
        {"icon", "5 <sprite=0> x", "[]5 [icon 0]@[] x"},
        {"icon tinted", "<sprite=3 tint>", "[icon 3 tint]@"},
        {"icon coloured", "<sprite=3 color=#FF0000FF>", "[icon 3 #FF0000]@"},
        {"icon both", "<sprite=5 color=#00FF00FF tint>", "[icon 5 tint #00FF00]@"},
        {"icon keeps the text's colour", "<color=#111111><sprite=1>a",
         "[#111111icon 1]@[#111111]a"},
        {"unknown tag", "<i>a</i>", "[]<i>a</i>"},
        {"value that makes no sense", "<color=mud>a<size=0>b<sprite=x>",
         "[]<color=mud>a<size=0>b<sprite=x>"},
        {"smaller than", "1 < 2 <b>3", "[]1 < 2 [b]3"},
        {"nothing open", "a</color>b", "[]ab"},
        {"unfinished", "a<b", "[]a<b"},
        {"broken bytes", "a\xff\xc3", "[]a\uFFFD\uFFFD"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        EXPECT_EQ(Show(RichText::Parse(c.Text)), c.Shown);
    }
    // Text taken as plain keeps what looks like a tag, as a name typed by a player might contain
    // it.
    EXPECT_EQ(Show(RichText::Plain("<b>Max</b>")), "[]<b>Max</b>");
}

}  // namespace
}  // namespace Engine

/*
 * Checks text from characters to triangles: where lines break, which way they run, which glyphs
 * are chosen, how a block sits in its box, and what is finally drawn. Some tests work on
 * ShapedText and TextLines directly, others on a whole TextLayout, and the last ones on the
 * painter and on missing fonts. Most share one set of fonts, so a test that changes it must put it
 * back. Y points upwards, and widths depend on the fonts, so many checks compare measured sizes
 * instead of fixed numbers.
 */
#include "engine/ui/text/TextLayout.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>

#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/ui/text/FontTable.h"
#include "engine/ui/text/TextPainter.h"

namespace Engine {
namespace {

constexpr float Unlimited = TextLines::Unlimited;

Fonts& TestFonts() {
    // Made at the first call and kept, so the fonts aren't set up again for each test.
    static Fonts fonts;
    return fonts;
}

// By default the box has no limits, so lines break only at new lines and PreferredSize is that of
// the bare text.
TextLayout Layout(const char* text, const TextStyle& style = {},
                  Vector2 box = {Unlimited, Unlimited}) {
    TextLayout layout(TestFonts());
    layout.SetText(text);
    layout.SetStyle(style);
    layout.SetBox(box);
    return layout;
}

/// The lines as they are wrapped, without the spaces between them, divided by "|".
std::string Wrapped(const char* text, float width) {
    // The size is 100, so the widths in the cases below are for letters of that size.
    const ShapedText shaped =
        ShapedText::Of(RichText::Parse(text), TestFonts(), TestFonts().Find(""), 100);
    const TextLines lines = TextLines::Break(shaped, width, 1);
    std::string shown;
    for (const TextLine& line : lines.Lines) {
        if (!shown.empty()) shown += "|";
        for (std::uint32_t i = line.FirstPiece; i < line.PieceEnd; ++i) {
            const TextPiece& piece = lines.Pieces[i];
            // A space that ends a line stays among its pieces, but isn't shown; spaces within the
            // line are.
            const bool isSpaceAtEnd = piece.IsSpace && i + 1 == line.PieceEnd;
            for (std::uint32_t at = piece.Begin; at < piece.End && !isSpaceAtEnd; ++at)
                AppendUtf8(shown, shaped.Characters[at]);
        }
    }
    return shown;
}

TEST(TextLayout, BreaksLinesAsEachLanguageDoes) {
    // A new line at the very end opens one more, empty line, hence the last "|" of "a||b|". A
    // Latin word too wide for any line is split by letters, while an Arabic word stays whole even
    // at a width of 100. "t" and "wo" differ in style but form one word and move to the next line
    // together.
    const struct {
        const char* Name;
        const char* Text;
        float Width;
        const char* Lines;
    } cases[] = {
        {"at spaces", "win the race", 400, "win the|race"},
        {"at new lines", "a\n\nb\n", 400, "a||b|"},
        {"at a hyphen", "Grand-Prix", 300, "Grand-|Prix"},
        {"never inside numbers and units", "km/h -5% 1-2 1,250.5", 10000, "km/h -5% 1-2 1,250.5"},
        {"a word longer than a line, by letters", "so wwwwwwww", 310, "so|wwww|wwww"},
        {"tags do not end words", "one <b>t</b>wo", 250, "one|two"},
        {"French sign stays with its word", "oui non !", 370, "oui|non !"},
        {"no-break space", "a 50\u00a0km", 300, "a|50\u00a0km"},
        {"Japanese between words", "ライダーの能力を見る", 510, "ライダーの|能力を見る"},
        {"Japanese polite prefix stays", "今すぐお試しください", 710, "今すぐ|お試しください"},
        {"Japanese full stop never first", "これが日本。本", 510, "これが|日本。本"},
        {"Japanese bracket never last", "これは「日」本", 410, "これは|「日」本"},
        {"Korean at spaces", "레이스 승리", 350, "레이스|승리"},
        {"Arabic words stay whole", "اربحالسباق", 100, "اربحالسباق"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        EXPECT_EQ(Wrapped(c.Text, c.Width), c.Lines);
    }
}

TEST(TextLayout, RunsTheWayItIsRead) {
    // Where each character begins, from left to right.
    const struct {
        const char* Name;
        const char* Text;
        std::vector<int> Order;
    } cases[] = {
        {"Latin", "abc", {0, 1, 2}},
        {"Arabic", "سبق", {2, 1, 0}},
        {"number in Arabic", "ب 12", {2, 3, 1, 0}},
        {"Arabic in Latin", "a سب c", {0, 1, 3, 2, 4, 5}},
        {"Latin in Arabic", "ب ab", {2, 3, 1, 0}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        const ShapedText shaped =
            ShapedText::Of(RichText::Parse(c.Text), TestFonts(), TestFonts().Find(""), 100);
        TextLines lines = TextLines::Break(shaped, Unlimited, 1);
        // Pieces get their X here, so this must come before they are sorted by it. Within a piece
        // the glyphs already go from left to right.
        lines.Place(Unlimited, HorizontalAlignment::Start);
        std::ranges::sort(lines.Pieces, {}, &PlacedPiece::X);
        std::vector<int> order;
        for (const PlacedPiece& piece : lines.Pieces)
            for (std::uint32_t i = piece.FirstGlyph; i < piece.GlyphEnd; ++i)
                order.push_back(static_cast<int>(shaped.Glyphs[i].Character));
        EXPECT_EQ(order, c.Order);
    }
}

TEST(TextLayout, JoinsArabicLettersAcrossColours) {
    const auto glyphsOf = [](const char* text) {
        std::vector<std::uint32_t> glyphs;
        for (const ShapedGlyph& glyph :
             ShapedText::Of(RichText::Parse(text), TestFonts(), TestFonts().Find(""), 100).Glyphs)
            glyphs.push_back(glyph.Index);
        return glyphs;
    };
    // An Arabic letter's shape depends on its neighbours. If each colour were shaped by itself,
    // the coloured letter and those next to it would lose their joined forms and get other glyphs.
    EXPECT_EQ(glyphsOf("سب<color=red>ا</color>ق"), glyphsOf("سباق"));
    EXPECT_NE(glyphsOf("س ب ا ق"), glyphsOf("سباق"));
}

TEST(TextLayout, FiguresAreEquallyWide) {
    for (const FontData& row : FontTable()) {
        if (!row.Name.starts_with("Game")) continue;
        SCOPED_TRACE(row.Name);
        const TextStyle style{.Font = std::string(row.Name)};
        const float width = Layout("0000", style).PreferredSize().X;
        // Mixed pairs such as 17 and 47 are here because kerning could draw them closer even where
        // the single figures are equally wide.
        for (const char* figures : {"1111", "1717", "4747", "8989", "2356"})
            EXPECT_FLOAT_EQ(Layout(figures, style).PreferredSize().X, width) << figures;
    }
}

TEST(TextLayout, KeepsItsPlaceInTheBox) {
    using H = HorizontalAlignment;
    using V = VerticalAlignment;
    const Vector2 box{400, 200};
    const Vector2 size = Layout("Race").PreferredSize();
    // The room left over beside and above the text. Y points upwards, so text at the top begins at
    // slack.Y and text at the bottom at 0.
    const Vector2 slack = box - size;
    const struct {
        const char* Name;
        const char* Text;
        H Horizontal;
        V Vertical;
        Vector2 Corner;
    } cases[] = {
        {"top left", "Race", H::Left, V::Top, {0, slack.Y}},
        {"middle", "Race", H::Center, V::Middle, slack / 2},
        {"bottom right", "Race", H::Right, V::Bottom, {slack.X, 0}},
        {"start", "Race", H::Start, V::Bottom, {0, 0}},
        {"space at the end hangs over", "Race ", H::Right, V::Bottom, {slack.X, 0}},
        {"start of Arabic", "ب", H::Start, V::Bottom, {box.X, 0}},
        {"Arabic space hangs over on the left", "ب ", H::Start, V::Bottom, {box.X, 0}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        TextLayout text = Layout(c.Text, {.Horizontal = c.Horizontal, .Vertical = c.Vertical}, box);
        // The caret before the first character marks the corner: on the left for Latin, on the
        // right for Arabic, hence box.X there. A space at the end doesn't count towards the width,
        // so it moves neither.
        const TextCaret caret = text.CaretAt(0);
        EXPECT_NEAR(caret.Bottom.X, c.Corner.X, 0.01f);
        EXPECT_NEAR(caret.Bottom.Y, c.Corner.Y, 0.01f);
    }
}

TEST(TextLayout, MakesItselfFit) {
    const char* const text = "A sentence that is far too long for the box it stands in";
    const Vector2 box{300, 50};
    // The right edge of the picture furthest to the right, or 0 if nothing is drawn. Pictures are
    // a little larger than their glyphs, which is why the checks allow for padding.
    const auto right = [](TextLayout& layout) {
        float x = 0;
        for (const TextQuad& quad : layout.Quads())
            x = std::max(x, quad.Max.X);
        return x;
    };
    const float padding = 4;  // around each glyph's picture

    TextLayout shrunk = Layout(text, {.Size = 40, .SmallestSize = 8}, box);
    // Between 15 and 24, well above the 8 that is allowed: the size must not drop straight to the
    // smallest.
    EXPECT_LT(shrunk.FontSize(), 24);
    EXPECT_GT(shrunk.FontSize(), 15);
    EXPECT_LE(right(shrunk), box.X + padding);

    TextLayout cut = Layout(text, {.Size = 40, .Overflow = TextOverflow::Ellipsis}, box);
    EXPECT_EQ(cut.LineCount(), 1);
    EXPECT_LE(right(cut), box.X + padding);
    // The cut must not come too early either: the line with its ellipsis fills all but 60 of the
    // box.
    EXPECT_GT(right(cut), box.X - 60);

    // Also where only lines below are missing.
    TextLayout first = Layout("So\nlong", {.Size = 40, .Overflow = TextOverflow::Ellipsis}, box);
    // Two letters and the ellipsis, which is a single glyph.
    EXPECT_EQ(first.Quads().size(), 3u);

    TextLayout roomy =
        Layout("Fits", {.Size = 40, .SmallestSize = 8, .Overflow = TextOverflow::Ellipsis}, box);
    EXPECT_EQ(roomy.FontSize(), 40);
    EXPECT_EQ(roomy.Quads().size(), 4u);

    // The width that a text asks for is enough.
    TextLayout exact = Layout(text);
    // A width measured without limits must not make the text wrap when it comes back as the box,
    // not even through rounding.
    exact.SetBox(exact.PreferredSize());
    EXPECT_EQ(exact.LineCount(), 1);
}

TEST(TextLayout, CountsAndHidesCharacters) {
    TextLayout text = Layout("<b>a</b>b <sprite=0>c");
    // The icon and the space count as characters, the tags don't. The space draws nothing, so
    // there are four quads for five characters.
    EXPECT_EQ(text.CharacterCount(), 5);
    EXPECT_EQ(text.Quads().size(), 4u);
    text.SetVisibleCharacters(2);
    EXPECT_EQ(text.Quads().size(), 2u);
    text.SetVisibleCharacters(0);
    EXPECT_TRUE(text.Quads().empty());
    EXPECT_EQ(Layout("").CharacterCount(), 0);
    EXPECT_EQ(Layout("").PreferredSize(), Vector2());
}

TEST(TextLayout, FindsCaretsAndCharacters) {
    for (const char* text :
         {"first\nsecond line", "ends with a break\n", "الفوز بالسباق", "", "a ب 12 c"}) {
        SCOPED_TRACE(text);
        TextLayout layout = Layout(text, {.HasTags = false}, {500, 200});
        // Goes up to and including the count, as there is also a caret behind the last character.
        // For the empty text that is the only one.
        for (int i = 0; i <= layout.CharacterCount(); ++i) {
            const TextCaret caret = layout.CaretAt(i);
            // Asks at half the caret's height, well inside its line, so that no neighbouring line
            // can answer.
            const int found = layout.CharacterAt(caret.Bottom + Vector2{0, caret.Height / 2});
            // Where the direction turns, two characters share a place.
            const TextCaret same = layout.CaretAt(found);
            EXPECT_NEAR(same.Bottom.X, caret.Bottom.X, 0.01f) << i;
            EXPECT_EQ(same.Bottom.Y, caret.Bottom.Y) << i;
        }
    }
}

TEST(TextLayout, ColoursFollowTheLabel) {
    const Color half{1, 1, 1, 0.5f};
    // Two icons, so that <sprite=1> exists. The fonts are shared, so the last line of this test
    // takes them out again.
    TestFonts().SetIcons({.Icons = std::vector<IconSheet::Icon>(2)});
    TextLayout text = Layout("a<color=#FF0000>b<sprite=1 tint><sprite=1>", {.Color = half});
    std::vector<Color> colors;
    for (const TextQuad& quad : text.Quads())
        colors.push_back(quad.Color);
    const Color red{1, 0, 0, 0.5f};
    // The label's opacity of 0.5 applies to everything. The tag's red replaces the white for "b"
    // and the tinted icon, but not for the icon without a tint. The order of the quads isn't part
    // of the check.
    EXPECT_THAT(colors, testing::UnorderedElementsAre(half, red, red, half));
    TestFonts().SetIcons({});
}

// Takes the place of a display's textures and counts what is sent. The size check says that a
// pixel is one byte.
class CountingTextures : public UnseenTextures {
public:
    void Update(TextureId, int, int, TextureSize size, std::span<const std::byte> pixels) override {
        EXPECT_EQ(pixels.size(), static_cast<std::size_t>(size.Width * size.Height));
        ++Updates;
    }
    int Updates = 0;
};

TEST(TextPainter, SendsEachGlyphOnceAndDrawsInOneStep) {
    Fonts fonts;
    CountingTextures textures;
    TextPainter painter(fonts, textures);
    TextLayout text(fonts);
    text.SetText("Lap 12");
    DrawList list;
    // The text is drawn at half opacity and then again in full. The second time no glyph is new,
    // so there is still one update, and both go into one batch.
    painter.Add(list, text, {}, 0.5f);
    painter.Add(list, text, {});
    EXPECT_EQ(textures.Updates, 1);
    ASSERT_EQ(list.Batches.size(), 1u);
    // Two texts of five visible glyphs, the space having none, with two triangles of three indices
    // each.
    EXPECT_EQ(list.Batches[0].IndexCount, 2 * 5 * 6u);
    // 0.5 × 255 = 127.5, rounded up.
    EXPECT_EQ(list.Vertices[0].Tint.A, 128);
    // The first row of a picture is its top.
    EXPECT_LT(list.Vertices[0].Position.Y, list.Vertices[2].Position.Y);
    EXPECT_GT(list.Vertices[0].TexCoord.Y, list.Vertices[2].TexCoord.Y);

    CountingTextures ofNextDisplay;
    TextPainter(fonts, ofNextDisplay).Add(list, text, {});
    // What has been sent isn't remembered by the fonts: the same ones with a new painter and new
    // textures send their glyphs again.
    EXPECT_EQ(ofNextDisplay.Updates, 1);
}

TEST(TextLayout, MissingFontsShowBoxesAndSaySoOnce) {
    std::vector<std::string> lines;
    // The log belongs to the whole program, so the console is switched back on and the listener
    // removed at the end.
    Log::SetConsole(false);
    Subscription listener =
        Log::Written().Add([&](const LogLine& line) { lines.push_back(line.Text); });
    Fonts none("/no/such/folder");
    TextLayout text(none);
    text.SetText("Race 1");
    // Each visible character still gets a quad and a width, so a layout doesn't collapse without
    // fonts. One line in the log stands for all of them.
    EXPECT_EQ(text.Quads().size(), 5u);
    EXPECT_GT(text.PreferredSize().X, 50);
    EXPECT_EQ(lines.size(), 1u);
    listener.Remove();
    Log::SetConsole(true);
}

}  // namespace
}  // namespace Engine

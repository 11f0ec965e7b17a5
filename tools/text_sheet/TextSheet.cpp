// Writes pictures of texts, drawn without a graphics card: text_sheet FOLDER
// Look at them after a change to fonts, shaping or layout.
#define STB_IMAGE_WRITE_IMPLEMENTATION
#include <stb/stb_image_write.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <string>
#include <vector>

#include "engine/ui/text/TextLayout.h"

namespace Engine {
namespace {

constexpr Color Background{0.10f, 0.11f, 0.13f, 1};
constexpr Color Panel{0.15f, 0.165f, 0.19f, 1};
constexpr Color Accent{1.0f, 0.42f, 0.12f, 1};

// A canvas in memory with its origin at the top left and rows stored from the top down. Fill and
// Draw hand a rectangle and a paint function to ForPixels, which clips and blends; later calls
// cover earlier ones. Write saves the result.
class Picture {
public:
    Picture(int width, int height) : _width(width), _height(height) {
        _pixels.assign(static_cast<std::size_t>(width * height), Background);
    }

    void Fill(Vector2 min, Vector2 size, Color color) {
        ForPixels(min, min + size, [&](Vector2) { return color; });
    }

    /// `corner` is the bottom left of the text's box, counted from the picture's top left.
    void Draw(TextLayout& text, const GlyphAtlas& atlas, Vector2 corner) {
        // Text counts Y upwards from the bottom of its box, the picture counts it downwards, so Y
        // is subtracted.
        const auto place = [&](Vector2 point) {
            return Vector2{corner.X + point.X, corner.Y - point.Y};
        };
        for (const TextQuad& quad : text.Quads()) {
            // The flip swaps top and bottom: the quad's largest Y becomes the smallest in the
            // picture. Taking Min.Y here would leave ForPixels an empty range.
            const Vector2 min = place({quad.Min.X, quad.Max.Y});
            const Vector2 max = place({quad.Max.X, quad.Min.Y});
            ForPixels(min, max, [&](Vector2 at) {
                // Runs from 0 to 1 across the quad, from its upper left. Pixel centres at the rim
                // may lie slightly outside that range.
                const Vector2 share{(at.X - min.X) / (max.X - min.X),
                                    (at.Y - min.Y) / (max.Y - min.Y)};
                if (quad.Page == TextQuad::IconPage) return Icon(quad, share);
                const Vector2 tex = quad.TexMin + (quad.TexMax - quad.TexMin) * share;
                // Texels under one pixel, as the reach of the field on both sides.
                const float texels =
                    (quad.TexMax.X - quad.TexMin.X) * GlyphAtlas::PageSize / (max.X - min.X);
                // The field changes by 1 over Padding texels, so this is its change across one
                // pixel of the picture.
                const float pixel = texels / GlyphAtlas::Padding;
                // An edge fades over at least one pixel, which keeps small text smooth; a soft
                // shadow or glow asks for more.
                const float fade = std::max(pixel, quad.Softness);
                // A stored 0.5 is the outline and becomes 0, with the inside positive. Weight
                // shifts the outline outwards when it is positive.
                const float inside = Sample(atlas.Pixels(quad.Page), tex) * 2 - 1 + quad.Weight;
                // The outline itself is half covered. With a fade of 0.25, a value of 0.0625 gives
                // 0.0625 / 0.25 + 0.5 = 0.75, and 0.125 or more covers fully.
                const float cover = std::clamp(inside / fade + 0.5f, 0.0f, 1.0f);
                return quad.Color.WithAlpha(quad.Color.A * cover);
            });
        }
    }

    void Write(const std::string& path) const {
        std::vector<unsigned char> bytes;
        // Only three channels are written, as alpha stays 1 in the picture. Adding 0.5 rounds to
        // the nearest byte: 0.42 * 255 = 107.1 becomes 107. Shares have to lie between 0 and 1 to
        // fit.
        for (const Color& pixel : _pixels)
            for (const float share : {pixel.R, pixel.G, pixel.B})
                bytes.push_back(static_cast<unsigned char>(share * 255 + 0.5f));
        stbi_write_png(path.c_str(), _width, _height, 3, bytes.data(), _width * 3);
        std::printf("%s\n", path.c_str());
    }

private:
    // Reads the field between texels by mixing the four nearest ones, first along X and then along
    // Y.
    static float Sample(const std::vector<std::uint8_t>& page, Vector2 tex) {
        constexpr int Size = GlyphAtlas::PageSize;
        // Texel centres lie at halves, so half a texel is taken off: position 10.75 becomes 10.25,
        // three parts of texel 10 and one of texel 11.
        const float x = tex.X * Size - 0.5f;
        const float y = tex.Y * Size - 0.5f;
        const auto texel = [&](float column, float row) {
            // At the page's border the neighbour would lie outside, so the border texel is used
            // again.
            const int cx = std::clamp(static_cast<int>(column), 0, Size - 1);
            const int cy = std::clamp(static_cast<int>(row), 0, Size - 1);
            return static_cast<float>(page[static_cast<std::size_t>(cy * Size + cx)]) / 255;
        };
        const float left = std::floor(x);
        const float top = std::floor(y);
        const float upper = std::lerp(texel(left, top), texel(left + 1, top), x - left);
        const float lower = std::lerp(texel(left, top + 1), texel(left + 1, top + 1), x - left);
        return std::lerp(upper, lower, y - top);
    }

    /// A disc with a hole stands for every icon.
    static Color Icon(const TextQuad& quad, Vector2 share) {
        // The distance from the centre is doubled, so 1 is reached at the middle of each side and
        // the disc stays within the quad.
        const float radius = (share - Vector2{0.5f, 0.5f}).Length() * 2;
        const bool isInside = radius < 0.9f && radius > 0.3f;
        return quad.Color.WithAlpha(isInside ? quad.Color.A : 0);
    }

    // Calls paint with the centre of each pixel that the rectangle touches: from 10.3 to 12.2
    // these are columns 10, 11 and 12. Parts outside the picture are cut off, and a rectangle
    // wholly outside paints nothing.
    template <class Paint>
    void ForPixels(Vector2 min, Vector2 max, Paint paint) {
        const int left = std::max(0, static_cast<int>(std::floor(min.X)));
        const int right = std::min(_width, static_cast<int>(std::ceil(max.X)));
        const int top = std::max(0, static_cast<int>(std::floor(min.Y)));
        const int bottom = std::min(_height, static_cast<int>(std::ceil(max.Y)));
        for (int y = top; y < bottom; ++y)
            for (int x = left; x < right; ++x) {
                Color& pixel = _pixels[static_cast<std::size_t>(y * _width + x)];
                const Color over =
                    paint({static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f});
                // The paint's alpha is only the share of the mix. Making its colour opaque first
                // keeps the pixel's own alpha at 1.
                pixel = Lerp(pixel, over.WithAlpha(1), over.A);
            }
    }

    int _width;
    int _height;
    std::vector<Color> _pixels;
};

// One text of a sheet. Inside Picture the same name means the function that reads the atlas.
struct Sample {
    std::string Text;
    TextStyle Style;
    float Height = 0;  // of the box; 0 takes what the text needs
};

// Stacks the texts in one column, in two passes: the first measures them, because the picture
// needs its height before anything can be drawn, and the second draws. The samples are a copy, so
// the heights filled in here don't reach the caller.
void WriteSheet(Fonts& fonts, const std::string& path, std::vector<Sample> samples) {
    constexpr float Margin = 36;
    constexpr float Width = 1080 - 2 * Margin;
    std::vector<TextLayout> texts;
    float height = Margin;
    for (Sample& sample : samples) {
        // The reference is good for this round only, as the next emplace_back may move the
        // layouts.
        TextLayout& text = texts.emplace_back(fonts);
        text.SetText(sample.Text);
        text.SetStyle(sample.Style);
        if (sample.Height == 0) sample.Height = text.PreferredSize(Width).Y;
        text.SetBox({Width, sample.Height});
        // The gap of 16 must match the one in the drawing loop. Two boxes of 50 give 36 + 66 + 66
        // = 168, and the lower margin makes it 204.
        height += sample.Height + 16;
    }
    Picture picture(1080, static_cast<int>(height + Margin));
    float y = Margin;
    for (std::size_t i = 0; i < texts.size(); ++i) {
        picture.Fill({Margin, y}, {Width, samples[i].Height}, Panel);
        // Draw wants the bottom left corner, so the box's height is added to its top.
        picture.Draw(texts[i], fonts.Atlas, {Margin, y + samples[i].Height});
        y += samples[i].Height + 16;
    }
    picture.Write(path);
}

// Covers accents, text that wraps without spaces, and right-to-left text with numbers and brackets
// inside.
const char* const Languages[] = {
    "English: Win the race and collect 1,250 points! The fastest lap was 1:23.456.",
    "Français : Gagnez la course et récoltez des points ! « À l’assaut du circuit »",
    "Español: ¡Gana la carrera y consigue puntos! ¿Listo para la próxima temporada?",
    "Deutsch: Gewinne das Rennen und sammle Punkte! Höchstgeschwindigkeit: 280 km/h",
    "Italiano: Vinci la gara e raccogli punti! È più veloce di così?",
    "Português: Vença a corrida e ganhe pontos! A próxima estação começa amanhã.",
    "Bahasa Indonesia: Menangkan balapan dan kumpulkan poin! Siap untuk musim berikutnya?",
    "Türkçe: Yarışı kazan ve puan topla! İlk sıradaki ığdırlı şampiyon final çizgisinde.",
    "日本語：レースに勝ってポイントを集めよう！「チャンピオンシップ」は明日からスタート。新しいバイ"
    "クを手に入れて、ランキング１位を目指そう。",
    "한국어: 레이스에서 승리하고 포인트를 모으세요! 새로운 시즌이 내일 시작됩니다. 최고의 팀을 "
    "만들어 보세요.",
    "العربية: اربح السباق واجمع 1,250 نقطة! أسرع لفة كانت 1:23.456 (رقم قياسي جديد). يبدأ الموسم "
    "القادم غدًا، فاستعد مع فريقك.",
    "Русский: Выиграй гонку и собери очки! Новый сезон — уже завтра. Объявление: съёмка финиша.",
};

// Writes the sheets one after another with the same fonts, so their glyphs gather in one atlas.
void WriteAll(const std::string& folder) {
    Fonts fonts;
    // Eleven empty icons make the numbers 0 to 10 known, while 99 in the tags below stays unknown.
    // Their pictures aren't needed, since Picture draws a disc for them.
    fonts.SetIcons({.Icons = std::vector<IconSheet::Icon>(11)});

    std::vector<Sample> languages;
    for (const char* text : Languages)
        languages.push_back({text, {.Size = 36}});
    WriteSheet(fonts, folder + "/languages.png", languages);
    // The heights here are still 0, because WriteSheet filled in its own copy. So the second sheet
    // measures the texts afresh in the new font.
    for (Sample& sample : languages)
        sample.Style = {.Font = "GameDisplay-Bold SDF", .Size = 26};
    WriteSheet(fonts, folder + "/languages_display.png", languages);

    const TextStyle title{.Font = "GameDisplay-Bold SDF", .Size = 72};
    // Besides ordinary tags these hold awkward ones: an unknown tag, a closing tag with a value, a
    // tag left open where tags are off, and characters without a glyph.
    std::vector<Sample> tags = {
        {"GRAND PRIX 2031", title},
        {"Plain, <b>bold</b>, <color=red>red</color>, <color=green>green</color>, "
         "<color=cyan>cyan</color>, "
         "<color=purple>purple</color>, <color=#FFB020>own</color>, <i>unknown</i>",
         {}},
        {"1,250 <sprite=0>  <color=#FFB020>30 <sprite=1 tint></color>  7 <sprite=3 "
         "color=#40E0E0FF>  "
         "280 <size=22>km/h</size>  <size=150%>P1</size>",
         {}},
        {"<font=GameDisplay-LightExpanded SDF><size=125%>Maren</size></font>\n"
         "<font=GameDisplay-MediumExpanded SDF>Holtkamp</font>",
         {.Size = 48}},
        {"<font=GameText-Bold SDF>7</font=GameText-Bold SDF>/12 <font=\"GameDisplay-Bold SDF\">LVL "
         "12</font>",
         {}},
        {"0123456789\n1111111111\n8:08.888 +1.111", {.Font = "GameDisplay-Bold SDF", .Size = 48}},
        {"<b>Max</b> <color=red>as typed", {.HasTags = false}},
        {"Outline and shadow",
         {.Font = "GameDisplay-Bold SDF",
          .Size = 80,
          .Color = Accent,
          .OutlineWidth = 0.05f,
          .ShadowColor = {0, 0, 0, 0.7f},
          .ShadowOffset = {0.04f, -0.08f}}},
        {"A glow", {.Size = 64, .ShadowColor = Accent, .ShadowOffset = {}, .ShadowSoftness = 0.1f}},
        {"Characters that no font has: \U000F0000\U000F0001 and an unknown icon <sprite=99>.", {}},
    };
    WriteSheet(fonts, folder + "/tags.png", tags);

    const std::string longText =
        "The rider in front brakes later than you, but your tyres are fresher: wait for the last "
        "corner.";
    const std::string arabic =
        "يبدأ الموسم القادم غدًا، فاستعد مع فريقك Gridvane وسجّل 250 نقطة في السباق الأول.";
    // A third value fixes the box's height, which gives vertical alignment, the ellipsis and
    // shrinking from size 60 towards 20 something to work against. The others grow with their
    // text.
    std::vector<Sample> boxes = {
        {longText, {.Horizontal = HorizontalAlignment::Center}},
        {longText, {.Horizontal = HorizontalAlignment::Right}},
        {arabic, {}},
        {arabic, {.Horizontal = HorizontalAlignment::Left}},
        {"Top", {.Vertical = VerticalAlignment::Top}, 80},
        {"Bottom",
         {.Horizontal = HorizontalAlignment::Right, .Vertical = VerticalAlignment::Bottom},
         80},
        {longText, {.IsWrapped = false, .Overflow = TextOverflow::Ellipsis}},
        {longText + " " + longText, {.Overflow = TextOverflow::Ellipsis}, 90},
        {arabic + " " + arabic, {.Overflow = TextOverflow::Ellipsis}, 50},
        {longText, {.Size = 60, .SmallestSize = 20}, 80},
        {longText, {.Size = 60, .SmallestSize = 20, .IsWrapped = false}, 80},
        {"Donaudampfschifffahrtselektrizitätenhauptbetriebswerkbauunterbeamtengesellschaft",
         {.Size = 48}},
        {longText, {.LineHeight = 1.5f}},
    };
    WriteSheet(fonts, folder + "/boxes.png", boxes);

    std::vector<Sample> sizes;
    // These lines don't wrap, so the largest may run past the right edge, where ForPixels cuts
    // them.
    for (const float size : {10.0f, 12.0f, 14.0f, 18.0f, 24.0f, 36.0f, 60.0f, 110.0f, 220.0f})
        sizes.push_back({"Sharp at " + std::to_string(static_cast<int>(size)) + " レース",
                         {.Size = size, .IsWrapped = false}});
    WriteSheet(fonts, folder + "/sizes.png", sizes);
    // Counted last, so that it includes the glyphs of each sheet above.
    std::printf("%d atlas pages\n", fonts.Atlas.PageCount());
}

}  // namespace
}  // namespace Engine

// Without an argument the sheets go to the current folder. A given folder must already exist, as
// writing a picture doesn't create it.
int main(int count, char** words) {
    Engine::WriteAll(count > 1 ? words[1] : ".");
}

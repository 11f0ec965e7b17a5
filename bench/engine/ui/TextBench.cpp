#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <string>

#include "engine/ui/text/TextLayout.h"

namespace Engine {
namespace {

Fonts& SharedFonts() {
    static Fonts fonts;
    return fonts;
}

/// A label of 60 characters that gets another text each time. To be done in 30 µs.
void Label(benchmark::State& state, const char* pattern) {
    TextLayout text(SharedFonts());
    text.SetBox({600, 200});
    int number = 0;
    for (auto _ : state) {
        // Digits keep the glyphs known, while the words with them are new.
        text.SetText(fmt::format(fmt::runtime(pattern), ++number % 1000000));
        benchmark::DoNotOptimize(text.Quads().data());
    }
}

const char* const English = "Win race {:06} with a lead of two seconds and take 500 coins!";
const char* const Arabic = "اربح السباق {:06} بفارق ثانيتين واجمع خمسمئة قطعة نقدية الآن!";
const char* const Japanese =
    "第{:06}"
    "レースで二秒の差をつけて勝利し、五百枚のコインを手に入れよう。新しいバイクも待っているぞ。";

BENCHMARK_CAPTURE(Label, English, English)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Label, Tags,
                  "<b>Win race {:06}</b> with a <color=red>lead of two</color> seconds <sprite=0>")
    ->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Label, Arabic, Arabic)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Label, Japanese, Japanese)->Unit(benchmark::kMicrosecond);

/// Every word is new to the shaper, as on the first sight of a screen.
void UnknownWords(benchmark::State& state) {
    TextLayout text(SharedFonts());
    text.SetBox({600, 200});
    int n = 0;
    for (auto _ : state) {
        ++n;
        text.SetText(
            fmt::format("w{0} race{0} with{0} lead{0} two{0} sec{0} and{0} take{0}", n % 1000000));
        benchmark::DoNotOptimize(text.Quads().data());
    }
}
BENCHMARK(UnknownWords)->Unit(benchmark::kMicrosecond);

/// Drawing a glyph's distance field when it first appears.
void NewGlyph(benchmark::State& state, const char* fontName, char32_t first) {
    const Font& font = *SharedFonts().Find(fontName);
    std::uint32_t offset = 0;
    for (auto _ : state) {
        const std::uint32_t glyph = font.GlyphOf(first + offset++ % 64);
        benchmark::DoNotOptimize(DistanceField::Of(font.OutlineOf(glyph, GlyphAtlas::SamplingSize),
                                                   GlyphAtlas::Padding));
    }
}
BENCHMARK_CAPTURE(NewGlyph, Latin, "GameText-Bold SDF", U'A')->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(NewGlyph, Kanji, "CJK Bold", U'輸')->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine

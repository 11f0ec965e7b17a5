/*
 * Pins how numbers become text, with a fixed count of decimals, with a pattern or with as few
 * digits as needed. The tables pair a value with its exact text, and the culture test shows that
 * separators come from the culture handed in.
 */
#include "engine/base/NumberText.h"
#include "support/Languages.h"

#include <gtest/gtest.h>

#include <limits>

namespace Engine {
namespace {

TEST(NumberText, FixedDecimalsRoundHalvesAwayFromZero) {
    const struct {
        double Value;
        int Decimals;
        const char* Text;
    } cases[] = {
        {1.25, 1, "1.3"},
        {-1.25, 1, "-1.3"},
        {0.5, 0, "1"},
        {2.5, 0, "3"},
        {1.005, 2, "1.00"},  // lies just below the half
        {999.999, 0, "1000"},
        {0.04, 1, "0.0"},
        {-0.04, 1, "0.0"},
        {1e18 / 1e15, 1, "1000.0"},
        {0.1f * 100, 3, "10.000"},
        {12.0, 3, "12.000"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Text);
        // A value that rounds to zero loses its sign, so -0.04 with one decimal gives 0.0 and not
        // -0.0.
        EXPECT_EQ(FixedText(c.Value, c.Decimals), c.Text);
    }
    EXPECT_EQ(FixedText(std::numeric_limits<double>::quiet_NaN(), 1), "NaN");
}

TEST(NumberText, PatternsShowWhatTheyName) {
    const struct {
        double Value;
        const char* Pattern;
        const char* Text;
    } cases[] = {
        {0, "#,##0.###", "0"},
        {999, "#,##0.###", "999"},
        {99999, "#,##0.###", "99,999"},
        {-1234567.5, "#,##0.###", "-1,234,567.5"},
        {12.5, "0.# km", "12.5 km"},
        {3, "0.# km", "3 km"},
        {0.8f, "0.# km", "0.8 km"},
        {12.34, "0.#", "12.3"},
        {7, "00", "07"},
        {123, "00", "123"},
        {0.256, "0.0%", "25.6%"},
        {1e307, "0%", "Infinity"},
        {1.5, "0.00#", "1.50"},
        {0.25, "#.##", ".25"},
        {-0.01, "0.#", "0"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Pattern);
        // A percent pattern multiplies by 100 first: 0.256 becomes 25.6, while 1e307 becomes
        // 1e309, beyond the largest double, and reads as Infinity.
        EXPECT_EQ(NumberText(c.Value, c.Pattern), c.Text);
    }
}

TEST(NumberText, CulturesHaveTheirOwnSeparators) {
    ReadLanguages();
    EXPECT_EQ(NumberText(1234567.5, "#,##0.#", Culture::Of("de")), "1.234.567,5");
    EXPECT_EQ(FixedText(1.25, 1, Culture::Of("fr-CA")), "1,3");
    EXPECT_EQ(ShortestText(0.5f, Culture::Of("ru")), "0,5");
}

TEST(NumberText, ShortestTextHasNoIdleDigits) {
    // Widened to double, 0.1f is about 0.10000000149, so the digits must be chosen at float
    // precision.
    EXPECT_EQ(ShortestText(0.1f), "0.1");
    EXPECT_EQ(ShortestText(3.0f), "3");
    EXPECT_EQ(ShortestText(-0.0f), "0");
    EXPECT_EQ(ShortestText(83.4567), "83.4567");
}

}  // namespace
}  // namespace Engine

/*
 * Pins down how a stat grows with the level of its card and how the tag in a rider's short name is
 * set in bold.
 */
#include <gtest/gtest.h>

#include "game/tables/cards/PilotData.h"
#include "game/tables/cards/StatsCalculator.h"

namespace Orvane {
namespace {

using namespace StatsSystem;
using enum StatsType;

// 50 × 1.1⁴ is 73.2 and gives 73, while 50 × 1.1⁹ is 117.9 and gives 118, so results are rounded
// and not cut. A weight of 0.9 changes nothing, and huge results stop at 1'000'000'000.
TEST(StatsCalculatorTest, AWeightAboveOneCountsOnceForEachLevel) {
    constexpr struct {
        float Base;
        float Weight;
        std::uint32_t Level;
        std::uint32_t Result;
    } Cases[] = {
        {50, 1.1f, 2, 55},  {50, 1.1f, 5, 73},  {50, 1.1f, 10, 118},           {10, 1.1f, 3, 12},
        {7, 1.25f, 10, 52}, {30, 0.9f, 10, 30}, {50, 1e9f, 10, 1'000'000'000},
    };
    for (const auto& c : Cases)
        EXPECT_EQ(StatsCalculator::GetStatAtLevel(c.Level, c.Base, c.Weight), c.Result)
            << c.Base << " at level " << c.Level;
    // STAMINA has no weight and keeps its 7.
    const StatValues stats =
        StatsCalculator::GetCalculatedStats({{SPEED, 50u}, {STAMINA, 7u}}, {{SPEED, 1.1f}}, 2);
    EXPECT_EQ(stats, (StatValues{{SPEED, 55u}, {STAMINA, 7u}}));
}

// A tag is exactly three letters after a space. Letters count, not bytes: ÅSÉ takes five bytes in
// UTF-8.
TEST(PilotDataTest, ItsTagIsBold) {
    constexpr std::pair<const char*, const char*> Cases[] = {
        {"T VAR", "T <font=\"GameText-Bold SDF\">VAR</font>"},
        {"Ö ÅSÉ", "Ö <font=\"GameText-Bold SDF\">ÅSÉ</font>"},
        {"T VARR", "T VARR"},
        {"TVAR", "TVAR"},
        {"", ""},
    };
    PilotData pilot;
    for (const auto& [name, shown] : Cases) {
        pilot.ShortName = name;
        EXPECT_EQ(pilot.GetBoldPatternShortName(), shown);
    }
}

}  // namespace
}  // namespace Orvane

/*
 * Checks the free helpers for numbers, lists, times, random picks, name filtering and table
 * lookups, mostly at their limits. The tests are independent of each other, but some change state
 * shared by the process: the random generator, the clock and the list of masked terms. The clock
 * and the terms are put back at the end of their tests.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "game/core/constants/UIColors.h"
#include "game/core/text/Icon.h"
#include "game/core/text/OthersName.h"
#include "game/core/text/ProfanityFilter.h"
#include "game/core/text/ValueKeys.h"
#include "game/core/time/TimeExtensions.h"
#include "game/core/time/TimeResetUtils.h"
#include "game/core/utils/IntExtensions.h"
#include "game/core/utils/ListExtensions.h"
#include "game/core/utils/MathExtensions.h"
#include "game/core/utils/PlayerExtensions.h"
#include "game/core/utils/SecondOrderDynamics.h"
#include "game/core/utils/WeightedPick.h"
#include "game/tables/circuits/Tyres.h"
#include "game/tables/circuits/Weathers.h"

namespace Orvane::Utils {
namespace {

using Engine::DateTime;
using Engine::DateTimeKind;
using Engine::TimeSpan;

TEST(Amounts, AreShortAndRound) {
    // Up to 99999 the number is written out with commas, from 100000 in whole thousands, from a
    // million with one decimal. The unit is chosen before rounding, so 999999 becomes 1000k and
    // not 1.0M. Halves go up: 150.5 gives 151k. Past the last unit the number itself grows, as
    // 1e18 shows.
    const std::pair<double, const char*> cases[] = {
        {0, "0"},         {999, "999"},        {1000, "1,000"},    {99999, "99,999"},
        {100000, "100k"}, {999999, "1000k"},   {1000000, "1.0M"},  {1250000, "1.3M"},
        {150500, "151k"}, {-1500000, "-1.5M"}, {1e18, "1000.0Qa"},
    };
    for (const auto& [number, text] : cases)
        EXPECT_EQ(ToDisplayString(number), text);
    // 12 and 111 take "th" in spite of their last digits, and 0 gets no ending.
    EXPECT_EQ(ToOrdinal(1) + ToOrdinal(12) + ToOrdinal(23) + ToOrdinal(111) + ToOrdinal(0),
              "1st12th23rd111th0");
    EXPECT_EQ(ToSignedString(3) + ToSignedString(0u) + ToSignedString(-2.5f), "+30-2.5");
    EXPECT_EQ(ToKilometersString(12500), "12.5 km");
    EXPECT_EQ(ToPercentage(0.256f, 1), "25.6%");
}

TEST(Amounts, PercentagesStayInRangeAndRoundHalvesToEven) {
    EXPECT_EQ(ApplyPercent(100, 15), 115u);
    // Taking off 150 percent would give -50, which is held at 0; the last case is held at the
    // largest 32-bit value in the same way.
    EXPECT_EQ(ApplyPercent(100, -150), 0u);
    // 10.5 goes to 10 and 31.5 to 32, the even neighbour each time.
    EXPECT_EQ(ApplyPercent(10, 5), 10u);
    EXPECT_EQ(ApplyPercent(30, 5), 32u);
    EXPECT_EQ(ApplyPercent(4294967295u, 10), 4294967295u);
}

TEST(MathExtensions, WrapsAndPacks) {
    // For whole numbers both ends belong to the range, so 0 to 5 has six values and 7 becomes 1.
    // For floats the upper end is already the lower one again, so 5 becomes 0. Swapped bounds and
    // infinity give the first bound.
    EXPECT_EQ(Repeat(7, 0, 5), 1);
    EXPECT_EQ(Repeat(-1, 0, 5), 5);
    EXPECT_EQ(Repeat(3, 5, 0), 5);
    EXPECT_FLOAT_EQ(Repeat(5.0f, 0.0f, 5.0f), 0);
    EXPECT_FLOAT_EQ(Repeat(INFINITY, 1.0f, 5.0f), 1);
    // Halves go to the even number: 2 + 4 - 2 = 4.
    EXPECT_EQ(ToInt(2.5f) + ToInt(3.5f) + ToInt(-2.5f), 4);
    EXPECT_EQ(ToByte01(0.5f), 128);
    EXPECT_EQ(ToByte(1), 255);
    // 1 does not survive the way through a byte: 255 reads back as 127 / 128.
    EXPECT_FLOAT_EQ(ToFloat(ToByte(1)), 0.9921875f);
    EXPECT_EQ(ToByte(-2), 0);
}

TEST(WeightedPick, FollowsTheWeights) {
    // The fixed seed gives the same draws in each run. A weight of 1 out of 4 should win about
    // 1000 of 4000.
    Engine::Random::Shared() = Engine::Random(1);
    int light = 0;
    for (int i = 0; i < 4000; ++i)
        light += GetRandomIndex({1, 3}) == 0;
    EXPECT_NEAR(light, 1000, 100);
    EXPECT_EQ(GetRandomIndex({}), -1);
    EXPECT_EQ(GetRandomIndex({0, 0, 0}), 0);

    const Engine::OrderedMap<Rarity, float> weights = {
        {Rarity::COMMON, 60.0f}, {Rarity::RARE, 30.0f}, {Rarity::EPIC, 10.0f}};
    // Asking for five of three gives each of the three once.
    EXPECT_EQ(GetRandomWithoutDuplicates(weights, 5),
              (std::vector<Rarity>{Rarity::EPIC, Rarity::RARE, Rarity::COMMON}));
    EXPECT_THROW(GetRandomWithoutDuplicates(weights, -1), Engine::InvalidOperation);
    // Negative and NaN weights must still end in a full result.
    const Engine::OrderedMap<Rarity, float> broken = {{Rarity::RARE, -30.0f}, {Rarity::EPIC, NAN}};
    EXPECT_EQ(GetRandomWithoutDuplicates(broken, 2).size(), 2u);
}

TEST(ListExtensions, GiveTheDefaultForWhatIsNotThere) {
    std::vector<int> list = {4, 0, 6};
    int found = 1;
    EXPECT_FALSE(
        TryFind(list, [](int n) { return n == 0; }, found));  // the match equals the default
    EXPECT_EQ(SafeGet(list, 7) + SafeGet(list, -1), 0);
    // The draw is among the first one only, so it has to be the 4. A count of 0 gives the default
    // and removes nothing, which the size of 2 confirms.
    EXPECT_EQ(PopRandomFirst(list, 1), 4);
    EXPECT_EQ(PopRandomFirst(list, 0), 0);
    EXPECT_EQ(list.size(), 2u);
    EXPECT_FALSE(AddUnique(list, 6));
}

TEST(PlayerExtensions, AFoundPlayerBecomesTexts) {
    Engine::Cloud::FoundPlayer player{
        "p7", {{"score", Engine::Cloud::Item("12")}, {"name", Engine::Cloud::Item(R"("Ada")")}}};
    const Engine::OrderedMap<std::string, std::string> texts = {
        {"id", "p7"}, {"score", "12"}, {"name", "Ada"}};
    // Texts lose their JSON quotes, and the player's own id is added under "id". An item with that
    // key would clash with it, so the conversion throws.
    EXPECT_EQ(ToDict(player), texts);
    player.Items["id"] = Engine::Cloud::Item("1");
    EXPECT_THROW(ToDict(player), Engine::InvalidOperation);
}

TEST(Times, ReadAsRaceTimesAndGaps) {
    // The time span is cut to hundredths, .456 to .45, while the float is rounded to thousandths,
    // .4567 to .457.
    EXPECT_EQ(TimeExtensions::ToRaceTimeString(TimeSpan::FromSeconds(83.456)), "1:23.45");
    EXPECT_EQ(TimeExtensions::ToRaceTimeString(83.4567f), "1:23.457");
    EXPECT_EQ(TimeExtensions::ToShortestRaceTimeString(9.5f), "9.500");
    EXPECT_EQ(TimeExtensions::ToGapString(1.234f), "+1.23");
    EXPECT_EQ(TimeExtensions::ToGapString(75.3f), "+1:15.30");
    EXPECT_EQ(TimeExtensions::ToGapString(NAN), "-");
    // Infinity and the largest float both stand for no time.
    for (const float none : {INFINITY, std::numeric_limits<float>::max()})
        EXPECT_EQ(TimeExtensions::ToRaceTimeString(none), "N/A");
    EXPECT_EQ(TimeExtensions::ToReadableString(TimeSpan::FromSeconds(59)), "0m 59s");
    EXPECT_EQ(TimeExtensions::ToReadableString(TimeSpan::FromHours(53.5)), "2d 5h");
}

TEST(Times, ResetsComeAtMidnightAndNoonUtc) {
    using namespace TimeReset::Utils;
    const auto at = [](int hour, int minute, int second) {
        return DateTime(2026, 7, 3, hour, minute, second, DateTimeKind::Utc);
    };
    const auto setClock = [](const DateTime& now) { Engine::Time::SetUtcTicks(now.Ticks()); };
    setClock(at(11, 59, 30));
    EXPECT_EQ(GetTimeUntilNextReset(TimeResetType::MidDay), TimeSpan::FromSeconds(30));
    EXPECT_EQ(GetTimeUntilNextReset(TimeResetType::Daily), TimeSpan::FromSeconds(12 * 3600 + 30));
    EXPECT_EQ(GetTimeUntilNextReset(TimeResetType::None), TimeSpan::Never());
    setClock(at(12, 0, 0));
    // The MidDay type resets at noon and at midnight, so exactly at noon the next one is 12 hours
    // away.
    EXPECT_EQ(GetTimeUntilNextReset(TimeResetType::MidDay), TimeSpan::FromHours(12));
    // A reset is due when one lies after the given time and not after now. A time exactly on the
    // reset counts as already done: 12:00 is not due, 11:00 is.
    EXPECT_TRUE(IsResetDue(at(11, 0, 0), TimeResetType::MidDay));
    EXPECT_FALSE(IsResetDue(at(12, 0, 0), TimeResetType::MidDay));
    EXPECT_FALSE(IsResetDue(at(0, 0, 0), TimeResetType::Daily));
    EXPECT_TRUE(IsResetDue(at(0, 0, 0) - TimeSpan::FromMinutes(1), TimeResetType::Daily));
    Engine::Time::Reset();
}

TEST(SecondOrderDynamics, OvershootsAndSettles) {
    // With a step of zero time the value stays at its start, and even the first real step still
    // returns 0. The value then swings past the target to about 1.37 and has settled after 600
    // steps, which are 10 s.
    SecondOrderDynamics spring(0.9f, 0.4f, 2, {});
    EXPECT_EQ(spring.Update(0, {9, 9, 9}).X, 0);
    const Engine::Vector3 target{1, 0, 0};
    EXPECT_EQ(spring.Update(1 / 60.0f, target).X, 0);
    float highest = 0;
    float last = 0;
    for (int i = 0; i < 600; ++i)
        highest = std::max(highest, last = spring.Update(1 / 60.0f, target).X);
    EXPECT_NEAR(highest, 1.37f, 0.02f);
    EXPECT_NEAR(last, 1, 0.01f);
}

TEST(ProfanityFilter, MasksTermsAndLeavesWordsThatOnlyHoldShortOnes) {
    using Profanity::ProfanityFilter;
    Engine::Log::SetConsole(false);
    ProfanityFilter::Clear();
    // Five terms remain: case and outer spaces do not count, so "ABC" is a duplicate, and the
    // empty one is dropped.
    ProfanityFilter::LoadTerms({"abc", "ABC", " dreadfu ", "", "жук", "a🏁", "=grim"});
    EXPECT_EQ(ProfanityFilter::TermsCount(), 5);
    // The short "abc" is masked only where no letter touches it, so "abc1" is hit and "abcd" is
    // not, while the longer "dreadfu" is found inside a word too. A term with = needs a word part
    // of its own, set off by capitals: "SoGrimFox" but not "Grimsby". The zero-width space is
    // skipped and gets no star.
    const std::pair<const char*, const char*> cases[] = {
        {"abc", "***"},           {"an aBc!", "an ***!"},
        {"abcd", "abcd"},         {"xabc", "xabc"},
        {"abc1", "***1"},         {"SoDREADFUl42", "So*******l42"},
        {"Жук é", "*** é"},       {"", ""},
        {"a🏁", "***"},           {"dread\u200Bfu", "*******"},
        {"Grimsby", "Grimsby"},   {"SoGrimFox", "So****Fox"},
        {"xXGrimXx", "xX****Xx"},
    };
    for (const auto& [name, shown] : cases)
        EXPECT_EQ(OthersName(name), shown);
    // This check is stricter than the masking, which leaves "xabc" as it is.
    EXPECT_TRUE(ProfanityFilter::ContainsProfanity("xabc"));
    ProfanityFilter::Clear();
}

TEST(Constants, ValuesOutsideATableHaveTheirFallback) {
    EXPECT_EQ(Keys::GetRarityLocaKey(static_cast<Rarity>(5)), "");
    EXPECT_EQ(Keys::GetTireTypeKey(TireType::SOFT_RAIN), "Tires.Type.Soft");
    EXPECT_EQ(Keys::GetWeatherTypeKey(static_cast<WeatherType>(-1)), "Weather.Unknown");
    // Unlike the lookups above, this one throws for a value outside its table.
    EXPECT_THROW(Keys::GetBikePartTypeLocaKey(static_cast<BikePartType>(6)),
                 Engine::InvalidOperation);
    EXPECT_EQ(UIColors::GetQualityColor(Boosters::Quality::CHAMPION), UIColors::QualityColors[0]);
    EXPECT_EQ(UIColors::GetQualityColor(Boosters::Quality::TITANIUM), UIColors::QualityColors[3]);
    EXPECT_EQ(UI::TextIcons::Icon::Tint(UI::TextIcons::Icon::Trophy), "<sprite=3 tint>");
    // The given alpha replaces that of the colour, and 1.5 is held at 1, which is FF.
    EXPECT_EQ(UI::TextIcons::Icon::WithColor("<sprite=0>", {1, 0, 0, 0}, 1.5f),
              "<sprite=0 color=#FF0000FF>");
}

}  // namespace
}  // namespace Orvane::Utils

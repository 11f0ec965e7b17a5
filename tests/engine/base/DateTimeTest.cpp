/*
 * Checks dates, spans and their texts: reading and writing ISO forms and patterns, converting
 * between UTC and local time, calculating at the limits, and showing names by culture. What
 * depends on local time first puts a CentralEurope on the stack, which sets the zone of the whole
 * process until the test ends. What asks for a culture calls ReadLanguages first.
 */
#include "engine/base/DateTime.h"

#include <gtest/gtest.h>
#include <stdlib.h>
#include <time.h>

#include <limits>

#include "engine/base/DateText.h"
#include "engine/base/Error.h"
#include "engine/base/JsonForms.h"
#include "support/Languages.h"

namespace Engine {
namespace {

constexpr auto Utc = DateTimeKind::Utc;
constexpr auto Local = DateTimeKind::Local;
constexpr auto Unspecified = DateTimeKind::Unspecified;

/// The machine stands in central Europe for as long as this object lives.
class CentralEurope {
public:
    // The zone is one hour ahead of UTC, and two from the last Sunday in March to the last Sunday
    // in October, when clocks go back at 03:00.
    CentralEurope() { Set("CET-1CEST,M3.5.0,M10.5.0/3"); }
    // This leaves the process in UTC, not in the zone it had before.
    ~CentralEurope() { Set("UTC0"); }

private:
    static void Set(const char* zone) {
        setenv("TZ", zone, 1);
        // The C library takes over a changed TZ for certain only after this call.
        tzset();
    }
};

TEST(DateTime, ReadsIsoTextsAndWritesThemBack) {
    const CentralEurope zone;
    const struct {
        const char* Text;
        DateTimeKind Kind;
        const char* Written;
    } cases[] = {
        {"2026-07-01T09:30:00Z", Utc, "2026-07-01T09:30:00Z"},
        {"2026-07-01T09:30:00+02:00", Local, "2026-07-01T09:30:00+02:00"},
        {"2026-01-01T09:30:00-0500", Local, "2026-01-01T15:30:00+01:00"},
        {"2026-07-01 09:30 +02:00", Local, "2026-07-01T09:30:00+02:00"},
        {"2026-07-01T09:30:00.1234567", Unspecified, "2026-07-01T09:30:00.1234567"},
        {"2026-07-01 09:30:00.5", Unspecified, "2026-07-01T09:30:00.5"},
        {"2026-07-01T09:30", Unspecified, "2026-07-01T09:30:00"},
        {" 2026-07-01 ", Unspecified, "2026-07-01T00:00:00"},
        {"0001-01-01T00:00:00", Unspecified, "0001-01-01T00:00:00"},
        {"9999-12-31T23:59:59.9999999Z", Utc, "9999-12-31T23:59:59.9999999Z"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Text);
        // A text with an offset is turned into local time: 09:30 at -05:00 is 14:30 UTC, hence
        // 15:30 in a central European winter. A Z keeps UTC, and the second argument counts only
        // when the text names no zone.
        const auto read = DateTime::Parse(c.Text, Unspecified);
        ASSERT_TRUE(read);
        EXPECT_EQ(read->Kind(), c.Kind);
        EXPECT_EQ(read->ToIso(), c.Written);
    }
    EXPECT_EQ(DateTime::Parse("2026-07-01", Utc)->Kind(), Utc);
}

TEST(DateTime, StandsInJsonAsIsoText) {
    const std::string text = R"(["2026-07-01T09:30:00.5Z","2026-07-01T09:30:00"])";
    EXPECT_EQ(ToJson(FromJson<std::vector<DateTime>>(text)), text);
    EXPECT_THROW(FromJson<DateTime>("\"soon\""), Error);
    EXPECT_THROW(FromJson<DateTime>("5"), Error);
}

TEST(DateTime, RefusesWhatIsNoDate) {
    // Among these are a leap day in a common year, hour 24, an hour of one digit, the year 0, and
    // texts that break off or go on after a valid start.
    for (const char* text :
         {"", "soon", "2026-02-29", "2026-13-01", "2026-07-01T24:00:00", "2026-07-01T9:30:00",
          "0000-01-01", "2026-07-01T09:30:00+", "2026-07-01T09:30:00.", "2026-07-01T09:30:00x",
          "2026-07-01T09.5", "01/07/2026"}) {
        EXPECT_FALSE(DateTime::Parse(text, Utc)) << text;
    }
}

TEST(DateTime, ReadsTextsOfAGivenPattern) {
    const auto read = DateTime::Parse("01/07/2026 09:30:05", "dd/MM/yyyy HH:mm:ss", Utc);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->ToIso(), "2026-07-01T09:30:05Z");
    // dd and MM ask for two digits.
    EXPECT_FALSE(DateTime::Parse("1/7/2026 09:30:05", "dd/MM/yyyy HH:mm:ss", Utc));
    // The text fits its pattern, but February has no 31st.
    EXPECT_FALSE(DateTime::Parse("31-02-26", "dd-MM-yy", Utc));
}

TEST(DateTime, ConvertsBetweenClocks) {
    const CentralEurope zone;
    const DateTime winter(2026, 1, 15, 12, 0, 0, Utc);
    const DateTime summer(2026, 7, 15, 23, 0, 0, Utc);
    // The expected date has no kind, so equality compares the clock readings and leaves the kind
    // aside.
    EXPECT_EQ(winter.ToLocal(), DateTime(2026, 1, 15, 13));
    EXPECT_EQ(summer.ToLocal(), DateTime(2026, 7, 16, 1));
    EXPECT_EQ(summer.ToLocal().ToUtc(), summer);
    // What has no kind counts as the other side's clock.
    EXPECT_EQ(DateTime(2026, 7, 15, 12).ToUtc().Hour(), 10);
    // In July the zone is two hours ahead, so 12:00 becomes 10:00 when taken as local and 14:00
    // when taken as UTC.
    EXPECT_EQ(DateTime(2026, 7, 15, 12).ToLocal().Hour(), 14);
    // The last hour before and the first after the clocks go forward at 01:00 UTC.
    EXPECT_EQ(DateTime(2026, 3, 29, 1, 30, 0, Local).ToUtc(), DateTime(2026, 3, 29, 0, 30));
    // The hour from 02:00 to 03:00 does not exist on this day, so 01:30 and 03:30 are just one
    // hour apart: 00:30 and 01:30 in UTC.
    EXPECT_EQ(DateTime(2026, 3, 29, 3, 30, 0, Local).ToUtc(), DateTime(2026, 3, 29, 1, 30));
}

TEST(DateTime, MonthsKeepTheDayWhileItExists) {
    const DateTime day(2026, 1, 31, 8, 15);
    EXPECT_EQ(day.AddMonths(1), DateTime(2026, 2, 28, 8, 15));
    // 25 months lead to February 2028, a leap year, so the day is cut to 29 and not to 28.
    EXPECT_EQ(day.AddMonths(25), DateTime(2028, 2, 29, 8, 15));
    EXPECT_EQ(day.AddMonths(-6), DateTime(2025, 7, 31, 8, 15));
    // Going below the year 1 gives the default date instead of failing.
    EXPECT_EQ(DateTime(1, 1, 1).AddMonths(-1), DateTime());
}

TEST(DateTime, NeverStaysNever) {
    const DateTime now(2026, 7, 1, 0, 0, 0, Utc);
    // Adding Never stops at the last year; a plain sum of ticks would overflow.
    EXPECT_EQ((now + TimeSpan::Never()).Year(), 9999);
    EXPECT_EQ(now - TimeSpan::Never(), DateTime());
    EXPECT_EQ(TimeSpan::Never() + TimeSpan::FromDays(1), TimeSpan::Never());
    EXPECT_EQ(TimeSpan::FromSeconds(std::numeric_limits<double>::infinity()), TimeSpan::Never());
}

TEST(DateTime, SpansHaveParts) {
    // 50 hours and 83.457 seconds make 2 days, 2 hours, 1 minute, 23 seconds and 457 milliseconds.
    const TimeSpan span = TimeSpan::FromSeconds(83.4567f) + TimeSpan::FromHours(50);
    EXPECT_EQ(span.Days(), 2);
    EXPECT_EQ(span.Hours(), 2);
    EXPECT_EQ(span.Minutes(), 1);
    EXPECT_EQ(span.Seconds(), 23);
    EXPECT_EQ(span.Milliseconds(), 457);  // spans from seconds round to these
    // The parts of a negative span are negative too.
    EXPECT_EQ((-span).Minutes(), -1);
    EXPECT_DOUBLE_EQ(TimeSpan::FromMinutes(90).TotalHours(), 1.5);
}

TEST(DateText, PatternsShowWhatTheyName) {
    ReadLanguages();
    const DateTime when(2026, 7, 3, 15, 4, 5, Utc);
    const struct {
        const char* Pattern;
        const char* Culture;
        const char* Text;
    } cases[] = {
        {"o", "", "2026-07-03T15:04:05.0000000Z"},
        {"dd/MM/yy", "", "03/07/26"},
        {"dd/MM/yyyy HH:mm:ss", "fr", "03/07/2026 15:04:05"},
        {"d MMM", "", "3 Jul"},
        {"dd MMMM", "de-AT", "03 Juli"},
        {"dd MMMM", "ru", "03 июля"},
        {"ddd, MMM d", "en-GB", "Fri, Jul 3"},
        {"dddd", "pt", "sexta-feira"},
        {"ddd", "ja", "金"},
        {"M月d日", "ja", "7月3日"},
        {"h:mm tt", "en", "3:04 PM"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Pattern);
        // An empty culture gives English names, and de-AT finds the German ones. Russian needs the
        // genitive beside a day, июля and not июль. The pattern "o" writes all seven decimals even
        // when they are zero, unlike ToIso.
        EXPECT_EQ(DateText(when, c.Pattern, Culture::Of(c.Culture)), c.Text);
    }
}

TEST(Culture, TurkishKeepsItsDots) {
    ReadLanguages();
    // In Turkish the capital of i is İ, which casing without a language cannot know.
    EXPECT_EQ(Culture::Of("tr").Capitals("3 Eki"), "3 EKİ");
    EXPECT_EQ(Culture::Of("fr").Capitals("3 févr."), "3 FÉVR.");
}

TEST(Culture, CodesFindLanguageAndRegion) {
    ReadLanguages();
    const struct {
        const char* Code;
        const char* EnglishName;
        const char* Region;
        const char* RegionName;
    } cases[] = {
        {"en", "English", "US", "United States"},
        {"fr-CA", "French", "CA", "Canada"},
        {"PT_br", "Portuguese", "BR", "Brazil"},
        {"de-CZ", "German", "CZ", "CZ"},
        {"es-419", "Spanish", "ES", "Spain"},
        {"xx-US", "", "", ""},
        {"deu", "", "", ""},
        {"", "", "", ""},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Code);
        // A code without a region gets the usual one of its language, as en gets US. Case and
        // underscores do not matter. An unlisted region such as CZ for German stays and is named
        // by its code, the numeric 419 falls back to Spain, and an unknown language leaves
        // everything empty.
        const Culture culture = Culture::Of(c.Code);
        EXPECT_EQ(culture.EnglishName, c.EnglishName);
        EXPECT_EQ(culture.Region, c.Region);
        EXPECT_EQ(culture.RegionName(), c.RegionName);
    }
}

}  // namespace
}  // namespace Engine

#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// How a language writes numbers, dates and units, and which region goes with it. It lies with the
/// language's texts, so that nothing depends on the machine. As it stands here it belongs to no
/// language: for files, logs and whatever else must read the same everywhere.
struct Culture {
    std::string_view Language;  // two small letters
    std::string_view EnglishName;
    std::string_view OwnName;  // what its speakers call it
    std::string Region;        // two capitals

    std::string_view DecimalPoint = ".";
    std::string_view GroupSeparator = ",";

    // Names in order, one blank between them; months as they stand beside a day, days from Sunday.
    std::string_view Months =
        "January February March April May June July August September October November December";
    std::string_view ShortMonths = "Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec";
    std::string_view Days = "Sunday Monday Tuesday Wednesday Thursday Friday Saturday";
    std::string_view ShortDays = "Sun Mon Tue Wed Thu Fri Sat";
    std::string_view GeneralPattern = "MM/dd/yyyy HH:mm:ss";  // for a whole date and time
    std::string_view DatePattern = "dd/MM/yy";
    std::string_view DayPattern = "dd MMMM";  // of a year
    std::string_view ShortDayPattern = "d MMM";

    // Short units, behind a number.
    std::string_view Day = "d";
    std::string_view Hour = "h";
    std::string_view Minute = "m";
    std::string_view Second = "s";
    std::string_view LongMinute = "min";  // for texts with room
    std::string_view Kilometers = "km";
    std::string_view KilometersPerHour = "km/h";

    /// All languages that Of is to know. Their texts must stay for as long as the process.
    static void Learn(std::vector<Culture> cultures);
    /// The culture of a code such as "fr", "fr-CA" or "fr_CA", or the one above for a language that
    /// is not known. Without a region the language's main one stands in.
    static Culture Of(std::string_view code);

    /// In English; the code itself for a region that is not known.
    std::string RegionName() const;

    /// In capitals. A Turkish "i" keeps its dot.
    std::string Capitals(std::string text) const;

    BOOST_DESCRIBE_CLASS(Culture, (),
                         (EnglishName, OwnName, Region, DecimalPoint, GroupSeparator, Months,
                          ShortMonths, Days, ShortDays, GeneralPattern, DatePattern, DayPattern,
                          ShortDayPattern, Day, Hour, Minute, Second, LongMinute, Kilometers,
                          KilometersPerHour),
                         (), ())
};

}  // namespace Engine

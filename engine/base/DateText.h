#pragma once

#include <string>
#include <string_view>

#include "engine/base/Culture.h"

namespace Engine {

class DateTime;

/// Writes the parts that the pattern names; every other character stands for itself.
///
///   yy yyyy       year in two digits, in four
///   M MM MMM MMMM month as a number, in two digits, short name, full name
///   d dd ddd dddd day as a number, in two digits, short weekday, full weekday
///   H HH h hh tt  hour up to 23, hour up to 12, "AM" or "PM"
///   m mm s ss     minute, second
///   fff FFF       so many digits of the second's fraction, without final zeros
///   K             "Z" for UTC, the offset for local time, else nothing
///   o             alone: the form that reads back to the last digit
std::string DateText(const DateTime& when, std::string_view pattern, const Culture& culture = {});

}  // namespace Engine

#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include "engine/base/DateTime.h"

namespace Engine {

// For tables, which name it.
BOOST_DESCRIBE_ENUM(DayOfWeek, Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday)

}  // namespace Engine

// When content renews: at the same instants for every player in the world.
namespace Orvane::TimeReset::Utils {

enum class TimeResetType { None, Daily, MidDay };
BOOST_DESCRIBE_ENUM(TimeResetType, None, Daily, MidDay)
/// As shops carry it in their remote tables. The resets themselves are fixed.
struct TimeResetConfig {
    TimeResetType ResetType = TimeResetType::None;
    int ResetHour = 0;
    int ResetMinute = 0;
    Engine::DayOfWeek ResetDay = Engine::DayOfWeek::Sunday;

    BOOST_DESCRIBE_CLASS(TimeResetConfig, (), (ResetType, ResetHour, ResetMinute, ResetDay), (), ())
};

/// Never, for content that doesn't renew.
Engine::TimeSpan GetTimeUntilNextReset(TimeResetType resetType);
/// Whether the first reset after `lastReset`, an instant in UTC, has come.
bool IsResetDue(const Engine::DateTime& lastReset, TimeResetType resetType);

}  // namespace Orvane::TimeReset::Utils

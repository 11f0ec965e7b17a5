#include "game/core/time/TimeResetUtils.h"

namespace Orvane::TimeReset::Utils {
namespace {

using Engine::DateTime;
using Engine::TimeSpan;

// The first reset after an instant; midnight and noon are resets themselves, so the next one
// counts.
DateTime NextReset(const DateTime& after, TimeResetType resetType) {
    const TimeSpan day = TimeSpan::FromDays(1);
    const TimeSpan step = resetType == TimeResetType::MidDay ? TimeSpan::FromHours(12) : day;
    DateTime next = after.Date() + step;
    if (next <= after) next = next + step;
    return next;
}

}  // namespace

TimeSpan GetTimeUntilNextReset(TimeResetType resetType) {
    if (resetType != TimeResetType::Daily && resetType != TimeResetType::MidDay)
        return TimeSpan::Never();
    const DateTime now = DateTime::UtcNow();
    return NextReset(now, resetType) - now;
}

bool IsResetDue(const DateTime& lastReset, TimeResetType resetType) {
    if (resetType != TimeResetType::Daily && resetType != TimeResetType::MidDay) return false;
    return DateTime::UtcNow() >= NextReset(lastReset, resetType);
}

}  // namespace Orvane::TimeReset::Utils

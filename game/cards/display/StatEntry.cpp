/*
 * Writes stats as whole numbers into their labels; an entry without a label is skipped, and one
 * whose stat is not found keeps its old text.
 */
#include "game/cards/display/StatEntry.h"

namespace Orvane {

void WriteStats(const std::vector<StatEntry>& entries, const StatsSystem::StatValues& stats) {
    for (const StatEntry& entry : entries) {
        const std::uint32_t* const value = stats.Find(entry.StatType);
        if (value && entry.StatValue) entry.StatValue->SetText(std::to_string(*value));
    }
}

}  // namespace Orvane

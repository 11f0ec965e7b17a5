#pragma once

#include <vector>

#include "engine/ui/Label.h"
#include "game/terms/StatsType.h"

namespace Orvane {

/// A label for one stat.
struct StatEntry {
    StatsSystem::StatsType StatType = StatsSystem::StatsType::SPEED;
    Engine::Ref<Engine::Label> StatValue;

    BOOST_DESCRIBE_CLASS(StatEntry, (), (StatType, StatValue), (), ())
};

/// Leaves out what is not among the stats.
void WriteStats(const std::vector<StatEntry>& entries, const StatsSystem::StatValues& stats);

}  // namespace Orvane

/*
 * An empty implementation of IStatsService, which adds no members of its own.
 */
#pragma once

#include "game/cards/IStatsService.h"

namespace Orvane::StatsSystem {

class GlobalStatsService : public IStatsService {};

}  // namespace Orvane::StatsSystem

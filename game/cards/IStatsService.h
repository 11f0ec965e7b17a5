#pragma once

#include "game/core/service/IService.h"

namespace Orvane::StatsSystem {

/// Lets boosts change the stats of all riders, bikes and parts at once. Nothing asks for it yet.
class IStatsService : public Service::IService {};

}  // namespace Orvane::StatsSystem

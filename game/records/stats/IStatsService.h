#pragma once

#include "engine/assets/Picture.h"
#include "game/core/service/IService.h"
#include "game/records/stats/StatsModifier.h"
#include "game/terms/StatsType.h"

namespace Orvane::StatsSystem {

class StatsManager;

/// Changes a stat of all riders at once: a circuit does so, for as long as they race there.
class IStatsService : public Service::IService {
public:
    /// Riders register themselves while they exist, and have every global modifier meanwhile.
    virtual void RegisterStatsManager(StatsManager& manager) = 0;
    virtual void UnregisterStatsManager(StatsManager& manager) = 0;

    virtual void RegisterGlobalModifier(StatsType type, Engine::Share<StatsModifier> modifier) = 0;
    virtual void UnregisterGlobalModifier(StatsType type,
                                          const Engine::Share<StatsModifier>& modifier) = 0;

    /// None when the stat has no icon.
    virtual Engine::Share<Engine::Picture> GetStatIcon(StatsType type) const = 0;
};

}  // namespace Orvane::StatsSystem

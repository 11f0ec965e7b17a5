#pragma once

#include "engine/base/Signal.h"
#include "game/core/service/IService.h"
#include "game/race/autorun/PlannedSeriesType.h"

namespace Orvane::Race {

/// Plays races in a row without a player, to measure the balancing. Agents in the scenes press the
/// buttons.
class IAutoRunnerService : public Service::IService {
public:
    virtual bool IsRunning() const = 0;
    /// How many races the next run has.
    virtual void RegisterRaces(int count) = 0;
    virtual void StartAutoRunner() = 0;

    Engine::Signal<> OnStartedRunning;
    Telemetry::Utils::PlannedSeriesType PlannedSeriesType =
        Telemetry::Utils::PlannedSeriesType::LowestPossible;
};

}  // namespace Orvane::Race

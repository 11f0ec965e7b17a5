/*
 * Counts the races a run still has to start, tells whether one is under way, and owns the
 * collector that gathers its telemetry.
 */
#pragma once

#include <optional>

#include "game/race/autorun/IAutoRunnerService.h"
#include "game/test_rides/telemetry/SessionTelemetryCollector.h"

namespace Orvane::Race {

class AutoRunnerService final : public IAutoRunnerService, public Engine::Owner {
public:
    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

    bool IsRunning() const override { return _isRunning; }
    void RegisterRaces(int count) override { _racesRemaining = count; }
    void StartAutoRunner() override;

private:
    void CheckRunning();

    int _racesRemaining = 0;  // that have yet to start; below 0 when others were played
    bool _isRunning = false;
    // Constructing the collector is what registers its event handlers, so while this is empty
    // nothing of a run is recorded.
    std::optional<Telemetry::SessionTelemetryCollector> _telemetryCollector;
};

}  // namespace Orvane::Race

#pragma once

#include "game/bike/vehicle/RacingVehicles.h"
#include "game/race/positioning/IRacePositioningService.h"

namespace Orvane::Race {

/// Ranks by how far each has come along the line, and who is out behind all others.
class ProgressPositioningService final : public IRacePositioningService {
public:
    explicit ProgressPositioningService(std::shared_ptr<RacingVehicles> vehicles)
        : _vehicles(std::move(vehicles)) {}

    Engine::Task<> OnUnregistered() override;
    void StartRace() override { _isStarted = true; }
    void Update() override;
    void PointUpdate(int) override {}
    void EndRace() override {}

private:
    std::shared_ptr<RacingVehicles> _vehicles;
    bool _isStarted = false;
};

}  // namespace Orvane::Race

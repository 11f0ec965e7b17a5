#include "game/race/positioning/ProgressPositioningService.h"

namespace Orvane::Race {

namespace {

float ProgressOf(const Engine::Ref<Vehicle::RacingVehicle>& vehicle) {
    return vehicle ? vehicle->ProgressDistance() : 0;
}

}  // namespace

Engine::Task<> ProgressPositioningService::OnUnregistered() {
    _vehicles->clear();
    co_return;
}

void ProgressPositioningService::Update() {
    if (!_isStarted) return;
    // Few change places between two frames: the order is nearly right already. Equals keep theirs.
    RacingVehicles& vehicles = *_vehicles;
    for (std::size_t i = 1; i < vehicles.size(); ++i)
        for (std::size_t j = i; j > 0 && ProgressOf(vehicles[j - 1]) < ProgressOf(vehicles[j]); --j)
            std::swap(vehicles[j - 1], vehicles[j]);

    int position = 0;
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : vehicles) {
        ++position;
        if (vehicle && !vehicle->IsFinished()) vehicle->UpdatePosition(position);
    }
}

}  // namespace Orvane::Race

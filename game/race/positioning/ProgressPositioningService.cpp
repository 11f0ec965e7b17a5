/*
 * Sorts the shared list of vehicles in place each frame and numbers them from 1, so other holders
 * of the list see the new order too.
 */
#include "game/race/positioning/ProgressPositioningService.h"

namespace Orvane::Race {

namespace {

// An empty reference is never ahead and a live one always beats it, so empty ones sink to the end.
bool IsAhead(const Engine::Ref<Vehicle::RacingVehicle>& first,
             const Engine::Ref<Vehicle::RacingVehicle>& second) {
    return first && (!second || first->IsAheadOf(*second));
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
        for (std::size_t j = i; j > 0 && IsAhead(vehicles[j], vehicles[j - 1]); --j)
            std::swap(vehicles[j - 1], vehicles[j]);

    int position = 0;
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : vehicles) {
        ++position;
        // A finished vehicle keeps its last position but still uses up a number: behind one
        // finisher, the next gets 2.
        if (vehicle && !vehicle->IsFinished()) vehicle->UpdatePosition(position);
    }
}

}  // namespace Orvane::Race

#pragma once

#include <vector>

#include "game/bike/vehicle/RacingVehicle.h"
#include "game/core/utils/Singleton.h"
#include "game/race/positioning/IRacePositioningService.h"
#include "game/race/track/Checkpoint.h"

namespace Orvane::Race {

/// Sees to it that each rider passes all checkpoints below it in order. The last one is the
/// finishing line.
class CheckpointController : public Utils::Singleton<CheckpointController> {
public:
    static inline Engine::Signal<Vehicle::RacingVehicle&, int> OnCheckpointReached;
    static inline Engine::Signal<> OnRaceFinished;  // for the player
    static inline Engine::Signal<Vehicle::RacingVehicle&> OnVehicleFinishedRace;

    const std::vector<Engine::Ref<Checkpoint>>& Checkpoints() const { return _checkpoints; }
    /// None, and a message, for an index that there isn't.
    Checkpoint* GetCheckpoint(int index) const;
    Checkpoint* GetNextCheckpointForVehicle(const Vehicle::RacingVehicle& vehicle) const;

    void StartRace();
    void InitPositioningService();
    void CheckpointTriggered(Vehicle::RacingVehicle& vehicle, Checkpoint& checkpoint);

    void OnStarted() override;

private:
    void ShowToPlayer(const Vehicle::RacingVehicle& player, Checkpoint& passed, int index);

    std::vector<Engine::Ref<Checkpoint>> _checkpoints;
    Engine::Share<IRacePositioningService> _positioningService;
    int _lastPlayerCheckpoint = -1;
    bool _raceStarted = false;

    BOOST_DESCRIBE_CLASS(CheckpointController, (Singleton), (StartRace, InitPositioningService), (),
                         ())
};

}  // namespace Orvane::Race

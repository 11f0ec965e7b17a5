#pragma once

#include "game/competition/parties/Party.h"
#include "game/core/utils/Singleton.h"
#include "game/race/positioning/IRacePositioningService.h"
#include "game/race/positioning/RacingVehicles.h"
#include "game/race/timers/RaceTimerController.h"
#include "game/vehicle/HandBrakeControlInput.h"

namespace Orvane::Race {

/// Holds, places and starts the bikes of a race. It does not make them yet: whoever runs the race
/// does.
class RaceManager : public Utils::Singleton<RaceManager> {
public:
    static inline int TotalLaps = 3;
    static inline float TotalTime = 1200;  // s of a timed qualifying

    /// In race order once the race runs.
    const RacingVehicles& AllVehicles() const { return *_competingVehicles; }
    void AddVehicle(Vehicle::RacingVehicle& vehicle) { _competingVehicles->push_back(&vehicle); }

    /// All stand still until a start.
    void StopVehicles();
    void PauseSensors(bool isPaused);
    /// In the order in which they are to start.
    void SetupGridStart(const std::vector<Engine::Ref<Vehicle::RacingVehicle>>& order,
                        const std::vector<Engine::Pose>& places);
    void StartRace(const Parties::Party& party);
    void StartPositioningService();

    Engine::Signal<> OnRaceStarted;

    void OnFrame() override;

protected:
    void AwakeSingleton() override;

private:
    void Release(Vehicle::RacingVehicle& vehicle);

    std::shared_ptr<RacingVehicles> _competingVehicles = std::make_shared<RacingVehicles>();
    Engine::Share<IRacePositioningService> _positioningService;
    Engine::Ref<RaceTimerController> _raceTimerController;
    Vehicle::HandBrakeControlInput _handBrake;

    BOOST_DESCRIBE_CLASS(RaceManager, (Singleton), (StopVehicles), (), ())
};

}  // namespace Orvane::Race

#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/race/vehicle/RacingVehicle.h"

namespace Orvane::Race {

/// Shows a yellow flag where somebody has dropped out: for a while nobody overtakes there, and all
/// slow down. Sectors count from the line on.
class RaceYellowFlagManager : public Engine::Component {
public:
    float SectorYellowFlagDuration = 8;  // s

    /// The sector, from 0, and whether it is yellow now.
    static inline Engine::Signal<int, bool> OnSectorYellowFlag;

    /// Once all bikes and checkpoints are there.
    void Init(const std::vector<Engine::Ref<Vehicle::RacingVehicle>>& vehicles);

    void OnCreated() override;

private:
    struct Watched {
        Engine::Ref<Vehicle::RacingVehicle> Vehicle;
        int Sector = 0;  // where he rides
    };
    struct Sector {
        bool IsYellow = false;
        Engine::Share<Timer::CountdownTimer> Timer;
    };

    void OnDNFRace(Vehicle::RacingVehicle& vehicle);
    void OnCheckpointReached(Vehicle::RacingVehicle& vehicle, int checkpoint);
    void SetYellow(int sector, bool isYellow);
    Watched* Find(const Vehicle::RacingVehicle& vehicle);
    bool IsSector(int index) const { return index >= 0 && index < std::ssize(_sectors); }

    std::vector<Watched> _watched;
    std::vector<Sector> _sectors;

    BOOST_DESCRIBE_CLASS(RaceYellowFlagManager, (Component), (SectorYellowFlagDuration), (), ())
};

}  // namespace Orvane::Race

#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/race/RaceManager.h"
#include "game/race/ride/RidePace.h"
#include "game/race/ride/RideParty.h"
#include "game/race/ride/RideWatch.h"
#include "game/race/state/RaceStateController.h"
#include "game/race/track/Circuit.h"
#include "game/vehicle/ground/GroundDetectionModule.h"

namespace Orvane::Race {

/// What ./play --ride asks for.
struct RideOptions {
    std::string Circuit;
    int Bikes = 22;
    int Laps = 0;  // 0: as many as the circuit has in a duel
    std::uint16_t Series = 1;
};

/// A race without a game around it: for tuning, for measurements and to look at.
class Ride : public Engine::Component {
public:
    static constexpr std::string_view Scene = "Ride";
    static inline RideOptions Options;
    static Engine::Signal<const RideReport&>& OnEnded();

    void OnStarted() override;
    void OnFrame() override;
    void OnDestroyed() override;

private:
    Engine::Task<> Run();
    Engine::Task<> Begin();
    void BuildCircuit();
    void MakeParty();
    void SpreadPaces();
    Vehicle::BikeControllerComponent& AddBike(Pilot& pilot, std::size_t place);
    Engine::Task<> Dress(Vehicle::BikeControllerComponent& bike);
    void End();
    RideReport Report() const;

    Engine::Share<Engine::Template> _bike;  // authored
    Engine::Share<GroundDetectionSystem::GroundDetectionModule> _grounds;

    Engine::Share<RaceStateController> _states;
    Engine::Share<RideParty> _party;
    Engine::Ref<Circuit> _circuit;
    Engine::Ref<RaceManager> _race;
    Engine::Ref<RideWatch> _watch;
    std::vector<Engine::Ref<Vehicle::BikeControllerComponent>> _bikes;
    std::vector<std::unique_ptr<RidePace>> _paces;
    double _startOfWork = 0;  // s of the process's own time
    bool _isRunning = false;

    BOOST_DESCRIBE_CLASS(Ride, (Component), (), (), (_bike, _grounds))
};

}  // namespace Orvane::Race

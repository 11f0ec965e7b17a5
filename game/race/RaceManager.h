#pragma once

#include <map>

#include "engine/scene/Template.h"
#include "game/bike/ground/GroundDetectionModule.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/bike/vehicle/HandBrakeControlInput.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/core/utils/Singleton.h"
#include "game/race/RaceVehicleSpawner.h"
#include "game/race/parties/Party.h"
#include "game/race/positioning/IRacePositioningService.h"
#include "game/race/qualifying/QualifyingSimulatorConfig.h"
#include "game/race/stats/TransferStatsService.h"
#include "game/race/strategy/AIEntity.h"
#include "game/race/weather/WeatherController.h"

namespace Orvane::Race {

/// Brings the bikes of the current party to its circuit, and places, starts, stops and finishes
/// them. The steps of the race tell it when.
class RaceManager : public Utils::Singleton<RaceManager> {
public:
    static Vehicle::BikeControllerComponent& BikeOf(const Vehicle::RacingVehicle& vehicle) {
        return static_cast<Vehicle::BikeControllerComponent&>(vehicle.Controller());
    }

    /// Riders and bikes are dressed without a window, too: somebody measures or hears them. No
    /// result depends on it.
    static inline bool HasLooks = false;

    const Engine::Share<Parties::Party>& Party() const { return _party; }
    const RaceSession& Session() const { return *_session; }
    /// In race order once the race runs.
    const RacingVehicles& AllVehicles() const { return *_session->Vehicles; }

    /// Once: whoever asks again waits for the same set-up, and gets the same failure.
    const Engine::Task<>& Setup();

    /// All stand still until a start.
    void StopVehicles();
    void PauseSensors(bool isPaused);
    void SetupGridStart();
    /// The player's riders start on the tyres and with the drinks that he has chosen. Only now does
    /// each rider's start depend on that of all.
    void SetupTirePlayerTires();
    void StartRace();
    /// The riders stay in the pits until each is started by himself.
    void StartTimedSession();
    /// Whoever hasn't left the pits yet leaves them now.
    void StartBike(Vehicle::RacingVehicle& vehicle);
    /// Everybody keeps his laps and gets the place where he lies.
    void EndTimedSession();
    void StartPositioningService();

    /// Once the riders stand on the grid: whoever leads a team fits its tyres.
    void InitAIEntities();
    /// In each frame of the race.
    void UpdateAIEntities(float delta);
    /// Hands one of the player's riders to the computer, or back; also before the start.
    void EnableAutoPlay(Teams::TeamSlot rider, bool enabled);

    const Race::QualifyingSimulatorConfig& QualifyingSimulatorConfig() const {
        return *_simulationConfig;
    }
    /// None before the set-up.
    const Race::WeatherController* WeatherController() const { return _weatherController.get(); }

    /// For testers, while the race runs.
    void TurnWeather();

    void ResetRacingsDNF();
    void ForceFinishRemainingOpponents();
    /// Never in a team that decides nothing.
    bool CheckIfTeamIsDNF(const Vehicle::RacingVehicle& vehicle) const;
    /// Of the race, from 0 to 1.
    float GetMostAdvancedBikeProgress01() const;

    Engine::Signal<> OnRaceStarted;
    Engine::Signal<> OnRaceTimerReached;  // the time of a timed qualifying is up
    /// He is over the line for the last time, or out.
    Engine::Signal<Vehicle::RacingVehicle&> OnRacingFinished;

    void OnStarted() override;
    void OnPhysics() override;
    void OnFrame() override;
    void OnDestroyed() override;

protected:
    void AwakeSingleton() override;

private:
    Engine::Task<> SetupScene();
    Engine::Task<> LoadTrackScenes();
    void CloseTrackScenes() const;
    void NeedAssets() const;
    Engine::Task<> SetupRace();
    Vehicle::BikeControllerComponent& AddBike(const Parties::Participant& participant,
                                              const Engine::Share<Pilot>& pilot);
    void SetRankedBy(Engine::Share<IRacePositioningService> service);
    void Ready(Vehicle::RacingVehicle& vehicle);
    void Release(Vehicle::RacingVehicle& vehicle);

    Engine::Share<Engine::Template> _vehicleTemplate;  // authored
    Engine::Share<GroundDetectionSystem::GroundDetectionModule> _groundDetectionModule;
    Engine::Share<AIStrategyConfig> _stratConfig;
    Engine::Share<Race::QualifyingSimulatorConfig> _simulationConfig;

    Engine::Task<> _setup;
    Engine::Share<Parties::Party> _party;
    const Engine::Share<RaceSession> _session = Engine::MakeShare<RaceSession>();
    Engine::Share<IRacePositioningService> _positioningService;
    Engine::Ref<RaceVehicleSpawner> _vehicleSpawner;
    std::unique_ptr<TransferStatsService> _transferStatsService;
    std::unique_ptr<Race::WeatherController> _weatherController;
    std::vector<std::unique_ptr<AIEntity>> _aiEntities;
    std::map<Teams::TeamSlot, bool> _autoPlay;  // as the player has last wanted it
    Vehicle::HandBrakeControlInput _handBrake;
    bool _hasGrounds = false;
    bool _isTimedSession = false;  // running

    BOOST_DESCRIBE_CLASS(RaceManager, (Singleton), (StopVehicles), (),
                         (_vehicleTemplate, _groundDetectionModule, _stratConfig,
                          _simulationConfig))
};

}  // namespace Orvane::Race

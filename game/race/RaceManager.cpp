#include "game/race/RaceManager.h"

#include "engine/base/Random.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/race/positioning/ProgressPositioningService.h"
#include "game/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceManager);

namespace {

constexpr float LongestReaction = 0.25f;  // s

Vehicle::BikeControllerComponent& BikeOf(const Vehicle::RacingVehicle& vehicle) {
    return static_cast<Vehicle::BikeControllerComponent&>(vehicle.Controller());
}

}  // namespace

void RaceManager::AwakeSingleton() {
    _raceTimerController = &GetObject().GetOrAdd<RaceTimerController>();
}

void RaceManager::OnFrame() {
    if (_positioningService) _positioningService->Update();
}

void RaceManager::StopVehicles() {
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : *_competingVehicles) {
        Vehicle::BikeControllerComponent& bike = BikeOf(*vehicle);
        bike.Stop();
        bike.RB().Frozen = Engine::FrozenAxes::Rotation;
        vehicle->ControlInput().AddControllingInput(&_handBrake);
        bike.FollowSpline().StopFollowSpline();
        if (!bike.BikeTrail()) continue;
        bike.BikeTrail()->EnableTrail(false);
        bike.RacePaceVehicle().Strategy.OnPaceModeChanged.Remove(*bike.BikeTrail(),
                                                                 &BikeTrail::AssignColor);
    }
}

void RaceManager::PauseSensors(bool isPaused) {
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : *_competingVehicles)
        BikeOf(*vehicle).Sensor().PauseSensor(isPaused);
}

void RaceManager::SetupGridStart(const std::vector<Engine::Ref<Vehicle::RacingVehicle>>& order,
                                 const std::vector<Engine::Pose>& places) {
    for (std::size_t i = 0; i < order.size(); ++i) {
        Vehicle::RacingVehicle& vehicle = *order[i];
        vehicle.SetVisible(true);
        BikeOf(vehicle).Recover();
        BikeOf(vehicle).RB().SetPlace(places[i % places.size()]);
        vehicle.InitializeProgressDistance();
        vehicle.ResetDNF();  // a fall in the qualifying doesn't count here
        vehicle.ResetCurrentLap();
        vehicle.UpdatePosition(static_cast<int>(i) + 1);
    }
}

void RaceManager::StartRace(const Parties::Party& party) {
    TotalLaps = party.GetLapCount();
    _positioningService = Engine::MakeShare<ProgressPositioningService>(_competingVehicles);
    Service::ServiceLocator::Current().RegisterOrReplace<IRacePositioningService>(
        _positioningService);
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : *_competingVehicles)
        Release(*vehicle);
    PauseSensors(false);
    _raceTimerController->StartTimer(static_cast<float>(party.GetTrack()->LengthMeters));
    OnRaceStarted.Raise();
}

// Each rider has a reaction of his own.
void RaceManager::Release(Vehicle::RacingVehicle& vehicle) {
    vehicle.InitializeProgressDistance();
    vehicle.ResetCurrentLap();
    Vehicle::BikeControllerComponent& bike = BikeOf(vehicle);
    bike.RB().WakeUp();
    bike.RB().Frozen = Engine::FrozenAxes::None;
    vehicle.ControlInput().RemoveControllingInput(&_handBrake);
    if (bike.BikeTrail()) {
        bike.BikeTrail()->EnableTrail(true);
        bike.RacePaceVehicle().Strategy.OnPaceModeChanged.Add(*bike.BikeTrail(),
                                                              &BikeTrail::AssignColor);
    }
    bike.RacePaceVehicle().Strategy.SetMode(PaceMode::RaceStart);

    const float reaction = Engine::Random::Shared().Float(0, LongestReaction);
    const auto timer = Engine::MakeShare<Timer::CountdownTimer>(vehicle, reaction);
    timer->OnTimerStop.Add(vehicle, &Vehicle::RacingVehicle::StartRacing);
    timer->Start();
}

void RaceManager::StartPositioningService() {
    if (_positioningService) _positioningService->StartRace();
}

}  // namespace Orvane::Race

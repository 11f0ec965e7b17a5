/*
 * Runs one race by itself and reports how it went. Begin() makes the party, adds the watch and the
 * driver, loads the race's scene and sets the race up; when the race starts, WatchRace() begins to
 * measure. The ride ends when the driver has closed the results, when all have landed if they are
 * made to fall, or when it takes too long. End() then raises OnEnded() with the report. Options is
 * static and has to be filled before the component starts.
 */
#include "game/test_rides/Ride.h"

#include <fmt/format.h>

#include <ctime>

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/scene/Application.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/Keys.h"
#include "game/race/RaceManager.h"
#include "game/race/parties/IPartyService.h"
#include "game/tables/circuits/TrackDatabase.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/test_rides/RideServices.h"

namespace Orvane::Race {

using Service::ServiceLocator;

REGISTER_COMPONENT(Ride);

namespace {

constexpr double LongestLap = 3;  // times the ideal one, before the ride is given up

/// The circuit's row, which the tables know by its scene.
std::shared_ptr<TrackData> TrackOf(std::string_view circuit) {
    // Compares only the end of the scene's key, so a circuit can be given without what stands
    // before it. The first row that fits wins.
    for (const auto& track : TrackDatabase::GetInstance()->Items())
        if (track->EnvSceneAddressableKey.ends_with(circuit)) return track;
    throw Engine::Error(fmt::format("nobody races on {}: the table of circuits lacks it", circuit));
}

/// Of the whole process, so that a busy machine does not count.
double SecondsOfWork() {
    return static_cast<double>(std::clock()) / CLOCKS_PER_SEC;
}

}  // namespace

Engine::Signal<const RideReport&>& Ride::OnEnded() {
    // Never destroyed, so it can still be used while other statics are torn down at exit.
    static auto& ended = *new Engine::Signal<const RideReport&>();
    return ended;
}

void Ride::OnStarted() {
    Run().Forget("the ride");
}

Engine::Task<> Ride::Run() {
    // Catches what Begin() throws, even after a wait. A ride that cannot begin would never raise
    // OnEnded(), so the process quits with code 1 instead of waiting for it.
    const std::exception_ptr failure = co_await Engine::FailureOf(Begin());
    if (!failure) co_return;
    Engine::Log::Exception("the ride", failure);
    Engine::Application::Quit(1);
}

Engine::Task<> Ride::Begin() {
    RegisterRideServices();
    MakeParty();
    _watch = &GetObject().Add<RideWatch>();
    _driver = &GetObject().Add<RaceDriver>();
    _driver->Tyres = Options.Tyres;
    _driver->RivalTyres = Options.RivalTyres;
    _driver->IsIdle = Options.IsIdle;
    _driver->IsSkilled = Options.IsSkilled;
    // When all fall, RideFalls ends the ride instead, and WatchRace() connects it.
    if (!Options.AllFall) _driver->OnRaceOver.Add(*this, &Ride::End);
    const auto scenes = ServiceLocator::Current().Need<SceneLoading::ISceneLoadingService>();
    co_await scenes->LoadScenesAsync({{std::string(Keys::SCENE_ADDRESS_RACE)}}, {});
    RaceManager* const race = RaceManager::Instance();
    // Connected before Setup(), so that the start cannot go by unheard.
    race->OnRaceStarted.Add(*this, &Ride::WatchRace);
    co_await race->Setup();
}

void Ride::MakeParty() {
    _party = Engine::MakeShare<RideParty>(
        RideParty::Setup{.Serie = SerieDatabase::GetInstance()->GetDataByID(Options.Series),
                         .Track = TrackOf(Options.Circuit),
                         .Bikes = Options.Bikes,
                         .Laps = Options.Laps,
                         .Strength = Options.Strength});
    // The party is hosted before Begin() loads the race's scene, and has its weather before it
    // wakes.
    ServiceLocator::Current().Need<Parties::IPartyService>()->Host(_party);
    _party->WeatherType = Options.Weather;
    _party->Wake();
}

void Ride::WatchRace() {
    _circuit = Engine::Scenes::FindFirst<Circuit>();
    std::vector<Engine::Ref<Vehicle::BikeControllerComponent>> bikes;
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle :
         RaceManager::Instance()->AllVehicles())
        bikes.emplace_back(&RaceManager::BikeOf(*vehicle));
    _watch->Begin(bikes);
    if (Options.AllFall) {
        _falls = &GetObject().Add<RideFalls>();
        _falls->OnAllLanded.Add(*this, &Ride::End);
        _falls->Begin(bikes);
    }
    // Taken after the preparations, so that loading does not count in the RealTimeFactor.
    // OnFrame() does nothing until _isRunning is set, and by then the circuit and the watch are
    // there.
    _startOfWork = SecondsOfWork();
    _isRunning = true;
}

void Ride::OnFrame() {
    if (!_isRunning) return;
    if (Options.Pace) KeepPace(*Options.Pace);
    // One lap more than the race has is allowed for. With an ideal lap of 100 s and 2 laps, the
    // ride is given up after 100 * 3 * (2 + 1) = 900 s.
    const double longest = _circuit->Data().IdealLapTime * LongestLap * (_party->GetLapCount() + 1);
    if (_watch->Seconds() > longest) End();
}

void Ride::KeepPace(PaceMode pace) const {
    _party->ForEachVehicle([pace](const Vehicle::RacingVehicle& vehicle) {
        RacePaceVehicle& rider = RaceManager::BikeOf(vehicle).RacePaceVehicle();
        // Refilled in each frame, so that tiredness cannot hold the pace back. The mode is set
        // only when it differs, which also brings back a rider whose mode something else has
        // changed.
        rider.DebugRefillStamina();
        if (rider.Strategy.CurrentMode() != pace) rider.Strategy.SetMode(pace);
    });
}

void Ride::End() {
    // Several things can end a ride, some of them more than once. Only the first raises the
    // signal, and none does before the race has started.
    if (std::exchange(_isRunning, false)) OnEnded().Raise(Report());
}

RideReport Ride::Report() const {
    RideReport report = _watch->Report(*_party);
    report.IdealLapTime = _circuit->Data().IdealLapTime;
    // Seconds ridden for each second of processor time: 300 s on the watch for 60 s of work make
    // 5.
    report.RealTimeFactor = _watch->Seconds() / (SecondsOfWork() - _startOfWork);
    if (_falls) report.Falls = _falls->Lines();
    return report;
}

void Ride::OnDestroyed() {
    // Asks with Get() and tests the answer, because the service may be gone by the time this is
    // destroyed.
    if (const auto service = ServiceLocator::Current().Get<Parties::IPartyService>())
        service->Dispose();
}

}  // namespace Orvane::Race

/*
 * Stages a race by itself, from services and party to circuit, bikes and paces, then watches it
 * until it ends. One coroutine does the setup, and its steps build on each other: the party needs
 * the services, and the bikes need the party's riders and the circuit's grid. Only at its end does
 * _isRunning let the frame handler look for the finish, which raises a single report to the
 * listeners of OnEnded. A failure during setup is logged and quits the application with code 1.
 */
#include "game/race/ride/Ride.h"

#include <fmt/format.h>

#include <algorithm>
#include <ctime>

#include "engine/assets/Assets.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Waits.h"
#include "engine/render/ModelInstance.h"
#include "engine/scene/Application.h"
#include "engine/scene/Register.h"
#include "game/competition/SerieDatabase.h"
#include "game/competition/parties/IPartyService.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/utils/ListExtensions.h"
#include "game/race/events/RaceStartedEvent.h"
#include "game/race/ride/RidePosture.h"
#include "game/race/ride/RideServices.h"
#include "game/race/track/TrackDatabase.h"
#include "game/vehicle/visuals/VisualLoaderManager.h"

namespace Orvane::Race {

REGISTER_COMPONENT(Ride);

namespace {

constexpr float PaceSpread = 0.03f;    // of the best rider's speed
constexpr double LongestLap = 3;       // times the ideal one, before the ride is given up
constexpr double SettlingSeconds = 2;  // on the grid

constexpr std::string_view RiderModel = "models/rider/Rider";

/// The circuit's row, which the tables know by its scene.
std::shared_ptr<TrackData> TrackOf(std::string_view circuit) {
    // The first row whose scene key ends with the name wins, so a name that is also the tail of
    // another key can match that one.
    for (const auto& track : TrackDatabase::GetInstance()->Items())
        if (track->EnvSceneAddressableKey.ends_with(circuit)) return track;
    throw Engine::Error(fmt::format("the tables have no circuit {}", circuit));
}

/// Of the whole process, so that a busy machine does not count.
double SecondsOfWork() {
    // Processor time adds up over all threads, so it can run faster than the clock on the wall.
    return static_cast<double>(std::clock()) / CLOCKS_PER_SEC;
}

}  // namespace

Engine::Signal<const RideReport&>& Ride::OnEnded() {
    // Made on first use and never deleted, so it is still there for listeners that go away while
    // the process exits.
    static auto& ended = *new Engine::Signal<const RideReport&>();
    return ended;
}

void Ride::OnStarted() {
    // Nobody awaits this task, which is why Run has to catch the failure itself.
    Run().Forget("the ride");
}

Engine::Task<> Ride::Run() {
    const std::exception_ptr failure = co_await Engine::FailureOf(Begin());
    if (!failure) co_return;
    Engine::Log::Exception("the ride", failure);
    Engine::Application::Quit(1);
}

Engine::Task<> Ride::Begin() {
    RegisterRideServices();
    MakeParty();
    BuildCircuit();
    std::vector<Engine::Task<>> tasks;
    // Riders are taken team by team and empty seats skipped. The count of bikes is read before the
    // new one is added, so it is the next free grid place, from 0.
    for (const std::shared_ptr<Parties::Participant>& participant : _party->Participants())
        for (const auto& pilot : {participant->Team.PilotA, participant->Team.PilotB})
            if (pilot) tasks.push_back(AddBike(*pilot, _bikes.size()).InitializeAllComponents());
    if (!Engine::Application::Options().IsHeadless)
        for (const Engine::Ref<Vehicle::BikeControllerComponent>& bike : _bikes)
            tasks.push_back(Dress(*bike));
    // Bikes initialise and dress side by side; nothing goes to the grid until all are done.
    co_await Engine::AllOf(std::move(tasks));

    _race->StopVehicles();
    std::vector<Engine::Ref<Vehicle::RacingVehicle>> order;
    for (const Engine::Ref<Vehicle::BikeControllerComponent>& bike : _bikes)
        order.emplace_back(&bike->RacingVehicle());
    SpreadPaces();
    _race->SetupGridStart(order, _circuit->GridPlaces());
    // Adds up frame time rather than real time, so the wait lasts as many simulated seconds on a
    // slow machine as on a fast one.
    for (double waited = 0; waited < SettlingSeconds; waited += Engine::Time::FrameTime())
        co_await Engine::NextFrame(DestructionToken());

    _states->RaceState->Start();
    _party->StartRace();
    _race->StartRace(*_party);
    EventBus<RaceStartedEvent>::Raise();
    _race->StartPositioningService();
    _watch->Begin(_bikes);
    // Taken last, so that loading and settling don't weigh on the real-time factor.
    _startOfWork = SecondsOfWork();
    _isRunning = true;
}

// Evenly from the slowest to the best, who is somewhere on the grid.
void Ride::SpreadPaces() {
    std::vector<float> paces;
    // The best pace is 1. With 22 bikes the slowest gets 1 - 21 / 22 * 0.03, or about 0.971.
    for (std::size_t i = 0; i < _bikes.size(); ++i)
        paces.push_back(1 - static_cast<float>(i) / static_cast<float>(_bikes.size()) * PaceSpread);
    // Without the shuffle the pace would fall from the first bike to the last.
    Utils::Shuffle(paces);
    for (std::size_t i = 0; i < _bikes.size(); ++i)
        _paces.push_back(std::make_unique<RidePace>(*_bikes[i], paces[i]));
}

void Ride::BuildCircuit() {
    _race = &GetObject().Add<RaceManager>();
    _watch = &GetObject().Add<RideWatch>();
    _states = Engine::MakeShare<RaceStateController>();
    _states->RaceState = Engine::MakeShare<State>();
    _grounds->Initialize(GetObject());
    _circuit = &Engine::Object::Create("Circuit", GetObject()).Add<Circuit>();
    _circuit->Build(Options.Circuit);
    const auto places = static_cast<int>(_circuit->Data().Grid.size());
    // The number of places is known only once the circuit is built, so the check can't come
    // sooner. It also rejects every count for an empty grid.
    if (Options.Bikes < 1 || Options.Bikes > places)
        throw Engine::Error(fmt::format("the grid is for 1 to {} bikes", places));
    // The circuit's model is only to look at, so a headless ride skips loading it.
    if (Engine::Application::Options().IsHeadless) return;
    Engine::Object::Create("View", GetObject())
        .Add<Engine::ModelInstance>()
        .Build(Engine::Assets::Get<Engine::Model>(
            fmt::format("circuits/{}/Circuit", Options.Circuit)));
}

void Ride::MakeParty() {
    _party = Engine::MakeShare<RideParty>(
        RideParty::Setup{.Serie = SerieDatabase::GetInstance()->GetDataByID(Options.Series),
                         .Track = TrackOf(Options.Circuit),
                         .Bikes = Options.Bikes,
                         .Laps = Options.Laps});
    // Needs the services that Begin has registered, and comes before Wake so that the party is
    // already hosted when it wakes.
    Service::ServiceLocator::Current().Need<Parties::IPartyService>()->Host(_party);
    _party->Wake();
}

Vehicle::BikeControllerComponent& Ride::AddBike(Pilot& pilot, std::size_t place) {
    const std::vector<Engine::Pose> grid = _circuit->GridPlaces();
    Engine::Object& object = _bike->Copy(GetObject());
    object.SetName(pilot.Data->GetDisplayName());
    auto& bike = *object.Get<Vehicle::BikeControllerComponent>();
    // BuildCircuit has refused an empty grid, so the remainder never divides by 0.
    bike.RB().SetPlace(grid[place % grid.size()]);
    // Rider and vehicle are linked both ways here; Dress later reaches the rider through the
    // vehicle.
    pilot.SetBikeController(bike);
    bike.RacingVehicle().Pilot = Engine::Share(&pilot);
    _race->AddVehicle(bike.RacingVehicle());
    // Holds a checked reference instead of the bike itself, so a call after the bike is gone does
    // nothing.
    bike.RacingVehicle().VisibilitySwitch = [bike = Engine::Ref(&bike)](bool isVisible) {
        if (bike) bike->VehicleVisibility().UpdateVehicleVisibility(isVisible);
    };
    _bikes.emplace_back(&bike);
    return bike;
}

Engine::Task<> Ride::Dress(Vehicle::BikeControllerComponent& bike) {
    // Held by a share of its own across the awaits below, because model and livery refer to data
    // reached through the rider.
    const Engine::Share<Pilot> pilot = bike.RacingVehicle().Pilot;
    const std::uint32_t number = pilot->Data->NumberID;
    const std::string& model = pilot->Bike->Data->VehiculeDataName;
    const std::string& livery = pilot->Bike->Data->LiveryName;
    auto& looks = *GetObject().Get<Vehicle::VisualLoaderManager>();
    auto& loader = bike.GetObject().Add<Vehicle::VisualLoader>();
    Engine::Object* body = co_await looks.LoadVisual(&loader, model, livery, number);
    Engine::Object& rider = Engine::Object::Create("Rider", bike.GetObject());
    rider.Add<Engine::ModelInstance>().Build(Engine::Assets::Get<Engine::Model>(RiderModel));
    co_await looks.LoadPilotSuitVisual(&rider, model, livery);
    co_await looks.LoadPilotHelmetVisual(&rider, number);

    // The parts and the visible elements are handed over only after body, suit and helmet have
    // loaded.
    bike.TakeParts(*body);
    bike.VisibleElements = {body, &rider};
    rider.Add<RidePosture>().Follow(bike);
}

void Ride::OnFrame() {
    if (!_isRunning) return;
    // The extra lap leaves room beyond the race distance: an ideal lap of 60 s and 3 laps allow 60
    // * 3 * 4 = 720 s before a stuck ride is ended.
    const double longest = _circuit->Data().IdealLapTime * LongestLap * (_party->GetLapCount() + 1);
    if (_watch->IsOver() || _watch->Seconds() > longest) End();
}

void Ride::End() {
    // Cleared before the listeners run, so that no later frame ends the ride again.
    _isRunning = false;
    OnEnded().Raise(Report());
}

RideReport Ride::Report() const {
    // A seed that wasn't given is reported as 0. The factor is simulated seconds per second of
    // processor time: 120 s raced in 30 s of work give 4.
    return {.Circuit = Options.Circuit,
            .Seed = Engine::Application::Options().Seed.value_or(0),
            .IdealLapTime = _circuit->Data().IdealLapTime,
            .SimulatedTime = _watch->Seconds(),
            .RealTimeFactor = _watch->Seconds() / (SecondsOfWork() - _startOfWork),
            .Bikes = _watch->Lines()};
}

void Ride::OnDestroyed() {
    // BuildCircuit sets _circuit after initialising the grounds, so a ride that failed before that
    // has nothing to release.
    if (_circuit) _grounds->Release();
}

}  // namespace Orvane::Race

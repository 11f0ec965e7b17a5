/*
 * Takes a race from loading its circuit to the last rider's finish. Setup loads the track's
 * scenes, spawns a bike for each rider of the party and leaves them all held still; StartRace then
 * frees them together, while StartTimedSession leaves that to StartBike, one rider at a time.
 * Laps, timers and the list of vehicles lie in one session that each vehicle joins. OnPhysics
 * moves the timers on; OnFrame updates the ranking, ends a timed session and feeds the weather.
 * Both starts need a finished set-up, since they use the weather controller that it makes last.
 */
#include "game/race/RaceManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <functional>

#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Reflection.h"
#include "engine/base/Time.h"
#include "engine/device/Device.h"
#include "engine/scene/Application.h"
#include "engine/scene/Register.h"
#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/ai/AISensor.h"
#include "game/bike/model/PilotRaceProperties.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/model/VehicleRaceProperties.h"
#include "game/bike/vehicle/VehicleVisibility.h"
#include "game/bike/visuals/BikeTrail.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"
#include "game/core/scenes/Screens.h"
#include "game/core/service/ForOneGame.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/driving/line/AIPath.h"
#include "game/race/RaceVehicleLooks.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/positioning/LapTimePositioningService.h"
#include "game/race/positioning/ProgressPositioningService.h"
#include "game/race/state/RaceStateController.h"
#include "game/race/track/CheckpointController.h"
#include "game/race/track/RaceYellowFlagManager.h"
#include "game/services/quality/RaceQuality.h"

namespace Orvane::Race {

using Service::ServiceLocator;
using Vehicle::BikeControllerComponent;
using Vehicle::RacingVehicle;

REGISTER_COMPONENT(RaceManager);

namespace {

// Release draws each rider's delay between 0 and this, so two riders get away at most a quarter of
// a second apart.
constexpr float LongestReaction = 0.25f;  // s
// How much later than the last one home the others would have been, in s.
constexpr float LeastForcedGap = 5;
// Added to the longest time so far: with 300 s, a rider who is forced home gets between 305 and
// 320 s.
constexpr float MostForcedGap = 20;

// A step that doesn't exist counts as not current, so a course without a presentation gives Other
// until it is ridden. The ridden step is asked first and wins if both should be current.
RaceStage StageOf(const RaceStateController& course) {
    const auto isCurrent = [](const auto& step) { return step && step->IsCurrent(); };
    if (isCurrent(course.RaceState)) return RaceStage::Ridden;
    return isCurrent(course.RaceTrackPresentationState) ? RaceStage::Presented : RaceStage::Other;
}

/// What testers have switched off, for this race and those after it.
struct UnusedStats {
    bool Riders = false;
    bool Bikes = false;
};
// The holder is const, but what it holds can be changed: the switches write through it, and
// SwitchStats reads it for each bike.
const ForOneGame<UnusedStats> unusedStats;

// Sets both kinds of stats from the stored switches, whichever of them has changed. AddBike calls
// it too, so a switch thrown before a race reaches the bikes that are spawned later.
void SwitchStats(BikeControllerComponent& bike) {
    bike.PilotRaceProperties().DisablePilotStats(unusedStats->Riders);
    bike.VehicleRaceProperties().DisableVehicleStats(unusedStats->Bikes);
}

// The pointer to member picks the flag that this switch writes, so one function serves riders and
// bikes alike.
void AddSwitch(std::string id, DebugSettingCategory category, std::string label,
               bool UnusedStats::* areUnused) {
    // The menu keeps this function, so it looks the race up when it is pressed and captures no
    // manager. Without a race the flag is still stored, and takes effect when the next bikes are
    // added.
    const auto changeAll = [areUnused](bool isOn) {
        (*unusedStats).*areUnused = isOn;
        if (const RaceManager* const race = RaceManager::Instance())
            for (const Engine::Ref<RacingVehicle>& vehicle : race->AllVehicles())
                SwitchStats(RaceManager::BikeOf(*vehicle));
    };
    DebugSettingsHandler::RegisterSetting(DebugSettingToggleData{.Id = std::move(id),
                                                                 .Category = category,
                                                                 .Label = std::move(label),
                                                                 .OnToggleChanged = changeAll});
}

void AddButton(std::string id, std::string label, std::function<void()> press) {
    DebugSettingsHandler::RegisterSetting(
        DebugSettingButtonData{.Id = std::move(id),
                               .Category = DebugSettingCategory::Race,
                               .Label = std::move(label),
                               .OnButtonPressed = {std::move(press)}});
}

void RegisterDebugMenu() {
    AddSwitch("RIDERS_STATS", DebugSettingCategory::Pilot, "Disable Pilot stats",
              &UnusedStats::Riders);
    AddSwitch("BIKE_STATS", DebugSettingCategory::Bike, "Disable Bike stats", &UnusedStats::Bikes);
    // As with the switches, the manager is looked up at the press; without a race the button does
    // nothing.
    AddButton("TURN_WEATHER", "Let the weather turn", [] {
        if (RaceManager* const race = RaceManager::Instance()) race->TurnWeather();
    });
    AddButton("LINE_LENGTH", "Log the racing line's length", [] {
        if (const Zelvic::AIPath* const line = Zelvic::AIPath::FirstPath())
            line->DebugSplineLength();
    });
}

}  // namespace

void RaceManager::AwakeSingleton() {
    _vehicleSpawner = &GetObject().GetOrAdd<RaceVehicleSpawner>();
    // One of two ways to OnRacingFinished: this one is for riders who finish, the other, in
    // AddBike, for those who drop out. Listeners hear of both through the one signal.
    CheckpointController::OnVehicleFinishedRace.Add(
        *this, [this](RacingVehicle& vehicle) { OnRacingFinished.Raise(vehicle); });
}

void RaceManager::OnStarted() {
    Engine::Quality& quality = Engine::Device::Current().Quality;
    // The quality belongs to the device and outlasts the race, so OnDestroyed has to turn the
    // level back with BaseLevelOf.
    quality.SetLevel(RaceQuality::RaceLevelOf(quality.Level()));
}

void RaceManager::OnFrame() {
    if (_positioningService) _positioningService->Update();
    if (_isTimedSession && _session->Timers.GeneralTimer() >= _session->TotalTime) {
        // Cleared before the signal goes out, so the end of the time is announced once and not
        // again in each later frame.
        _isTimedSession = false;
        OnRaceTimerReached.Raise();
    }
    // The weather follows the leader's progress through the race, from 0 to 1, and not the clock.
    // There is no controller until SetupRace has made one.
    if (_weatherController) _weatherController->UpdateWeather(GetMostAdvancedBikeProgress01());
}

// A lap's time is as exact however fast the time runs.
void RaceManager::OnPhysics() {
    _session->Timers.UpdateTimers(Engine::Time::FrameTime());
}

void RaceManager::OnDestroyed() {
    // Initialize may not have been reached, if a scene or an asset failed. The module is released
    // only if it was set up here.
    if (_hasGrounds) _groundDetectionModule->Release();
    Engine::Quality& quality = Engine::Device::Current().Quality;
    quality.SetLevel(RaceQuality::BaseLevelOf(quality.Level()));
    CloseTrackScenes();
}

// The task is kept in the manager and handed out by reference, so several callers can wait for the
// one set-up. The party is what marks it as begun.
const Engine::Task<>& RaceManager::Setup() {
    if (!Party()) {
        _party = Parties::CurrentParty();
        // The function holds a share of the controller, so the session can ask for the stage as
        // long as it keeps the function. Without a controller, Stage is left as it was.
        if (const Engine::Share<RaceStateController> course{RaceStateController::Instance()})
            _session->Stage = [course] { return StageOf(*course); };
        _setup = SetupScene();
    }
    return _setup;
}

Engine::Task<> RaceManager::SetupScene() {
    if (!Party()) throw Engine::InvalidOperation("There is no party to race in.");
    RegisterDebugMenu();
    // The menu is closed by now. Its pictures would take a hundred megabytes through the race.
    ServiceLocator::Current().Need<AssetLoading::IAssetLoadingService>()->UnloadAllAssets();
    Engine::Log::Info("Loading track scenes...");
    co_await LoadTrackScenes();
    Engine::Log::Info("Track scenes loaded.");
    Engine::Log::Info("Setting up the race manager...");
    co_await SetupRace();
    // SetupRace returns quietly if the manager has gone meanwhile. Without this check, whoever
    // waits would take that for a finished set-up.
    if (!IsAlive()) throw Engine::Cancelled();
    Engine::Log::Info("Setup complete.");
}

Engine::Task<> RaceManager::LoadTrackScenes() {
    // The failure is taken as a value so that the check for a manager that has gone comes first.
    // OnDestroyed has then already closed the scenes, perhaps before they were loaded, so they are
    // closed once more here.
    const std::exception_ptr failure =
        co_await Engine::FailureOf(Party()->GetTrack()->LoadTrackScenes());
    if (!IsAlive()) {
        CloseTrackScenes();
        throw Engine::Cancelled();
    }
    if (failure) std::rethrow_exception(failure);
}

void RaceManager::CloseTrackScenes() const {
    // Without a party no track was chosen, so there is nothing to close. OnDestroyed can get here
    // without any set-up.
    if (!Party()) return;
    const std::shared_ptr<TrackData> track = Party()->GetTrack();
    SceneLoading::Screens::CloseOne(track->GameplaySceneAddressableKey);
    SceneLoading::Screens::CloseOne(track->EnvSceneAddressableKey);
}

// Why one could not be read stands in the log.
void RaceManager::NeedAssets() const {
    const std::pair<bool, std::string_view> assets[] = {
        {_vehicleTemplate != nullptr, "bikes"},
        {_groundDetectionModule != nullptr, "grounds"},
        {_stratConfig != nullptr, "teams' strategy"},
        {_simulationConfig != nullptr, "qualifying"}};
    // Stops at the first one missing, before anything is spawned, and names it in the error.
    for (const auto& [isThere, name] : assets)
        if (!isThere) throw Engine::Error(fmt::format("The race lacks its {}.", name));
}

Engine::Task<> RaceManager::SetupRace() {
    NeedAssets();
    _session->Track = Party()->GetTrack();
    _session->Rules = Party()->Kind().Rules;
    _session->RidersMayFall = Party()->RidersMayFall();
    Engine::Log::Info("Setting the qualif laps...");
    // Holds for the set-up; each start puts its own number of laps in its place.
    _session->TotalLaps = Party()->GetTrack()->QualifLaps;
    Engine::Log::Info("Initialize the ground detection module...");
    _groundDetectionModule->Initialize(GetObject());
    // Set after Initialize has returned, so OnDestroyed doesn't release a module whose set-up
    // threw.
    _hasGrounds = true;

    _vehicleSpawner->Init(Party()->IsTimedQualifying());
    _transferStatsService = std::make_unique<TransferStatsService>(Party());
    // The bikes are all spawned first and their tasks awaited together, so the wait is for the
    // slowest of them rather than for one bike after another.
    std::vector<Engine::Task<>> tasks;
    for (const std::shared_ptr<Parties::Participant>& participant : Party()->Participants()) {
        for (const Engine::Share<Pilot>& pilot : participant->Team.Riders()) {
            BikeControllerComponent& bike = AddBike(*participant, pilot);
            tasks.push_back(bike.InitializeAllComponents());
            if (HasLooks || !Engine::Application::Options().IsHeadless)
                tasks.push_back(DressVehicle(&bike, GetObject()));
        }
        // Comes after the inner loop, when each rider of this participant has his bike and
        // controller.
        _transferStatsService->Transfer(*participant);
    }
    co_await Engine::AllOf(std::move(tasks));
    // The wait may outlast the manager. SetupScene then ends the task as cancelled.
    if (!IsAlive()) co_return;
    // Has to follow the wait: it reaches into the bikes' parts, which are initialised by then.
    StopVehicles();
    GetObject().GetOrAdd<RaceYellowFlagManager>().Init(*_session->Vehicles);
    Engine::Log::Info("Setup weather controller...");
    _weatherController =
        std::make_unique<Race::WeatherController>(std::vector{Party()->WeatherType}, Party());
}

BikeControllerComponent& RaceManager::AddBike(const Parties::Participant& participant,
                                              const Engine::Share<Pilot>& pilot) {
    Engine::Object& object = _vehicleSpawner->SpawnVehicle(*_vehicleTemplate);
    auto* const bike = object.Get<BikeControllerComponent>();
    if (!bike) throw Engine::InvalidOperation("The template of the bikes has no bike.");
    const auto isThere = [](const auto& part) { return bool(part); };
    // Checked before the bike is tied to its rider: both wheels have to be there, and none of the
    // entries may be empty.
    if (!bike->TiresData || !bike->COM || bike->Wheels.size() != 2 ||
        !std::ranges::all_of(bike->Wheels, isThere))
        throw Engine::Error("The template of the bikes lacks its tyres or another part.");
    // One that is missing fails here, and not in the middle of the race.
    for (const TireType tire : Engine::EnumValues<TireType>())
        bike->TiresData->GetRaceTireData(tire);
    // Compares the rider himself with the team's first; any other rider gets B.
    const char letter = pilot == participant.Team.PilotA ? 'A' : 'B';
    object.SetName(fmt::format("{}- Team_{} - Pilot_{} - {}", Engine::EnumName(participant.Type),
                               pilot->Bike->Data->NameKey, letter, pilot->Data->GetDisplayName()));
    pilot->Bike->Object = &object;
    pilot->SetBikeController(bike);

    RacingVehicle& vehicle = bike->RacingVehicle();
    vehicle.Join(_session);
    vehicle.Pilot = pilot;
    vehicle.ParticipantType = participant.Type;
    vehicle.IsPlayer = participant.Type == Parties::ParticipantType::PLAYER;
    vehicle.PlayerName = participant.Data->Name;
    // The vehicle keeps this function, so it holds the bike by a reference that can turn empty and
    // is tested at each call.
    vehicle.VisibilitySwitch = [bike = Engine::Ref(bike)](bool isVisible) {
        if (bike) bike->VehicleVisibility().UpdateVehicleVisibility(isVisible);
    };
    vehicle.OnDNFRace.Add(*this, [this](RacingVehicle& out) {
        if (BikeTrail* const trail = BikeOf(out).BikeTrail()) trail->EnableTrail(false);
        OnRacingFinished.Raise(out);
    });
    // From here on the steps that loop over the session's vehicles, such as StopVehicles and
    // Release, take in this bike.
    _session->Vehicles->emplace_back(&vehicle);
    SwitchStats(*bike);
    return *bike;
}

// The counterpart of Ready, which thaws the bike, takes the hand brake off and connects the trail
// again. Whatever is held here has to be let go there, or the bike won't get away.
void RaceManager::StopVehicles() {
    for (const Engine::Ref<RacingVehicle>& vehicle : *_session->Vehicles) {
        BikeControllerComponent& bike = BikeOf(*vehicle);
        bike.Stop();
        bike.RB().Frozen = Engine::FrozenAxes::Rotation;
        vehicle->ControlInput().AddControllingInput(&_handBrake);
        bike.FollowSpline().StopFollowSpline();
        if (!bike.BikeTrail()) continue;
        bike.BikeTrail()->EnableTrail(false);
        // Ready adds this listener at each start. Taking it off here keeps a second start, after a
        // qualifying for example, from connecting the trail twice.
        bike.RacePaceVehicle().Strategy.OnPaceModeChanged.Remove(*bike.BikeTrail(),
                                                                 &BikeTrail::AssignColor);
    }
}

void RaceManager::PauseSensors(bool isPaused) {
    for (const Engine::Ref<RacingVehicle>& vehicle : *_session->Vehicles)
        BikeOf(*vehicle).Sensor().PauseSensor(isPaused);
}

void RaceManager::SetupGridStart() {
    // The spawner begins anew, because it has already been used to spawn the bikes in SetupRace.
    _vehicleSpawner->Init(Party()->IsTimedQualifying());
    int position = 0;
    for (const Pilot* pilot : Party()->GetStartingOrder()) {
        // A rider without a bike takes no place, and those behind him move up: if the second of
        // three has none, the third gets place 2.
        if (!pilot->BikeController()) continue;
        BikeControllerComponent& bike = *pilot->BikeController();
        RacingVehicle& vehicle = bike.RacingVehicle();
        vehicle.SetVisible(true);
        // The bike is recovered before it is put on the grid, so its place there is the last thing
        // set.
        bike.Recover();
        _vehicleSpawner->SpawnOnGrid(bike.RB());
        vehicle.TakeGridPlace(++position);
    }
}

void RaceManager::SetupTirePlayerTires() {
    // Without a player the whole step is left out, the pace mode of the other riders included.
    if (!Party()->Player()) return;
    for (const Engine::Share<Pilot>& pilot : Party()->Player()->Team.Riders()) {
        if (!pilot->BikeController()) continue;
        RaceTires& tires = pilot->BikeController()->RaceTires();
        tires.FrontTire.SetTire(pilot->Bike->FrontTire);
        tires.RearTire.SetTire(pilot->Bike->RearTire);
        ShowTires(pilot->BikeController(), GetObject()).Forget("the tyres of the player's riders");
    }
    // SetupRace has transferred these stats before; this repeats it for the player now that his
    // tyres are fitted.
    _transferStatsService->Transfer(*Party()->Player());
    const auto riders = static_cast<int>(_session->Vehicles->size());
    for (const Engine::Ref<RacingVehicle>& vehicle : *_session->Vehicles)
        BikeOf(*vehicle).PilotRaceProperties().SetRaceStartPaceMode(riders);
}

void RaceManager::StartRace() {
    _session->TotalLaps = Party()->GetLapCount();
    // The ranking has to exist before the bikes are let go. It takes over from the one by lap
    // times if a qualifying came first.
    SetRankedBy(Engine::MakeShare<ProgressPositioningService>(_session->Vehicles));
    for (const Engine::Ref<RacingVehicle>& vehicle : *_session->Vehicles)
        Release(*vehicle);
    PauseSensors(false);
    _session->Timers.StartTimer(static_cast<float>(Party()->GetTrack()->LengthMeters));
    OnRaceStarted.Raise();
    _weatherController->Start();
    Party()->Report("DuelStarted");
}

void RaceManager::SetRankedBy(Engine::Share<IRacePositioningService> service) {
    // Kept here for OnFrame to update, and registered for others to look up. Both have to change
    // together, or they would read a ranking that no longer moves.
    _positioningService = std::move(service);
    ServiceLocator::Current().RegisterOrReplace<IRacePositioningService>(_positioningService);
}

void RaceManager::StartTimedSession() {
    // High enough that the time ends the session and not the laps; OnFrame compares the timer with
    // TotalTime.
    constexpr int AnyNumberOfLaps = 99;
    _session->TotalLaps = AnyNumberOfLaps;
    SetRankedBy(Engine::MakeShare<LapTimePositioningService>(Party()));
    PauseSensors(false);
    _session->Timers.ResetAndStartAllTimers();
    _session->Timers.StartTimer(static_cast<float>(Party()->GetTrack()->LengthMeters));
    _isTimedSession = true;
    OnRaceStarted.Raise();
    _weatherController->Start();
    for (const Engine::Ref<RacingVehicle>& vehicle : *_session->Vehicles) {
        // The bikes get their path and begin to follow it now, but the hand brake from
        // StopVehicles stays on until StartBike.
        BikeOf(*vehicle).FollowSpline().SwitchCurrentAIPath(true);
        BikeOf(*vehicle).FollowSpline().StartFollowSpline();
    }
}

void RaceManager::StartBike(RacingVehicle& vehicle) {
    // A vehicle with timer data is already under way, and a second call must not reset its lap and
    // progress.
    if (vehicle.RaceTimerData()) return;
    Ready(vehicle);
    vehicle.StartRacing();
}

void RaceManager::EndTimedSession() {
    // Stops OnFrame from announcing the end of the time if the session is ended early.
    _isTimedSession = false;
    int position = 0;
    for (const Parties::ParticipantPilot& pilot : Party()->GetAllParticipantsInOrder())
        pilot.Rider->BikeController()->RacingVehicle().EndSession(++position);
}

// Each rider has a reaction of his own.
void RaceManager::Release(RacingVehicle& vehicle) {
    Ready(vehicle);
    // Follows Ready, which has just connected the trail, so that a change of pace is heard there
    // too.
    BikeOf(vehicle).RacePaceVehicle().Strategy.SetMode(PaceMode::RaceStart);
    const float reaction = Engine::Random::Shared().Float(0, LongestReaction);
    const auto timer = Engine::MakeShare<Timer::CountdownTimer>(vehicle, reaction);
    // Connected before the timer starts, so that even a reaction close to 0 finds its listener.
    timer->OnTimerStop.Add(vehicle, &RacingVehicle::StartRacing);
    timer->Start();
}

void RaceManager::Ready(RacingVehicle& vehicle) {
    BikeControllerComponent& bike = BikeOf(vehicle);
    // He is not out of the race, which would never end while he lies on the grid.
    if (bike.InCrash()) bike.ResetVehicle();
    vehicle.InitializeProgressDistance();
    vehicle.ResetCurrentLap();
    // Woken as well as thawed, since a body that has stood still may be asleep in the physics.
    bike.RB().WakeUp();
    bike.RB().Frozen = Engine::FrozenAxes::None;
    vehicle.ControlInput().RemoveControllingInput(&_handBrake);
    if (bike.BikeTrail()) {
        bike.BikeTrail()->EnableTrail(true);
        bike.RacePaceVehicle().Strategy.OnPaceModeChanged.Add(*bike.BikeTrail(),
                                                              &BikeTrail::AssignColor);
    }
}

void RaceManager::StartPositioningService() {
    if (_positioningService) _positioningService->StartRace();
}

void RaceManager::InitAIEntities() {
    const AIEntity::Setup setup{
        .Config = *_stratConfig,
        .Party = *Party(),
        .Difficulty = _stratConfig->EvaluateDifficulty(Party()->GetDifficulty()->ID)};
    // Each participant gets an entity, the player too; his is the one that EnableAutoPlay looks
    // for.
    for (const std::shared_ptr<Parties::Participant>& participant : Party()->Participants())
        _aiEntities.push_back(std::make_unique<AIEntity>(setup, *participant));
    // Hands on the wishes made before the entities existed. EnableAutoPlay writes to the same map
    // during this loop, but to a key that is already there, so nothing is inserted.
    for (const auto& [rider, isEnabled] : _autoPlay)
        EnableAutoPlay(rider, isEnabled);
    // All have chosen theirs now.
    for (const Engine::Ref<RacingVehicle>& vehicle : *_session->Vehicles)
        ShowTires(&BikeOf(*vehicle), GetObject()).Forget("the tyres of a race");
    if (!Party()->IsTimedQualifying()) return;
    // In a timed qualifying the entities decide when a rider leaves the pits, and start him
    // through this function.
    for (const std::unique_ptr<AIEntity>& entity : _aiEntities)
        entity->AddTimedSession([this](RacingVehicle& vehicle) { StartBike(vehicle); });
}

void RaceManager::UpdateAIEntities(float delta) {
    for (const std::unique_ptr<AIEntity>& entity : _aiEntities)
        entity->UpdateEntity(delta);
}

void RaceManager::EnableAutoPlay(Teams::TeamSlot rider, bool enabled) {
    // Remembered first, because there may be no entities yet; InitAIEntities then applies it.
    _autoPlay[rider] = enabled;
    for (const std::unique_ptr<AIEntity>& entity : _aiEntities)
        if (entity->IsPlayer()) entity->EnableIndividualAI(rider, enabled);
}

void RaceManager::TurnWeather() {
    if (_weatherController) _weatherController->Turn();
}

void RaceManager::ResetRacingsDNF() {
    for (const Engine::Ref<RacingVehicle>& vehicle : *_session->Vehicles)
        vehicle->ResetDNF();
}

// The list stands in race order, so each gets the place that he had.
void RaceManager::ForceFinishRemainingOpponents() {
    // Read once, before the loop, so that a time handed out here can't lengthen the next one.
    const float longest = Party()->GetCurrentMaxTime();
    for (const Engine::Ref<RacingVehicle>& vehicle : *_session->Vehicles) {
        if (vehicle->IsFinished()) continue;
        vehicle->ForceFinish(longest +
                             Engine::Random::Shared().Float(LeastForcedGap, MostForcedGap));
    }
}

namespace {

/// Once both riders are out of the race.
bool TeamIsDNF(const Teams::Team& team) {
    return std::ranges::all_of(team.Riders(), [](const auto& pilot) {
        const BikeControllerComponent* bike = pilot ? pilot->BikeController() : nullptr;
        // A rider without a bike doesn't count as out, so his team isn't out either.
        return bike && bike->RacingVehicle().IsDNF();
    });
}

}  // namespace

bool RaceManager::CheckIfTeamIsDNF(const RacingVehicle& vehicle) const {
    if (vehicle.ParticipantType == Parties::ParticipantType::OPPONENT) return false;
    // Looks for the participant by type, which is why opponents were turned away above: the type
    // alone wouldn't tell one from another.
    for (const std::shared_ptr<Parties::Participant>& participant : Party()->Participants())
        if (participant->Type == vehicle.ParticipantType) return TeamIsDNF(participant->Team);
    return false;
}

float RaceManager::GetMostAdvancedBikeProgress01() const {
    // Starts at 0, which is also the answer when there are no vehicles.
    float farthest = 0;
    for (const Engine::Ref<RacingVehicle>& vehicle : *_session->Vehicles)
        farthest = std::max(farthest, vehicle->ProgressDistanceNormalized());
    return farthest;
}

}  // namespace Orvane::Race

// For trials: races that are left at any moment, and races by damaged tables.

#include <fmt/format.h>

#include <cmath>
#include <map>

#include "engine/assets/TextResources.h"
#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Reflection.h"
#include "engine/base/Waits.h"
#include "engine/scene/Object.h"
#include "engine/scene/Script.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/core/events/EventBus.h"
#include "game/core/scenes/Screens.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/Keys.h"
#include "game/race/RaceManager.h"
#include "game/race/events/RaceCategoryChangedEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/state/RaceStateController.h"
#include "game/services/remote/OfflineRemoteDataService.h"
#include "game/tables/cards/BikeDatabase.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/tables/circuits/TrackDatabase.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/tables/competition/SeriesFeaturesDatabase.h"
#include "game/tables/economy/BalancingData.h"
#include "game/test_rides/RaceDriver.h"
#include "game/test_rides/RideParty.h"
#include "game/trials/spoilt/SpoiltRecord.h"

namespace Orvane::Race {
namespace {

using namespace Engine;

// Turns seconds into counts of frames, as the waits here count frames and not time: the 8 seconds
// of a judged race are 400 frames.
constexpr int FramesPerSecond = 50;
constexpr int FirstSeconds = 8;  // of a race, by which it is judged
constexpr float SameRace = 5;    // m between the same rider's places; times are rounded differently
constexpr int LongestStart = 60;  // s, up to the grid

// One lap and always the same serie, with neither player nor track given, so that the races can be
// compared with each other.
void HostShortDuel() {
    const auto party = MakeShare<RideParty>(
        RideParty::Setup{.Serie = SerieDatabase::GetInstance()->GetDataByID(1), .Laps = 1});
    Service::ServiceLocator::Current().Need<Parties::IPartyService>()->Host(party);
    party->Wake();
}

/// Leads the races by itself, from one to the next.
Object& MakeDriver() {
    Object& driver = Object::Create("RaceDriver");
    // One driver serves the whole trial, during which scenes are loaded and closed many times.
    driver.SurviveSceneLoads();
    driver.Add<RaceDriver>();
    return driver;
}

Task<> Frames(int count) {
    for (; count > 0; --count)
        co_await NextFrame();
}

// Closes the race, gives up its party, and goes on closing until one scene at most is loaded and
// nothing is on its way. Then it checks that the race left nothing behind. It has to work from any
// moment, even from the middle of loading.
Task<> Leave(Share<SceneLoading::ISceneLoadingService> scenes) {
    co_await SceneLoading::Screens::Close(scenes);
    Service::ServiceLocator::Current().Need<Parties::IPartyService>()->Dispose();
    // What was still on its way comes and goes again.
    for (int frame = 0; scenes->Loaded().size() > 1 || scenes->PercentLoadedScenes() < 1; ++frame) {
        // 60 times 50, so 3000 frames, after which a scene that won't go is an error.
        if (frame == LongestStart * FramesPerSecond) throw TimedOut("a scene of the race stays");
        co_await NextFrame();
        co_await SceneLoading::Screens::Close(scenes);
    }
    if (RaceStateController::Instance() || RaceManager::Instance())
        throw Error("the race goes on without its scene");
    // A race may be left while paused, with time at 0. If it stayed so, the next race would begin
    // with time standing still.
    if (Time::Scale() != 1) throw Error(fmt::format("time runs {} times as fast", Time::Scale()));
}

Task<> Open(Share<SceneLoading::ISceneLoadingService> scenes) {
    // The party has to be hosted before the scenes of its race are loaded.
    HostShortDuel();
    co_await scenes->LoadScenesAsync(
        {{std::string(Keys::SCENE_ADDRESS_RACE)}, {"race/TrackPresentation"}, {"race/Welcome"}},
        {});
}

/// Where all riders are after the first seconds of a race that always begins with the same draws.
Task<std::vector<float>> Judge(Share<SceneLoading::ISceneLoadingService> scenes) {
    // Draws are shared by the whole game, and the race left before used up some of them. Beginning
    // anew makes this race comparable with the first.
    Random::Shared() = Random(1);
    co_await Open(scenes);
    const auto isRacing = [] {
        const RaceStateController* const race = RaceStateController::Instance();
        return race && race->RaceState && race->RaceState->IsCurrent();
    };
    for (int frame = 0; !isRacing(); ++frame) {
        if (frame == LongestStart * FramesPerSecond) throw TimedOut("the next race doesn't start");
        co_await NextFrame();
    }
    co_await Frames(FirstSeconds * FramesPerSecond);
    // In the order of ForEachVehicle. LeaveRaces compares by index, so that order has to be the
    // same in each race.
    std::vector<float> places;
    Parties::CurrentParty()->ForEachVehicle([&](const Vehicle::RacingVehicle& vehicle) {
        places.push_back(vehicle.ProgressDistance());
    });
    // The places are taken before this, since leaving gives up the party whose vehicles were
    // asked.
    co_await Leave(scenes);
    co_return places;
}

/// Any moment: while it loads, on the grid, in the race, at a finish, or when all is over.
Task<std::string> WaitForAnyMoment(Random& random) {
    const int longest[] = {20, 200, 3500};
    // First a span is drawn, then a frame within it: the span of 200 gives 0 to 199, up to 4
    // seconds. Short spans are as likely as the long one, so moments during loading come up often.
    int frames = random.Integer(0, longest[random.Integer(0, 3)]);
    const bool waitsForFinish = random.Integer(0, 8) == 0;
    bool isFinish = false;
    struct : Owner {
    } listener;
    // About one time in eight. After 50 frames the finish is listened for, if there is a manager
    // by then; otherwise the 3500 frames just pass.
    if (waitsForFinish) {
        co_await Frames(50);
        frames = 70 * FramesPerSecond;
        if (RaceManager* const race = RaceManager::Instance())
            race->OnRacingFinished.Add(listener, [&](Vehicle::RacingVehicle&) { isFinish = true; });
    }
    // Ends as soon as the handler has set the flag, so the race can be left right at a finish.
    for (; frames > 0 && !isFinish; --frames)
        co_await NextFrame();
    const bool pauses = !isFinish && random.Integer(0, 4) == 0;
    if (pauses) {
        EventBus<RaceCategoryChangedEvent>::Raise({RaceScene::Settings});
        co_await Frames(random.Integer(0, 2 * FramesPerSecond));
    }
    const RaceStateController* const race = RaceStateController::Instance();
    std::string moment = "while it loads";
    if (race)
        for (const Share<State>& step : race->States) {
            const State& state = *step;
            // If several states are current, the last one names the moment. With none current, or
            // no controller, it stays "while it loads".
            if (state.IsCurrent()) moment = ShortTypeName(typeid(state));
        }
    if (isFinish) moment += ", in the frame of a finish";
    if (Time::Scale() == 0) moment += ", paused";
    co_return moment;
}

Task<> LeaveRaces(Script::Words words) {
    const int races = std::stoi(words.at(0));
    // Its own generator, apart from the shared one that Judge sets back each time; otherwise every
    // round would draw the same moment. The same seed repeats a trial.
    Random random(words.size() > 1 ? std::stoi(words[1]) : 1);
    const auto scenes = co_await SceneLoading::Screens::EndOfStart();
    co_await SceneLoading::Screens::Close(scenes);
    Object& driver = MakeDriver();
    // The measure for all later rounds, taken before any race has been left early.
    const std::vector<float> first = co_await Judge(scenes);
    std::map<std::string, int> moments;
    float farthest = 0;
    for (int race = 0; race < races; ++race) {
        // Not awaited, so that the race can be left while it is still loading.
        Open(scenes).Forget("a race that is left");
        const std::string moment = co_await WaitForAnyMoment(random);
        ++moments[moment];
        co_await Leave(scenes);
        const std::vector<float> next = co_await Judge(scenes);
        for (std::size_t rider = 0; rider < first.size(); ++rider)
            farthest = std::max(farthest, std::abs(next.at(rider) - first[rider]));
        // The farthest of all riders and rounds so far, ahead or behind: 4.9 m passes, 5 m ends
        // the trial and names the moment.
        if (!(farthest < SameRace))
            throw Error(fmt::format("after race {}, left in {}, riders are {} m away", race, moment,
                                    farthest));
    }
    for (const auto& [moment, count] : moments)
        fmt::print("{:>4} left: {}\n", count, moment);
    fmt::print("riders of the next race at most {:.2f} m from where they should be\n", farthest);
    driver.Destroy();
}

// Those that a race reads.
constexpr std::string_view Tables[] = {
    "SERIES",           "SERIES_FEATURES",   "TRACKS", "BALANCING", "VEHICLESTATSCONFIG",
    "PILOTSTATSCONFIG", "RACE_POINTS_TABLE", "PILOTS", "BIKEPARTS", "BIKES"};

/// As after a start.
void ReadTablesAnew() {
    // Drops what was read, so that the next race is built from the texts as they are now, replaced
    // or not.
    SerieDatabase::GetInstance()->Dispose();
    SeriesFeaturesDatabase::GetInstance()->Dispose();
    TrackDatabase::GetInstance()->Dispose();
    PilotDatabase::GetInstance()->Dispose();
    BikePartDatabase::GetInstance()->Dispose();
    Bikes::BikeDatabase::GetInstance()->Dispose();
    BalancingData::LoadRemoteData();
}

/// The first half minute, or up to where it is given up.
Task<> RaceForAWhile(Share<SceneLoading::ISceneLoadingService> scenes) {
    // Comes before Open, which takes the serie from its table at once.
    ReadTablesAnew();
    co_await Open(scenes);
    for (int frame = 0; frame < 30 * FramesPerSecond && RaceStateController::Instance(); ++frame) {
        co_await NextFrame();
        Parties::CurrentParty()->ForEachVehicle([](const Vehicle::RacingVehicle& vehicle) {
            const Vector3 place = vehicle.Controller().Position();
            // One sum is enough for three checks: a coordinate that is infinite or not a number
            // makes the sum so too, and opposite infinities add up to not a number.
            if (!std::isfinite(place.X + place.Y + place.Z))
                throw Error("a bike's place is not a number");
        });
    }
    // A race that gave itself up ends the loop early. Thrown as Cancelled, it is counted among the
    // refused ones.
    if (!RaceStateController::Instance()) throw Cancelled();
}

Task<> RaceBySpoiltTables(Script::Words words) {
    const int races = std::stoi(words.at(0));
    Random random(words.size() > 1 ? std::stoi(words[1]) : 1);
    const auto scenes = co_await SceneLoading::Screens::EndOfStart();
    co_await SceneLoading::Screens::Close(scenes);
    Object& driver = MakeDriver();
    // The tables of the cloud lie elsewhere.
    Service::ServiceLocator::Current().RegisterOrReplace<IRemoteDataService>(
        MakeShare<OfflineRemoteDataService>());
    int refused = 0;
    for (int race = 0; race < races; ++race) {
        const std::string key(Tables[random.Integer(0, std::size(Tables))]);
        // Spoils one table a round. The replacement is withdrawn at the end of each round, so
        // mistakes don't pile up.
        const std::string spoilt = SpoiltRecord(*TextResources::Read(key), random);
        TextResources::Replace({{key, spoilt}});
        // A failure of the race is the expected outcome: it is caught, counted and logged, and the
        // trial goes on. An error in Leave below is not caught and ends the trial.
        const std::exception_ptr failure = co_await FailureOf(RaceForAWhile(scenes));
        if (failure) {
            ++refused;
            Log::Warning(fmt::format("{} {}: {}", race, key, Describe(failure)));
        }
        co_await Leave(scenes);
        TextResources::Replace({});
    }
    // The last race's tables are still in memory, though their text is no longer replaced.
    ReadTablesAnew();
    driver.Destroy();
    fmt::print("{} races, {} of them refused\n", races, refused);
}

/// All riders of the present race, whatever they would choose. Tells in which lap they fell.
Task<> KeepPace(Script::Words words) {
    const std::optional<PaceMode> pace = ParseEnum<PaceMode>(words.at(0));
    const Share<Parties::Party> party = Parties::CurrentParty();
    if (!pace || !party) throw Error("keep-pace PACE SECONDS, in a race");
    std::map<int, int> falls;
    struct : Owner {
    } listener;
    // Each vehicle is listened to once, before the loop. The map counts by lap: two falls in lap 3
    // print as "2 fell in lap 3".
    party->ForEachVehicle([&](Vehicle::RacingVehicle& vehicle) {
        vehicle.OnDNFRace.Add(
            listener, [&](Vehicle::RacingVehicle& fallen) { ++falls[fallen.CurrentLap()]; });
    });
    int mostLaps = 0;
    for (int frame = std::stoi(words.at(1)) * FramesPerSecond; frame > 0; --frame) {
        // When the race is over before the seconds are, the loop stops and what was counted is
        // still printed.
        if (!RaceStateController::Instance()) break;
        party->ForEachVehicle([&](const Vehicle::RacingVehicle& vehicle) {
            RacePaceStrategy& strategy = RaceManager::BikeOf(vehicle).RacePaceVehicle().Strategy;
            // Looked at every frame, because a rider may choose another pace in between; it is set
            // only where it differs.
            if (strategy.CurrentMode() != *pace) strategy.SetMode(*pace);
            mostLaps = std::max(mostLaps, vehicle.CurrentLap());
        });
        co_await NextFrame();
    }
    for (const auto& [lap, count] : falls)
        fmt::print("{} fell in lap {}\n", count, lap);
    fmt::print("at {}, in up to {} laps\n", words[0], mostLaps);
}

[[maybe_unused]] const bool areTrialsAdded =
    Script::AddStep("leave-races",
                    "leave-races TIMES [SEED] (each at any moment; the next one begins as ever)",
                    &LeaveRaces) &&
    Script::AddStep("race-spoilt",
                    "race-spoilt TIMES [SEED] (half a minute each, by tables with a mistake)",
                    &RaceBySpoiltTables) &&
    Script::AddStep(
        "keep-pace",
        "keep-pace PACE SECONDS (all riders of this race; tells in which lap they fell)",
        &KeepPace);

}  // namespace
}  // namespace Orvane::Race

// The step by which a script gets through a race, from any screen and back to it.

#include <span>

#include "engine/assets/Assets.h"
#include "engine/assets/DataAsset.h"
#include "engine/base/Error.h"
#include "engine/base/Reflection.h"
#include "engine/base/Waits.h"
#include "engine/scene/Object.h"
#include "engine/scene/Script.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/boot/loading_screen/LoadingScreen.h"
#include "game/competition/GrandPrixTeamUtils.h"
#include "game/competition/series/SerieEntry.h"
#include "game/core/events/EventBus.h"
#include "game/core/scenes/SceneBundle.h"
#include "game/core/scenes/Screens.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/Keys.h"
#include "game/race/RaceManager.h"
#include "game/race/events/RaceCategoryChangedEvent.h"
#include "game/race/parties/GrandPrixQualificationParty.h"
#include "game/race/parties/GrandPrixRaceParty.h"
#include "game/race/parties/GrandPrixSprintParty.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/OnboardingParty.h"
#include "game/race_presentation/qualifying/SerieQualifyingManager.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/competition/SerieTrack.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/tables/competition/GrandPrixDatabase.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/test_rides/RaceDriver.h"
#include "game/test_rides/RideParty.h"

namespace Orvane::Race {
namespace {

using namespace Engine;
using GameStateSystem::GameState;
using Parties::Participant;

// Compared with the first word of "race". As a session it picks the matchmaking in OpenRace, and
// in PlayRace it lets the further words through to Order.
constexpr std::string_view Online = "online";
constexpr std::string_view Results = "results";
// Both waits below give up by it: a wait begun at 100 s of game time fails once the clock is past
// 1900.
constexpr double LongestRace = 1800;  // s of game time
constexpr float LastBend = 0.98f;     // of the leader's way to the finish

// Built anew at each call from the current game state. A team without both riders is refused here,
// before the participant is put into a party.
std::shared_ptr<Participant> PlayerHimself() {
    const GameState& state = GameState::Current();
    const auto player = std::make_shared<Participant>();
    player->ID = state.Player->ID();
    player->Data = state.Player;
    player->Team = state.AllTeamsData->GetSelectedTeam();
    player->Trophies = state.SeriesPlayerData->GetTotalTrophies();
    player->Type = Parties::ParticipantType::PLAYER;
    if (!player->Team.PilotA || !player->Team.PilotB) throw Error("the player has no team");
    return player;
}

/// The player and the teams of the catalogue, none of which has a rider of his.
std::vector<std::shared_ptr<Participant>> FieldOf(const Parties::Party& party) {
    // The vector is a copy, but its pointers are not: the participants changed below are those
    // that the party itself handed out.
    std::vector<std::shared_ptr<Participant>> teams = party.Participants();
    std::vector<Participant> others;
    // Skips the first entry, which must be the player. The others are copied by value, because
    // ReplaceRidersOf takes plain participants and not pointers.
    for (const std::shared_ptr<Participant>& team : std::span(teams).subspan(1))
        others.push_back(*team);
    GrandPrixTeamUtils::ReplaceRidersOf(teams[0]->Team, others);
    // Only the team goes back into the shared participants. The index is shifted by the skipped
    // player: others[0] belongs to teams[1], others[1] to teams[2].
    for (std::size_t i = 0; i < others.size(); ++i)
        teams[i + 1]->Team = std::move(others[i].Team);
    return teams;
}

/// The tutorial's race, or as if he had entered the highest series that he may.
void HostDuel() {
    const auto service = Service::ServiceLocator::Current().Need<Parties::IPartyService>();
    // The tutorial's party is hosted before it gets its participants, and the usual duel the other
    // way round. Either is woken only after both have been done.
    if (OnboardingUtils::IsInTutorial()) {
        const auto party = MakeShare<Parties::OnboardingParty>();
        service->Host(party);
        party->SetParticipants(Parties::OnboardingParty::CreateOnboardingParticipants());
        return party->Wake();
    }
    const std::shared_ptr<SerieData> serie = Record<SeriesPlayerData>().GetMostAdvancedSerieData();
    // The serie is dereferenced for its track and the player is checked for his riders, so a
    // player without a full team fails here, before a party is hosted.
    const auto party = MakeShare<RideParty>(
        RideParty::Setup{.Serie = serie, .Track = GetTrack(*serie), .Player = PlayerHimself()});
    party->SetParticipants(FieldOf(*party));
    service->Host(party);
    party->Wake();
    party->Begin();
}

/// With the teams of the catalogue, at the next weekend that there is.
void HostGrandPrix(std::string_view session) {
    std::shared_ptr<GrandPrixData> weekend = GrandPrixDatabase::GetInstance()->GetNextGrandPrix();
    // Without a next weekend the first one of the table is ridden, so the table must not be empty.
    if (!weekend) weekend = GrandPrixDatabase::GetInstance()->Items().front();
    Share<Parties::Party> party;
    if (session == "qualifying") {
        party = MakeShare<Parties::GrandPrixQualificationParty>(weekend);
    } else if (session == "sprint") {
        party = MakeShare<Parties::GrandPrixSprintParty>(weekend);
    } else if (session == "main") {
        party = MakeShare<Parties::GrandPrixRaceParty>(weekend);
    } else {
        // Comes before anything is hosted. "race skilled" ends here, since without "online" its
        // first word is taken for a session; hence the hint in the message.
        throw Error(
            fmt::format("there is no race \"{}\", but a qualifying, a sprint and a main one. How a "
                        "duel is ridden follows \"online\": race online skilled",
                        session));
    }
    Service::ServiceLocator::Current().Need<Parties::IPartyService>()->Host(party);
    // The same field as in a duel.
    std::vector<std::shared_ptr<Participant>> teams = FieldOf(*MakeShare<RideParty>(
        RideParty::Setup{.Serie = SerieDatabase::GetInstance()->GetDataByID(1),
                         .Track = weekend->Track,
                         .Player = PlayerHimself()}));
    // The RideParty above is never hosted and only makes up the field. Its rivals become opponents
    // for the weekend, while the player keeps his type.
    for (const std::shared_ptr<Participant>& team : teams)
        if (team->Type == Parties::ParticipantType::RIVAL)
            team->SetType(Parties::ParticipantType::OPPONENT);
    party->SetParticipants(std::move(teams));
    party->Wake();
}

/// The matchmaking finds the opponents, and then opens the race by itself.
void HostOnlineDuel() {
    SerieEntry::Host(Record<SeriesPlayerData>().GetMostAdvancedSerieData());
}

/// What leads to the race, or the race itself as the matchmaking opens it.
SceneLoading::SceneList ScenesOfRace(bool isOnline) {
    const auto bundle = Assets::Get<DataAsset>(isOnline ? "bundles/Duel" : "bundles/Race");
    // The cast gives null when the asset is not a bundle of scenes. Then, as in the tutorial, the
    // race's own scene is loaded alone.
    const auto* const scenes = dynamic_cast<SceneLoading::SceneBundle*>(bundle.Get());
    if (OnboardingUtils::IsInTutorial() || !scenes)
        return {{std::string(Keys::SCENE_ADDRESS_RACE)}};
    // Returns a copy, as the pointer leads into the asset that `bundle` holds only until the end
    // of this function.
    return scenes->Scenes;
}

// Turns the driver's event into something to wait for: the handler sets a flag, and the loop looks
// at it once a frame. The flag is declared before the listener and so outlives it.
Task<> WaitForResults(RaceDriver& driver) {
    bool isOver = false;
    struct : Owner {
    } listener;
    driver.OnRaceOver.Add(listener, [&] { isOver = true; });
    const double start = Time::GameTime();
    while (!isOver) {
        if (Time::GameTime() - start > LongestRace) throw TimedOut("the race doesn't end");
        co_await NextFrame();
    }
}

Task<> WaitForLastBend() {
    const double start = Time::GameTime();
    // True in two cases: the race state is finished, or it is current and the leader has more than
    // 0.98 of his way behind him. At 0.97 the wait goes on.
    const auto isThere = [] {
        const RaceStateController* const race = RaceStateController::Instance();
        // While the race is still loading there may be no controller or no race state yet, which
        // only means another frame of waiting.
        if (!race || !race->RaceState) return false;
        // It ends early when both riders of a team have fallen.
        if (race->RaceState->IsFinished()) return true;
        // The order matters: the manager is dereferenced only when the race state is current.
        return race->RaceState->IsCurrent() &&
               RaceManager::Instance()->GetMostAdvancedBikeProgress01() > LastBend;
    };
    while (!isThere()) {
        if (Time::GameTime() - start > LongestRace) throw TimedOut("the race doesn't end");
        co_await NextFrame();
    }
}

/// In place of what is open now.
Task<> OpenRace(std::string session) {
    const auto scenes = co_await SceneLoading::Screens::EndOfStart();
    const bool isOnline = session == Online;
    if (isOnline) {
        HostOnlineDuel();
    } else {
        // An empty session stands for a duel. Hosting comes before closing, so a wrong word throws
        // while the former screens are still open.
        session.empty() ? HostDuel() : HostGrandPrix(session);
    }
    co_await SceneLoading::Screens::Close(scenes);
    co_await scenes->LoadScenesAsync(ScenesOfRace(isOnline), {.ShowLoadingScreen = true});
}

Object& AddDriver() {
    Object& object = Object::Create("RaceDriver");
    // OpenRace closes and loads scenes after the driver was made, and he has to be there on both
    // sides of that. Whoever calls this must therefore destroy him.
    object.SurviveSceneLoads();
    object.Add<RaceDriver>();
    return object;
}

/// Up to the starting lights.
Task<> EnterRace(Script::Words words) {
    const Ref<Object> driver = &AddDriver();
    // Set before the race opens, so that the driver has the order from the first frame of the race
    // on.
    driver->Get<RaceDriver>()->OnlyToTheStart = true;
    co_await OpenRace(words.empty() ? std::string() : words[0]);
    // The start counts as reached when the choice of tyres is finished. Until the controller and
    // that state exist, the answer is no and the loop waits a frame.
    const auto hasTires = [] {
        const RaceStateController* const race = RaceStateController::Instance();
        return race && race->RaceTireSelectionState && race->RaceTireSelectionState->IsFinished();
    };
    while (!hasTires())
        co_await NextFrame();
    // He survives scene loads, so without this he would stay on into whatever is opened next.
    driver->Destroy();
}

Task<> Qualify(Script::Words) {
    return RideQualifying();
}

/// One of the player's two, "A" or "B".
Vehicle::BikeControllerComponent& RiderOf(const Script::Words& words, std::size_t count,
                                          const char* usage) {
    const Share<Parties::Party> party = Parties::CurrentParty();
    // The count is compared before words[0] is read, so a missing word gives the usage and not a
    // read past the end. "fall C" fails with "fall A|B, in a race".
    if (!party || words.size() != count || (words[0] != "A" && words[0] != "B"))
        throw Error(fmt::format("{}, in a race", usage));
    const auto slot = words[0] == "A" ? Teams::TeamSlot::PILOT_A : Teams::TeamSlot::PILOT_B;
    return *party->GetPlayerParticipantPilot(slot).Rider->BikeController();
}

// Not a coroutine, like SkipToLap and Wear: the work is done within the call, an error is thrown
// from the call itself, and the returned task has nothing left to do.
Task<> Fall(Script::Words words) {
    RiderOf(words, 1, "fall A|B").RacingVehicle().DebugCrashOut();
    return {};
}

Task<> Halt(Script::Words words) {
    Vehicle::RacingVehicle& vehicle = RiderOf(words, 2, "halt A|B SECONDS").RacingVehicle();
    vehicle.SetPause(true);
    // The vehicle is held by reference over this wait, so the race has to be still open when the
    // seconds are over.
    co_await GameDelay(std::stof(words[1]));
    vehicle.SetPause(false);
}

Task<> SkipToLap(Script::Words words) {
    RiderOf(words, 2, "skip-to-lap A|B NUMBER").RacingVehicle().DebugForceLap(std::stoi(words[1]));
    return {};
}

/// How the player rides an online duel, and whether it ends with its results: "skilled HARD".
void Order(RaceDriver& driver, const std::string& word) {
    // Names of tyres are tried first, then the fixed words. Each word sets its own field, so they
    // combine in any order; of two tyres the later one counts.
    const std::optional<TireType> tyres = ParseEnum<TireType>(word);
    if (tyres) {
        driver.Tyres = tyres;
    } else if (word == "idle") {
        driver.IsIdle = true;
    } else if (word == "skilled") {
        driver.IsSkilled = true;
    } else if (word == "steady") {
        // Steady includes skilled, so "online steady" needs no second word.
        driver.IsSkilled = driver.IsSteady = true;
    } else if (word == "fitting") {
        driver.FitsTyres = true;
    } else if (word == Results) {
        driver.LeavesResults = true;
    } else {
        throw Error(fmt::format("nobody can ride a duel {}", word));
    }
}

/// As if he had ridden on both tyres until so much is left of them.
Task<> Wear(Script::Words words) {
    RaceTires& tires = RiderOf(words, 2, "wear A|B PERCENT").RaceTires();
    // "60" becomes 0.6. Less than nothing is raised to 0, so that the loop below has a mark that a
    // tyre can come down to.
    const float left = std::max(std::stof(words[1]) / 100, 0.0f);
    constexpr float Step = 5;  // m
    // How far a tyre lasts isn't known here, so the distance is found by riding on in steps of 5
    // m. A tyre ends at the mark or just under it, and one already below it is left as it is.
    for (RaceTire* const tire : {&tires.FrontTire, &tires.RearTire})
        while (tire->GetDurability() > left)
            tire->UpdateTireDistanceTraveled(Step, 0);
    return {};
}

// Notes which screens are open, lets a driver ride the race, and then opens those screens again,
// unless the race is to be left at its last bend or results.
Task<> PlayRace(Script::Words words) {
    const auto scenes = co_await SceneLoading::Screens::EndOfStart();
    if (RaceStateController::Instance())
        throw Error("\"race\" comes back to where it began, which can't be another race");
    SceneLoading::SceneList screens;
    // Has to be noted before OpenRace closes them. The first loaded scene is left out and not
    // loaded again: of three, the second and third are noted.
    for (std::size_t i = 1; i < scenes->Loaded().size(); ++i)
        screens.push_back({scenes->Loaded()[i]->Address()});
    const bool onlyToLastBend = !words.empty() && words[0] == "last-bend";
    // Nothing, "last-bend" and "results" all mean the usual duel; another first word is handed on
    // to OpenRace as the session.
    const bool isUsualDuel = words.empty() || onlyToLastBend || words[0] == Results;
    Object& object = AddDriver();
    auto& driver = *object.Get<RaceDriver>();
    // False for "race" alone, true for "race results" and for "race last-bend", which both end
    // within the race.
    driver.LeavesResults = isUsualDuel && !words.empty();
    // "race online skilled results" sets IsSkilled and LeavesResults. An unknown word throws here,
    // before the race is opened.
    if (!words.empty() && words[0] == Online)
        std::for_each(words.begin() + 1, words.end(),
                      [&](const std::string& word) { Order(driver, word); });
    co_await OpenRace(isUsualDuel ? std::string() : words[0]);
    co_await (onlyToLastBend ? WaitForLastBend() : WaitForResults(driver));
    // Read now because the component goes with its object in the next line.
    const bool leavesResults = driver.LeavesResults;
    object.Destroy();
    if (leavesResults) co_return;

    // The race's scenes are closed first, then its party is given up, and only then do the noted
    // screens load.
    co_await SceneLoading::Screens::Close(scenes);
    Service::ServiceLocator::Current().Need<Parties::IPartyService>()->Dispose();
    co_await scenes->LoadScenesAsync(screens, {.ShowLoadingScreen = true, .ExitRace = true});
    // Some duels bring a page of help, which stays until it is read.
    if (LoadingScreen* const screen = LoadingScreen::Instance()) screen->ExitCodex();
}

// Initialising this constant is what adds the steps; its value is never used. The chain stops at
// the first AddStep that returns false.
[[maybe_unused]] const bool areRaceStepsAdded =
    Script::AddStep("race",
                    "race [qualifying|sprint|main|last-bend|results|online [idle|steady|skilled] "
                    "[fitting|TYRES] [results]] (a duel or part of a weekend, then back, or up to "
                    "a duel's last bend or results; online against whom the matchmaking finds)",
                    &PlayRace) &&
    Script::AddStep("enter-race",
                    "enter-race [qualifying|sprint|main] (a duel or part of a weekend, up to the "
                    "start)",
                    &EnterRace) &&
    Script::AddStep("qualify", "qualify (the present duel, looked at as one)", &Qualify) &&
    Script::AddStep("fall", "fall A|B (one of the player's riders)", &Fall) &&
    Script::AddStep("halt", "halt A|B SECONDS (he stands still, and others pass him)", &Halt) &&
    Script::AddStep("skip-to-lap", "skip-to-lap A|B NUMBER (he is in it at once)", &SkipToLap) &&
    Script::AddStep("wear", "wear A|B PERCENT (what is left of his tyres)", &Wear);

}  // namespace
}  // namespace Orvane::Race

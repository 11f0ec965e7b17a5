// Steps by which a trial measures what a stronger team is worth: they give the player a line-up,
// and tell how his races went.

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/scene/Object.h"
#include "engine/scene/Script.h"
#include "game/bike/events/RacePresentationStartedEvent.h"
#include "game/competition/crowd/CrowdLineUps.h"
#include "game/competition/matchmaking/MatchSearch.h"
#include "game/core/constants/K.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/DataUtils.h"
#include "game/race/RaceManager.h"
#include "game/race/events/RaceEndedEvent.h"
#include "game/race/events/RaceStartedEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/records/AllTeamsData.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/SeriesPlayerDataFactory.h"
#include "game/records/StatsData.h"
#include "game/tables/cards/DrinkData.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/tables/economy/BalancingData.h"
#include "game/test_rides/RideWatch.h"

namespace Orvane {
namespace {

using Engine::Script;
using Engine::Task;
using GameStateSystem::GameState;
using GameStateSystem::InventoryData;

void Raise(IDWithLevel& card, int levels) {
    using namespace Utils::DataUtils;
    const int level = std::clamp<int>(GetLevelFromID(card) + levels, 1, K::MAX_STATS_LEVEL);
    card = GetIDWithLevel(GetItemID(card), static_cast<std::uint8_t>(level));
}

void Own(const Teams::TeamConfig& lineUp) {
    Edit<InventoryData> cards;
    cards->Clear();
    for (const IDWithLevel rider : {lineUp.pilotA_IDLevel, lineUp.pilotB_IDLevel})
        cards->AddItem(DataType::PILOT, rider, 1);
    for (const IDWithLevel part : lineUp.bikePart_IDLevels)
        cards->AddItem(DataType::PART, part, 1);
}

/// Somewhere in that series, with cards as others have them there and the score that the
/// matchmaking looks for; then his riders and parts get so many levels more, or less. With a share,
/// he is in the middle of the series, and his score lies there in what is recommended.
Task<> GiveLineUp(Script::Words words) {
    if (words.size() != 3 && words.size() != 4)
        throw Engine::Error("line-up SERIES RIDERS PARTS [SHARE]");
    const bool isInTheMiddle = words.size() == 4;
    const auto serie =
        SerieDatabase::GetInstance()->GetDataByID(static_cast<std::uint16_t>(std::stoi(words[0])));
    // Who has just come, or is about to leave, meets teams of the neighbouring series.
    constexpr float First = 0.25f;
    constexpr float Last = 0.85f;
    Engine::Random& random = Engine::Random::Shared();
    const float way = isInTheMiddle ? 0.5f : random.Float(First, Last);
    const int trophies = static_cast<int>(serie->TrophyToUnlock) +
                         static_cast<int>(way * static_cast<float>(serie->MaxTrophy));
    const Matchmaking::MatchSearch search(*serie, trophies, 0, BalancingData::Get());
    const auto& recommended = serie->RecommendedTeamScoreRange;
    const float score = isInTheMiddle
                            ? std::lerp(static_cast<float>(recommended.Min),
                                        static_cast<float>(recommended.Max), std::stof(words[3]))
                            : search.TeamScore;
    constexpr int SeriesOfCards = 3;  // so that they have levels to gain
    Teams::TeamConfig lineUp = Crowd::CrowdLineUps(random).Draw(*serie, static_cast<int>(score),
                                                                serie->ID - SeriesOfCards + 1);
    for (IDWithLevel* const rider : {&lineUp.pilotA_IDLevel, &lineUp.pilotB_IDLevel})
        Raise(*rider, std::stoi(words[1]));
    for (IDWithLevel& part : lineUp.bikePart_IDLevels)
        Raise(part, std::stoi(words[2]));

    const auto before = Record<SeriesPlayerData>().GetSeriePlayerDataBySerieID(serie->ID);
    const auto turn = before->CurrentTrackIndex;
    auto series = GameStateSystem::SeriesPlayerDataFactory::CreateSeriesWith(trophies);
    series->GetSeriePlayerDataBySerieID(serie->ID)->CurrentTrackIndex = turn;
    Edit<SeriesPlayerData>()->seriesPlayerData = std::move(series->seriesPlayerData);
    Edit<StatsData>()->ResetWinStreak();
    Own(lineUp);
    Edit<AllTeamsData> teams;
    teams->teamConfigs = {std::move(lineUp)};
    teams->selectedTeamIndex = 0;
    teams->UpdateSelectedTeam();
    co_return;
}

/// A line for each duel from now on, as --ride writes it.
class RaceReports : public Engine::Owner {
public:
    RaceReports() {
        EventBus<Race::RaceStartedEvent>::Register(*this, &RaceReports::Watch);
        EventBus<Race::RaceEndedEvent>::Register(*this, &RaceReports::Tell);
    }

private:
    void Watch() {
        const Race::RaceManager& race = *Race::RaceManager::Instance();
        std::vector<Engine::Ref<Vehicle::BikeControllerComponent>> bikes;
        for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : race.AllVehicles())
            bikes.emplace_back(&Race::RaceManager::BikeOf(*vehicle));
        _watch = &Race::RaceManager::Instance()->GetObject().Add<Race::RideWatch>();
        _watch->Begin(bikes);
    }
    void Tell() {
        if (const auto duel = Parties::CurrentParty<Parties::SerieParty>(); duel && _watch)
            fmt::print("{}\n", Engine::ToJson(_watch->Report(*duel)));
    }

    Engine::Ref<Race::RideWatch> _watch;
};

Task<> ReportRaces(Script::Words) {
    [[maybe_unused]] static const auto& reports = *new RaceReports();
    return {};
}

/// The player's riders have so many points more, in each race from now on. Who rides against them
/// was chosen without, and keeps to limits that don't know it.
class Favour : public Engine::Owner {
public:
    StatsSystem::StatsType Stat = StatsSystem::StatsType::SPEED;
    std::uint32_t Points = 0;

    Favour() { EventBus<Race::RacePresentationStartedEvent>::Register(*this, &Favour::Give); }

private:
    void Give() {
        const auto drink = std::make_shared<DrinkData>();
        drink->Stats[Stat] = Points;
        Race::RaceManager& race = *Race::RaceManager::Instance();
        for (const Engine::Share<Pilot>& rider : race.Party()->Player()->Team.Riders()) {
            rider->RemovedDrink();
            rider->SetDrink(drink);
        }
        race.SetupTirePlayerTires();
    }
};

Task<> GivePoints(Script::Words words) {
    const auto stat =
        words.size() == 2 ? Engine::ParseEnum<StatsSystem::StatsType>(words[0]) : std::nullopt;
    if (!stat) throw Engine::Error("points STAT POINTS");
    static auto& favour = *new Favour();
    favour.Stat = *stat;
    favour.Points = static_cast<std::uint32_t>(std::stoi(words[1]));
    return {};
}

[[maybe_unused]] const bool areMatchStepsAdded =
    Script::AddStep(
        "line-up",
        "line-up SERIES RIDERS PARTS [SHARE] (as players of that series have them, with so "
        "many levels more on riders and on parts; SHARE of the recommended score, from "
        "0 to 1)",
        &GiveLineUp) &&
    Script::AddStep("report-races", "report-races (a line for each duel from now on)",
                    &ReportRaces) &&
    Script::AddStep("points",
                    "points STAT POINTS (more for the player's riders in each race from now on)",
                    &GivePoints);

}  // namespace
}  // namespace Orvane

// Each table that a start can do without is spoilt in turn. A won duel and a weekend's race bring
// what they bring with sound ones, but for what the table itself describes. Their results are made
// up: a ridden race draws other numbers when a table is missing.

#include <fmt/format.h>

#include <algorithm>
#include <map>

#include "engine/assets/Assets.h"
#include "engine/assets/TextResources.h"
#include "engine/base/Error.h"
#include "engine/base/Waits.h"
#include "engine/cloud/local/LocalBackend.h"
#include "engine/scene/Script.h"
#include "game/core/Keys.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/GrandPrixRaceParty.h"
#include "game/race/parties/SerieParty.h"
#include "game/race/results/SerieRaceResults.h"
#include "game/records/AllTeamsData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/Keys.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/teams/TeamFactory.h"
#include "game/saving/StoredRecord.h"
#include "game/tables/Keys.h"
#include "game/tables/competition/GrandPrixDatabase.h"

namespace Orvane::Trials {
namespace {

using namespace Engine;
using namespace Parties;
using GameStateSystem::GameState;
using GameStateSystem::StoredRecord;

// These tables are left out of the trial. The names are compared with those in the asset index,
// without the folder.
constexpr std::string_view StartsNoGame[] = {"BALANCING", "BIKEPARTS", "BIKES", "PILOTS",
                                             "SEASONS",   "SERIES",    "TRACKS"};

/// What a table describes, and what therefore waits for it.
struct Loss {
    // A spoilt Table excuses a difference in this Record and in no other. A record may stand
    // beside several tables.
    std::string_view Table;
    std::string_view Record;
};
constexpr Loss Losses[] = {
    {Keys::RACE_PASSES, Keys::GAME_STATE_RACE_PASS},
    {Keys::GRAND_PRIX_RACE_PASSES, Keys::GAME_STATE_GRAND_PRIX},
    {Keys::CHALLENGES_DAILY, Keys::GAME_STATE_CHALLENGES},
    {Keys::CHALLENGES_SEASON, Keys::GAME_STATE_CHALLENGES},
};

// Both names must match in the same row. A spoilt CHALLENGES_DAILY may change
// GAME_STATE_CHALLENGES, but a change in GAME_STATE_RACE_PASS is still reported.
bool IsDescribed(std::string_view record, std::string_view table) {
    return std::ranges::any_of(
        Losses, [&](const Loss& loss) { return loss.Table == table && loss.Record == record; });
}

std::vector<std::string> Tables() {
    constexpr std::string_view Folder = "resources/";
    std::vector<std::string> tables;
    for (const AssetRecord& record : Assets::Index().All()) {
        if (record.Kind != "Text" || !record.Address.starts_with(Folder)) continue;
        std::string name = record.Address.substr(Folder.size());
        // Only texts directly in the folder are tables: "resources/TRACKS" gives TRACKS, while
        // "resources/a/b" leaves a slash and is dropped.
        const bool isTable = name.find('/') == std::string::npos;
        if (isTable && std::ranges::find(StartsNoGame, name) == std::end(StartsNoGame))
            tables.push_back(std::move(name));
    }
    return tables;
}

/// While the game runs.
Task<> Publish(std::string table, std::string text) {
    constexpr int FramesToHear = 3;
    // Must come before the fetch, which is what brings the new text into the running game. The
    // frames after it give listeners time to take it up.
    Cloud::LocalBackend::Current().Publish(table, text);
    co_await DataLoadingHelper::RemoteData()->FetchConfigsAsync();
    for (int i = 0; i < FramesToHear; ++i)
        co_await NextFrame();
}

using Records = std::map<std::string_view, std::string>;

// The keys are views, so the text behind record.Key must outlive the map.
Records RecordsOf(const GameState& state) {
    Records records;
    for (const StoredRecord& record : StoredRecord::All())
        if (record.Take) records[record.Key] = record.Value(state).ToJson();
    return records;
}

// Takes its own copy, which stays whole while the coroutine waits.
Task<> PutBack(Records before) {
    GameState& state =
        Service::ServiceLocator::Current().Need<GameStateSystem::IGameStateService>()->State();
    for (const StoredRecord& record : StoredRecord::All())
        if (record.Take) co_await record.Take(state, record, before.at(record.Key));
}

std::vector<std::shared_ptr<Participant>> Teams(ParticipantType other) {
    const GameState& state = GameState::Current();
    const auto team = [&](ParticipantType type, Teams::Team own) {
        return std::make_shared<Participant>(Participant{
            .ID = EnumName(type), .Data = state.Player, .Team = std::move(own), .Type = type});
    };
    // The player comes first, and WinDuel relies on that to let him win. His team is a copy of the
    // selected one, and the other comes from a fixed configuration, so that no booking differs by
    // its opponent.
    return {team(ParticipantType::PLAYER, state.AllTeamsData->GetSelectedTeam()),
            team(other, Teams::Team(Teams::TeamFactory::CreateSpecificTeamConfig(2)))};
}

Task<> WinDuel() {
    const auto party = MakeShare<SerieParty>(Record<SeriesPlayerData>().GetMostAdvancedSerieData());
    party->Initialize();
    party->SetParticipants(Teams(ParticipantType::RIVAL));
    party->Begin();
    party->StartRace();
    int place = 1;
    // Hands out places in the order of the calls. Braces evaluate from left to right, so the
    // player's riders get 1 and 2 and the rival's 3 and 4.
    const auto next = [&] {
        const Race::PilotRaceResult result{.Position = place, .Score = party->PointsFor(place)};
        ++place;
        return result;
    };
    for (const auto& team : party->Participants())
        party->RaceResults->AddTeamResult(
            {.Participant = team, .PilotAResult = next(), .PilotBResult = next()});
    co_await party->SaveResults();
}

Task<> RideWeekend(std::shared_ptr<GrandPrixData> weekend) {
    const auto party = MakeShare<GrandPrixRaceParty>(std::move(weekend));
    party->Initialize();
    party->SetParticipants(Teams(ParticipantType::OPPONENT));
    // Saved straight after the start, with no lap ridden in between, so that chance has no part in
    // the outcome.
    party->StartRace();
    co_await party->SaveResults();
}

Task<Records> Book(Records before, std::shared_ptr<GrandPrixData> weekend) {
    // Every booking starts from the same records. Otherwise the second duel would be added to the
    // first and differ from the sound one for that reason alone.
    co_await PutBack(before);
    co_await WinDuel();
    co_await RideWeekend(weekend);
    // Cleared in the sound booking as in the spoilt ones, so that it can't count as a difference.
    WithoutSaving(Record<DailyData>()).LastResetCheckTime = {};  // time alone changes it
    co_return RecordsOf(GameState::Current());
}

Task<> BookSpoilt(Script::Words) {
    const Records before = RecordsOf(GameState::Current());
    // Needs at least one weekend in the database. It is fetched once, before any table is spoilt,
    // and all bookings share it.
    const std::shared_ptr<GrandPrixData> weekend =
        GrandPrixDatabase::GetInstance()->Items().front();
    // The measure for all that follows, booked while every table is still whole.
    const Records sound = co_await Book(before, weekend);
    std::string differences;
    for (const std::string& table : Tables()) {
        // Kept to make the third spoiling and to restore the table afterwards. The three are a
        // null, an object without entries, and a text that breaks off: of 1000 characters the
        // first 500 remain.
        const std::string text = *TextResources::Read(table);
        for (const std::string& spoilt :
             {std::string("null"), std::string("{}"), text.substr(0, text.size() / 2)}) {
            co_await Publish(table, spoilt);
            const Records booked = co_await Book(before, weekend);
            // Differences are gathered and not thrown at once, so that one run names all tables
            // that cost too much. The message shows the first four characters of the spoilt text,
            // enough to tell the three kinds apart.
            for (const auto& [record, json] : booked)
                if (json != sound.at(record) && !IsDescribed(record, table))
                    differences += fmt::format("\n{} as {:.4}: {} is {}, not {}", table, spoilt,
                                               record, json, sound.at(record));
        }
        // The whole text comes back before the next table's turn, so that a difference has a
        // single cause.
        co_await Publish(table, text);
    }
    if (!differences.empty()) throw Error("spoilt tables cost more than themselves:" + differences);
}

[[maybe_unused]] const bool isBookingTrialAdded = Script::AddStep(
    "book-spoilt", "book-spoilt (a won duel and a weekend's race, with each table spoilt in turn)",
    &BookSpoilt);

}  // namespace
}  // namespace Orvane::Trials

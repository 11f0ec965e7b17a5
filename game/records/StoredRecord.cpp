/*
 * Lists how each part of the game state is stored: its key, who may read it, how its value is
 * taken from the state and how it is put back. Loading a row reads the stored text or makes a
 * default, mends the record and only then places it in the state. Derived rows go one way: they
 * publish a value worked out from other records and are not loaded. Code elsewhere walks the table
 * with All or picks a row with Of.
 */
#include "game/records/StoredRecord.h"

#include <fmt/format.h>

#include <algorithm>
#include <boost/describe/class.hpp>
#include <boost/describe/members.hpp>
#include <boost/mp11/algorithm.hpp>

#include "engine/base/Error.h"
#include "game/core/constants/Keys.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/online/IProfileService.h"
#include "game/records/PlayerDataFactory.h"
#include "game/records/SeriesPlayerDataFactory.h"
#include "game/records/cards/TeamFactory.h"

namespace Orvane::GameStateSystem {

using namespace Engine;

// NameOf searches this list, so a member that is left out would get an empty name.
BOOST_DESCRIBE_STRUCT(GameState, (),
                      (Player, Stats, Inventory, CurrencyData, AllTeamsData, SeriesPlayerData,
                       GrandPrixPlayerDatas, LeagueGameStateData, ChallengesGameStateData,
                       DailyData, SeasonData, SeasonRacePassPlayerData, TemporaryModifiersData,
                       Buddies, RecentOpponentsData))

namespace {

/// None when nothing was stored.
template <class Record>
Share<Record> Read(const StoredRecord& row, const std::optional<std::string>& stored) {
    if (stored) return MakeShare<Record>(ReadStored<Record>(std::string(row.Key), *stored));
    Debugger::OrvaneLogger::Log(
        fmt::format("[SCENEGAMESTATESERVICE] Failed to load {0}. Creating default {0}.", row.Name));
    return nullptr;
}

// The record type behind a member of GameState, found by dereferencing the member without running
// anything.
template <auto Member>
using RecordOf = std::remove_cvref_t<decltype(*(std::declval<GameState&>().*Member))>;

// Finds the name of a member at compile time by going through the described members of GameState.
template <auto Member>
constexpr std::string_view NameOf() {
    using Members = boost::describe::describe_members<GameState, boost::describe::mod_public>;
    std::string_view name;
    boost::mp11::mp_for_each<Members>([&](auto member) {
        using Pointer = std::remove_const_t<decltype(member.pointer)>;
        // Compares types, not the pointers themselves, so each member needs a type of its own.
        // With two alike, the later name would win.
        if constexpr (std::is_same_v<Pointer, decltype(Member)>) name = member.name;
    });
    return name;
}

template <auto Member>
bool IsThere(const GameState& state) {
    return static_cast<bool>(state.*Member);
}

template <auto Member>
ProfileValue ValueOf(const GameState& state) {
    return state.*Member;
}

// The common way to load a record. Mend runs on stored and on fresh records alike, so it has to
// suit both, and the state doesn't see the record before that. The text comes by value, because a
// reference could dangle if the task were to run after the call.
template <auto Member, auto Create, auto Mend>
Task<> Take(GameState& state, const StoredRecord& row, std::optional<std::string> stored) {
    Share<RecordOf<Member>> record = Read<RecordOf<Member>>(row, stored);
    if (!record) record = Create();
    Mend(*record);
    state.*Member = record;
    co_return;
}

constexpr auto NothingToMend = [](const auto&) {};

// Mend stands before Create here, but after it in Take. A row with its own maker and nothing to
// mend therefore has to name NothingToMend first.
template <auto Member, auto Mend = NothingToMend, auto Create = MakeShare<RecordOf<Member>>>
constexpr StoredRecord Row(std::string_view name, std::string_view key,
                           StoredRecord::Audience readers = StoredRecord::Audience::Owner) {
    // Filled by position, so the order has to follow the fields of StoredRecord.
    return {
        name,           key, readers, ValueOf<Member>, Take<Member, Create, Mend>, NameOf<Member>(),
        IsThere<Member>};
}

// Has no name, no loader and no member behind it. Whoever walks the table has to expect these to
// be empty.
constexpr StoredRecord Derived(std::string_view key, ProfileValue (*value)(const GameState&)) {
    return {{}, key, StoredRecord::Audience::Everybody, value};
}

// Stands apart from Take because a default player has to be awaited, while Create there answers at
// once.
Task<> TakePlayer(GameState& state, const StoredRecord& row, std::optional<std::string> stored) {
    Share<PlayerData> player = Read<PlayerData>(row, stored);
    if (!player) player = co_await PlayerDataFactory::CreateDefaultPlayerData();
    state.Player = player;
}

// Only the data is stored, not the Inventory around it, so this row can't use ValueOf.
ProfileValue InventoryOf(const GameState& state) {
    return state.Inventory->Data;
}
Task<> TakeInventory(GameState& state, const StoredRecord& row, std::optional<std::string> stored) {
    const Share<InventoryData> data = Read<InventoryData>(row, stored);
    // The stored data is wrapped again here. Without any, the Inventory starts by its own default.
    state.Inventory = data ? MakeShare<Inventory>(data) : MakeShare<Inventory>();
    if (data)
        Debugger::OrvaneLogger::Log("[SCENEGAMESTATESERVICE] Loaded PlayerInventory:\n" +
                                    data->ToString());
    co_return;
}

// Runs at each load, so a defeat from an earlier session is not carried into this one.
void ForgetDefeat(StatsData& stats) {
    stats.HasJustLost = false;
}

void MendTeams(Teams::AllTeamsData& teams) {
    const auto standard = Teams::TeamFactory::CreateDefaultAllTeamsData();
    // Only the number of teams is compared. If it differs, the stored teams give way to the
    // standard ones, and the selected index goes with them, as it could point past the new end.
    if (teams.teamConfigs.size() == standard->teamConfigs.size()) return;
    teams.teamConfigs = standard->teamConfigs;
    teams.selectedTeamIndex = standard->selectedTeamIndex;
}

// Later versions may bring series.
void MendSeries(SeriesPlayerData& series) {
    SeriesPlayerDataFactory::AddMissingSeries(series);
    // Trophies prove that he has been there: a stored series with 40 trophies and no mark gets the
    // mark. Without it, GetMostAdvancedSerieID would pass the series over.
    for (SeriePlayerData& serie : series.seriesPlayerData)
        if (serie.Trophy != 0) serie.Discovered = true;
    // The first one is open to a new player too, who has no trophies to show for it.
    if (!series.seriesPlayerData.empty()) series.seriesPlayerData.front().Discovered = true;
}

void MendRacePass(SeasonRacePassPlayerData& pass) {
    pass.VersionFix();
}

// The flag makes this happen once: a save without it loses its bought elements at the first load,
// and later loads leave them alone. A fresh season has the flag set as well, so its purchases
// stay.
void EmptyOldShop(CurrentSeasonData& season) {
    if (!season.HasHardResetShop) season.BoughtShopElements.Clear();
    season.HasHardResetShop = true;
}

using enum StoredRecord::Audience;

// All hands the rows out in this order. Keys have to differ, since Of stops at the first match.
constexpr StoredRecord Records[] = {
    {"PlayerData", Keys::GAME_STATE_PLAYER, EverybodyAndStart, ValueOf<&GameState::Player>,
     TakePlayer, NameOf<&GameState::Player>(), IsThere<&GameState::Player>},
    Row<&GameState::Stats, ForgetDefeat>("StatsData", Keys::GAME_STATE_STATS, EverybodyAndStart),
    {"PlayerInventory", Keys::GAME_STATE_INVENTORY, Owner, InventoryOf, TakeInventory,
     NameOf<&GameState::Inventory>(), IsThere<&GameState::Inventory>},
    Row<&GameState::CurrencyData>("Currency", Keys::GAME_STATE_CURRENCY),
    Row<&GameState::AllTeamsData, MendTeams>("Team", Keys::GAME_STATE_TEAM, EverybodyAndStart),
    Row<&GameState::SeriesPlayerData, MendSeries>("Series", Keys::GAME_STATE_SERIES, Everybody),
    Row<&GameState::GrandPrixPlayerDatas>("GrandPrixPlayerDatas", Keys::GAME_STATE_GRAND_PRIX),
    Row<&GameState::LeagueGameStateData, NothingToMend,
        LeagueGameStateData::CreateDefaultLeagueGameStateData>("LeagueGameStateData",
                                                               Keys::GAME_STATE_LEAGUE),
    Row<&GameState::SeasonRacePassPlayerData, MendRacePass>("SeasonRacePassPlayerData",
                                                            Keys::GAME_STATE_RACE_PASS),
    Row<&GameState::ChallengesGameStateData>("ChallengesGameStateData",
                                             Keys::GAME_STATE_CHALLENGES),
    Row<&GameState::Buddies>("BuddiesData", Keys::GAME_STATE_BUDDIES),
    Row<&GameState::SeasonData, EmptyOldShop, CurrentSeasonData::CreateNewSeasonData>(
        "SeasonData", Keys::GAME_STATE_SEASON, Everybody),
    Row<&GameState::DailyData>("DailyData", Keys::GAME_STATE_DAILY_DATA),
    Row<&GameState::TemporaryModifiersData>("TemporaryModifiersData",
                                            Keys::GAME_STATE_TEMPORARY_MODIFIERS),
    Row<&GameState::RecentOpponentsData>("RecentOpponentsData", Keys::GAME_STATE_RECENT_OPPONENTS),
    Derived(Keys::GAME_STATE_TROPHIES,
            [](const GameState& state) -> ProfileValue {
                // The derived rows read records without asking whether they are there, so the
                // state has to be filled before their values are taken.
                return state.SeriesPlayerData->GetTotalTrophies();
            }),
    Derived(Keys::GAME_STATE_LEAGUE_ID,
            [](const GameState& state) -> ProfileValue {
                // A copy of one field under a key of its own, which everybody may read although
                // the league record is for its owner.
                return state.LeagueGameStateData->CurrentPlayerLeagueID;
            }),
    Derived(Keys::GAME_STATE_ID,
            [](const GameState& state) -> ProfileValue { return state.Player->ID(); }),
};

}  // namespace

std::span<const StoredRecord> StoredRecord::All() {
    return Records;
}

// Finds derived rows as well as stored ones. The reference points into the constant table, so it
// stays valid. An unknown key throws, as there is no row to fall back on.
const StoredRecord& StoredRecord::Of(std::string_view key) {
    const auto* record = std::ranges::find(Records, key, &StoredRecord::Key);
    if (record == std::end(Records))
        throw InvalidOperation("no record is kept as " + std::string(key));
    return *record;
}

}  // namespace Orvane::GameStateSystem

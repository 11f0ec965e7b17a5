/*
 * Holds the table of everything that is kept in the profile, so that loading, saving and restoring
 * can go through its rows without knowing the types. For a loadable row, Take parses the stored
 * text or creates a new player's record, mends it where its type needs that, and puts it into the
 * game state; Value gives it back for saving. Derived rows have only a Value, computed from other
 * records for everybody to read.
 */
#include "game/saving/StoredRecord.h"

#include <fmt/format.h>

#include <algorithm>
#include <cassert>

#include "engine/base/Error.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/online/IProfileService.h"
#include "game/records/AllTeamsData.h"
#include "game/records/BuddiesData.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/Inventory.h"
#include "game/records/Keys.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/LocalData.h"
#include "game/records/PlayerData.h"
#include "game/records/PlayerDataFactory.h"
#include "game/records/RecentOpponentsData.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/SeriesPlayerDataFactory.h"
#include "game/records/StatsData.h"
#include "game/records/TemporaryModifiersData.h"
#include "game/records/teams/TeamFactory.h"

namespace Orvane::GameStateSystem {

using namespace Engine;

namespace {

// What a new player has.
template <class T>
Share<T> Create() {
    return MakeShare<T>();
}
// Types that need more than an empty object have a specialization. It must be declared before the
// first use of Create for that type, here in Take.
template <>
Share<LeagueGameStateData> Create() {
    return LeagueGameStateData::CreateDefaultLeagueGameStateData();
}
template <>
Share<GrandPrixPlayerDatas> Create() {
    return GrandPrixPlayerDatas::CreateDefaultGrandPrixDatas();
}
template <>
Share<CurrentSeasonData> Create() {
    return CurrentSeasonData::CreateNewSeasonData();
}

// What earlier versions, or the last start, left behind.
void Mend(const Counted&) {}
void Mend(StatsData& stats) {
    stats.HasJustLost = false;
}
void Mend(AllTeamsData& teams) {
    // Cuts off surplus teams or appends empty ones until there are as many as a new player has: if
    // that were 4, a record with 3 would get one more.
    teams.teamConfigs.resize(Teams::TeamFactory::CreateDefaultAllTeamsData()->teamConfigs.size());
}
// Later versions may bring series.
void Mend(SeriesPlayerData& series) {
    // Comes first, so that the loop and the last line also reach the added series. With trophies
    // of 0, 12 and 0, the first series is discovered as the front one and the second for its
    // trophies, while the third stays as it was.
    SeriesPlayerDataFactory::AddMissingSeries(series);
    for (SeriePlayerData& serie : series.seriesPlayerData)
        if (serie.Trophy != 0) serie.Discovered = true;
    if (!series.seriesPlayerData.empty()) series.seriesPlayerData.front().Discovered = true;
}
void Mend(SeasonRacePassPlayerData& pass) {
    pass.VersionFix();
}
void Mend(CurrentSeasonData& season) {
    // Clears the purchases once. The flag is saved with the record, so later loads keep what was
    // bought since.
    if (!season.HasHardResetShop) season.BoughtShopElements.Clear();
    season.HasHardResetShop = true;
}

/// None when nothing was stored. What only a newer version knows, as a prize that waits on the
/// wheel or a kind of challenge, costs nothing else: an old backup would take the place of all that
/// he has.
template <class T>
Share<T> Read(const StoredRecord& row, const std::optional<std::string>& stored) {
    using namespace DataLoadingHelper;
    using Prize = std::shared_ptr<RewardSystem::Reward>;
    // Errors in the text aren't caught here. They reach the caller, which thus can tell an
    // unreadable record from a missing one, for which this returns null.
    if (stored)
        return MakeShare<T>(ReadStored<T>(std::string(row.Key), *stored,
                                          WithoutUnknownKeys(row.Key, OneByOne<Prize>(row.Key))));
    Debugger::OrvaneLogger::Log(
        fmt::format("[SCENEGAMESTATESERVICE] Failed to load {0}. Creating default {0}.", row.Name));
    return nullptr;
}

using Stored = std::optional<std::string>;

// The text is passed by value because a coroutine may outlive its caller's temporaries. The member
// and the row are references and have to last until the task ends.
template <class T>
Task<> Take(Share<const T>& member, const StoredRecord& row, Stored stored) {
    Share<T> record = Read<T>(row, stored);
    if (!record) record = Create<T>();
    // Checked only in builds with assertions. It catches a row in the table that pairs a member
    // with the wrong key.
    assert(record->Key() == row.Key && "a record would be saved under another one's key");
    // The type picks the overload; a record without one of its own falls to the empty one for
    // Counted. New records pass through here, too.
    Mend(*record);
    // Assigned last, so that a failed read leaves the member as it was.
    member = record;
    co_return;
}
// Apart from the template because a new player's data has to be awaited.
Task<> Take(Share<const PlayerData>& member, const StoredRecord& row, Stored stored) {
    Share<PlayerData> player = Read<PlayerData>(row, stored);
    if (!player) player = co_await PlayerDataFactory::CreateDefaultPlayerData();
    member = player;
}
// Only the InventoryData is stored; the state holds an Inventory around it. Without stored data
// the Inventory makes its own start.
Task<> Take(Share<const Inventory>& member, const StoredRecord& row, Stored stored) {
    const Share<InventoryData> data = Read<InventoryData>(row, stored);
    member = data ? MakeShare<Inventory>(data) : MakeShare<Inventory>();
    if (data)
        Debugger::OrvaneLogger::Log("[SCENEGAMESTATESERVICE] Loaded PlayerInventory:\n" +
                                    data->ToString());
    co_return;
}

template <class T>
ProfileValue ValueOf(const Share<const T>& record) {
    return record;
}
// Preferred to the template for inventories, so that the data inside is saved and not the object
// around it, matching what Take reads.
ProfileValue ValueOf(const Share<const Inventory>& inventory) {
    return inventory->Data;
}

// The member is a template argument, so the lambdas capture nothing and the table can be built at
// compile time. Its type decides which Take and ValueOf are called.
template <auto Member>
constexpr StoredRecord Row(std::string_view name, std::string_view key,
                           StoredRecord::Audience readers, std::string_view member) {
    return {.Name = name,
            .Key = key,
            .Readers = readers,
            .Value = [](const GameState& state) { return ValueOf(state.*Member); },
            .Take = [](GameState& state, const StoredRecord& row,
                       Stored stored) { return Take(state.*Member, row, std::move(stored)); },
            .Member = member,
            .IsThere = [](const GameState& state) { return static_cast<bool>(state.*Member); }};
}

// Sets no Take, by which the loading loops know to skip the row.
constexpr StoredRecord Derived(std::string_view key, ProfileValue (*value)(const GameState&)) {
    return {{}, key, StoredRecord::Audience::Everybody, value};
}

// ORVANE_RECORDS expands ROW for each record, so one added there is loaded, saved and restored
// with no change to those loops.
constexpr StoredRecord Records[] = {
#define ROW(Class, Member, NameInLog, Save, Key, Readers) \
    Row<&GameState::Member>(NameInLog, Keys::Key, StoredRecord::Audience::Readers, #Member),
    ORVANE_RECORDS(ROW)
#undef ROW
        Derived(Keys::GAME_STATE_TROPHIES,
                [](const GameState& state) -> ProfileValue {
                    // Computed anew at each save, so it follows the series. The records have to be
                    // loaded by then, as the member is used without a check.
                    return state.SeriesPlayerData->GetTotalTrophies();
                }),
    Derived(Keys::GAME_STATE_LEAGUE_ID,
            [](const GameState& state) -> ProfileValue {
                return state.LeagueGameStateData->CurrentPlayerLeagueID;
            }),
    Derived(Keys::GAME_STATE_ID,
            [](const GameState& state) -> ProfileValue { return state.Player->ID(); }),
};

}  // namespace

std::span<const StoredRecord> StoredRecord::All() {
    // The table lives as long as the program, so pointers to its rows may be kept.
    return Records;
}

const StoredRecord& StoredRecord::Of(std::string_view key) {
    // Keys should be unique: the search ends at the first match. An unknown key throws, so callers
    // needn't check the result.
    const auto* record = std::ranges::find(Records, key, &StoredRecord::Key);
    if (record == std::end(Records))
        throw InvalidOperation("no record is kept as " + std::string(key));
    return *record;
}

}  // namespace Orvane::GameStateSystem

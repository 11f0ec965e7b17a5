// For a trial under the sanitizers: hundreds of players whose public records are damaged, and all
// screens on which the one who plays here meets them.

#include <fmt/format.h>

#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Waits.h"
#include "engine/cloud/local/LocalBackend.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "game/competition/crowd/CrowdFactory.h"
#include "game/competition/grand_prix/GrandPrixLeaderboardDisplayer.h"
#include "game/competition/leagues/LeagueLeaderboardDisplayer.h"
#include "game/competition/leagues/PlayerComparisonDisplayer.h"
#include "game/competition/matchmaking/AsyncMatchmaker.h"
#include "game/core/constants/K.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/AllTeamsData.h"
#include "game/records/BuddiesData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/RecentOpponentsData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/social/IFriendService.h"
#include "game/tables/competition/GrandPrixDatabase.h"
#include "game/tables/competition/LeagueDatabase.h"
#include "game/trials/spoilt/SpoiltRecord.h"

namespace Orvane {
namespace {

using namespace Engine;
using GameStateSystem::GameState;

constexpr int Players = 600;
// Connect takes twice as many IDs as this, 200 of the 600 players, so Players must be at least
// double.
constexpr int Friends = 100;
constexpr int Matches = 60;

/// Another number damages them in other ways. Gives their IDs.
std::vector<std::string> SpoilCrowd(Cloud::Database& store, int number) {
    // Damages what the store holds about the crowd, both the items and the metadata, by reading
    // all rows first and then writing the spoilt ones back.
    Random random(number);
    std::vector<std::string> ids;
    struct Row {
        std::int64_t Account;
        // An empty Key marks the metadata of a player; otherwise it names the item that Json
        // belongs to.
        std::string Key, Json;
    };
    // Collected in full before the first UPDATE, so that no query is still walking through the
    // tables while they change.
    std::vector<Row> rows;
    Cloud::Database::Rows items =
        store.Select("SELECT account, key, json FROM items JOIN crowd USING (account)");
    while (items.Next())
        rows.push_back({items.Integer(0), items.Text(1), items.Text(2)});
    Cloud::Database::Rows crowd = store.Select(
        "SELECT account, metadata, player_id FROM crowd JOIN accounts ON id = account");
    while (crowd.Next()) {
        rows.push_back({crowd.Integer(0), "", crowd.Text(1)});
        // Taken for the whole crowd, so the list also holds players whose records stay sound.
        ids.push_back(crowd.Text(2));
    }
    store.Write([&] {
        for (const Row& row : rows) {
            // With the upper bound left out, one row in four stays as it is, so that sound and
            // damaged records meet in the same lists.
            const bool isSound = random.Integer(0, 4) == 0;
            if (isSound) continue;
            const std::string spoilt = SpoiltRecord(row.Json, random);
            if (row.Key.empty()) {
                store.Run("UPDATE crowd SET metadata = ? WHERE account = ?", spoilt, row.Account);
            } else {
                store.Run("UPDATE items SET json = ? WHERE account = ? AND key = ?", spoilt,
                          row.Account, row.Key);
            }
        }
    });
    return ids;
}

/// The first ones are his friends, and those behind them would like to be.
void Connect(Cloud::Database& store, const std::string& own, const std::vector<std::string>& ids) {
    const auto add = [&](const std::string& from, const std::string& to,
                         Cloud::RelationshipKind kind) {
        // The SELECT turns the two player IDs into account numbers. If either is unknown it yields
        // no row, and nothing is inserted; a relation that would break a unique key is skipped.
        store.Run(
            "INSERT OR IGNORE INTO relations (account, other, kind, since) SELECT a.id, b.id, ?, 0"
            " FROM accounts a, accounts b WHERE a.player_id = ? AND b.player_id = ?",
            static_cast<int>(kind), from, to);
    };
    store.Write([&] {
        for (int i = 0; i < 2 * Friends; ++i) {
            const std::string& other = ids.at(static_cast<std::size_t>(i));
            // Indices 0 to 99 become friends, which takes a row in each direction. Indices 100 to
            // 199 get one row, from them to him, and so remain requests.
            if (i >= Friends) {
                add(other, own, Cloud::RelationshipKind::Request);
                continue;
            }
            add(own, other, Cloud::RelationshipKind::Friend);
            add(other, own, Cloud::RelationshipKind::Friend);
        }
    });
}

// Connect writes straight to the store, so the friend service has to be given time to notice. Then
// fills the lists of recent opponents and buddies from the same crowd.
Task<> MeetFriends(const std::vector<std::string>& ids) {
    constexpr double LongestWait = 60;
    const auto service = Service::ServiceLocator::Current().Need<Friends::IFriendService>();
    const double start = Time::GameTime();
    // The count must match exactly: a friend who drops out of the list because of a damaged record
    // makes the trial fail after 60 seconds instead of passing unseen.
    while (service->GetFriendsCount() != Friends) {
        if (Time::GameTime() - start > LongestWait)
            throw Error(
                fmt::format("{} of {} friends are listed", service->GetFriendsCount(), Friends));
        co_await NextFrame();
    }
    // The last five, who are neither friends nor asking to be while the crowd is larger than 204.
    // The buddies below come from the front, where the friends are.
    Edit<RecentOpponentsData>()->RecentOpponentsID.assign(ids.end() - 5, ids.end());
    std::vector<BuddyData> buddies;
    for (int i = 0; i < BuddiesData::MAX_BUDDIES; ++i)
        buddies.push_back({.BuddyID = ids.at(static_cast<std::size_t>(i))});
    Edit<BuddiesData>()->Buddies = std::move(buddies);
    co_await BuddiesData::GetBuddiesProgression();
}

/// Whether it shows or not.
Ref<Object> OnPage(std::string_view scene, const std::string& path) {
    // The scene must already be loaded, and the path starts below its first root.
    return Scenes::Find(scene)->Roots()[0]->Find(path);
}

void SetLeague(int id) {
    Edit<LeagueGameStateData>()->CurrentPlayerLeagueID = static_cast<std::uint16_t>(id);
}

Task<> ReadBoards() {
    const Ref<Object> board = OnPage("Season", "Screen/Page/League/Board");
    // Both ends count: league 0 and the highest ID are loaded too. The league is set before each
    // load, so that the board is tried with each of them.
    for (int i = 0; i <= League::LeagueDatabase::GetInstance()->GetMaxLeagueID(); ++i) {
        SetLeague(i);
        co_await board->Get<League::LeagueLeaderboardDisplayer>()->LoadAsync();
    }
    SetLeague(0);
    const Ref<Object> weekend = OnPage("GrandPrix", "Screen/Page/Weekend/Standings/Board");
    // Takes the first Grand Prix of the table, which therefore must not be empty.
    co_await weekend->Get<GrandPrixLeaderboardDisplayer>()->LoadAsync(
        GrandPrixDatabase::GetInstance()->Items().front());
}

Task<> Compare(const std::vector<std::string>& ids) {
    const Ref<Object> other =
        OnPage("CompetitionPopups", "Screen/Comparison/Card/Content/Players/Other");
    // One after another on the same displayer, so each player is shown over what the one before
    // has left.
    for (const std::string& id : ids)
        co_await other->Get<League::PlayerComparisonDisplayer>()->Load(id, {});
}

/// With any number of trophies. Eleven whole teams start each time.
Task<> FindOpponents(int number) {
    using namespace Parties;
    Random random(number);
    const GameState& state = GameState::Current();
    // A copy, from which each match starts and which is put back at the end.
    const GameStateSystem::SeriesPlayerData before = *state.SeriesPlayerData;
    for (int i = 0; i < Matches; ++i) {
        std::vector<SeriePlayerData> series = before.seriesPlayerData;
        // The first factor is 0 or 1, so about half the series have no trophies and the others
        // spread up to 999: 1 * 640 gives 640, 0 * 640 gives 0.
        for (SeriePlayerData& serie : series)
            serie.Trophy = random.Integer(0, 2) * random.Integer(0, 1000);
        Edit<SeriesPlayerData>()->seriesPlayerData = std::move(series);
        const auto player =
            std::make_shared<Participant>(Participant{.Data = state.Player,
                                                      .Team = state.AllTeamsData->GetSelectedTeam(),
                                                      .Type = ParticipantType::PLAYER});
        // Matches 0, 3, 6 and so on, 20 of the 60, are for a Grand Prix. The two flags passed
        // below are always opposites.
        const bool isGrandPrix = i % 3 == 0;
        const auto opponents =
            co_await MakeShare<Matchmaking::AsyncMatchmaker>()->GetParticipantsAsync(
                K::MAX_OPPONENTS, player, !isGrandPrix, isGrandPrix);
        // Damaged candidates may be passed over, but their places have to be filled: fewer
        // opponents than asked for is a failure.
        if (opponents.size() != K::MAX_OPPONENTS)
            throw Error(fmt::format("{} opponents", opponents.size()));
        // Looks at what a race needs from each opponent: the data, both pilots and a score that is
        // not zero.
        for (const auto& each : opponents)
            if (!each->Data || !each->Team.PilotA || !each->Team.PilotB || !each->Team.GetScore())
                throw Error("an opponent has no team: " + each->ID);
    }
    Edit<SeriesPlayerData>()->seriesPlayerData = before.seriesPlayerData;
}

Task<> MeetSpoilt(Script::Words words) {
    const int rounds = std::stoi(words.at(0));
    // The number of a round is also the seed for the damage and the trophies, so "meet-spoilt 1
    // 37" runs round 37 alone with its own seeds.
    const int first = words.size() > 1 ? std::stoi(words[1]) : 0;
    Cloud::Database store(DataFolder::Path() / "Cloud/Store.db");
    for (int round = first; round < first + rounds; ++round) {
        // Writes the crowd before it is spoilt, so each round damages newly written records. The
        // steps after it depend on this order: SpoilCrowd gives the IDs, and Connect makes the
        // friends for whom MeetFriends waits.
        co_await Cloud::LocalBackend::Current().WriteCrowd(
            Crowd::CrowdFactory::Make({.Players = Players}), true);
        const std::vector<std::string> ids = SpoilCrowd(store, round);
        Connect(store, Cloud::Backend::Current().Accounts->PlayerId(), ids);
        co_await MeetFriends(ids);
        co_await ReadBoards();
        co_await Compare(ids);
        co_await FindOpponents(round);
        // Counted from the first round of this run: the third one prints 1800, whatever FIRST was.
        fmt::print("{} spoilt players met\n", (round - first + 1) * Players);
    }
}

[[maybe_unused]] const bool isPlayersTrialAdded = Script::AddStep(
    "meet-spoilt", "meet-spoilt ROUNDS [FIRST] (600 players with damaged records a round)",
    &MeetSpoilt);

}  // namespace
}  // namespace Orvane

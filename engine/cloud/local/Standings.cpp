/*
 * Ranks the players of a board from two sources: stored scores, and scores of made-up players that
 * a rule works out for a given moment. The clock and the board's rules give the number of the
 * running version, and each query is bound to a version and mostly to a group. The made-up players
 * are merged into every group and count towards its size, ranks and tiers. Ranks start at 0, and
 * Entry and Page have to order equals in the same way.
 */
#include "engine/cloud/local/Standings.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <functional>
#include <iterator>
#include <limits>

#include "engine/cloud/Failure.h"
#include "engine/cloud/local/Crowd.h"

namespace Engine::Cloud {
namespace {

constexpr std::int64_t OnlyGroup = 0;

struct TierRule {
    double WorstShare;  // of all players, the best having the smallest
    std::string_view Name;
};
// Must rise and end at 1, so that TierOf finds a tier for each rank below the total.
constexpr TierRule Tiers[] = {{0.25, "UP"}, {0.75, "MIDDLE"}, {1, "BOTTOM"}};

std::string TierOf(int rank, int total) {
    const double share = (rank + 1.0) / total;
    const auto* tier =
        std::ranges::find_if(Tiers, [&](const TierRule& rule) { return share <= rule.WorstShare; });
    return std::string(tier->Name);
}

Failure NotFound(const std::string& what) {
    return Failure(Area::Leaderboards, {.Reason = Reason::NotFound,
                                        .Message = "there is no " + what,
                                        .Code = "not-found",
                                        .HttpStatus = 404});
}

}  // namespace

Standings::Standings(Database& database, const std::string& board, DateTime now)
    : _database(database), _now(now) {
    Database::Rows rows = database.Select(
        "SELECT group_size, first_reset, reset_period, crowd_note FROM boards WHERE id = ?", board);
    if (!rows.Next()) throw NotFound("leaderboard " + board);
    _rules = {.Id = board,
              .GroupSize = static_cast<int>(rows.Integer(0)),
              .FirstReset = DateTime(rows.Integer(1), DateTimeKind::Utc),
              .ResetPeriod = TimeSpan(rows.Integer(2)),
              .CrowdNote = rows.Text(3)};
}

// A board without a period stays at version 0. With a period of 10, 25 after the first reset is
// version 3, and the reset itself begins version 1. Up to 10 before it is version 0, and 11 before
// it is version -1.
std::int64_t Standings::Running() const {
    const std::int64_t period = _rules.ResetPeriod.Ticks();
    if (period <= 0) return 0;
    const std::int64_t passed = (_now - _rules.FirstReset).Ticks();
    // Rounded down before the first reset too.
    return passed >= 0 ? passed / period + 1 : -((-passed - 1) / period);
}

// This moment already belongs to the next version. Version 0 ends at the first reset, version 1
// one period later.
DateTime Standings::EndOf(std::int64_t version) const {
    return _rules.FirstReset + TimeSpan(_rules.ResetPeriod.Ticks() * version);
}

// The whole text has to be a number, so "12a" fails. The running version, later ones and those
// without a single score fail in the same way.
std::int64_t Standings::ParsePast(const std::string& version) const {
    std::int64_t number = 0;
    const char* last = version.data() + version.size();
    const auto [end, error] = std::from_chars(version.data(), last, number);
    const bool isPast = error == std::errc() && end == last && number < Running() &&
                        _database
                            .Select("SELECT 1 FROM scores WHERE board = ? AND version = ? LIMIT 1",
                                    _rules.Id, number)
                            .Next();
    if (!isPast) throw NotFound("version " + version + " of leaderboard " + _rules.Id);
    return number;
}

// Lists just the versions in which somebody has a score, newest first. A negative LIMIT means no
// limit to SQLite. Without a period there is no next reset.
BoardVersions Standings::Versions(std::optional<int> limit) const {
    BoardVersions versions;
    if (_rules.ResetPeriod.Ticks() > 0) versions.NextReset = EndOf(Running());
    Database::Rows rows = _database.Select(
        "SELECT DISTINCT version FROM scores WHERE board = ? AND version < ?"
        " ORDER BY version DESC LIMIT ?",
        _rules.Id, Running(), limit.value_or(-1));
    while (rows.Next())
        versions.Past.push_back({std::to_string(rows.Integer(0)), EndOf(rows.Integer(0))});
    return versions;
}

void Standings::Add(std::int64_t account, double score, const std::string& metadata) {
    const std::int64_t version = Running();
    // An unchanged score keeps its place among equals.
    const int known = _database.Run(
        "UPDATE scores SET metadata = ? WHERE board = ? AND version = ? AND account = ?"
        " AND score = ?",
        metadata, _rules.Id, version, account, score);
    if (known > 0) return;
    // A changed score replaces the old one even when it is lower, and takes the next submission
    // number, which puts it behind its equals. The team is left out of the update, so the group
    // with room matters for a new row alone and a player stays in his group.
    _database.Run(
        "INSERT INTO scores (board, version, account, team, score, metadata, submission)"
        " VALUES (?1, ?2, ?3, ?4, ?5, ?6, (SELECT coalesce(max(submission), 0) + 1 FROM scores"
        " WHERE board = ?1 AND version = ?2)) ON CONFLICT DO UPDATE SET score = excluded.score,"
        " metadata = excluded.metadata, submission = excluded.submission",
        _rules.Id, version, account, GroupWithRoom(), score, metadata);
}

// First takes the lead, then reads the page down to the wanted rank and slips in just below its
// last entry. For rank 2 among 90, 80 and 70, the page is himself, 90 and 80, so he gets 79.75.
// With fewer others than asked for, he ends up last; for rank 0 he keeps the lead.
void Standings::PlaceOnLast(std::int64_t account, int rank) {
    constexpr int FirstGroup = 1;
    constexpr double Less = 0.25;  // than any difference between two scores
    const std::int64_t version = Running() - 1;
    const std::int64_t group = _rules.GroupSize > 0 ? FirstGroup : OnlyGroup;
    const auto put = [&](double score) {
        _database.Run(
            "INSERT INTO scores (board, version, account, team, score, metadata, submission)"
            " VALUES (?, ?, ?, ?, ?, '{}', 0) ON CONFLICT DO UPDATE SET score = excluded.score,"
            " team = excluded.team",
            _rules.Id, version, account, group, score);
    };
    // This row also gives him the group that Page looks up.
    put(std::numeric_limits<double>::max());
    const std::vector<BoardEntry> all = Page(version, account, {.Limit = rank + 1})->Entries;
    if (rank > 0) put(all.back().Score - Less);
}

std::optional<BoardEntry> Standings::Entry(std::int64_t version, std::int64_t account) const {
    const auto group = GroupOf(version, account);
    if (!group) return std::nullopt;
    Database::Rows own = _database.Select(
        "SELECT player_id, score, submission, metadata FROM scores"
        " JOIN accounts ON accounts.id = account WHERE board = ? AND version = ? AND account = ?",
        _rules.Id, version, account);
    if (!own.Next()) return std::nullopt;
    // The rank is the number of those who are better: a higher score, or the same score submitted
    // earlier.
    Database::Rows better = _database.Select(
        "SELECT count(*) FROM scores WHERE board = ?1 AND version = ?2 AND team = ?3"
        " AND (score > ?4 OR (score = ?4 AND submission < ?5))",
        _rules.Id, version, *group, own.Number(1), own.Integer(2));
    better.Next();
    // Strictly greater, since made-up players stand behind equals, as the merge in Page has it.
    const auto betterCrowd = std::ranges::count_if(
        CrowdOf(version), [&](const BoardEntry& one) { return one.Score > own.Number(1); });
    const int rank = static_cast<int>(better.Integer(0) + betterCrowd);
    return BoardEntry{.PlayerId = own.Text(0),
                      .Rank = rank,
                      .Score = own.Number(1),
                      .Tier = TierOf(rank, CountEntries(version, *group)),
                      .Metadata = own.Text(3)};
}

std::optional<BoardPage> Standings::Page(std::int64_t version, std::int64_t account,
                                         const PageOptions& options) const {
    // A board without groups can be read by somebody who has no score. With groups, the player's
    // own row tells which one to show.
    const auto group = _rules.GroupSize > 0 ? GroupOf(version, account) : OnlyGroup;
    if (!group) return std::nullopt;
    const int first = std::max(options.Offset, 0);
    const int last = first + std::max(options.Limit, 0);
    std::vector<BoardEntry> entries;
    // Read from the top and not from the offset, because made-up players may push anyone down.
    // More than last rows can never be needed.
    Database::Rows rows = _database.Select(
        "SELECT player_id, score, metadata FROM scores JOIN accounts ON accounts.id = account"
        " WHERE board = ? AND version = ? AND team = ? ORDER BY score DESC, submission LIMIT ?",
        _rules.Id, version, *group, last);
    while (rows.Next())
        entries.push_back(
            {.PlayerId = rows.Text(0), .Score = rows.Number(1), .Metadata = rows.Text(2)});
    // Of equals, those whom somebody plays stand first.
    std::vector<BoardEntry> all;
    // Both sides must come sorted, best first. For equals, merge takes from the first range, so
    // the stored entries have to be the first.
    std::ranges::merge(entries, CrowdOf(version), std::back_inserter(all), std::greater<>(),
                       &BoardEntry::Score, &BoardEntry::Score);

    // Counts the whole group and not the page, since tiers are shares of it.
    BoardPage page{.Total = CountEntries(version, *group)};
    // Offset 10 and limit 5 give ranks 10 to 14, fewer when the list ends sooner.
    for (int rank = first; rank < std::min(last, static_cast<int>(all.size())); ++rank) {
        BoardEntry& entry = all[static_cast<std::size_t>(rank)];
        entry.Rank = rank;
        entry.Tier = TierOf(rank, page.Total);
        if (!options.HasMetadata) entry.Metadata.clear();
        page.Entries.push_back(std::move(entry));
    }
    return page;
}

std::optional<std::int64_t> Standings::GroupOf(std::int64_t version, std::int64_t account) const {
    Database::Rows rows =
        _database.Select("SELECT team FROM scores WHERE board = ? AND version = ? AND account = ?",
                         _rules.Id, version, account);
    return rows.Next() ? std::optional(rows.Integer(0)) : std::nullopt;
}

// Looks at the newest group alone; the first is 1. Made-up players take up room: with a size of 30
// and 10 of them, the 21st stored player opens the next group.
std::int64_t Standings::GroupWithRoom() const {
    if (_rules.GroupSize <= 0) return OnlyGroup;
    Database::Rows rows = _database.Select(
        "SELECT coalesce(max(team), 1) FROM scores WHERE board = ? AND version = ?", _rules.Id,
        Running());
    rows.Next();
    const std::int64_t newest = rows.Integer(0);
    return CountEntries(Running(), newest) < _rules.GroupSize ? newest : newest + 1;
}

int Standings::CountEntries(std::int64_t version, std::int64_t group) const {
    Database::Rows rows =
        _database.Select("SELECT count(*) FROM scores WHERE board = ? AND version = ? AND team = ?",
                         _rules.Id, version, group);
    rows.Next();
    return static_cast<int>(rows.Integer(0)) + static_cast<int>(CrowdOf(version).size());
}

// Worked out once a version and then kept, which holds because the object stands for one moment.
// The reference stays good while other versions are added, as a std::map does not move its
// entries.
const std::vector<BoardEntry>& Standings::CrowdOf(std::int64_t version) const {
    const auto [place, isNew] = _crowds.try_emplace(version);
    std::vector<BoardEntry>& crowd = place->second;
    const auto score = CrowdRules::Current().Score;
    // A list left empty here is kept too.
    if (!isNew || !score || _rules.CrowdNote.empty()) return crowd;
    // Of a finished version, its last moment.
    const DateTime at = version < Running() ? EndOf(version) - TimeSpan(1) : _now;
    Database::Rows rows = _database.Select(
        "SELECT player_id, note, metadata FROM crowd JOIN accounts ON accounts.id = account"
        " ORDER BY account");
    while (rows.Next())
        if (const std::optional<double> reached = score(_rules.CrowdNote, rows.Text(1), at))
            crowd.push_back(
                {.PlayerId = rows.Text(0), .Score = *reached, .Metadata = rows.Text(2)});
    // Stable, so equals keep the order of their accounts and ranks do not change between reads.
    // Page relies on this order for its merge.
    std::ranges::stable_sort(crowd, std::greater<>(), &BoardEntry::Score);
    return crowd;
}

}  // namespace Engine::Cloud

/*
 * Builds the league board from top to bottom: headers of the higher leagues, the own league with
 * its entries in up to three zones, then the lower leagues. BuildAsync waits for its data first
 * and then adds the rows in one go. The own league's header lies on the scroll view and not in the
 * list; an object of the same size keeps its place there, and HoldHeader moves the header after
 * it.
 */
#include "game/competition/leagues/LeagueLeaderboardDisplayer.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "engine/ui/Layout.h"
#include "game/competition/leagues/LeagueDisplayer.h"
#include "game/competition/leagues/LeagueLeaderboardEntry.h"
#include "game/records/GameState.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"
#include "game/tables/competition/LeagueDatabase.h"

namespace Orvane::League {

REGISTER_COMPONENT(LeagueLeaderboardDisplayer);

using Engine::RectTransform;

namespace {

/// Who gets the extra prize. The board promises it to the best five, or says nothing of it.
std::size_t PrizeWinners() {
    constexpr int Promised = 5;
    const std::shared_ptr<LeagueData> league = Record<LeagueGameStateData>().GetLeagueData();
    // A league with a prize for 10 players gives 0 here, and so no row is marked as a winner.
    return league->TopCutReward && league->TopCutPlayers == Promised ? Promised : 0;
}

}  // namespace

Engine::Task<> LeagueLeaderboardDisplayer::BuildAsync(IsOutdated isOutdated) {
    using enum LeagueLeaderboardTier;
    constexpr float Promoted = 0.25f;
    constexpr float NotRelegated = 0.75f;
    co_await LeagueLeaderboardHelper::CatchUp();
    const Entries entries = co_await LeagueLeaderboardHelper::GetBucketData();
    // Tested after the last wait. Nothing below waits, so the rows of two loads can't mix.
    if (isOutdated()) co_return;

    Clear();
    const int own = Record<LeagueGameStateData>().GetLeagueData()->ID;
    const int highest = LeagueDatabase::GetInstance()->GetMaxLeagueID();
    const auto count = static_cast<float>(entries.size());
    // Fractions are cut off: 10 entries give 2 and 7, so the zones hold 2, 5 and 3. With 3 entries
    // they hold 0, 2 and 1.
    const auto top = static_cast<std::size_t>(count * Promoted);
    const auto middle = static_cast<std::size_t>(count * NotRelegated);

    for (int league = highest; league > own; --league)
        AddLeague(static_cast<std::uint16_t>(league));
    AddOwnLeague();
    if (entries.empty()) _nobodyTemplate->Copy(Container());
    // The highest league has none above it and league 0 none below, so there the outer zone counts
    // as MIDDLE and its dividing line is left out.
    AddEntries(entries, 0, top, own < highest ? UP : MIDDLE);
    if (own < highest && !entries.empty()) _gradationTemplate->Copy(Container());
    AddEntries(entries, top, middle, MIDDLE);
    if (own > 0 && !entries.empty()) _relegationTemplate->Copy(Container());
    AddEntries(entries, middle, entries.size(), own > 0 ? BOTTOM : MIDDLE);
    // AddEntries puts this line after the last winner, a row that a shorter list doesn't reach.
    // With 3 entries and 5 winners it goes at the end; with exactly 5 it is already there.
    if (!entries.empty() && entries.size() < PrizeWinners())
        _racePassWinnerTemplate->Copy(Container());
    for (int league = own - 1; league >= 0; --league)
        AddLeague(static_cast<std::uint16_t>(league));
}

void LeagueLeaderboardDisplayer::Clear() {
    // The header isn't a child of the container, so the base class wouldn't remove it.
    if (_currentLeagueHeader) _currentLeagueHeader->GetObject().Destroy();
    LeaderboardDisplayer::Clear();
}

void LeagueLeaderboardDisplayer::AddLeague(std::uint16_t league) {
    // A number without a league in the table is skipped and leaves no empty header.
    if (auto data = LeagueDatabase::GetInstance()->Find(league))
        _leagueHeaderTemplate->Copy<LeagueDisplayer>(Container()).Load(std::move(data));
}

void LeagueLeaderboardDisplayer::AddOwnLeague() {
    LeagueDisplayer& header =
        _currentLeagueHeaderTemplate->Copy<LeagueDisplayer>(View().GetObject());
    header.Load(Record<LeagueGameStateData>().GetLeagueData());
    _currentLeagueHeader = &RectTransform::Of(header.GetObject());

    Engine::Object& place = Engine::Object::Create("OwnLeague", Container());
    _currentLeagueHeaderPlace = &RectTransform::Of(place);
    _currentLeagueHeaderPlace->SetSize(_currentLeagueHeader->Size());
}

void LeagueLeaderboardDisplayer::AddEntries(const Entries& entries, std::size_t first,
                                            std::size_t last, LeagueLeaderboardTier zone) {
    const std::size_t winners = PrizeWinners();
    for (std::size_t i = first; i < last; ++i) {
        const bool isOwn = LeaderboardEntryDisplayer::IsOwn(entries[i]);
        const auto& look =
            isOwn ? _playerLeaderboardEntryTemplate : _opponentLeaderboardEntryTemplate;
        auto& row = look->Copy<LeagueLeaderboardEntry>(Container());
        row.GetObject().SetName(std::to_string(i + 1));
        row.Load(entries[i], zone, i < winners);
        // ScrollToPlayer and the jump buttons go by this row; without it both buttons stay hidden.
        if (isOwn) SetPlayerEntry(row);
        if (i + 1 == winners) _racePassWinnerTemplate->Copy(Container());
    }
}

void LeagueLeaderboardDisplayer::OnLate() {
    HoldHeader();
}

// Where its place in the list is, but never beyond the edges of the view.
void LeagueLeaderboardDisplayer::HoldHeader() {
    if (!_currentLeagueHeader || !_currentLeagueHeaderPlace) return;
    const RectTransform& view = RectTransform::Of(View().GetObject());
    const Engine::Vector3 corner = _currentLeagueHeaderPlace->WorldCorners()[1];
    const float depth = view.Rect().Max.Y - view.GetObject().ToLocal(corner).Y;
    // Kept at 0 or more for a header taller than the view, since std::clamp needs an upper bound
    // that isn't below the lower one.
    const float lowest = std::max(view.Size().Y - _currentLeagueHeader->Size().Y, 0.0f);
    // Depth grows downwards and Y upwards, hence the minus. With a view of 800 and a header of
    // 100, a place at depth 1500 holds the header at 700, and one at -200 holds it at 0.
    _currentLeagueHeader->SetAnchoredPosition({0, -std::clamp(depth, 0.0f, lowest)});
}

}  // namespace Orvane::League

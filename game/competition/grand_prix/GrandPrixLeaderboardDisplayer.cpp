/*
 * Builds a weekend's board: own score first, then the entries, a row for each, and a marker where
 * a zone ends. LoadAsync keeps the weekend in a member because the base's version takes no
 * argument, and BuildAsync picks it up there.
 */
#include "game/competition/grand_prix/GrandPrixLeaderboardDisplayer.h"

#include <cmath>

#include "engine/scene/Register.h"
#include "game/competition/grand_prix/GrandPrixLeaderboardEntry.h"
#include "game/records/competition/GrandPrixLeaderboardHelper.h"

namespace Orvane {

REGISTER_COMPONENT(GrandPrixLeaderboardDisplayer);

GrandPrixLeaderboardTier TierOf(std::size_t index, std::size_t count) {
    using enum GrandPrixLeaderboardTier;
    // Shares are rounded up: of 25 players, 3 are gold, those up to the 8th silver and up to the
    // 18th copper. A lone player is gold; with no players even index 0 gets NONE.
    const auto isWithin = [&](float share) {
        return index < static_cast<std::size_t>(std::ceil(static_cast<float>(count) * share));
    };
    if (isWithin(0.1f)) return GOLD;
    if (isWithin(0.3f)) return SILVER;
    return isWithin(0.7f) ? COPPER : NONE;
}

Engine::Task<> GrandPrixLeaderboardDisplayer::LoadAsync(std::shared_ptr<GrandPrixData> grandPrix) {
    _grandPrix = std::move(grandPrix);
    return LeaderboardDisplayer::LoadAsync();
}

Engine::Task<> GrandPrixLeaderboardDisplayer::BuildAsync(IsOutdated isOutdated) {
    // A copy of its own, as another LoadAsync may replace the member during the waits.
    const std::shared_ptr<GrandPrixData> grandPrix = _grandPrix;
    if (!grandPrix) co_return;
    Clear();  // these were another weekend's
    // Before the entries are fetched, so that they can include the player.
    co_await GrandPrixLeaderboardHelper::AddPlayerScoreIfNeeded(grandPrix);
    const auto entries = co_await GrandPrixLeaderboardHelper::GetBucketData(grandPrix);
    // Without this, rows of an outdated load would mix with those of the newer one.
    if (isOutdated()) co_return;
    GrandPrixLeaderboardTier zone = TierOf(0, entries.size());
    for (std::size_t i = 0; i < entries.size(); ++i) {
        const GrandPrixLeaderboardTier tier = TierOf(i, entries.size());
        // Closes the zone above before this row is added. A zone without players gets no marker:
        // of two players the first is gold and the second copper.
        if (tier != zone) CloseZone(std::exchange(zone, tier));
        const bool isOwn = League::LeaderboardEntryDisplayer::IsOwn(entries[i]);
        auto& row =
            (isOwn ? _playerEntry : _opponentEntry)->Copy<GrandPrixLeaderboardEntry>(Container());
        row.GetObject().SetName(isOwn ? "Own" : std::to_string(i + 1));
        row.Load(entries[i], tier);
        if (isOwn) SetPlayerEntry(row);
    }
    // The loop closes a zone only when another follows, so the last one is still open.
    if (!entries.empty()) CloseZone(zone);
    _nobody->SetActive(entries.empty());
}

void GrandPrixLeaderboardDisplayer::CloseZone(GrandPrixLeaderboardTier tier) {
    using enum GrandPrixLeaderboardTier;
    if (tier == NONE) return;
    const auto& marker = tier == GOLD     ? _goldMarker
                         : tier == SILVER ? _silverMarker
                                          : _copperMarker;
    marker->Copy(Container());
}

}  // namespace Orvane

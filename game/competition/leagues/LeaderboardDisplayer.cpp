/*
 * Runs the loading and scrolling of a board whose rows a subclass adds in BuildAsync. LoadAsync
 * builds, lays out and then starts the way to the player, which OnFrame follows frame by frame.
 * Depths grow downwards from the container's top, while the normalised scroll position falls from
 * 1 at the top to 0 at the bottom.
 */
#include "game/competition/leagues/LeaderboardDisplayer.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Time.h"
#include "engine/ui/Layout.h"
#include "game/core/online/NetworkReachabilityUtility.h"

namespace Orvane::League {

using Engine::RectTransform;

namespace {

constexpr float ScrollDuration = 0.5f;  // s

/// From the top of the container down to the row's middle.
float DepthOf(const RectTransform& row, const RectTransform& container) {
    const float top = container.Rect().Max.Y;
    return top - (row.GetObject().LocalPosition().Y + row.Rect().Center().Y);
}

}  // namespace

Engine::Task<> LeaderboardDisplayer::LoadAsync() {
    const auto run = _loading.Begin();
    co_await BuildAsync([run] { return run.IsOutdated(); });
    if (run.IsOutdated()) co_return;
    _waitsForNetwork = !NetworkReachabilityUtility::IsNetworkReachable();
    // ScrollToPlayer reads sizes and positions, which the new rows only have after a layout.
    Engine::Layout::Rebuild(RectTransform::Of(*_leaderboardContainer));
    ScrollToPlayer();
    UpdateJumpToPlayerButtons();
}

void LeaderboardDisplayer::Load() {
    LoadAsync().Forget("a leaderboard");
}

void LeaderboardDisplayer::Clear() {
    _leaderboardContainer->DestroyChildren();
    _playerEntry = {};
    // Ends a scroll towards a row that is gone.
    _scrollLeft = 0;
}

void LeaderboardDisplayer::SetPlayerEntry(Engine::Component& entry) {
    _playerEntry = &RectTransform::Of(entry.GetObject());
}

void LeaderboardDisplayer::OnCreated() {
    _leaderboardScrollRect->Changed.Add(*this,
                                        [this](Engine::Vector2) { UpdateJumpToPlayerButtons(); });
}

float LeaderboardDisplayer::ViewHeight() const {
    return RectTransform::Of(_leaderboardScrollRect->GetObject()).Size().Y;
}

void LeaderboardDisplayer::ScrollToPlayer() {
    const RectTransform& container = RectTransform::Of(*_leaderboardContainer);
    const float hidden = container.Size().Y - ViewHeight();
    float above = 0;
    if (_playerEntry) above = DepthOf(*_playerEntry, container) - ViewHeight() / 2;
    // The lower of the two wins, so the view doesn't open above the beginning. Half the height
    // turns its middle into its upper edge.
    if (const RectTransform* const beginning = Beginning())
        above = std::max(above, DepthOf(*beginning, container) - beginning->Size().Y / 2);
    _scrollStart = _leaderboardScrollRect->NormalisedPosition().Y;
    // With a container of 2000 and a view of 800, 1200 is hidden. A row at depth 1000 gives 600
    // above and a target of 1 - 600 / 1200 = 0.5. A list that fits stays at 1, which also avoids a
    // division by 0.
    _scrollTarget = hidden <= 0 ? 1 : 1 - std::clamp(above, 0.0f, hidden) / hidden;
    _scrollLeft = ScrollDuration;
}

void LeaderboardDisplayer::OnFrame() {
    if (_waitsForNetwork && NetworkReachabilityUtility::IsNetworkReachable()) {
        // Cleared first, so the return of the network starts one load and not one per frame.
        _waitsForNetwork = false;
        Load();
    }
    if (_scrollLeft <= 0) return;
    _scrollLeft = std::max(_scrollLeft - Engine::Time::UnscaledFrameTime(), 0.0f);
    const float passed = 1 - _scrollLeft / ScrollDuration;
    const float eased = passed * passed * (3 - 2 * passed);
    _leaderboardScrollRect->SetVerticalPosition(std::lerp(_scrollStart, _scrollTarget, eased));
}

void LeaderboardDisplayer::UpdateJumpToPlayerButtons() {
    bool isAbove = false;
    bool isBelow = false;
    if (_playerEntry) {
        const RectTransform& container = RectTransform::Of(*_leaderboardContainer);
        const float hidden = std::max(container.Size().Y - ViewHeight(), 0.0f);
        const float scrolled = hidden * (1 - _leaderboardScrollRect->NormalisedPosition().Y);
        const float depth = DepthOf(*_playerEntry, container);
        const float half = _playerEntry->Size().Y / 2;
        // Only a row wholly out of view counts. With 300 scrolled and a height of 100, a row at
        // depth 240 ends at 290 and is above; one at 260 ends at 310 and isn't.
        isAbove = depth + half < scrolled;
        isBelow = depth - half > scrolled + ViewHeight();
    }
    if (_jumpToPlayerButtonTop) _jumpToPlayerButtonTop->SetActive(isAbove);
    if (_jumpToPlayerButtonBottom) _jumpToPlayerButtonBottom->SetActive(isBelow);
}

}  // namespace Orvane::League

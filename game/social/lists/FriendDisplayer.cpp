/*
 * Adds trophies, wins, online mark and buddy pin to a player's row, or marks the row as an empty
 * place. Load requests the figures, lets the base show the player, draws pin and mark, and fills
 * in the figures last. Later changes of the buddies' record redraw pin and mark alone.
 */
#include "game/social/lists/FriendDisplayer.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/records/BuddiesData.h"
#include "game/records/GameState.h"
#include "game/records/social/FriendUtils.h"
#include "game/social/TellWhenItFails.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(FriendDisplayer);

using namespace Engine;

Task<> FriendDisplayer::Load(UserData userData, Share<GameStateSystem::PlayerData> playerData) {
    // Kept apart from userData, which is moved on below.
    const std::string id = userData.ID;
    // Both are requested ahead of the base's wait. A missing label requests nothing, and its
    // default Task is never awaited.
    const auto trophies = _trophies ? FriendUtils::GetPublicPlayerTrophies(id) : Task<int>();
    const auto wins = _wins ? FriendUtils::GetPublicPlayerSeasonsWins(id) : Task<std::uint32_t>();
    co_await DataUserDisplayer::Load(std::move(userData), std::move(playerData));
    if (!IsAlive()) co_return;
    UpdateDisplay();
    // Load can run again on the same row; the earlier subscription goes first, so that one change
    // doesn't draw twice.
    _followsBuddies.Remove();
    _followsBuddies = Record<BuddiesData>().OnBecomeDirty.Add(*this, [this] { UpdateDisplay(); });
    // A figure that can't be read costs only itself.
    const bool hasTrophies = _trophies && !co_await FailureOf(trophies);
    const bool hasWins = _wins && !co_await FailureOf(wins);
    if (!IsAlive()) co_return;
    // A figure that failed shows as 0.
    if (_trophies) _trophies->Text = std::to_string(hasTrophies ? trophies.Result() : 0);
    if (_wins) _wins->Text = std::to_string(hasWins ? wins.Result() : 0);
}

void FriendDisplayer::ToggleBuddy() {
    // Captures nothing and takes the ID by value, since the coroutine can outlive both lambda and
    // row. A failure is logged and becomes false for TellWhenItFails.
    const auto toggle = [](std::string id) -> Task<bool> {
        const std::exception_ptr failure = co_await FailureOf(BuddiesData::ToggleBuddy(id));
        if (failure) Log::Warning("[BUDDIES] A friend can't be pinned: " + Describe(failure));
        co_return !failure;
    };
    TellWhenItFails(toggle(User().ID));
}

void FriendDisplayer::UpdateDisplay() {
    const bool isBuddy = Record<BuddiesData>().IsBuddy(User().ID);
    if (_buddiesButtonIcon)
        _buddiesButtonIcon->Color = isBuddy ? Color{1, 1, 1, 1} : Color{0, 0, 0, 1};
    if (_onlineMark)
        _onlineMark->SetActive(User().PresenceData.Availability == Availability::Online);
}

void FriendDisplayer::ToggleEmpty(bool isEmpty) {
    if (_buddiesButton) _buddiesButton->SetInteractable(!isEmpty);
    if (_emptyState) _emptyState->SetActive(isEmpty);
}

}  // namespace Orvane::Friends

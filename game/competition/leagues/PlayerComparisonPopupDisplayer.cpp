/*
 * Answers a request to compare two players: it puts up a spinner, loads both sides at once and
 * opens when both are ready. Requests take turns through a semaphore, so two loads don't write to
 * the same displays together. A failure is logged and the popup stays closed.
 */
#include "game/competition/leagues/PlayerComparisonPopupDisplayer.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/LoadingSpinnerEvent.h"
#include "game/core/online/NetworkReachabilityUtility.h"
#include "game/core/online/Undisturbed.h"

namespace Orvane::League {

REGISTER_COMPONENT(PlayerComparisonPopupDisplayer);

namespace {

void ShowSpinner(bool isShown) {
    EventBus<LoadingSpinnerEvent>::Raise(
        {.Show = isShown, .BlockRaycast = isShown, .LoadingID = "comparison"});
}

}  // namespace

void PlayerComparisonPopupDisplayer::OnCreated() {
    EventBus<OnPlayerComparisonRequested>::Register(
        *this, [this](const OnPlayerComparisonRequested& request) {
            Show(request).Forget("comparing two players");
        });
}

Engine::Task<> PlayerComparisonPopupDisplayer::Show(OnPlayerComparisonRequested request) {
    // Held here as well, so the semaphore outlives a popup that is destroyed while requests still
    // wait for their turn.
    const std::shared_ptr<Engine::Semaphore> turns = _turns;
    const Engine::Ref<PlayerComparisonPopupDisplayer> self(this);
    _isLoading = true;
    ShowSpinner(true);
    const Engine::Semaphore::Slot slot = co_await turns->Enter();
    // The popup may have gone during the wait for the slot; then nothing is loaded.
    const std::exception_ptr failure =
        self ? co_await Engine::FailureOf(LoadBoth(std::move(request))) : nullptr;
    // Comes before the check for the popup, as the spinner blocks input and has to go even if the
    // popup no longer exists.
    ShowSpinner(false);
    if (failure) Engine::Log::Exception("comparing two players", failure);
    if (!self) co_return;
    _isLoading = false;
    if (!failure) Open();
}

Engine::Task<> PlayerComparisonPopupDisplayer::LoadBoth(OnPlayerComparisonRequested request) {
    const Engine::Ref<PlayerComparisonPopupDisplayer> self(this);
    // A booked race doesn't wait for the network.
    if (!Undisturbed::IsPlayer())
        co_await NetworkReachabilityUtility::EnsureNetworkReachableOrRetryAsync();
    // The wait for the network can outlast the popup, and the displays below are its members.
    if (!self) co_return;
    const std::string own = Engine::Cloud::Backend::Current().Accounts->PlayerId();
    // His own side gets no league, because Load takes it from the local game state.
    co_await Engine::AllOf(
        _selfDisplayer->Load(own, {}, request.Player),
        _comparedPlayerDisplayer->Load(request.PlayerID, request.LeagueID, request.Rival));
}

}  // namespace Orvane::League

/*
 * Waits for the race manager's set-up and then completes the state and announces the session, or
 * hands a failure to the controller.
 */
#include "game/race/state/RaceInitializationState.h"

#include "engine/base/Join.h"
#include "game/core/events/EventBus.h"
#include "game/race/RaceManager.h"
#include "game/race/events/RaceSessionStartedEvent.h"
#include "game/race/state/RaceStateController.h"
#include "game/race/telemetry/Snapshots.h"

namespace Orvane::Race {

void RaceInitializationState::OnStateStarted() {
    State::OnStateStarted();
    Run().Forget("the set-up of a race");
}

Engine::Task<> RaceInitializationState::Run() {
    const std::exception_ptr failure = co_await Engine::FailureOf(RaceManager::Instance()->Setup());
    // The state may have been left during the wait. Then neither a failure nor a success may touch
    // the course any more.
    if (!IsCurrent()) co_return;
    if (failure) co_return RaceStateController::Instance()->Fail(failure);
    Complete();
    EventBus<RaceSessionStartedEvent>::Raise(
        {SessionSignatureOf(*RaceManager::Instance()->Party())});
}

}  // namespace Orvane::Race

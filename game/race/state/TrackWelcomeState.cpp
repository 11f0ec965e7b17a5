/*
 * Plays the presentation that was set beforehand and completes the state when it is over, or at
 * once when none was set.
 */
#include "game/race/state/TrackWelcomeState.h"

#include "engine/base/Log.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/TrackWelcomeStart.h"
#include "game/race/state/PlayPresentation.h"

namespace Orvane::Race {

void TrackWelcomeState::SkipPresentation() {
    _skipping.Cancel();
    TrackPresentationState::SkipPresentation();
}

void TrackWelcomeState::OnStateStarted() {
    State::OnStateStarted();
    Run().Forget("the welcome to a circuit");
}

Engine::Task<> TrackWelcomeState::Run() {
    // Each start needs a fresh source, or an earlier skip would cancel this presentation too.
    _skipping = {};
    TellStart();
    EventBus<TrackWelcomeStart>::Raise();
    if (!_command) {
        Engine::Log::Error("Presentation Sequencer not set for TrackWelcomeState.");
        co_return Complete();
    }
    co_await PlayPresentation(_command, _skipping.Token());
    // The state may have been left during the wait.
    if (IsCurrent()) Complete();
}

}  // namespace Orvane::Race

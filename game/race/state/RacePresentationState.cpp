/*
 * Plays the presentation before the start and completes when it has ended or was skipped.
 * SetPresentationSequencer has to come before the state starts; without a sequencer the state logs
 * an error and completes at once.
 */
#include "game/race/state/RacePresentationState.h"

#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "game/bike/events/RacePresentationStartedEvent.h"
#include "game/core/events/EventBus.h"
#include "game/race/state/PlayPresentation.h"

namespace Orvane::Race {

namespace {

constexpr std::chrono::milliseconds WaitAfterSkip{1000};  // cameras find their places

}  // namespace

void RacePresentationState::SetPresentationSequencer(CommandSequencer* sequencer, float duration) {
    _sequencer = sequencer;
    _duration = duration;
    if (sequencer) SetAnimationDuration(*sequencer, duration);
}

void RacePresentationState::SkipPresentation() {
    // A second skip finds the token cancelled and does not raise the signal again.
    if (_skipping.Token().IsCancelled()) return;
    _skipping.Cancel();
    Skip.Raise();
}

void RacePresentationState::OnStateStarted() {
    State::OnStateStarted();
    Run().Forget("the presentation of a race");
}

Engine::Task<> RacePresentationState::Run() {
    // A cancelled source stays cancelled, so the run begins with a new one. A skip from before the
    // start thus has no effect on it.
    _skipping = {};
    EventBus<RacePresentationStartedEvent>::Raise();
    if (!_sequencer) {
        Engine::Log::Error("Presentation Sequencer not set for RacePresentationState.");
        co_return Complete();
    }
    const Engine::CancellationToken token = _skipping.Token();
    co_await PlayPresentation(_sequencer, token);
    if (token.IsCancelled()) co_await Engine::Delay(WaitAfterSkip);
    // The state may have been left during either wait, and must not complete then.
    if (IsCurrent()) Complete();
}

}  // namespace Orvane::Race

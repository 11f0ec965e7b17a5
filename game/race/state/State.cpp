/*
 * Takes a step from its start to its single end, calling the virtual hook first and raising the
 * signal after it. Complete and Cancel share one flag, so the first of them wins and later calls
 * return at once. Complete also tears the step down, while Cancel leaves that to overrides of
 * OnStateCancelled.
 */
#include "game/race/state/State.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/base/Time.h"

namespace Orvane::Race {

namespace {

void Tell(const State& state, const char* what) {
    Engine::Log::Info(fmt::format("[{}] state {}", Engine::ShortTypeName(typeid(state)), what));
}

}  // namespace

double State::Age() const {
    return _isStarted ? Engine::Time::GameTime() - _startTime : 0;
}

void State::Start() {
    // Set before the hook, so that a step which completes itself inside OnStateStarted already
    // counts as started.
    _isStarted = true;
    _startTime = Engine::Time::GameTime();
    OnStateStarted();
    OnStarted.Raise();
}

void State::Complete() {
    // Marked before the hook, so a listener that calls Complete or Cancel again returns at once
    // instead of recursing.
    if (std::exchange(_isFinished, true)) return;
    const Engine::Share<State> self(this);  // a listener may drop the whole race
    OnStateCompleted();
    OnCompleted.Raise();
    ClearEvents();
    Teardown();
}

void State::Cancel() {
    if (std::exchange(_isFinished, true)) return;
    const Engine::Share<State> self(this);
    OnStateCancelled();
    OnCancelled.Raise();
    ClearEvents();
}

void State::ClearEvents() {
    OnStarted.RemoveAll();
    OnCompleted.RemoveAll();
    OnCancelled.RemoveAll();
}

void State::OnStateStarted() {
    Tell(*this, "started");
}
void State::OnStateCompleted() {
    Tell(*this, "completed");
}
void State::OnStateCancelled() {
    Tell(*this, "cancelled");
}

}  // namespace Orvane::Race

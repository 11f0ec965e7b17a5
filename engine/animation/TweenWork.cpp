/*
 * Turns elapsed seconds into a share of the way and lets the subclass show it. Advance adds the
 * frame's time and passes the moment to GoTo, which shows the value first and calls back
 * afterwards; Complete jumps through the same path. A regular end passes through Ending, where
 * callbacks may still run, before End makes it Over.
 */
#include "engine/animation/TweenWork.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/animation/Working.h"

namespace Engine {

TweenWork::TweenWork(Referable& target, float seconds, TweenOptions options)
    : _target(&target), _options(std::move(options)), _seconds(std::max(seconds, 0.0f)) {
    if (_options.Owner) _options.Owner->Take(*this);
}

TweenWork::~TweenWork() {
    if (_done) _done->Settle();
}

double TweenWork::Duration() const {
    if (_options.Rounds < 0) return std::numeric_limits<double>::infinity();
    return _seconds * _options.Rounds;
}

Task<> TweenWork::Done() {
    if (!_done) _done = std::make_unique<Promise<>>();
    if (IsOver()) _done->Settle();
    return _done->Task();
}

void TweenWork::Advance() {
    GoTo(_elapsed + MovementTime(_options.IsUnscaled));
}

// With BackAndForth at 2.25 rounds, round is 2 and the ease gets 0.25; at 1.25 it is the way back
// and gets 0.75. Ending after two rounds gives round 1 and fraction 1, so the ease gets 0.
float TweenWork::Way(double rounds, bool isAtEnd) {
    // The last moment belongs to the last round, not to one that never comes.
    const double round = isAtEnd ? rounds - 1 : std::floor(rounds);
    _fraction = static_cast<float>(rounds - round);

    const bool isWayBack = _options.Repeat == Repeat::BackAndForth && std::fmod(round, 2) == 1;
    const float way = _options.Ease.At(isWayBack ? 1 - _fraction : _fraction);
    return _options.Repeat == Repeat::Incremental ? way + static_cast<float>(round) : way;
}

void TweenWork::GoTo(double elapsed) {
    if (!_target) End();
    if (IsOver()) return;
    // A callback may drop the last other share in this work, which must outlive the call.
    const Share<TweenWork> self(this);

    // The test for zero seconds comes first and keeps the division below from running. Even an
    // endless movement of no length thus shows its end once and is over.
    const bool isAtEnd = _seconds <= 0 || elapsed >= Duration();
    _elapsed = std::min(elapsed, Duration());
    Show(_elapsed, Way(isAtEnd ? std::max(_options.Rounds, 1) : _elapsed / _seconds, isAtEnd));
    Call(_options.OnStep, _fraction);
    // OnStep may have stopped the movement or destroyed its target, and then no completion may
    // follow.
    if (!isAtEnd || IsOver()) return;

    // Over before the callbacks run: they may start the next movement of the same thing.
    _stage = Stage::Ending;
    Call(_options.OnCompleted);
    Call(_options.OnEnded);
    End();
}

void TweenWork::Stop() {
    if (IsOver()) return;
    const Share<TweenWork> self(this);
    _stage = Stage::Ending;
    Call(_options.OnEnded);
    End();
}

void TweenWork::Complete(bool callsBack) {
    _callsBack = callsBack;
    if (std::isinf(Duration())) return Stop();
    GoTo(Duration());
}

void TweenWork::BecomeStep() {
    _isStep = true;
    if (_options.Rounds < 0) _options.Rounds = 1;
}

void TweenWork::End() {
    _stage = Stage::Over;
    Unlink();
    if (_done) _done->Settle();
    if (_callDepth == 0) ForgetCallbacks();
}

template <class... Args>
void TweenWork::Call(const std::function<void(Args...)>& callback, Args... args) {
    if (!callback || !_callsBack || !_target || _stage == Stage::Over) return;
    ++_callDepth;
    try {
        callback(args...);
    } catch (...) {
        Log::Exception("a tween's callback");
    }
    // What the callback holds had to stay until it returned, even when it ended this very tween.
    if (--_callDepth == 0 && _stage == Stage::Over) ForgetCallbacks();
}

void TweenWork::ForgetCallbacks() {
    _options.OnStep = nullptr;
    _options.OnCompleted = nullptr;
    _options.OnEnded = nullptr;
}

}  // namespace Engine

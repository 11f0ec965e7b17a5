#pragma once

#include <functional>

#include "game/core/timer/CountdownTimer.h"

namespace Orvane::Timer {

/// Moves a value of any type from a start to an end in game time. Both are asked for anew in every
/// frame, so they may move too:
///
///     Transition<Color> dawn(2, [] { return Night; }, [] { return Day; }, paintSky, Lerp);
///     dawn.Start(false);
///
/// It ends silently with its last holder, or with a call of Dispose.
template <class T>
class Transition {
public:
    using Get = std::function<T()>;
    using Apply = std::function<void(const T&)>;
    using Lerp = std::function<T(const T&, const T&, float)>;

    Transition(float duration, Get getStart, Get getEnd, Apply apply, Lerp lerp)
        : _getStart(std::move(getStart)),
          _getEnd(std::move(getEnd)),
          _apply(std::move(apply)),
          _lerp(std::move(lerp)),
          _timer(Engine::MakeShare<CountdownTimer>(duration)) {
        _timer->OnTimerUpdate.Add([this] { Step(); });
        _timer->OnTimerStop.Add([this] { End(); });
    }
    Transition(const Transition&) = delete;
    Transition& operator=(const Transition&) = delete;
    ~Transition() { Dispose(); }

    /// For further handlers; they hear of the end once the value is there.
    CountdownTimer& Timer() const { return *_timer; }

    /// A running one starts again, from its full time.
    void Start(bool reverse) {
        _isReverse = reverse;
        _isTransitioning = true;
        if (_timer->IsRunning()) return _timer->Reset();
        _timer->Start();
    }
    /// Leaves the value where it is, or puts it at its end, also when nothing ran.
    void Stop(bool forceToEnd) {
        if (_isTransitioning) _timer->Stop(false);
        _isTransitioning = false;
        if (forceToEnd) End();
    }
    /// For good. On request a running one first arrives, and tells of it.
    void Dispose(bool fireTimeEndEvent = false) {
        // Who hears of the arrival may let go of this.
        const Engine::Share<CountdownTimer> timer = _timer;
        if (fireTimeEndEvent) timer->Stop();
        timer->Dispose();
    }

private:
    void Step() {
        if (!_isTransitioning) return;
        const Get& start = _isReverse ? _getEnd : _getStart;
        const Get& end = _isReverse ? _getStart : _getEnd;
        _apply(_lerp(start(), end(), 1 - _timer->Progress()));
    }
    void End() {
        _isTransitioning = false;
        _apply(_isReverse ? _getStart() : _getEnd());
    }

    Get _getStart;
    Get _getEnd;
    Apply _apply;
    Lerp _lerp;
    Engine::Share<CountdownTimer> _timer;
    bool _isTransitioning = false;
    bool _isReverse = false;
};

}  // namespace Orvane::Timer

#pragma once

#include <chrono>

#include "engine/base/Cancellation.h"
#include "engine/base/TaskLoop.h"
#include "engine/base/Time.h"

namespace Engine {

/// A wait that a token can end early; it then throws Cancelled.
template <class Base>
class CancellableWait : public Base {
public:
    explicit CancellableWait(const CancellationToken& token) : _entry(*this), _token(token) {}

    bool await_ready() const { return _token.IsCancelled(); }
    void await_resume() {
        _entry.Unlink();
        _token.ThrowIfCancelled();
    }

protected:
    template <class Promise>
    void Suspend(std::coroutine_handle<Promise> handle) {
        _token.Add(_entry);
        Base::Suspend(handle);
    }

private:
    CancellationEntry _entry;
    CancellationToken _token;
};

/// co_await NextFrame(): goes on at the tasks' turn in the next frame.
class [[nodiscard]] NextFrame : public CancellableWait<Wait> {
public:
    explicit NextFrame(const CancellationToken& token = {}) : CancellableWait(token) {}
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
        TaskLoop::Main().AddNextFrame(*this);
        Suspend(handle);
    }
};

/// co_await NextTurn(): goes on when tasks have their turn, in this frame if that is still to come.
class [[nodiscard]] NextTurn : public Wait {
public:
    bool await_ready() const { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
        TaskLoop::Main().ResumeSoon(*this);
        Suspend(handle);
    }
    void await_resume() const {}
};

/// co_await NextPhysicsStep(): goes on after the next physics step, its contacts included.
class [[nodiscard]] NextPhysicsStep : public CancellableWait<Wait> {
public:
    explicit NextPhysicsStep(const CancellationToken& token = {}) : CancellableWait(token) {}
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
        TaskLoop::Main().AddNextPhysicsStep(*this);
        Suspend(handle);
    }
};

/// co_await EndOfFrame(): goes on after the late hooks of this frame.
class [[nodiscard]] EndOfFrame : public CancellableWait<Wait> {
public:
    explicit EndOfFrame(const CancellationToken& token = {}) : CancellableWait(token) {}
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
        TaskLoop::Main().AddEndOfFrame(*this);
        Suspend(handle);
    }
};

/// co_await Delay(500ms): real time, whatever the time scale. None for 0 or less.
class [[nodiscard]] Delay : public CancellableWait<TaskLoop::TimedWait> {
public:
    explicit Delay(std::chrono::milliseconds time, const CancellationToken& token = {})
        : CancellableWait(token), _seconds(static_cast<double>(time.count()) / 1000) {}
    bool await_ready() const { return _seconds <= 0 || CancellableWait::await_ready(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
        Due = Time::RealTime() + _seconds;
        TaskLoop::Main().AddRealDelay(*this);
        Suspend(handle);
    }

private:
    double _seconds;
};

/// co_await GameDelay(2.5f): follows the time scale.
class [[nodiscard]] GameDelay : public CancellableWait<TaskLoop::TimedWait> {
public:
    explicit GameDelay(float seconds, const CancellationToken& token = {})
        : CancellableWait(token), _seconds(seconds) {}
    bool await_ready() const { return _seconds <= 0 || CancellableWait::await_ready(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
        Due = Time::GameTime() + _seconds;
        TaskLoop::Main().AddGameDelay(*this);
        Suspend(handle);
    }

private:
    double _seconds;
};

}  // namespace Engine

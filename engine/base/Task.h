#pragma once

#include <coroutine>
#include <type_traits>
#include <utility>

#include "engine/base/TaskOutcome.h"

namespace Engine {

template <class T>
class TaskPromise;

/// Work that goes on while frames pass. It runs at once, inside the call, up to its first real
/// wait; afterwards it needs nobody to hold it. Any number may wait for it with co_await and get
/// its result or its failure. A method of a component keeps that component in memory: ask after a
/// wait whether it still lives.
///
/// Arguments go by value. A lambda that is a task loses its captures at the first wait.
template <class T = void>
class [[nodiscard]] Task {
public:
    using promise_type = TaskPromise<T>;

    Task() = default;
    explicit Task(Share<TaskValue<T>> outcome) : _outcome(std::move(outcome)) {}

    bool IsDone() const { return !_outcome || _outcome->IsDone(); }
    bool HasFailed() const { return _outcome && _outcome->Failure() != nullptr; }
    std::exception_ptr Failure() const { return _outcome ? _outcome->Failure() : nullptr; }

    /// The result of a task that is done; throws its failure.
    T Result() const {
        if constexpr (std::is_void_v<T>) {
            if (!_outcome) return;  // an empty task is done
        }
        _outcome->Check();
        if constexpr (!std::is_void_v<T>) return *_outcome->Value;
    }

    /// Lets it run by itself. If it fails, the log says so under this name, which must be a
    /// literal.
    void Forget(const char* tag = nullptr) const {
        if (tag && _outcome) _outcome->Tag = tag;
    }

    /// Its failure is told in another way: the log needn't speak of it.
    void IgnoreFailure() const {
        if (_outcome) _outcome->MarkSeen();
    }

    auto operator co_await() const& { return Awaiter(_outcome, false); }
    auto operator co_await() && { return Awaiter(std::move(_outcome), true); }

private:
    struct Awaiter : Wait {
        Share<TaskValue<T>> Outcome;
        bool IsOnlyHolder;

        Awaiter(Share<TaskValue<T>> outcome, bool isOnlyHolder)
            : Outcome(std::move(outcome)), IsOnlyHolder(isOnlyHolder) {}

        bool await_ready() const { return !Outcome || Outcome->IsDone(); }
        template <class Promise>
        void await_suspend(std::coroutine_handle<Promise> handle) {
            Outcome->AddWait(*this);
            Outcome->MarkSeen();
            this->Suspend(handle);
        }
        T await_resume() {
            if constexpr (std::is_void_v<T>) {
                if (Outcome) Outcome->Check();
            } else {
                Outcome->Check();
                if constexpr (std::is_copy_constructible_v<T>) {
                    if (!IsOnlyHolder || Outcome->Shares() > 1) return *Outcome->Value;
                }
                return std::move(*Outcome->Value);
            }
        }
    };

    Share<TaskValue<T>> _outcome;
};

/// What all coroutines of ours have in common.
template <class T>
class TaskPromiseBase : public TaskFrame {
public:
    Task<T> get_return_object() { return Task<T>(Outcome()); }
    std::suspend_never initial_suspend() noexcept { return {}; }
    auto final_suspend() noexcept { return End{}; }
    void unhandled_exception() { _outcome->SetFailure(std::current_exception()); }

protected:
    TaskPromiseBase() { _outcome = MakeShare<TaskValue<T>>(); }

    Share<TaskValue<T>> Outcome() const {
        return Share<TaskValue<T>>(static_cast<TaskValue<T>*>(_outcome.Get()));
    }
    template <class First>
    void Keep(First& first) {
        if constexpr (std::derived_from<First, Counted>) _self = Share<const Counted>(&first);
    }

private:
    // The frame goes before those who wait are resumed: its locals end first, as after any call.
    struct End {
        bool await_ready() const noexcept { return false; }
        template <class Promise>
        void await_suspend(std::coroutine_handle<Promise> handle) const noexcept {
            const Share<TaskOutcome> outcome = handle.promise()._outcome;
            handle.destroy();
            outcome->Finish();
        }
        void await_resume() const noexcept {}
    };
};

template <class T>
class TaskPromise : public TaskPromiseBase<T> {
public:
    TaskPromise() { Begin(); }
    template <class First, class... Rest>
    explicit TaskPromise(First& first, Rest&...) {
        Begin();
        this->Keep(first);
    }
    template <class U>
    void return_value(U&& value) {
        this->Outcome()->Value.emplace(std::forward<U>(value));
    }

private:
    void Begin() { this->_handle = std::coroutine_handle<TaskPromise>::from_promise(*this); }
};

template <>
class TaskPromise<void> : public TaskPromiseBase<void> {
public:
    TaskPromise() { Begin(); }
    template <class First, class... Rest>
    explicit TaskPromise(First& first, Rest&...) {
        Begin();
        this->Keep(first);
    }
    void return_void() {}

private:
    void Begin() { this->_handle = std::coroutine_handle<TaskPromise>::from_promise(*this); }
};

}  // namespace Engine

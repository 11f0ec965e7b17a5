#pragma once

#include "engine/base/Error.h"
#include "engine/base/Task.h"

namespace Engine {

/// A task that somebody settles by hand, once; later settlements are ignored. It reads as settled
/// at once, and those who wait go on when the task loop turns, never inside the settling call. A
/// promise that ends unsettled cancels them.
template <class T = void>
class Promise {
public:
    Promise() : _outcome(MakeShare<TaskValue<T>>()) {}
    Promise(Promise&&) = default;
    Promise& operator=(Promise&& other) noexcept {
        std::swap(_outcome, other._outcome);
        return *this;
    }
    ~Promise() {
        if (_outcome) Fail(std::make_exception_ptr(Cancelled()));
    }

    Engine::Task<T> Task() const { return Engine::Task<T>(_outcome); }
    bool IsSettled() const { return _outcome->IsDone(); }

    void Settle()
        requires std::is_void_v<T>
    {
        if (!IsSettled()) _outcome->FinishLater();
    }
    template <class U>
    void Settle(U&& value) {
        if (IsSettled()) return;
        _outcome->Value.emplace(std::forward<U>(value));
        _outcome->FinishLater();
    }
    void Fail(std::exception_ptr failure) {
        if (IsSettled()) return;
        _outcome->SetFailure(std::move(failure));
        _outcome->FinishLater();
    }

private:
    Share<TaskValue<T>> _outcome;
};

}  // namespace Engine

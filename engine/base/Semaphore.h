#pragma once

#include "engine/base/Waits.h"

namespace Engine {

/// Lets one flow at a time through, in the order in which they came.
///
///     const Semaphore::Slot slot = co_await _gate.Enter();
class Semaphore {
public:
    /// Held while inside; the next one enters when it ends. It must not outlive its semaphore.
    class Slot {
    public:
        explicit Slot(Semaphore* semaphore) : _semaphore(semaphore) {}
        Slot(Slot&& other) noexcept : _semaphore(std::exchange(other._semaphore, nullptr)) {}
        Slot& operator=(Slot&&) = delete;
        ~Slot() {
            if (_semaphore) _semaphore->Leave();
        }

    private:
        Semaphore* _semaphore;
    };

    Task<Slot> Enter(CancellationToken token = {}) {
        token.ThrowIfCancelled();
        while (_isTaken)
            co_await Turn(*this, token);
        _isTaken = true;
        co_return Slot(this);
    }
    bool IsTaken() const { return _isTaken; }

private:
    class Turn : public CancellableWait<Wait> {
    public:
        Turn(Semaphore& semaphore, const CancellationToken& token)
            : CancellableWait(token), _semaphore(semaphore) {}
        template <class Promise>
        void await_suspend(std::coroutine_handle<Promise> handle) {
            _semaphore._waits.Add(*this);
            Suspend(handle);
        }

    private:
        Semaphore& _semaphore;
    };

    void Leave() {
        _isTaken = false;
        if (Wait* next = _waits.First()) next->Resume();
    }

    LinkedList<Wait> _waits;
    bool _isTaken = false;
};

}  // namespace Engine

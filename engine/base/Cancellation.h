#pragma once

#include <chrono>
#include <vector>

#include "engine/base/Share.h"
#include "engine/base/Signal.h"
#include "engine/base/Wait.h"

namespace Engine {

/// A wait's place in the list of those that a cancellation ends.
class CancellationEntry : public Link {
public:
    explicit CancellationEntry(Wait& wait) : _wait(wait) {}

private:
    friend class CancellationState;
    Wait& _wait;
};

class CancellationState : public Counted {
public:
    void Cancel();

    bool IsCancelled = false;
    LinkedList<CancellationEntry> Waits;
    Signal<> Cancelled;
};

/// Lets a flow ask whether it is still wanted. One that was made by itself is never cancelled.
class CancellationToken {
public:
    CancellationToken() = default;
    explicit CancellationToken(Share<CancellationState> state) : _state(std::move(state)) {}

    bool IsCancelled() const { return _state && _state->IsCancelled; }
    void ThrowIfCancelled() const;
    void Add(CancellationEntry& entry) const {
        if (_state) _state->Waits.Add(entry);
    }
    /// Calls the handler at the cancellation, or never when it has happened already.
    Subscription WhenCancelled(std::function<void()> handler) const {
        return _state ? _state->Cancelled.Add(std::move(handler)) : Subscription();
    }

private:
    Share<CancellationState> _state;
};

/// Cancels all flows that were given its token. Those that wait are resumed when the task loop
/// turns.
class CancellationSource {
public:
    CancellationSource() : _state(MakeShare<CancellationState>()) {}
    /// Is cancelled as soon as one of these is, or by itself.
    explicit CancellationSource(const std::vector<CancellationToken>& linked);
    CancellationSource(CancellationSource&&) = default;
    CancellationSource& operator=(CancellationSource&&) = default;
    ~CancellationSource();

    CancellationToken Token() const { return CancellationToken(_state); }
    bool IsCancelled() const { return _state->IsCancelled; }
    void Cancel() { _state->Cancel(); }
    /// In real time.
    void CancelAfter(std::chrono::milliseconds time);

private:
    Share<CancellationState> _state;
    std::vector<Subscription> _links;
};

}  // namespace Engine

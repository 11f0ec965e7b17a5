/*
 * Ends what is no longer wanted: Cancel marks the shared state, hands its listed waits to the task
 * loop and then calls the handlers, through which linked sources are cancelled too.
 */
#include "engine/base/Cancellation.h"

#include "engine/base/Error.h"
#include "engine/base/TaskLoop.h"
#include "engine/base/Waits.h"

namespace Engine {
namespace {

Task<> CancelLater(Share<CancellationState> state, std::chrono::milliseconds time) {
    // The wait listens to the same state, so an earlier cancellation ends it. The share keeps the
    // state alive if the source goes first.
    co_await Delay(time, CancellationToken(state));
    state->Cancel();
}

}  // namespace

void CancellationState::Cancel() {
    if (IsCancelled) return;
    // Set before the handlers run, so one that leads back here, as in a ring of links, returns at
    // once.
    IsCancelled = true;
    while (CancellationEntry* entry = Waits.First()) {
        entry->Unlink();
        TaskLoop::Main().ResumeSoon(entry->_wait);
    }
    Cancelled.Raise();
}

void CancellationToken::ThrowIfCancelled() const {
    if (IsCancelled()) throw Cancelled();
}

CancellationSource::CancellationSource(const std::vector<CancellationToken>& linked)
    : CancellationSource() {
    for (const CancellationToken& token : linked) {
        // A token cancelled earlier would not call the handler any more, so it is asked directly.
        if (token.IsCancelled()) Cancel();
        _links.push_back(token.WhenCancelled([state = _state] { state->Cancel(); }));
    }
}

CancellationSource::~CancellationSource() {
    for (Subscription& link : _links)
        link.Remove();
}

void CancellationSource::CancelAfter(std::chrono::milliseconds time) {
    CancelLater(_state, time).Forget();
}

}  // namespace Engine

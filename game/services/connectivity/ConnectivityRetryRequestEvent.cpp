/*
 * Asks the player by way of an event whether to try again, and waits for what he says. The request
 * carries a shared answer, which a listener completes and the waiting coroutine then returns.
 */
#include "game/services/connectivity/ConnectivityRetryRequestEvent.h"

#include "engine/base/Log.h"
#include "game/core/constants/Keys.h"
#include "game/core/events/EventBus.h"

namespace Orvane::RetryRequest {

Engine::Task<bool> Ask(ConnectivityRetryRequestEvent request) {
    // Without a listener nobody would complete the answer and the wait would never end, so this
    // counts as a no.
    if (EventBus<ConnectivityRetryRequestEvent>::CountListeners() == 0) {
        Engine::Log::Error("There is no popup to ask the player: " + request.TitleKey);
        co_return false;
    }
    // Has to be in the request before it is raised, or listeners would have nothing to complete.
    request.Answer = Engine::MakeShare<RetryAnswer>();
    EventBus<ConnectivityRetryRequestEvent>::Raise(request);
    co_return co_await request.Answer->Completion.Task();
}

Engine::Task<bool> AskAfterBootFailure() {
    return Ask({.TitleKey = std::string(Keys::LOCA_ERROR_BOOT_FAILED_TITLE),
                .MessageKey = std::string(Keys::LOCA_ERROR_BOOT_FAILED_MESSAGE),
                .SupportEmailSubject = "Boot Failure"});
}

}  // namespace Orvane::RetryRequest

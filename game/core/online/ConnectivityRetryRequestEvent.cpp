/*
 * Puts a yes-or-no question to the player by raising an event, and waits for his answer. Ask puts
 * a fresh shared answer into the request, hands it to the listeners and ends with the value that
 * one of them settles. AskAfterBootFailure only chooses the texts for it.
 */
#include "game/core/online/ConnectivityRetryRequestEvent.h"

#include <filesystem>

#include "engine/base/DataFolder.h"
#include "engine/base/Log.h"
#include "game/core/Keys.h"
#include "game/core/events/EventBus.h"

namespace Orvane::RetryRequest {
namespace {

constexpr std::uintmax_t LeastRoom = 64 * 1024;  // bytes, for the smallest of saves

// An error while reading the free space counts as not full, so the player then gets the general
// boot message.
bool IsDiskFull() {
    std::error_code failure;
    const auto space = std::filesystem::space(Engine::DataFolder::Path(), failure);
    return !failure && space.available < LeastRoom;
}

}  // namespace

Engine::Task<bool> Ask(ConnectivityRetryRequestEvent request) {
    // With no listener nobody could settle the answer, and the caller would wait forever.
    if (EventBus<ConnectivityRetryRequestEvent>::CountListeners() == 0) {
        Engine::Log::Error("There is no popup to ask the player: " + request.TitleKey);
        co_return false;
    }
    request.Answer = Engine::MakeShare<RetryAnswer>();
    EventBus<ConnectivityRetryRequestEvent>::Raise(request);
    co_return co_await request.Answer->Completion.Task();
}

Engine::Task<bool> AskAfterBootFailure() {
    if (IsDiskFull())
        return Ask({.TitleKey = std::string(Keys::LOCA_CANT_SAVE_TITLE),
                    .MessageKey = std::string(Keys::LOCA_CANT_SAVE_MESSAGE)});
    return Ask({.TitleKey = std::string(Keys::LOCA_ERROR_BOOT_FAILED_TITLE),
                .MessageKey = std::string(Keys::LOCA_ERROR_BOOT_FAILED_MESSAGE),
                .SupportEmailSubject = "Boot Failure"});
}

}  // namespace Orvane::RetryRequest

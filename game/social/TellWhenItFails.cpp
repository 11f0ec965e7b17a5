/*
 * Follows the task behind a button and raises a short message if it throws or comes back false,
 * while the caller goes on without waiting.
 */
#include "game/social/TellWhenItFails.h"

#include "engine/base/Join.h"
#include "game/core/events/EventBus.h"
#include "game/ui/notifications/ShortMessage.h"

namespace Orvane::Friends {
namespace {

Engine::Task<> Follow(Engine::Task<bool> deed) {
    // The result is read only when there was no failure, because || stops at the first true side.
    const bool hasFailed = co_await Engine::FailureOf(deed) || !deed.Result();
    if (hasFailed) EventBus<ShortMessageEvent>::Raise({.Key = "Social.Failed"});
}

}  // namespace

void TellWhenItFails(Engine::Task<bool> deed) {
    Follow(std::move(deed)).Forget("[FRIENDS] what a button does");
}

}  // namespace Orvane::Friends

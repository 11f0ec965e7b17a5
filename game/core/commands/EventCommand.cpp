/*
 * Raises Executed, unless the asynchronous way finds its token cancelled, and leaves nothing to
 * wait for.
 */
#include "game/core/commands/EventCommand.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(EventCommand);

void EventCommand::ExecuteSync() {
    Executed.Raise();
}

Engine::Task<> EventCommand::ExecuteAsync(Engine::CancellationToken token, bool executeAndAwait) {
    if (!token.IsCancelled()) Executed.Raise();
    return {};
}

}  // namespace Orvane

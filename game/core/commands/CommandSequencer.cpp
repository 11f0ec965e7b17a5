/*
 * Runs its list through CommandManager, whether the scene starts it, ExecuteCommands is called or
 * another list contains it. ExecuteCommands picks the way from the fields, while the two overrides
 * follow their caller.
 */
#include "game/core/commands/CommandSequencer.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(CommandSequencer);

void CommandSequencer::OnStarted() {
    if (ExecuteAtStart) ExecuteCommands();
}

void CommandSequencer::ExecuteCommands() {
    if (!ExecuteAtAsync) return ExecuteSync();
    ExecuteAsync({}, ExecuteAndAwait).Forget("a command sequence");
}

void CommandSequencer::ExecuteSync() {
    CommandManager::ExecuteCommandSync(_commands);
}

Engine::Task<> CommandSequencer::ExecuteAsync(Engine::CancellationToken token,
                                              bool executeAndAwait) {
    return CommandManager::ExecuteCommandAsync(_commands, token, executeAndAwait);
}

}  // namespace Orvane

/*
 * Runs a list of commands from front to back, directly or as a task. Both ways first hold the
 * commands through Keep, then check each one with Need just before its turn, so those ahead of a
 * missing one have already run.
 */
#include "game/core/commands/CommandManager.h"

#include "engine/base/Error.h"

namespace Orvane {
namespace {

using Engine::Share;

// A command may close the scene that the others belong to: they run all the same.
std::vector<Share<Command>> Keep(const CommandManager::Commands& commands) {
    std::vector<Share<Command>> kept;
    for (const Engine::Ref<Command>& command : commands)
        kept.emplace_back(command.Get());
    return kept;
}

Command& Need(const Share<Command>& command) {
    if (!command) throw Engine::Error("a command is missing from the list");
    return *command;
}

}  // namespace

void CommandManager::ExecuteCommandSync(const Commands& commands) {
    // The loop keeps the list that Keep returns alive until its end.
    for (const Share<Command>& command : Keep(commands))
        Need(command).ExecuteSync();
}

Engine::Task<> CommandManager::ExecuteCommandAsync(Commands commands,
                                                   Engine::CancellationToken token,
                                                   bool executeAndAwait) {
    // Lives in the coroutine's frame, so the commands stay held across each wait.
    const std::vector<Share<Command>> kept = Keep(commands);
    for (const Share<Command>& command : kept) {
        if (token.IsCancelled()) co_return;
        const Engine::Task<> run = Need(command).ExecuteAsync(token, executeAndAwait);
        if (executeAndAwait) {
            co_await run;
        } else {
            run.Forget("a command");
        }
    }
}

}  // namespace Orvane

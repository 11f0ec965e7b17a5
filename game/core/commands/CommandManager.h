#pragma once

#include <vector>

#include "game/core/commands/Command.h"

namespace Orvane {

/// Runs lists of commands in their order. A missing command fails where it would have run.
class CommandManager {
public:
    using Commands = std::vector<Engine::Ref<Command>>;

    static void ExecuteCommandSync(const Commands& commands);
    /// One after the other, or all started at once. A cancellation ends the list before its next
    /// command, and is no failure.
    static Engine::Task<> ExecuteCommandAsync(Commands commands, Engine::CancellationToken token,
                                              bool executeAndAwait);
};

}  // namespace Orvane

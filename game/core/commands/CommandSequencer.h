#pragma once

#include "game/core/commands/CommandManager.h"

namespace Orvane {

/// A list of commands that a scene file puts together. It is a command too, so lists can be nested.
class CommandSequencer : public Command {
public:
    /// In the way that the fields say.
    void ExecuteCommands();
    const CommandManager::Commands& Commands() const { return _commands; }
    void ExecuteSync() override;
    Engine::Task<> ExecuteAsync(Engine::CancellationToken token, bool executeAndAwait) override;
    void OnStarted() override;

    bool ExecuteAtStart = false;
    // Both of these count for ExecuteCommands alone.
    bool ExecuteAtAsync = false;
    bool ExecuteAndAwait = false;

private:
    CommandManager::Commands _commands;

    BOOST_DESCRIBE_CLASS(CommandSequencer, (Command),
                         (ExecuteCommands, ExecuteAtStart, ExecuteAtAsync, ExecuteAndAwait), (),
                         (_commands))
};

}  // namespace Orvane

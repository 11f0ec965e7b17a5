#pragma once

#include "engine/assets/Event.h"
#include "game/core/commands/Command.h"

namespace Orvane {

/// Makes the calls that the scene file has bound to it.
class EventCommand : public Command {
public:
    void ExecuteSync() override;
    Engine::Task<> ExecuteAsync(Engine::CancellationToken token, bool executeAndAwait) override;

    Engine::Event<> Executed;

private:
    BOOST_DESCRIBE_CLASS(EventCommand, (Command), (Executed), (), ())
};

}  // namespace Orvane

#pragma once

#include "game/core/commands/Command.h"

namespace Orvane {

/// Waits in real time. In a list whose commands are not awaited it holds up nothing.
class WaitCommand : public Command {
public:
    void ExecuteSync() override {}
    Engine::Task<> ExecuteAsync(Engine::CancellationToken token, bool executeAndAwait) override;

    float WaitTime = 1;  // seconds

private:
    BOOST_DESCRIBE_CLASS(WaitCommand, (Command), (WaitTime), (), ())
};

}  // namespace Orvane

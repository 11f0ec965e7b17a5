#include "game/core/commands/WaitCommand.h"

#include "engine/base/Error.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(WaitCommand);

Engine::Task<> WaitCommand::ExecuteAsync(Engine::CancellationToken token, bool executeAndAwait) {
    const auto time = std::chrono::milliseconds(static_cast<std::int64_t>(WaitTime * 1000));
    try {
        co_await Engine::Delay(time, token);
    } catch (const Engine::Cancelled&) {
        // The list that it belongs to ends without a failure.
    }
}

}  // namespace Orvane

/*
 * Plays a command without letting its failure reach the waiting state, and sets how long a
 * sequencer's animations last.
 */
#include "game/race/state/PlayPresentation.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "game/core/commands/PlayAnimationCommand.h"

namespace Orvane::Race {

Engine::Task<> PlayPresentation(Engine::Ref<Command> command, Engine::CancellationToken token) {
    const std::exception_ptr failure =
        co_await Engine::FailureOf(command->ExecuteAsync(token, true));
    // A command that was cut short may well end with a failure, so after a cancellation nothing is
    // logged.
    if (failure && !token.IsCancelled()) Engine::Log::Exception("a race's presentation", failure);
}

void SetAnimationDuration(const CommandSequencer& sequencer, float seconds) {
    // The cast gives null for commands of other kinds, which keep their own timing.
    for (const Engine::Ref<Command>& command : sequencer.Commands())
        if (auto* animation = dynamic_cast<PlayAnimationCommand*>(command.Get()))
            animation->AnimationDuration = seconds;
}

}  // namespace Orvane::Race

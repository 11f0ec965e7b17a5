#pragma once

#include "game/core/commands/CommandSequencer.h"

namespace Orvane::Race {

/// Lasts until the command's end or until the token ends it early. What fails in it is logged and
/// holds up no race.
Engine::Task<> PlayPresentation(Engine::Ref<Command> command, Engine::CancellationToken token);

/// Of all animations in the list.
void SetAnimationDuration(const CommandSequencer& sequencer, float seconds);

}  // namespace Orvane::Race

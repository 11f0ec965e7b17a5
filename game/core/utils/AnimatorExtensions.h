#pragma once

#include <string>

#include "engine/animation/Animator.h"

namespace Orvane::Utils {

/// Plays a state from its start, stretched to this many seconds (0: at its own speed), and ends
/// when it has been played or left. A cancellation shows its last picture and is no failure. What
/// can't be played is logged. An animator has one speed: of several calls that overlap, the last
/// one sets it.
Engine::Task<> PlayAsync(Engine::Ref<Engine::Animator> animator, std::string stateName,
                         float targetDuration = 0, Engine::CancellationToken token = {},
                         int layerIndex = 0);

/// Shows the end of a state at once.
void ForcedFinishedAnim(Engine::Animator& animator, const std::string& stateName, int layerIndex);

/// Waits for as long as the state takes, in real time, to which the trigger leads. A cancellation
/// ends the wait and is no failure.
Engine::Task<> SetTriggerAsync(Engine::Ref<Engine::Animator> animator, std::string triggerName,
                               int layer = 0, Engine::CancellationToken token = {});

}  // namespace Orvane::Utils

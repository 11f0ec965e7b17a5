#pragma once

#include <string>

#include "engine/animation/Animator.h"

namespace Orvane::Utils {

/// Plays a state from its start, stretched to this many seconds (0: at its own speed), and ends
/// when it has been played or left. A cancellation shows its last picture and is no failure. What
/// can't be played is logged.
Engine::Task<> PlayAsync(Engine::Ref<Engine::Animator> animator, std::string stateName,
                         float targetDuration = 0, Engine::CancellationToken token = {},
                         int layerIndex = 0);

}  // namespace Orvane::Utils

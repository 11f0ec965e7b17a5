#pragma once

#include <string>

#include "engine/base/Cancellation.h"
#include "engine/base/Task.h"

namespace Engine {

/// Plays animations by the name of their state, for those who need no more of an animator.
class IStatePlayer {
public:
    virtual ~IStatePlayer() = default;

    /// From its start, at its authored speed.
    virtual void Play(const std::string& state) = 0;
    /// Stretched to this time. Ends when the state has been played, has been left, or can't be
    /// played; a cancellation shows its last picture and is no failure.
    virtual Task<> PlayAsync(std::string state, float seconds, CancellationToken token) = 0;
};

}  // namespace Engine

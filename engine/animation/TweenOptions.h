#pragma once

#include <functional>

#include "engine/animation/Ease.h"
#include "engine/base/Owner.h"

namespace Engine {

/// What a movement does in each round after the first.
enum class Repeat {
    Restart,
    BackAndForth,
    Incremental,  // goes on from where the last round ended
};

/// How a tween runs, beyond what it moves and for how long.
struct TweenOptions {
    static constexpr int Endless = -1;

    Easing Ease = Engine::Ease::OutQuad;
    int Rounds = 1;
    Engine::Repeat Repeat = Engine::Repeat::Restart;
    /// Goes on while the game's time is slowed or stopped.
    bool IsUnscaled = false;
    /// The movement also ends, without a word, when this one does: name whoever the callbacks
    /// touch.
    Engine::Owner* Owner = nullptr;

    /// Each time the value was set, with the elapsed fraction of the round's time.
    std::function<void(float fraction)> OnStep = {};
    /// The end was reached.
    std::function<void()> OnCompleted = {};
    /// It is over, completed or stopped; not heard when its target is gone.
    std::function<void()> OnEnded = {};
};

}  // namespace Engine

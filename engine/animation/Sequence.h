#pragma once

#include "engine/animation/Tween.h"

namespace Engine {

class SequenceWork;

/// Movements one after the other. It runs by itself from the next time that tweens move:
///
///     Sequence(*this).Wait(0.5f)
///         .Append(Tweens::SpinBy(card, -180, 0.25f))
///         .Call([this] { ShowName(); })
///         .Append(Tweens::PunchScale(card, 0.2f, 0.25f));
///
/// Each step takes its start value when its turn comes. A frame that is long enough passes several
/// steps, in order and with their callbacks.
class Sequence : public Tween {
public:
    Sequence() = default;
    /// Ends with its target, as any tween does. Ease and rounds are the steps' own affair.
    explicit Sequence(Referable& target, TweenOptions options = {});

    /// Behind all that was appended before.
    Sequence& Append(const Tween& step);
    /// Together with the step that was added last.
    Sequence& Join(const Tween& step);
    /// At a time since the start, in seconds.
    Sequence& Insert(float time, const Tween& step);
    Sequence& Wait(float seconds);
    Sequence& Call(std::function<void()> callback);

private:
    SequenceWork& Work() const;
};

}  // namespace Engine

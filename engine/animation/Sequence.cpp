/*
 * Plays tweens as steps of one larger tween. Append, Join and Insert only differ in the start time
 * they hand to SequenceWork::Add, which keeps the steps sorted. Show then walks from one start or
 * end to the next, so a long frame gives the same order of steps and callbacks as many short ones.
 */
#include "engine/animation/Sequence.h"

#include <algorithm>
#include <vector>

#include "engine/animation/Tweens.h"

namespace Engine {

class SequenceWork final : public TweenWork {
public:
    SequenceWork(Referable& target, TweenOptions options)
        : TweenWork(target, 0, std::move(options)) {}

    void Add(double start, Share<TweenWork> work) {
        if (!work) return;
        work->BecomeStep();
        Extend(start + work->Duration());
        _lastStart = start;
        // Equal starts keep the order in which they were added. The search skips steps that have
        // begun, so one inserted at a time already past still gets its turn.
        const auto place =
            std::upper_bound(_steps.begin() + _begun, _steps.end(), start,
                             [](double time, const Step& step) { return time < step.Start; });
        _steps.insert(place, {start, std::move(work)});
    }
    // Only ever lengthens: a short step joined to a long one leaves the end where it was.
    void Extend(double end) { SetSeconds(std::max(end, Duration())); }
    double LastStart() const { return _lastStart; }

private:
    struct Step {
        double Start;
        Share<TweenWork> Work;
        double End() const { return Start + Work->Duration(); }
    };

    // From one beginning or end of a step to the next, so that everything happens in order of time.
    void Show(double elapsed, float) override {
        // Starting at -1 lets a pass happen even at time 0. With steps from 0 to 1 and 1 to 2, an
        // elapsed 1.5 is visited as 0, 1 and 1.5.
        for (double now = -1; now < elapsed && !IsOver();) {
            now = elapsed;
            if (_begun < std::ssize(_steps)) now = std::min(now, _steps[_begun].Start);
            for (int i = 0; i < _begun; ++i)
                if (!_steps[i].Work->IsOver()) now = std::min(now, _steps[i].End());

            // Running steps move before new ones begin, so a step that starts where another ends
            // takes its start value from the finished movement.
            for (int i = 0; i < _begun && !IsOver(); ++i)
                Move(_steps[i], now);
            while (_begun < std::ssize(_steps) && _steps[_begun].Start <= now && !IsOver()) {
                // A copy, because a callback may add a step and so move the vector's contents.
                const Step step = _steps[_begun++];
                step.Work->Begin();
                Move(step, now);
            }
        }
    }

    void Move(const Step& step, double now) {
        // Holds the work through its own callbacks; `step` may refer into the vector and isn't
        // used after the call.
        const Share<TweenWork> work = step.Work;
        if (now < step.End()) return work->GoTo(now - step.Start);
        work->Complete(CallsBack());
    }

    std::vector<Step> _steps;  // in order of their start
    std::ptrdiff_t _begun = 0;
    double _lastStart = 0;
};

namespace {

/// Takes no time and moves nothing: its callback is all it is for.
class Moment final : public TweenWork {
public:
    using TweenWork::TweenWork;

private:
    void Show(double, float) override {}
};

}  // namespace

Sequence::Sequence(Referable& target, TweenOptions options) {
    // Steps begin once and aren't rewound, so the sequence itself has a single round.
    options.Rounds = 1;
    _work = MakeShare<SequenceWork>(target, std::move(options));
    Tweens::Start(_work);
}

// Needs a sequence made with a target: that constructor is what puts a SequenceWork here.
SequenceWork& Sequence::Work() const {
    return static_cast<SequenceWork&>(*_work);
}

Sequence& Sequence::Append(const Tween& step) {
    Work().Add(Work().Duration(), step._work);
    return *this;
}

Sequence& Sequence::Join(const Tween& step) {
    Work().Add(Work().LastStart(), step._work);
    return *this;
}

// Also becomes the step that a following Join goes with.
Sequence& Sequence::Insert(float time, const Tween& step) {
    Work().Add(time, step._work);
    return *this;
}

// Moves only the end. After a step from 0 to 1 and a wait, Append starts behind the wait, but Join
// still starts at 0.
Sequence& Sequence::Wait(float seconds) {
    Work().Extend(Work().Duration() + seconds);
    return *this;
}

Sequence& Sequence::Call(std::function<void()> callback) {
    // A Moment ends where it starts, so Move completes it, and calls back, in the same pass that
    // begins it. Nothing is added once the target is gone.
    if (Referable* target = _work->Target().Get())
        Append(Tween(
            MakeShare<Moment>(*target, 0.0f, TweenOptions{.OnCompleted = std::move(callback)})));
    return *this;
}

}  // namespace Engine

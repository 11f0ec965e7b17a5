#pragma once

#include <memory>

#include "engine/animation/TweenOptions.h"
#include "engine/base/Promise.h"
#include "engine/base/Ref.h"

namespace Engine {

/// The running half of a tween.
class TweenWork : public Counted, public Belonging {
public:
    TweenWork(Referable& target, float seconds, TweenOptions options);
    ~TweenWork() override;

    const Ref<Referable>& Target() const { return _target; }
    bool IsOver() const { return _stage != Stage::Running || !_target; }
    float Fraction() const { return _fraction; }
    /// Seconds for all rounds.
    double Duration() const;
    Task<> Done();

    /// Takes the start values as they are now.
    virtual void Begin() {}
    void Advance();
    /// To a moment since the start, in seconds.
    void GoTo(double elapsed);
    void Stop();
    void Complete(bool callsBack);

    /// From here on a sequence moves it. An endless one would hold up the rest for good, so it does
    /// one round.
    void BecomeStep();
    bool IsStep() const { return _isStep; }

protected:
    /// `way` is the share of the way, which goes beyond 0 and 1 in swinging eases and later rounds.
    virtual void Show(double elapsed, float way) = 0;
    bool CallsBack() const { return _callsBack; }
    void SetSeconds(double seconds) { _seconds = seconds; }

private:
    enum class Stage { Running, Ending, Over };

    void OwnerEnded() override { End(); }
    float Way(double rounds, bool isAtEnd);
    void End();
    template <class... Args>
    void Call(const std::function<void(Args...)>& callback, Args... args);
    void ForgetCallbacks();

    Ref<Referable> _target;
    TweenOptions _options;
    std::unique_ptr<Promise<>> _done;
    double _elapsed = 0;
    double _seconds;  // a round
    float _fraction = 0;
    int _callDepth = 0;
    Stage _stage = Stage::Running;
    bool _callsBack = true;
    bool _isStep = false;
};

}  // namespace Engine

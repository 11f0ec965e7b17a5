#pragma once

#include "engine/base/Counted.h"
#include "engine/base/Signal.h"

namespace Orvane::Race {

/// One step of a race's course.
class State : public Engine::Counted {
public:
    bool IsStarted() const { return _isStarted; }
    bool IsFinished() const { return _isFinished; }
    bool IsCurrent() const { return _isStarted && !_isFinished; }

    void Start() {
        _isStarted = true;
        OnStarted.Raise();
    }
    void Complete() {
        _isFinished = true;
        OnCompleted.Raise();
    }

    Engine::Signal<> OnStarted;
    Engine::Signal<> OnCompleted;

private:
    bool _isStarted = false;
    bool _isFinished = false;
};

}  // namespace Orvane::Race

#pragma once

#include "engine/base/Counted.h"
#include "engine/base/Owner.h"
#include "engine/base/Signal.h"

namespace Orvane::Race {

/// One step of a race's course. It starts when its turn comes, and ends by itself or when somebody
/// completes it: a button, a finished rider, the end of a loading.
class State : public Engine::Counted, public Engine::Owner {
public:
    /// `instantUpdate` gives it its first tick in the frame of its start.
    explicit State(bool instantUpdate = false) : _instantUpdate(instantUpdate) {}

    bool IsStarted() const { return _isStarted; }
    bool IsFinished() const { return _isFinished; }
    bool IsCurrent() const { return _isStarted && !_isFinished; }
    /// Since its start, in seconds of the game.
    double Age() const;
    bool InstantUpdate() const { return _instantUpdate; }
    /// Whatever stands behind it in its list waits for it.
    bool IsBlocking = false;

    // Each is heard once: then nobody listens any more.
    Engine::Signal<> OnStarted;
    Engine::Signal<> OnCompleted;
    Engine::Signal<> OnCancelled;

    void Start();
    // What has ended already stays as it ended.
    void Complete();
    void Cancel();

    virtual void Tick(float deltaTime) {}
    virtual void LateTick(float deltaTime) {}
    /// Lets go of what outlives the race.
    virtual void Teardown() {}

protected:
    // The base's tell the log.
    virtual void OnStateStarted();
    virtual void OnStateCompleted();
    virtual void OnStateCancelled();

private:
    void ClearEvents();

    double _startTime = 0;
    bool _isStarted = false;
    bool _isFinished = false;
    bool _instantUpdate;
};

}  // namespace Orvane::Race

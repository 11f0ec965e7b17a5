#pragma once

#include "game/core/commands/PlayAnimationCommand.h"
#include "game/race/state/State.h"

namespace Orvane::Race {

/// The circuit is shown before anybody rides on it.
class TrackPresentationState : public State {
public:
    // Each is heard once.
    Engine::Signal<> OnStartPresentation;
    Engine::Signal<> OnSkipPresentation;

    virtual void SkipPresentation();
    /// What is shown. It must be there when the state starts.
    virtual void SetPresentationSequencer(PlayAnimationCommand* command) {}

protected:
    void TellStart();
};

}  // namespace Orvane::Race

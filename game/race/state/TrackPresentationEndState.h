#pragma once

#include "game/core/commands/PlayAnimationCommand.h"
#include "game/race/state/State.h"

namespace Orvane::Race {

/// What follows the presentation of the circuit.
class TrackPresentationEndState : public State {
public:
    virtual void SetPresentationSequencer(PlayAnimationCommand* command) {}
};

}  // namespace Orvane::Race

#pragma once

#include "game/race/state/TrackPresentationEndState.h"

namespace Orvane::Race {

/// Of a presentation that nothing follows.
class TrackWelcomeUnloadState final : public TrackPresentationEndState {
protected:
    void OnStateStarted() override {
        State::OnStateStarted();
        Complete();
    }
};

}  // namespace Orvane::Race

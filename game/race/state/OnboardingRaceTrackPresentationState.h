#pragma once

#include "game/race/state/TrackPresentationState.h"

namespace Orvane::Race {

/// The tutorial's qualifying, whose result is given. Nothing is shown.
class OnboardingRaceTrackPresentationState final : public TrackPresentationState {
protected:
    void OnStateStarted() override;
};

}  // namespace Orvane::Race

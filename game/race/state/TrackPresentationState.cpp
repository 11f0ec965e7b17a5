/*
 * Raises the start and skip signals of a presentation and clears each one afterwards, so a
 * registered listener hears it once.
 */
#include "game/race/state/TrackPresentationState.h"

namespace Orvane::Race {

void TrackPresentationState::SkipPresentation() {
    OnSkipPresentation.Raise();
    OnSkipPresentation.RemoveAll();
}

void TrackPresentationState::TellStart() {
    OnStartPresentation.Raise();
    OnStartPresentation.RemoveAll();
}

}  // namespace Orvane::Race

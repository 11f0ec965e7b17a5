/*
 * Plays the board's command when the step starts and cancels its token on completion.
 */
#include "game/race/state/TrackPresentationQualifyingResultsState.h"

#include "engine/base/Log.h"
#include "game/race/state/PlayPresentation.h"

namespace Orvane::Race {

void TrackPresentationQualifyingResultsState::OnStateStarted() {
    State::OnStateStarted();
    // The command must be set before the start; without one nothing is played, and the step stays
    // current until it is ended from elsewhere.
    if (!_command)
        return Engine::Log::Error("Presentation Sequencer not set for RaceQualifyingResultsState.");
    PlayPresentation(_command, _ending.Token()).Forget("the board of a qualifying");
}

void TrackPresentationQualifyingResultsState::OnStateCompleted() {
    State::OnStateCompleted();
    _ending.Cancel();
}

}  // namespace Orvane::Race

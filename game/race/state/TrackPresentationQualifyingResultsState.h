#pragma once

#include "game/race/state/TrackPresentationEndState.h"

namespace Orvane::Race {

/// The board with the grid of a duel is shown until its screen closes it.
class TrackPresentationQualifyingResultsState final : public TrackPresentationEndState {
public:
    void SetPresentationSequencer(PlayAnimationCommand* command) override { _command = command; }

protected:
    void OnStateStarted() override;
    void OnStateCompleted() override;

private:
    Engine::Ref<PlayAnimationCommand> _command;
    Engine::CancellationSource _ending;
};

}  // namespace Orvane::Race

#pragma once

#include "game/race/state/TrackPresentationState.h"

namespace Orvane::Race {

/// The circuit of a Grand Prix is shown.
class TrackWelcomeState final : public TrackPresentationState {
public:
    void SkipPresentation() override;
    void SetPresentationSequencer(PlayAnimationCommand* command) override { _command = command; }

protected:
    void OnStateStarted() override;

private:
    Engine::Task<> Run();

    Engine::Ref<PlayAnimationCommand> _command;
    Engine::CancellationSource _skipping;
};

}  // namespace Orvane::Race

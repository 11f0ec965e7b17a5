#pragma once

#include "game/race/state/TrackPresentationState.h"

namespace Orvane::Race {

/// The qualifying of a duel: calculated at once, and told while the circuit is shown.
class TrackPresentationQualifyingState final : public TrackPresentationState {
public:
    void SkipPresentation() override;
    void SetPresentationSequencer(PlayAnimationCommand* command) override { _command = command; }

protected:
    void OnStateStarted() override;
    void OnStateCompleted() override;

private:
    Engine::Task<> Run();
    /// With the board that shows it.
    static Engine::Task<> Qualify();

    Engine::Ref<PlayAnimationCommand> _command;
    Engine::CancellationSource _skipping;
};

}  // namespace Orvane::Race

#pragma once

#include "game/core/commands/CommandSequencer.h"
#include "game/race/state/State.h"

namespace Orvane::Race {

/// Riders and grid are shown before the start.
class RacePresentationState final : public State {
public:
    Engine::Signal<> Skip;                                    // it is cut short
    float PresentationDuration() const { return _duration; }  // s

    void SetPresentationSequencer(CommandSequencer* sequencer, float duration);
    void SkipPresentation();

protected:
    void OnStateStarted() override;

private:
    Engine::Task<> Run();

    Engine::Ref<CommandSequencer> _sequencer;
    Engine::CancellationSource _skipping;
    float _duration = 0;
};

}  // namespace Orvane::Race

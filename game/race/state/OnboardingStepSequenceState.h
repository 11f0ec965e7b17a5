#pragma once

#include "game/race/state/State.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane::Race {

/// Holds up the race until the player has gone through a step of the tutorial.
class OnboardingStepSequenceState final : public State {
public:
    /// None holds up nobody.
    explicit OnboardingStepSequenceState(Engine::Ref<OnboardingStepAsset> step);

    void Teardown() override;

protected:
    void OnStateStarted() override;

private:
    Engine::Ref<OnboardingStepAsset> _stepData;
};

}  // namespace Orvane::Race

#pragma once

#include "engine/scene/Component.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane {

/// Leads through a list of steps: whenever one ends, the first that can start does. Somebody starts
/// the first one.
class OnboardingSequencer final : public Engine::Component {
public:
    void TryExecuteNextStep();
    void AddStep(Engine::Ref<OnboardingStepAsset> step);
    void CompleteAll();

    void OnCreated() override;
    /// What waits for its turn goes on when the player is back.
    void OnFocusChanged(bool hasFocus) override;

private:
    void Follow(OnboardingStepAsset& step);

    std::vector<Engine::Ref<OnboardingStepAsset>> _steps;  // the first ones first

    BOOST_DESCRIBE_CLASS(OnboardingSequencer, (Component), (TryExecuteNextStep, CompleteAll), (),
                         (_steps))
};

}  // namespace Orvane

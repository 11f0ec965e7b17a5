/*
 * Declares a sequence that holds two steps of the tutorial as described fields and builds them
 * into its course in Load.
 */
#pragma once

#include "game/race/state/RaceSequenceBase.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane::Race {

/// The course of the tutorial's race.
class OnboardingRaceSequence : public RaceSequenceBase {
public:
    // Names the two fields below without their underscore. Either may be unset, since
    // OnboardingStepSequenceState completes at once without a step.
    static constexpr std::string_view Optional[] = {"RivalPresentationStep",
                                                    "PlayerPresentationStep"};

    void Load() override;

private:
    // They introduce the two teams.
    Engine::Ref<OnboardingStepAsset> _rivalPresentationStep;
    Engine::Ref<OnboardingStepAsset> _playerPresentationStep;

    BOOST_DESCRIBE_CLASS(OnboardingRaceSequence, (RaceSequenceBase), (), (),
                         (_rivalPresentationStep, _playerPresentationStep))
};

}  // namespace Orvane::Race

#pragma once

#include "game/core/commands/CommandSequencer.h"

namespace Orvane {

/// Takes the player from the tutorial's welcome to its race.
class OnboardingRace final : public Engine::Component {
public:
    void StartRace();

private:
    Engine::Ref<CommandSequencer> _matchmakingSequencer;

    BOOST_DESCRIBE_CLASS(OnboardingRace, (Component), (StartRace), (), (_matchmakingSequencer))
};

}  // namespace Orvane

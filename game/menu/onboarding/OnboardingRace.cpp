/*
 * Starts the tutorial's race. The onboarding party is hosted first, so that it is in place when
 * the matchmaking commands run.
 */
#include "game/menu/onboarding/OnboardingRace.h"

#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/OnboardingParty.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingRace);

void OnboardingRace::StartRace() {
    Service::ServiceLocator::Current().Need<Parties::IPartyService>()->Host(
        Engine::MakeShare<Parties::OnboardingParty>());
    _matchmakingSequencer->ExecuteCommands();
}

}  // namespace Orvane

#include "game/menu/onboarding/OnboardingRace.h"

#include "engine/scene/Register.h"
#include "game/competition/parties/IPartyService.h"
#include "game/competition/parties/OnboardingParty.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingRace);

void OnboardingRace::StartRace() {
    Service::ServiceLocator::Current().Need<Parties::IPartyService>()->Host(
        Parties::OnboardingParty::Create());
    _matchmakingSequencer->ExecuteCommands();
}

}  // namespace Orvane

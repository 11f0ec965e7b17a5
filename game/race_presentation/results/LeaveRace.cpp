#include "game/race_presentation/results/LeaveRace.h"

#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

void LeaveRace(CommandSequencer& toHub) {
    if (const RaceStateController* const race = RaceStateController::Instance())
        for (const Engine::Share<State>& results :
             {race->RaceLeaderboardState, race->EndTimedSessionState})
            if (results) results->Complete();
    toHub.ExecuteCommands();
    Service::ServiceLocator::Current().Need<Parties::IPartyService>()->Dispose();
}

}  // namespace Orvane::Race

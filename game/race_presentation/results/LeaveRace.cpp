/*
 * Runs the given commands out of the race first, then calls `Dispose` on the party service.
 */
#include "game/race_presentation/results/LeaveRace.h"

#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane::Race {

void LeaveRace(CommandSequencer& toHub) {
    toHub.ExecuteCommands();
    Service::ServiceLocator::Current().Need<Parties::IPartyService>()->Dispose();
}

}  // namespace Orvane::Race

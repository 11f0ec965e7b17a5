/*
 * Logs an error if there is no current party or it has no serie, and completes itself within its
 * own start in either case, so the check holds up nothing.
 */
#include "game/race/state/SerieRaceStart.h"

#include "engine/base/Log.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/Party.h"

namespace Orvane::Race {

void SerieRaceStart::OnStateStarted() {
    State::OnStateStarted();
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party || !party->GetSerie())
        Engine::Log::Error("[SerieRaceStart state] Current party is not a SerieParty.");
    Complete();
}

}  // namespace Orvane::Race

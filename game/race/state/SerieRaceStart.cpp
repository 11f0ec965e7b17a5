#include "game/race/state/SerieRaceStart.h"

#include "engine/base/Log.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/Party.h"

namespace Orvane::Race {

void SerieRaceStart::OnStateStarted() {
    State::OnStateStarted();
    const auto party = Parties::CurrentParty();
    if (!party || !party->IsSerieParty())
        Engine::Log::Error("[SerieRaceStart state] Current party is not a SerieParty.");
    Complete();
}

}  // namespace Orvane::Race

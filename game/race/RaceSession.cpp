/*
 * Makes and destroys the session where the types it shares are complete.
 */
#include "game/race/RaceSession.h"

#include "game/race/parties/Party.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

RaceSession::RaceSession() = default;
RaceSession::~RaceSession() = default;

}  // namespace Orvane::Race

/*
 * Announces the tyre choice on the event bus when the step starts; it does not complete itself, so
 * something else must.
 */
#include "game/race/state/TireSelectionState.h"

#include "game/core/events/EventBus.h"
#include "game/race/events/TireSelectionStartedEvent.h"

namespace Orvane::Race {

void TireSelectionState::OnStateStarted() {
    State::OnStateStarted();
    EventBus<TireSelectionStartedEvent>::Raise();
}

}  // namespace Orvane::Race

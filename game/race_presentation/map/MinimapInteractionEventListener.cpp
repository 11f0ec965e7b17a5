/*
 * Subscribes once, when created, and passes each event of the bus on to one of its two own events,
 * by whether the view opens or closes.
 */
#include "game/race_presentation/map/MinimapInteractionEventListener.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race_presentation/map/MinimapInteractEvent.h"

namespace Orvane::Race {

REGISTER_COMPONENT(MinimapInteractionEventListener);

void MinimapInteractionEventListener::OnCreated() {
    EventBus<MinimapInteractEvent>::Register(*this, [this](const MinimapInteractEvent& event) {
        (event.IsOpen() ? _onMinimapOpen : _onMinimapClose).Raise();
    });
}

}  // namespace Orvane::Race

/*
 * Raises the interaction set in its field on the bus, opening unless the scene file sets another.
 */
#include "game/race_presentation/map/MinimapInteractionEventRaiser.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"

namespace Orvane::Race {

REGISTER_COMPONENT(MinimapInteractionEventRaiser);

void MinimapInteractionEventRaiser::Raise() {
    EventBus<MinimapInteractEvent>::Raise({_minimapEmitter});
}

}  // namespace Orvane::Race

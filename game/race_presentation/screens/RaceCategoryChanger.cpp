/*
 * Raises an event with the authored target screen; RaceTransitionManager listens for it and makes
 * the change.
 */
#include "game/race_presentation/screens/RaceCategoryChanger.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/RaceCategoryChangedEvent.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceCategoryChanger);

void RaceCategoryChanger::ChangeCategory() {
    EventBus<RaceCategoryChangedEvent>::Raise({_targetCategoryScene});
}

}  // namespace Orvane::Race

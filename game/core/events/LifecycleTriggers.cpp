/*
 * Enters the trigger components in the engine's register; all that they do stands in the header.
 */
#include "game/core/events/LifecycleTriggers.h"

#include "engine/scene/Register.h"

namespace Orvane::Utils::Events {

REGISTER_COMPONENT(OnAwakeTriggerEvent);
REGISTER_COMPONENT(OnStartTriggerEvent);
REGISTER_COMPONENT(OnEnableTriggerEvent);
REGISTER_COMPONENT(OnDisableTriggerEvent);
REGISTER_COMPONENT(OnDestroyTriggerEvent);

}  // namespace Orvane::Utils::Events

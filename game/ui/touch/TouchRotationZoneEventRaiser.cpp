/*
 * Scales the finger's movement by the sensitivity and puts it on the event bus. Press and release
 * pass a zero movement, so only the flag changes.
 */
#include "game/ui/touch/TouchRotationZoneEventRaiser.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/ui/touch/TouchRotationZoneDraggedEvent.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(TouchRotationZoneEventRaiser);

}  // namespace

void TouchRotationZoneEventRaiser::Raise(Engine::Vector2 movement, bool shouldRotate) const {
    EventBus<TouchRotationZoneDraggedEvent>::Raise(
        {.Delta = movement * _sensitivity, .ShouldRotate = shouldRotate});
}

}  // namespace Orvane

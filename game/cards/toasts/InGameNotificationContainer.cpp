/*
 * Announces itself when enabled and withdraws when disabled, so that InGameNotificationSystem can
 * move its notices to the place that is present.
 */
#include "game/cards/toasts/InGameNotificationContainer.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"

namespace Orvane::IGNotification {

REGISTER_COMPONENT(InGameNotificationContainer);

void InGameNotificationContainer::OnEnabled() {
    EventBus<NotificationPlaceEvent>::Raise({.Container = *this, .IsThere = true});
}

void InGameNotificationContainer::OnDisabled() {
    EventBus<NotificationPlaceEvent>::Raise({.Container = *this, .IsThere = false});
}

}  // namespace Orvane::IGNotification

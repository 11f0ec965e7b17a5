/*
 * Picks the template for a notice by its class: boosts have their own type, and all others share
 * Default.
 */
#include "game/cards/toasts/InGameNotificationFactory.h"

#include <algorithm>

#include "engine/assets/RegisterData.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "game/records/boosts/InGameTempModifierNotification.h"

namespace Orvane::IGNotification {

REGISTER_DATA(InGameNotificationFactory);

Engine::Share<Engine::Template> InGameNotificationFactory::GetDisplayer(
    const InGameNotification& notification) const {
    const bool isBoost =
        dynamic_cast<const InGameTempModifierNotification*>(&notification) != nullptr;
    const NotificationType type =
        isBoost ? NotificationType::TempModifier : NotificationType::Default;
    // The first entry of the type wins. A boost without an entry doesn't fall back to the Default
    // look; the caller gets null and must handle it.
    const auto found = std::ranges::find(_displayerTypes, type, &NotificationDisplayerType::Type);
    if (found != _displayerTypes.end()) return found->Displayer;
    Engine::Log::Error("There is no notice for " + std::string(Engine::EnumName(type)));
    return nullptr;
}

}  // namespace Orvane::IGNotification

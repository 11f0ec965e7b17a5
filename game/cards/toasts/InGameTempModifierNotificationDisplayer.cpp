/*
 * Shows a boost's picture and the time left of it. Show keeps the boost from the notification,
 * starts loading its picture and hands over to the base class; the other methods read that kept
 * boost.
 */
#include "game/cards/toasts/InGameTempModifierNotificationDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/time/TimeExtensions.h"
#include "game/records/boosts/BoostLook.h"

namespace Orvane::IGNotification {

REGISTER_COMPONENT(InGameTempModifierNotificationDisplayer);

Engine::Task<> InGameTempModifierNotificationDisplayer::Show(
    std::shared_ptr<InGameNotification> notification) {
    // The cast isn't checked, so the notification has to be one of a temporary modifier. The field
    // is set first because LoadIcon dereferences it.
    _modifier = std::static_pointer_cast<InGameTempModifierNotification>(notification)->Modifier;
    LoadIcon().Forget("a boost's icon");
    return InGameNotificationDisplayer::Show(notification);
}

Engine::Task<> InGameTempModifierNotificationDisplayer::LoadIcon() {
    const auto picture = co_await BoostLook::Of(*_modifier).LoadIcon();
    if (_modifierIconImage) _modifierIconImage->SetSprite(picture);
}

float InGameTempModifierNotificationDisplayer::RemainingSeconds() const {
    // 0 until Show has set a boost.
    return _modifier ? static_cast<float>(_modifier->RemainingTime().TotalSeconds()) : 0;
}

void InGameTempModifierNotificationDisplayer::DisplayInfo() {
    _modifierRemainingTimeText->SetText(
        Orvane::TimeExtensions::ToReadableString(_modifier->RemainingTime()));
}

}  // namespace Orvane::IGNotification

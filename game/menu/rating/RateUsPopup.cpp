#include "game/menu/rating/RateUsPopup.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/online/IAnalyticsService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {

REGISTER_COMPONENT(RateUsPopup);

using Service::ServiceLocator;

void RateUsPopup::OnCreated() {
    EventBus<OnRateUsRequested>::Register(*this, &RateUsPopup::Show);
}

void RateUsPopup::OnDestroyed() {
    if (_isOpen) Hide();
}

void RateUsPopup::Show(const OnRateUsRequested&) {
    if (_isOpen)
        return Engine::Log::Warning(
            "RateUsPopup: Rate us popup is already open. Ignoring new request.");
    _isOpen = true;
    _animator->SetTrigger("Open");
    ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>()->AddDeliveryBlocker(
        _blockerToken);
    ServiceLocator::Current().Need<IAnalyticsService>()->LogEvent("RatingPopupShown");
}

void RateUsPopup::Hide() {
    _isOpen = false;
    if (_animator) _animator->SetTrigger("Close");
    if (const auto packs = ServiceLocator::Current().Get<Boosters::IBoosterDeliveryService>())
        packs->RemoveDeliveryBlocker(_blockerToken);
}

}  // namespace Orvane

/*
 * Opens the rating popup on request and reports it to analytics; a request that comes while it is
 * open changes nothing.
 */
#include "game/menu/rating/RateUsPopup.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/online/IAnalyticsService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/menu/rating/OnRateUsRequested.h"

namespace Orvane {

REGISTER_COMPONENT(RateUsPopup);

void RateUsPopup::OnCreated() {
    EventBus<OnRateUsRequested>::Register(*this, &RateUsPopup::Show);
}

void RateUsPopup::Show() {
    if (IsOpen())
        return Engine::Log::Warning(
            "RateUsPopup: Rate us popup is already open. Ignoring new request.");
    Open();
    // Logged after the check above, so the count is of popups shown, not of requests.
    Service::ServiceLocator::Current().Need<IAnalyticsService>()->LogEvent("RatingPopupShown");
}

}  // namespace Orvane

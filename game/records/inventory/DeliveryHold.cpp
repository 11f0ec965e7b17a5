/*
 * Adds or removes one and the same token, made with the object, so the blocker taken away is the
 * very one that was added.
 */
#include "game/records/inventory/DeliveryHold.h"

#include "game/core/service/ServiceLocator.h"

namespace Orvane::Boosters {

void DeliveryHold::Set(bool isHeld) {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<IBoosterDeliveryService>()) return;
    const auto packs = services.Get<IBoosterDeliveryService>();
    if (isHeld) {
        packs->AddDeliveryBlocker(_token);
    } else {
        packs->RemoveDeliveryBlocker(_token);
    }
}

}  // namespace Orvane::Boosters

/*
 * Button and popup meet only over the event bus: Request sends its _helperType, and a popup opens
 * when its own is equal.
 */
#include "game/cards/popups/StatsHelperPopup.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"

namespace Orvane {

REGISTER_COMPONENT(StatsHelperRequester);
REGISTER_COMPONENT(StatsHelperPopup);

void StatsHelperRequester::Request() {
    EventBus<OnStatsHelperRequested>::Raise({.HelperType = _helperType});
}

void StatsHelperPopup::OnCreated() {
    EventBus<OnStatsHelperRequested>::Register(*this, [this](const OnStatsHelperRequested& event) {
        if (event.HelperType == _helperType) Open();
    });
}

}  // namespace Orvane

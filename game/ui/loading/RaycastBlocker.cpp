/*
 * Blocks touches through a canvas group as long as _blocking holds the ID of a wait.
 */
#include "game/ui/loading/RaycastBlocker.h"

#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"

namespace Orvane {

REGISTER_COMPONENT(RaycastBlocker);

void RaycastBlocker::OnCreated() {
    GetObject().GetOrAdd<Engine::CanvasGroup>().BlocksTouches = false;
    EventBus<LoadingSpinnerEvent>::Register(*this, &RaycastBlocker::ToggleBlocker);
}

void RaycastBlocker::ToggleBlocker(const LoadingSpinnerEvent& event) {
    if (!CanListenEvent) return;
    // Removing first keeps an ID in the list once at most, so one end releases it however often it
    // was shown.
    std::erase(_blocking, event.LoadingID);
    if (event.Show && event.BlockRaycast) _blocking.push_back(event.LoadingID);
    GetObject().Get<Engine::CanvasGroup>()->BlocksTouches = !_blocking.empty();
}

}  // namespace Orvane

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
    if (CanListenEvent) GetObject().Get<Engine::CanvasGroup>()->BlocksTouches = event.BlockRaycast;
}

}  // namespace Orvane

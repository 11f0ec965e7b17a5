/*
 * Passes a picked bike's sequence events from the bus on to the component's own; a start is told
 * even when the controller ignores the request because its sequence still runs.
 */
#include "game/menu/hub/OnBikeSelectionSequenceTriggerEvent.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/menu/hub/SequenceBikeSelectionController.h"

namespace Orvane {

REGISTER_COMPONENT(OnBikeSelectionSequenceTriggerEvent);

void OnBikeSelectionSequenceTriggerEvent::OnCreated() {
    EventBus<StartBikeSelectionSequenceEvent>::Register(*this, [this] { _onStartEvent.Raise(); });
    EventBus<EndBikeSelectionSequenceEvent>::Register(*this, [this] { _onFinishedEvent.Raise(); });
}

}  // namespace Orvane

/*
 * Listens on the bus from its creation on, and raises its own event when the authored screen comes
 * into view.
 */
#include "game/race_presentation/screens/RaceOnSceneVisibleListener.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/RaceOnSceneVisibleEvent.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceOnSceneVisibleListener);

void RaceOnSceneVisibleListener::OnCreated() {
    EventBus<RaceOnSceneVisibleEvent>::Register(*this,
                                                [this](const RaceOnSceneVisibleEvent& event) {
                                                    // The bus carries the events of every screen.
                                                    // RaceSceneManager raises one in Show, not for a
                                                    // screen visible from the start.
                                                    if (event.SceneType == _scene)
                                                        OnSceneVisible.Raise();
                                                });
}

}  // namespace Orvane::Race

/*
 * Turns the bus's message that a page is visible into an event of this component, raised only if
 * the page is the one set here.
 */
#include "game/menu/chrome/MainMenuOnSceneVisibleListener.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/ui/pages/MenuMenuOnSceneVisibleEvent.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuOnSceneVisibleListener);

void MainMenuOnSceneVisibleListener::OnCreated() {
    EventBus<MenuMenuOnSceneVisibleEvent>::Register(
        *this, [this](const MenuMenuOnSceneVisibleEvent& event) {
            if (event.SceneType == _scene) OnSceneVisible.Raise();
        });
}

}  // namespace Orvane

/*
 * Turns the calls of buttons into events or a way to a shop shelf, so that a button needs no link
 * to the managers that change the page.
 */
#include "game/menu/navigation/PageRequests.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/ui/pages/BackManagerEvent.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/pages/MainMenuFadeCategoryChangedEvent.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuCategoryChanger);
REGISTER_COMPONENT(MainMenuShopCategoryChanger);
REGISTER_COMPONENT(MainMenuFadeCategoryChanger);
REGISTER_COMPONENT(MainMenuBackCategorySceneButton);

void MainMenuCategoryChanger::ChangeCategory() {
    EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = _targetCategoryScene});
}

// The shelf alone decides here; the scene set in the base class plays no part.
void MainMenuShopCategoryChanger::ChangeCategory() {
    Shop::GoToShelf(_targetAnchor);
}

// When _show is false, the transition manager closes the overlay on top, whatever the target says.
void MainMenuFadeCategoryChanger::ChangeCategory() {
    EventBus<MainMenuFadeCategoryChangedEvent>::Raise(
        {.SceneType = _targetCategoryScene, .Show = _show});
}

void MainMenuBackCategorySceneButton::GoBack() {
    EventBus<BackManagerEvent>::Raise();
}

}  // namespace Orvane

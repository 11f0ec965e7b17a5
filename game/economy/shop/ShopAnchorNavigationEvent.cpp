/*
 * Tells whether the menu is there, by whether anything listens for MainMenuManagerRegisteredEvent,
 * and leads to a shelf by raising two events, first the anchor and then the page.
 */
#include "game/economy/shop/ShopAnchorNavigationEvent.h"

#include "game/core/events/EventBus.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/pages/MainMenuManagerRegisteredEvent.h"

namespace Orvane::Shop {

bool IsShopOpen() {
    return EventBus<MainMenuManagerRegisteredEvent>::CountListeners() > 0;
}

void GoToShelf(Utils::ShopAnchors shelf) {
    EventBus<Utils::ShopAnchorNavigationEvent>::Raise({.Anchor = shelf});
    EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = MainMenuScene::Shop});
}

}  // namespace Orvane::Shop

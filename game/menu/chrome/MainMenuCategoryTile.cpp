/*
 * Colours a footer tile's icon by comparing each page change with the tile's own page, and brings
 * the toggle along if it lags behind.
 */
#include "game/menu/chrome/MainMenuCategoryTile.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuCategoryTile);

void MainMenuCategoryTile::OnCreated() {
    EventBus<MainMenuCategoryChangedEvent>::Register(*this, &MainMenuCategoryTile::CategoryChanged);
    if (_betterToggle) Show(_betterToggle->IsActive());
}

void MainMenuCategoryTile::CategoryChanged(const MainMenuCategoryChangedEvent& event) {
    const bool isActive = event.SceneType == _sceneType;
    if (isActive == _isActive) return;
    Show(isActive);
    // After a tap the toggle may be on already, and toggling it again would turn it off.
    if (isActive && _betterToggle && !_betterToggle->IsActive()) _betterToggle->Toggle();
}

void MainMenuCategoryTile::Show(bool isActive) {
    _isActive = isActive;
    if (_categoryIcon) _categoryIcon->Color = isActive ? _activeColor : _inactiveColor;
}

}  // namespace Orvane

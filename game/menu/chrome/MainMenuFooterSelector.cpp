/*
 * Moves the footer's marks sideways to the tile of the page that was asked for. An event picks the
 * tile and starts a tween for each mark; once none is running, OnLate copies the tile's position
 * in its place.
 */
#include "game/menu/chrome/MainMenuFooterSelector.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuFooterSelector);

void MainMenuFooterSelector::OnStarted() {
    EventBus<MainMenuCategoryChangedEvent>::Register(*this,
                                                     &MainMenuFooterSelector::CategoryChanged);
}

void MainMenuFooterSelector::CategoryChanged(const MainMenuCategoryChangedEvent& event) {
    // Pages that lie over the others have no place in the footer: its mark stays where it is.
    const auto category =
        std::ranges::find(_mainMenuCategories, event.SceneType, &MainMenuCategory::CategoryScene);
    if (category == _mainMenuCategories.end())
        return Engine::Log::Info(fmt::format("Category toggle not assigned for type {}",
                                             Engine::EnumName(event.SceneType)));

    _chosen = category->CategoryToggle;
    const float target = _chosen->GetObject().LocalPosition().X;
    // Old slides are stopped first, or two tweens would pull one mark to different places. The
    // exchange empties the list for the new ones.
    for (const Engine::Tween& slide : std::exchange(_slides, {}))
        slide.Stop();
    for (const auto& selector : _selectorTransforms)
        _slides.push_back(Engine::Tweens::MoveToX(selector->GetObject(), target, _slideDuration));
}

void MainMenuFooterSelector::OnLate() {
    // Before the first event there is no tile to follow, and setting the place during a slide
    // would cut it short.
    if (!_chosen || std::ranges::any_of(_slides, &Engine::Tween::IsRunning)) return;
    // The pages move when the window changes its shape.
    for (const auto& selector : _selectorTransforms) {
        Engine::Vector3 place = selector->GetObject().LocalPosition();
        // Only X is taken over, so each mark keeps its own height.
        place.X = _chosen->GetObject().LocalPosition().X;
        selector->GetObject().SetLocalPosition(place);
    }
}

}  // namespace Orvane

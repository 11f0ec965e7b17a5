/*
 * Finds the toggle beneath a cover by letting the cover's group ignore touches for one hit test.
 */
#include "game/ui/toggles/TabBehind.h"

#include <utility>

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"

namespace Orvane {

BetterToggle* TabBehind(const Engine::Object& cover, Engine::Vector2 place) {
    auto* const group = cover.Get<Engine::CanvasGroup>();
    if (!group) return nullptr;
    const bool isBlocking = std::exchange(group->BlocksTouches, false);
    const Engine::Graphic* const met = Engine::Canvas::HitTest(place);
    // The former value, not simply true: the cover may not have been blocking.
    group->BlocksTouches = isBlocking;
    return met ? met->GetObject().GetAbove<BetterToggle>() : nullptr;
}

}  // namespace Orvane

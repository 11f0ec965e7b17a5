/*
 * Repeats a tap's hit test with the cover left out and passes the tap to what lies beneath. A
 * toggle comes first; failing that, a button gets the click, provided a UIVisibilityToggle is
 * found from there, too.
 */
#include "game/ui/toggles/TapBehind.h"

#include <utility>

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "game/ui/toggles/BetterToggle.h"
#include "game/ui/toggles/UIVisibilityToggle.h"

namespace Orvane {

void TapBehind(const Engine::Object& cover, const Engine::PointerEvent& event) {
    auto* const group = cover.Get<Engine::CanvasGroup>();
    if (!group) return;
    const bool isBlocking = std::exchange(group->BlocksTouches, false);
    const Engine::Graphic* const met = Engine::Canvas::HitTest(event.Position);
    // Restored before the tap is passed on, so whoever reacts to it finds the cover as it was.
    group->BlocksTouches = isBlocking;
    if (!met) return;
    const Engine::Object& behind = met->GetObject();
    if (auto* const tab = behind.GetAbove<BetterToggle>()) return tab->Toggle();
    // Only header and footer are shown and hidden by that.
    auto* const button = behind.GetAbove<Engine::Button>();
    if (button && behind.GetAbove<UIVisibilityToggle>()) button->OnPointerClick(event);
}

}  // namespace Orvane

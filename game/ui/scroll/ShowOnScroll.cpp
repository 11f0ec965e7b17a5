/*
 * Shows or hides its object through a canvas group as a list's vertical position crosses a
 * threshold, which is either fixed or taken from a target element.
 */
#include "game/ui/scroll/ShowOnScroll.h"

#include "engine/scene/Register.h"
#include "game/core/utils/ScrollViewExtensions.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(ShowOnScroll);

}  // namespace

void ShowOnScroll::OnStarted() {
    _canvasGroup = &GetObject().GetOrAdd<Engine::CanvasGroup>();
    Show(false);
    if (_scrollRect) _scrollRect->Changed.Add(*this, &ShowOnScroll::Follow);
}

void ShowOnScroll::Follow(Engine::Vector2 position) {
    if (!IsWorking()) return;
    // Worked out anew at each change, since the target's share of the way shifts when the list
    // grows or shrinks.
    if (_mode == VisibilityMode::TARGET && _target)
        _threshold = Utils::VerticalPositionOf(*_scrollRect, *_target);
    const bool isVisible = position.Y < _threshold;
    // IsInteractable doubles as the memory of what is shown.
    if (isVisible != _canvasGroup->IsInteractable) Show(isVisible);
}

void ShowOnScroll::Show(bool isVisible) {
    _canvasGroup->Opacity = isVisible ? 1 : 0;
    _canvasGroup->IsInteractable = isVisible;
    _canvasGroup->BlocksTouches = isVisible;
}

}  // namespace Orvane

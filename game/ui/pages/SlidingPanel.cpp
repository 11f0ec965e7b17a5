/*
 * Moves a root between the middle and a place one root's size away, and shows or hides it by a
 * CanvasGroup on the same object. A single tween is kept, so each movement first completes the one
 * before it.
 */
#include "game/ui/pages/SlidingPanel.h"

#include "engine/animation/Tweens.h"
#include "engine/ui/CanvasGroup.h"

namespace Orvane {
namespace {

void SetShown(Engine::RectTransform& root, bool isShown) {
    auto& group = root.GetObject().GetOrAdd<Engine::CanvasGroup>();
    group.Opacity = isShown ? 1.0f : 0.0f;
    group.IsInteractable = isShown;
    group.BlocksTouches = isShown;
}

}  // namespace

void SlidingPanel::Hide() {
    Complete();
    if (_root) SetShown(*_root, false);
}

void SlidingPanel::SlideIn(MainMenuSceneOffset direction, float seconds) {
    if (!_root) return;
    // The old slide is finished before the root is shown, since a slide out ends by hiding it and
    // would otherwise blank the page that has just come back.
    Complete();
    SetShown(*_root, true);
    // With OffsetX 1 and a root 1080 wide, Beside gives 1080, so the page starts at -1080 and
    // moves right to 0.
    const Engine::Vector3 start = Beside(direction) * -1.0f;
    _root->SetAnchoredPosition({start.X, start.Y});
    _slide = Engine::Tweens::MoveTo(_root->GetObject(), {}, seconds);
}

void SlidingPanel::SlideOut(std::optional<MainMenuSceneOffset> direction, float seconds,
                            std::function<void()> onEnded) {
    if (!_root) return;
    Complete();
    const Engine::Vector3 end = Beside(direction.value_or(MainMenuSceneOffset{.OffsetX = 1}));
    _slide = Engine::Tweens::MoveTo(_root->GetObject(), end, seconds,
                                    {.OnCompleted = [root = _root, onEnded = std::move(onEnded)] {
                                        if (root) SetShown(*root, false);
                                        if (onEnded) onEnded();
                                    }});
}

Engine::Vector3 SlidingPanel::Beside(MainMenuSceneOffset direction) const {
    const Engine::Vector2 size = _root->Size();
    return {size.X * static_cast<float>(direction.OffsetX),
            size.Y * static_cast<float>(direction.OffsetY), 0};
}

}  // namespace Orvane

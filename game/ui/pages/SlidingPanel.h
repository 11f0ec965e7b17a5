#pragma once

#include <optional>

#include "engine/animation/Tween.h"
#include "engine/ui/RectTransform.h"
#include "game/ui/pages/MainMenuSceneOffset.h"

namespace Orvane {

/// How pages of the menu, and tabs inside them, leave the screen and come back. Their root fills
/// its parent, with the pivot in the middle.
class SlidingPanel {
public:
    /// Without a root nothing moves.
    void SetRoot(Engine::RectTransform* root) { _root = root; }
    /// Where it is, at once.
    void Hide();

    /// From the side against the direction to the middle.
    void SlideIn(MainMenuSceneOffset direction, float seconds);
    /// Without a direction to the right. Then it is no longer drawn: beside the screen its edge
    /// still would be.
    void SlideOut(std::optional<MainMenuSceneOffset> direction, float seconds,
                  std::function<void()> onEnded = {});
    /// A movement under way jumps to its end.
    void Complete() { _slide.Complete(); }

private:
    Engine::Vector3 Beside(MainMenuSceneOffset direction) const;

    Engine::Ref<Engine::RectTransform> _root;
    Engine::Tween _slide;
};

}  // namespace Orvane

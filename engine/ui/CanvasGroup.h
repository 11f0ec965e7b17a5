#pragma once

#include "engine/scene/Component.h"

namespace Engine {

/// Fades and locks everything on and below its object.
class CanvasGroup final : public Component {
public:
    /// Multiplies with those of the groups above. At 0 it still stops touches.
    float Opacity = 1;
    /// Off, the contents are still met by a finger but hear nothing of it; what stands above the
    /// group does, so a list of locked rows still scrolls.
    bool IsInteractable = true;
    /// Off, fingers reach through to what lies behind.
    bool BlocksTouches = true;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    BOOST_DESCRIBE_CLASS(CanvasGroup, (Component), (Opacity, IsInteractable, BlocksTouches), (), ())
};

}  // namespace Engine

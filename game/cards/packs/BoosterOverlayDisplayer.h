#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Graphic.h"

namespace Orvane::Boosters {

/// The flash over the stage when a pack gets better or bursts. An animator drives it.
class BoosterOverlayDisplayer final : public Engine::Component {
public:
    float OverlayAlpha = 0;

    /// At 0 nothing is drawn.
    void SetOverlayAlpha(float alpha);
    void OnLate() override { SetOverlayAlpha(OverlayAlpha); }

private:
    Engine::Ref<Engine::Graphic> _overlayImage;

    BOOST_DESCRIBE_CLASS(BoosterOverlayDisplayer, (Component), (OverlayAlpha, SetOverlayAlpha), (),
                         (_overlayImage))
};

}  // namespace Orvane::Boosters

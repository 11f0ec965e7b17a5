#pragma once

#include "engine/ui/CanvasGroup.h"

namespace Orvane {

/// Takes away what covers a screen.
class BackgroundFader final : public Engine::Component {
public:
    /// The screen fades in: its cover fades out.
    void FadeIn();

private:
    Engine::Ref<Engine::CanvasGroup> _canvasGroup;
    float _duration = 1;  // seconds

    BOOST_DESCRIBE_CLASS(BackgroundFader, (Component), (FadeIn), (), (_canvasGroup, _duration))
};

}  // namespace Orvane

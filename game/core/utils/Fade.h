#pragma once

#include "engine/ui/CanvasGroup.h"
#include "game/core/timer/CountdownTimer.h"

namespace Orvane::Utils {

/// Fades a group out or in, on game time. While it runs nobody needs to hold it:
///
///     const auto fade = MakeShare<Fade>(*_cover, 0.5f);
///     fade->OnFadeCompleted.Add(*this, &Welcome::Close);
///     fade->Start();
class Fade : public Timer::CountdownTimer {
public:
    Fade(Engine::CanvasGroup& canvasGroup, float duration, bool fadeOut = true);

    void Dispose() override;

    Engine::Signal<> OnFadeCompleted;

private:
    void ApplyFade();

    Engine::Ref<Engine::CanvasGroup> _canvasGroup;
    bool _fadeOut;
};

}  // namespace Orvane::Utils

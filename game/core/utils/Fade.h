#pragma once

#include "engine/ui/CanvasGroup.h"
#include "game/core/timer/CountdownTimer.h"

namespace Orvane::Utils {

/// Fades a group out or in, on game time. While it runs nobody needs to hold it:
///
///     const auto fade = MakeShare<Fade>(*_cover, 0.5f);
///     fade->OnFadeCompleted.Add(*this, &Welcome::Close);
///     fade->Start();
class Fade : public Engine::Counted {
public:
    Fade(Engine::CanvasGroup& canvasGroup, float duration, bool fadeOut = true);
    ~Fade() override { Dispose(); }

    void Start();
    /// Ends it for good, without telling anybody.
    void Dispose();

    Engine::Signal<> OnFadeCompleted;

private:
    void ApplyFade();
    void Stop();

    Engine::Share<Timer::CountdownTimer> _timer;
    Engine::Ref<Engine::CanvasGroup> _canvasGroup;
    bool _fadeOut;
    Engine::Share<Fade> _running;  // itself
};

}  // namespace Orvane::Utils

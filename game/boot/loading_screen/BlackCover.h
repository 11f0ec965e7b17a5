#pragma once

#include "engine/base/Semaphore.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/commands/PlayAnimationCommand.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/terms/BlackScreenType.h"

namespace Orvane {

/// The black cover over everything. One change of it runs at a time, and what it is to become is
/// known from the moment of the wish.
class BlackCover {
public:
    struct Parts {
        Engine::Ref<Engine::CanvasGroup> Plain;
        Engine::Ref<PlayAnimationCommand> Animated;
        float FadeDuration = 0;  // seconds
        float TimeOut = 0;       // seconds
    };
    /// With the parts of a new scene, where it is clear.
    void Begin(Engine::Owner& owner, const Parts& parts);
    void End();

    Engine::Task<> Change(bool isBlack, BlackScreenType type, Engine::CancellationToken token);
    /// In the way in which it came.
    Engine::Task<> Clear() { return Change(false, _type, {}); }

    Engine::Signal<> FadeFinished;

private:
    void StartFade(bool isBlack);
    void UpdateFade();
    void OnTimeOut();

    Parts _parts;
    Engine::Share<Timer::CountdownTimer> _fadeTimer;
    Engine::Share<Timer::CountdownTimer> _timeOutTimer;
    float _fadeFrom = 0;
    float _fadeTo = 0;
    bool _isBlack = false;
    BlackScreenType _type = BlackScreenType::ANIMATED;
    Engine::Semaphore _oneAtATime;
};

}  // namespace Orvane

/*
 * Shows a turning graphic in answer to loading events, for one wait at a time: _currentLoadingID
 * names the wait on show and is empty when there is none. The start of a scene load stops it and
 * closes it through _canShow until the setup is complete. Both tweens run unscaled, so they go on
 * while game time stands still.
 */
#include "game/ui/loading/LoadingSpinner.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {

REGISTER_COMPONENT(LoadingSpinner);

void LoadingSpinner::Initialize() {
    _spinner = GetObject().Get<Engine::Graphic>();
    Stop();
    EventBus<LoadingSpinnerEvent>::Register(*this, &LoadingSpinner::HandleLoadingSpinnerEvent);
    const auto scenes =
        Service::ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
    scenes->OnStartLoading.Add(*this, [this](bool, bool) {
        _canShow = false;
        Stop();
    });
    // As _canShow begins false, events are also ignored before the first setup is complete.
    scenes->OnSetupComplete.Add(*this, [this] { _canShow = true; });
}

void LoadingSpinner::HandleLoadingSpinnerEvent(const LoadingSpinnerEvent& event) {
    // Events are dropped here, not kept: a wait that began during the load stays unseen unless it
    // asks again.
    if (!_canShow) return;
    if (event.Show) {
        // Somebody else's wait is being shown.
        if (!_currentLoadingID.empty() && _currentLoadingID != event.LoadingID) return;
        _currentLoadingID = event.LoadingID;
        Start();
    } else if (_currentLoadingID == event.LoadingID) {
        // While A is on show, the end of B changes nothing.
        Stop();
    }
}

void LoadingSpinner::Start() {
    constexpr float Turn = -360;  // degrees
    // Asked before the rotation is stopped, because IsSpinning reads that tween. The other way
    // round, a repeated request would fade in from nothing again.
    if (_spinner && !IsSpinning()) Appear();
    _rotation.Stop();
    _rotation = Engine::Tweens::TurnBy(GetObject(), {0, 0, Turn}, _duration,
                                       {.Ease = Engine::Ease::Linear,
                                        .Rounds = Engine::TweenOptions::Endless,
                                        .IsUnscaled = true});
}

// So slowly that what is done in a moment, as most saves are, shows nothing over the game.
void LoadingSpinner::Appear() {
    constexpr float Seconds = 0.8f;
    Engine::Color shown = _spinner->Color;
    // Transparent before it is enabled, so that the old opacity doesn't flash up.
    shown.A = 0;
    _spinner->Color = shown;
    shown.A = 1;
    _spinner->SetEnabled(true);
    // The cubic ease holds it back: after 0.4 s of 0.8 the opacity is only 0.125.
    _appearance = Engine::Tweens::TintTo(GetObject(), shown, Seconds,
                                         {.Ease = Engine::Ease::InCubic, .IsUnscaled = true});
}

void LoadingSpinner::Stop() {
    // An empty ID lets the next wait in, whoever asks.
    _currentLoadingID.clear();
    _appearance.Stop();
    _rotation.Stop();
    if (_spinner) _spinner->SetEnabled(false);
}

}  // namespace Orvane

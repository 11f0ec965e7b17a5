/*
 * Stops the game's time while the settings are open. Show books a delayed pause, and Hide and
 * destruction both go through GoOn, which calls the pause off or restores the former speed.
 */
#include "game/race_presentation/screens/RaceSettingsManager.h"

#include "engine/base/Time.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceSettingsManager);

Engine::Task<> RaceSettingsManager::LoadScreen() {
    Hide();
    // The screen is put away without a visible slide.
    CompleteTransition();
    return {};
}

void RaceSettingsManager::Show(RaceSceneOffset direction) {
    // A second pause would store the speed 0 as the one to return to.
    if (IsVisible()) return;
    RaceSceneManager::Show(direction);
    _pausing = {};
    Pause().Forget("the pause of a race");
}

// The screens move in the game's time, so it stops after them.
Engine::Task<> RaceSettingsManager::Pause() {
    const Engine::CancellationToken token = _pausing.Token();
    // One and a half transitions: 0.25 s * 1500 = 375 ms.
    co_await Engine::Delay(std::chrono::milliseconds(int(TransitionDuration() * 1500)));
    if (token.IsCancelled()) co_return;
    _lastTimeScale = Engine::Time::Scale();
    Engine::Time::SetScale(0);
}

void RaceSettingsManager::Hide(std::optional<RaceSceneOffset> direction) {
    // Time must run again first, or the slide out would stand still.
    GoOn();
    RaceSceneManager::Hide(direction);
}

void RaceSettingsManager::GoOn() {
    _pausing.Cancel();
    // Emptied as it is read, so a second call changes nothing.
    if (_lastTimeScale) Engine::Time::SetScale(*std::exchange(_lastTimeScale, std::nullopt));
}

void RaceSettingsManager::OnDestroyed() {
    GoOn();
    RaceSceneManager::OnDestroyed();
}

}  // namespace Orvane::Race

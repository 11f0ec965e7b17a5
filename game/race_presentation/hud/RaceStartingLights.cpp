/*
 * Times the starting lights by the length of the race's presentation. Show starts two timers: at
 * the first TurnOn lights them, at the second TurnOff puts them out and starts another, after
 * which Leave makes the canvas transparent. Skip may cut in before or after the lights go out, and
 * _isInPresentation tells it which of the two it has met.
 */
#include "game/race_presentation/hud/RaceStartingLights.h"

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceStartingLights);

namespace {

constexpr std::chrono::milliseconds WaitAfterSkip{1000};  // as long as the presentation does

}  // namespace

void RaceStartingLights::Show() {
    const RaceStateController* const race = RaceStateController::Instance();
    if (!race || !race->RacePresentationState) return;
    _isInPresentation = true;
    _canvasGroup->Opacity = 1;
    const float duration = race->RacePresentationState->PresentationDuration();
    const auto start = [this](float seconds, void (RaceStartingLights::*end)()) {
        auto timer = Engine::MakeShare<Timer::CountdownTimer>(*this, seconds);
        timer->OnTimerStop.Add(*this, end);
        timer->Start();
        return timer;
    };
    // In a presentation of 6 seconds the lights come on after 3 and go out after 6.
    _showCountdownTimer = start(duration / 2, &RaceStartingLights::TurnOn);
    _hideCountdownTimer = start(duration, &RaceStartingLights::TurnOff);
    const auto skip = [this] { Skip().Forget("the end of the starting lights"); };
    race->RacePresentationState->Skip.Add(*this, skip);
    race->RaceState->Skip.Add(*this, skip);
}

void RaceStartingLights::TurnOn() {
    _showCountdownTimer = nullptr;
    ShowLights(true);
}

void RaceStartingLights::TurnOff() {
    _isInPresentation = false;
    ShowLights(false);
    _hideCountdownTimer =
        Engine::MakeShare<Timer::CountdownTimer>(*this, RaceState::StartRaceDuration);
    _hideCountdownTimer->OnTimerStop.Add(*this, &RaceStartingLights::Leave);
    _hideCountdownTimer->Start();
}

void RaceStartingLights::Leave() {
    _hideCountdownTimer = nullptr;
    _canvasGroup->Opacity = 0;
}

// Whoever skips the presentation, also shortly before its end, still sees the lights go out as the
// race starts.
Engine::Task<> RaceStartingLights::Skip() {
    // Stopping the timer early runs TurnOn at once, so the lights are lit before they go out. The
    // local copy keeps the timer alive while TurnOn clears the member.
    if (const auto timer = _showCountdownTimer) timer->Stop();
    const auto timer = _hideCountdownTimer;
    // During the presentation the timer stops without calling TurnOff, which follows below after
    // the wait. Later it does call its end, Leave, and the lights vanish at once.
    if (timer) timer->Stop(!_isInPresentation);
    if (!_isInPresentation) co_return;
    _onSkipped.Raise();
    co_await Engine::Delay(WaitAfterSkip);
    // The component may have been destroyed during the wait.
    if (IsAlive()) TurnOff();
}

void RaceStartingLights::ShowLights(bool areOn) {
    (areOn ? _onLightsShown : _onLightsHidden).Raise();
    for (const Engine::Ref<Engine::Object>& light : _startingLights)
        light->SetActive(areOn);
    if (_data) _data->Play();
}

}  // namespace Orvane::Race::UI

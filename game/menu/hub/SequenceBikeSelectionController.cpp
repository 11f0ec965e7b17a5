/*
 * Runs two camera sequences around the bike: a looping one once the idle timer has run out on the
 * customisation page, and a one-shot one on request. The timer leads through a fade to black,
 * whose end cuts to the loop, while a request starts at once. ResetSequence is the way back from
 * both: it lifts the dark, renews the timer and gives camera and rotation back. _canStopSequence
 * tells them apart: it is false from a request until the one-shot is reset, and true otherwise.
 */
#include "game/menu/hub/SequenceBikeSelectionController.h"

#include "engine/scene/Register.h"
#include "game/boot/loading_screen/LoadingScreen.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/TouchScreenEvent.h"
#include "game/menu/hub/MainMenuBikeChangedEvent.h"
#include "game/ui/touch/TouchRotationZoneDraggedEvent.h"

namespace Orvane {

REGISTER_COMPONENT(SequenceBikeSelectionController);

void SequenceBikeSelectionController::OnCreated() {
    EventBus<TouchRotationZoneDraggedEvent>::Register(*this, [this] { Interrupt(); });
    EventBus<MainMenuBikeChangedEvent>::Register(*this, [this] { Interrupt(); });
    // A mere touch calls off the cut while it gets dark; it doesn't end a loop that already runs,
    // as a drag or another bike does.
    EventBus<TouchScreenEvent>::Register(*this, [this] {
        if (_isGettingDark) ResetSequence();
    });
    EventBus<MainMenuCategoryChangedEvent>::Register(
        *this, [this](const MainMenuCategoryChangedEvent& event) {
            // Must be set before the reset, which reads it to decide whether a new idle timer is
            // due.
            _currentMainMenuScene = event.SceneType;
            ResetSequence();
        });
    EventBus<StartBikeSelectionSequenceEvent>::Register(*this, [this] {
        if (_isInSequence && !_canStopSequence) return;  // whoever taps on and on gets on, too
        ResetSequence();
        // The reset has just started a new timer on the customisation page and made the sequence
        // stoppable. Both are undone after it, or else the looping player would be chosen below.
        if (_idleTimer) _idleTimer->Dispose();
        _canStopSequence = false;
        StartBikeSelectionSequence();
    });
    _oneShotSequencePlayer->Stopped.Add(*this, [this] {
        if (_isInSequence && !_canStopSequence) ResetSequence();
    });
}

void SequenceBikeSelectionController::OnDestroyed() {
    // A fade under way would otherwise leave the screen black after this object is gone.
    Uncover();
    if (_idleTimer) _idleTimer->Dispose();
}

void SequenceBikeSelectionController::Interrupt() {
    if (_canStopSequence && _currentMainMenuScene == MainMenuScene::Customisation) ResetSequence();
}

// The bike turns back for the sequence, and the camera jumps: nobody sees either in the dark.
void SequenceBikeSelectionController::StartInTheDark() {
    const LoadingScreen* const loading = LoadingScreen::Instance();
    // Without a loading screen there is nothing to darken, so the loop starts in plain sight.
    if (_isInSequence || !loading) return StartBikeSelectionSequence();
    if (loading->IsReading()) return _idleTimer->Start();  // it would get dark over his page
    _isGettingDark = true;
    LoadingScreen::OnFadeTimerFinished().Add(*this, &SequenceBikeSelectionController::CutIn);
    LoadingScreen::FadeToBlack(true, BlackScreenType::FADE).Forget("the cut to a bike's sequence");
}

void SequenceBikeSelectionController::CutIn() {
    Uncover();
    StartBikeSelectionSequence();
}

void SequenceBikeSelectionController::Uncover() {
    // Clearing the flag first makes this harmless to call at any time: it acts once for each fade
    // that StartInTheDark began.
    if (!std::exchange(_isGettingDark, false)) return;
    // Goes before the fade back, so that the end of that one can't cut in again.
    LoadingScreen::OnFadeTimerFinished().Remove(*this, &SequenceBikeSelectionController::CutIn);
    LoadingScreen::FadeToBlack(false, BlackScreenType::FADE).Forget("the cut to a bike's sequence");
}

void SequenceBikeSelectionController::StartBikeSelectionSequence() {
    if (std::exchange(_isInSequence, true)) return;
    _transformRotationController->CanActivateRotation(false);
    _transformRotationController->ResetRotation();
    (_canStopSequence ? _loopingSequencePlayer : _oneShotSequencePlayer)->Play();
}

void SequenceBikeSelectionController::ResetSequence() {
    Uncover();
    // Stands before the early return, because a drag with no sequence running has to start the
    // wait anew, too.
    ResetTimer();
    // Both flags change before the players stop, so a Stopped that comes from this very stop
    // doesn't lead to a second reset.
    const bool wasInSequence = std::exchange(_isInSequence, false);
    const bool wasOneShot = !std::exchange(_canStopSequence, true);
    if (!wasInSequence) return;
    _loopingSequencePlayer->Stop();
    _oneShotSequencePlayer->Stop();
    _baseVirtualCamera->Prioritize();
    _transformRotationController->CanActivateRotation(true);
    // Comes last, when flags and camera are back: a listener may ask for the next sequence at
    // once.
    if (wasOneShot) EventBus<EndBikeSelectionSequenceEvent>::Raise();
}

void SequenceBikeSelectionController::ResetTimer() {
    if (_idleTimer) _idleTimer->Dispose();
    _idleTimer = nullptr;
    // On other pages there is no timer at all, and so no loop.
    if (_currentMainMenuScene != MainMenuScene::Customisation) return;
    _idleTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, _idleStartDelay);
    _idleTimer->OnTimerStop.Add(*this, &SequenceBikeSelectionController::StartInTheDark);
    _idleTimer->Start();
}

}  // namespace Orvane

#include "game/menu/hub/SequenceBikeSelectionController.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/menu/hub/MainMenuBikeChangedEvent.h"
#include "game/ui/touch/TouchRotationZoneDraggedEvent.h"

namespace Orvane {

REGISTER_COMPONENT(SequenceBikeSelectionController);

void SequenceBikeSelectionController::OnCreated() {
    EventBus<TouchRotationZoneDraggedEvent>::Register(*this, [this] { Interrupt(); });
    EventBus<MainMenuBikeChangedEvent>::Register(*this, [this] { Interrupt(); });
    EventBus<MainMenuCategoryChangedEvent>::Register(
        *this, [this](const MainMenuCategoryChangedEvent& event) {
            _currentMainMenuScene = event.SceneType;
            ResetSequence();
        });
    EventBus<StartBikeSelectionSequenceEvent>::Register(*this, [this] {
        ResetSequence();
        if (_idleTimer) _idleTimer->Dispose();
        _canStopSequence = false;
        StartBikeSelectionSequence();
    });
    _oneShotSequencePlayer->Stopped.Add(*this, [this] {
        if (!_isInSequence || _canStopSequence) return;
        ResetSequence();
        EventBus<EndBikeSelectionSequenceEvent>::Raise();
    });
}

void SequenceBikeSelectionController::OnDestroyed() {
    if (_idleTimer) _idleTimer->Dispose();
}

void SequenceBikeSelectionController::Interrupt() {
    if (_canStopSequence && _currentMainMenuScene == MainMenuScene::Customisation) ResetSequence();
}

void SequenceBikeSelectionController::StartBikeSelectionSequence() {
    if (std::exchange(_isInSequence, true)) return;
    _transformRotationController->CanActivateRotation(false);
    _transformRotationController->ResetRotation();
    (_canStopSequence ? _loopingSequencePlayer : _oneShotSequencePlayer)->Play();
}

void SequenceBikeSelectionController::ResetSequence() {
    ResetTimer();
    const bool wasInSequence = std::exchange(_isInSequence, false);
    _canStopSequence = true;
    if (!wasInSequence) return;
    _loopingSequencePlayer->Stop();
    _oneShotSequencePlayer->Stop();
    _baseVirtualCamera->Prioritize();
    _transformRotationController->CanActivateRotation(true);
}

void SequenceBikeSelectionController::ResetTimer() {
    if (_idleTimer) _idleTimer->Dispose();
    _idleTimer = nullptr;
    if (_currentMainMenuScene != MainMenuScene::Customisation) return;
    _idleTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, _idleStartDelay);
    _idleTimer->OnTimerStop.Add(*this,
                                &SequenceBikeSelectionController::StartBikeSelectionSequence);
    _idleTimer->Start();
}

}  // namespace Orvane

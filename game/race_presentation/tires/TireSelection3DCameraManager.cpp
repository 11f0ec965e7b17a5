/*
 * Switches between the cameras by priority: the shown one gets the higher value, the others the
 * lower. A chosen tyre shows its wheel and starts a timer that leads back to the main camera,
 * while drags turn that camera's orbit. SetMain also puts the orbit back to the angles read at
 * creation.
 */
#include "game/race_presentation/tires/TireSelection3DCameraManager.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"

namespace Orvane::Tires::Selection {

REGISTER_COMPONENT(TireSelection3DCameraManager);

void TireSelection3DCameraManager::OnCreated() {
    // Read before SetMain, which writes them back into the orbit.
    _horizontalBase = _mainCameraOrbital->Horizontal;
    _verticalBase = _mainCameraOrbital->Vertical;
    EventBus<TouchRotationZoneDraggedEvent>::Register(*this, &TireSelection3DCameraManager::Turn);
    SetMain();
}

void TireSelection3DCameraManager::Show(const Engine::Ref<Engine::VirtualCamera>& camera) {
    for (const auto& any : {_mainCamera, _frontCamera, _rearCamera, _riderCamera})
        if (any) any->SetPriority(any == camera ? ACTIVE_PRIORITY : INACTIVE_PRIORITY);
}

void TireSelection3DCameraManager::OnTireCameraEvent(const Race::TireSelectionCameraEvent& event) {
    Show(event.Position == TirePosition::FRONT ? _frontCamera : _rearCamera);
    // Otherwise the timer of an earlier wheel would cut this one short.
    StopReturn();
    _return = Engine::MakeShare<Timer::CountdownTimer>(*this, _returnToMainDelay);
    _return->OnTimerStop.Add(*this, &TireSelection3DCameraManager::SetMain);
    _return->Start();
}

void TireSelection3DCameraManager::StopReturn() {
    if (const auto running = std::exchange(_return, nullptr)) running->Dispose();
}

void TireSelection3DCameraManager::SetMain() {
    Show(_mainCamera);
    _mainCameraOrbital->Horizontal = _horizontalBase;
    _mainCameraOrbital->Vertical = _verticalBase;
}

void TireSelection3DCameraManager::SetRider() {
    // A timer still running would take the picture away from the riders.
    StopReturn();
    Show(_riderCamera);
}

void TireSelection3DCameraManager::Turn(const TouchRotationZoneDraggedEvent& event) {
    _mainCameraOrbital->Horizontal += event.Delta.X;
    // At 45 with a Delta.Y of -10 it would be 55, so it stops at 50.
    _mainCameraOrbital->Vertical =
        std::clamp(_mainCameraOrbital->Vertical - event.Delta.Y, _lowest, _highest);
}

}  // namespace Orvane::Tires::Selection

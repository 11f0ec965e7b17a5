/*
 * Turns the bike by the last drag, lets that movement die away, and after a pause turns it slowly
 * by itself. Drag events merely store a velocity and whether the finger still drags; OnFrame does
 * the turning. The page event decides whether the idle turn is allowed, and another component can
 * halt all of it with CanActivateRotation.
 */
#include "game/menu/hub/TransformRotationController.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/TransformExtensions.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/touch/TouchRotationZoneDraggedEvent.h"

namespace Orvane {

REGISTER_COMPONENT(TransformRotationController);

void TransformRotationController::OnCreated() {
    EventBus<TouchRotationZoneDraggedEvent>::Register(
        *this, [this](const TouchRotationZoneDraggedEvent& event) {
            _currentVelocity = event.Delta;
            _isBeingDragged = event.ShouldRotate;
        });
    EventBus<MainMenuCategoryChangedEvent>::Register(
        *this, [this](const MainMenuCategoryChangedEvent& event) {
            _activateIdle = event.SceneType == MainMenuScene::Customisation;
            ResetRotation();
        });
}

void TransformRotationController::ResetRotation() {
    _turned->SetRotation(Engine::Quaternion::Euler(_baseRotation));
}

void TransformRotationController::OnFrame() {
    constexpr float Still = 0.01f;
    if (!_activateRotation) return;
    const float seconds = Engine::Time::FrameTime();
    if (_isBeingDragged || _currentVelocity.Length() > Still) {
        Utils::DeltaXRotate(*_turned, _currentVelocity);
        // With a damping of 5 a frame of 0.02 s keeps 90 % of the velocity. The clamp matters for
        // frames over 0.2 s, where the factor would become negative and turn the bike backwards.
        _currentVelocity = _currentVelocity * (1 - std::clamp(seconds * _damping, 0.0f, 1.0f));
        // Renewed in each frame of movement, so the pause counts from the moment of rest.
        _idleDelayCooldown = _idleStartDelay;
        return;
    }
    _currentVelocity = {};
    if (!_activateIdle) return;
    if (_idleDelayCooldown > 0) {
        _idleDelayCooldown -= seconds;
    } else {
        // This speed is per second and needs the frame time, unlike the velocity above, which is
        // per frame.
        Utils::DeltaXRotate(*_turned, {-_idleRotationSpeed * seconds, 0});
    }
}

}  // namespace Orvane

/*
 * Turns a wheel by the angle that a finger sweeps round its middle. While the finger is found,
 * each frame adds the angle since the frame before; otherwise the wheel turns back toward rest, or
 * toward the drift angle when the car slides.
 */
#include "game/proving_ground/controls/SteerWheelUI.h"

#include <cmath>

#include "engine/base/Angle.h"
#include "engine/base/Time.h"
#include "engine/input/Touches.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"
#include "game/core/utils/MathExtensions.h"
#include "game/proving_ground/controls/DriftHelp.h"

namespace Zelvic {

REGISTER_COMPONENT(SteerWheelUI);

namespace {

/// Degrees from one direction to the other, positive to the left.
float AngleFromTo(Engine::Vector2 from, Engine::Vector2 to) {
    // The cross and dot products give a signed angle whatever the lengths are: from (1, 0) to (0,
    // 1) it is 90.
    return std::atan2(from.X * to.Y - from.Y * to.X, Dot(from, to)) * Engine::DegreesPerRadian;
}

}  // namespace

Engine::Vector2 SteerWheelUI::Middle() const {
    const auto& rect = Engine::RectTransform::Of(GetObject());
    return Engine::Canvas::ToScreen(rect, rect.Rect().Center());
}

void SteerWheelUI::OnPointerDown(const Engine::PointerEvent& event) {
    _finger = event.PointerId;
    // The first direction is taken here, so that putting the finger down doesn't turn the wheel by
    // itself.
    _prevTouchPos = Middle() - event.Position;
}

void SteerWheelUI::OnFrame() {
    const float drift = DriftHelp(UserInput ? UserInput->Car() : nullptr);
    if (const Engine::Touch* finger = Engine::Touches::Find(_finger)) {
        const Engine::Vector2 touch = Middle() - finger->Position;
        _currentSteerAngle =
            Orvane::Utils::Clamp(_currentSteerAngle + AngleFromTo(_prevTouchPos, touch),
                                 -MaxSteerWheelAngle, MaxSteerWheelAngle);
        _prevTouchPos = touch;
    } else {
        _currentSteerAngle =
            Orvane::Utils::MoveTowards(_currentSteerAngle, drift * MaxSteerWheelAngle,
                                       SteerWheelToDefaultSpeed * Engine::Time::FrameTime());
    }
    GetObject().SetLocalRotation(Engine::Quaternion::Euler(0, 0, _currentSteerAngle));
    // The wheel counts degrees to the left, hence the minus: with no drift, 90 of 180 gives -0.5.
    _horizontalControl =
        Orvane::Utils::Clamp(drift - _currentSteerAngle / MaxSteerWheelAngle, -1, 1);
}

void SteerWheelUI::OnDisabled() {
    Component::OnDisabled();
    _finger = NoFinger;
    _currentSteerAngle = 0;
    _horizontalControl = 0;
}

}  // namespace Zelvic

/*
 * Turns one finger's pull into a share of the track from 0 to 1, and raises start and stop as it
 * crosses the thresholds. The first finger down owns the handle until it is lifted or the
 * component is disabled; others are ignored meanwhile. Start and stop take turns, since _isActive
 * guards both.
 */
#include "game/economy/wheel/WheelSpinThrottleHandleController.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinThrottleHandleController);

using Engine::PointerEvent;
using Engine::Vector3;

namespace {

Vector3 MiddleOf(const Engine::RectTransform& place) {
    const Engine::Vector2 middle = place.Rect().Center();
    return place.GetObject().ToWorld({middle.X, middle.Y, 0});
}

}  // namespace

void WheelSpinThrottleHandleController::OnPointerDown(const PointerEvent& event) {
    if (_finger) return;
    _finger = event.PointerId;
    Follow(event.Position);
}

void WheelSpinThrottleHandleController::OnDrag(const PointerEvent& event) {
    if (_finger == event.PointerId) Follow(event.Position);
}

void WheelSpinThrottleHandleController::OnPointerUp(const PointerEvent& event) {
    if (_finger == event.PointerId) Release();
}

void WheelSpinThrottleHandleController::Follow(Engine::Vector2 screenPoint) {
    const Engine::Object& track = GetObject();
    const Engine::Vector2 finger =
        Engine::Canvas::ToLocal(Engine::RectTransform::Of(GetObject()), screenPoint);
    const Vector3 start = track.ToLocal(MiddleOf(*_pointA));
    const Vector3 way = track.ToLocal(MiddleOf(*_pointB)) - start;
    const Vector3 pulled = Vector3{finger.X, finger.Y, 0} - start;
    const float length = way.Length();
    if (length <= 0) return;
    // Projected onto the track, so sideways movement does not count: on a track 200 long, a finger
    // 150 along and 40 beside it gives 150 * 200 / 40000 = 0.75. Past either end it stays at 0 or
    // 1.
    const float value = std::clamp(Dot(pulled, way) / (length * length), 0.0f, 1.0f);
    MoveHandle(value);
    // Pulling back below the stop threshold ends the throttle with the finger still down, and
    // pulling up again starts it anew.
    if (value >= _activationThreshold && !_isActive) {
        _isActive = true;
        OnThrottleStart.Raise();
    } else if (value < _stopThreshold) {
        StopThrottle();
    }
}

void WheelSpinThrottleHandleController::MoveHandle(float value) {
    // So that it stays there when the window changes its shape.
    _handle->SetAnchors(Lerp(_pointA->AnchorMin(), _pointB->AnchorMin(), value),
                        Lerp(_pointA->AnchorMax(), _pointB->AnchorMax(), value));
    const Vector3 start = MiddleOf(*_pointA);
    _handle->GetObject().SetPosition(start + (MiddleOf(*_pointB) - start) * value);
    if (!_animator) return;
    // The clip does not run by itself: it is held at the point that `value` gives.
    _animator->Speed = 0;
    _animator->Play(_clipName, 0, value);
}

void WheelSpinThrottleHandleController::Release() {
    _finger.reset();
    MoveHandle(0);
    StopThrottle();
}

void WheelSpinThrottleHandleController::StopThrottle() {
    // The flag falls before the event, so a listener that disables this component does not raise
    // it twice.
    if (std::exchange(_isActive, false)) OnThrottleStop.Raise();
}

}  // namespace Orvane::WheelSpin

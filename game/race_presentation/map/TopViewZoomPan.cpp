/*
 * Pans and zooms the map by pointers, and lets it glide towards a rider's marker while following
 * is on. Fingers and following both move it through Pan, which ends in ClampPosition, so the same
 * limits hold for either. _autoFollow is written only by the event's handler, which keeps this
 * component in step with others that listen. A drag with one finger ends the following, and a
 * timer started after the last finger is lifted brings it back.
 */
#include "game/race_presentation/map/TopViewZoomPan.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"
#include "game/core/events/EventBus.h"
#include "game/race_presentation/map/TopViewAutoFollowEvent.h"

namespace Orvane::Race::TopView {

using Engine::PointerEvent;
using Engine::Vector2;

REGISTER_COMPONENT(TopViewZoomPan);

namespace {

constexpr float FollowSpeed = 5;  // the share of the way that is made in a second

}  // namespace

void TopViewZoomPan::OnCreated() {
    EventBus<TopViewAutoFollowEvent>::Register(*this, [this](const TopViewAutoFollowEvent& event) {
        _autoFollow = event.EnableAutoFollow;
    });
    _autoFollowDelayTimer =
        Engine::MakeShare<Timer::CountdownTimer>(*this, _autoFollowDelayWhenInactive);
    _autoFollowDelayTimer->OnTimerStop.Add(*this, [this] { EnableAutoFollow(true); });
}

// The view from above opens.
void TopViewZoomPan::OnEnabled() {
    // Pointers left from an earlier opening would count as fingers and turn the next drag into a
    // pinch.
    _activePointers.clear();
    ResetZoom();
    // Must come after ResetZoom, which switches following off.
    EnableAutoFollow(true);
}

void TopViewZoomPan::SetAutoFollowTarget(Engine::RectTransform& target) {
    _transformToFollow = &target;
    EnableAutoFollow(true);
}

void TopViewZoomPan::EnableAutoFollow(bool value) {
    // Only a change is raised; the handler then stores it, so a second call with the same value
    // does nothing.
    if (value != _autoFollow) EventBus<TopViewAutoFollowEvent>::Raise({value});
}

void TopViewZoomPan::ResetZoom() {
    _zoom = _defaultZoom;
    _imageRect->GetObject().SetLocalScale({_zoom, _zoom, 1});
    ClampPosition();
    EnableAutoFollow(false);
}

void TopViewZoomPan::OnFrame() {
    if (!_autoFollow || !_transformToFollow) return;
    const Vector2 place = _panContainerRect->AnchoredPosition();
    // Unscaled time keeps the speed independent of the game's time scale. The clamp stops a long
    // frame from overshooting: from 0.2 s on, the whole way is made at once.
    const float share = std::clamp(FollowSpeed * Engine::Time::UnscaledFrameTime(), 0.0f, 1.0f);
    // The container moves against the marker to bring it to the middle. With the marker at 100 and
    // the container at 0, a frame of 0.02 s makes a tenth of the way to -100, so it moves by -10.
    Pan((-_transformToFollow->AnchoredPosition() - place) * share);
}

void TopViewZoomPan::OnPointerDown(const PointerEvent& event) {
    _activePointers[event.PointerId] = InContainer(event);
    // A second finger rules out a click for the whole gesture, even if neither finger moves.
    _hasMovedOrZoomed = _activePointers.size() > 1;
    if (!_hasMovedOrZoomed) _touchStartPosition = InContainer(event);
    _previousPinchDistance = PinchDistance();
}

void TopViewZoomPan::OnDrag(const PointerEvent& event) {
    const auto pointer = _activePointers.find(event.PointerId);
    if (pointer == _activePointers.end()) return;
    const Vector2 before = std::exchange(pointer->second, InContainer(event));
    if (_activePointers.size() == 1) {
        // The threshold decides only about the click: with 10, a drag of 6 already moves the map,
        // yet lifting the finger still counts as a click.
        if ((pointer->second - _touchStartPosition).Length() > _clickMoveThreshold)
            _hasMovedOrZoomed = true;
        Pan((pointer->second - before) * _panSensitivity);
        EnableAutoFollow(false);
        _autoFollowDelayTimer->Stop(false);
        return;
    }
    const float distance = PinchDistance();
    // The change is measured against the present distance: from 200 to 250 with a sensitivity of 1
    // adds 50 / 250 = 0.2. The lower bound of 1 avoids a division by zero when the fingers meet.
    Zoom(PinchCenter(),
         _zoomSensitivity * (distance - _previousPinchDistance) / std::max(distance, 1.0f));
    _previousPinchDistance = distance;
}

void TopViewZoomPan::OnPointerUp(const PointerEvent& event) {
    const bool wasDown = _activePointers.erase(event.PointerId) > 0;
    // Measured anew, as the remaining fingers may form another pair; the old distance would make
    // the zoom jump.
    _previousPinchDistance = PinchDistance();
    if (!_activePointers.empty()) return;
    if (wasDown && !_hasMovedOrZoomed) _onClickEvent.Raise();
    _autoFollowDelayTimer->IsRunning() ? _autoFollowDelayTimer->Reset()
                                       : _autoFollowDelayTimer->Start();
}

void TopViewZoomPan::Zoom(Vector2 point, float delta) {
    const float before = _zoom;
    _zoom = std::clamp(_zoom + delta, _minZoom, _maxZoom);
    _imageRect->GetObject().SetLocalScale({_zoom, _zoom, 1});
    // Scaling shifts what lies under the point, and this pan takes it back. From zoom 1 to 1.5
    // with the point at 100 and the container at 0, the spot would land at 150; the pan is -100 *
    // 0.5 = -50. At a zoom limit the ratio is 1 and nothing moves.
    const Vector2 fromPoint = _panContainerRect->AnchoredPosition() - point;
    Pan(fromPoint * (_zoom / before - 1));
}

void TopViewZoomPan::Pan(Vector2 way) {
    _panContainerRect->SetAnchoredPosition(_panContainerRect->AnchoredPosition() + way);
    ClampPosition();
}

// A map larger than the visible area never leaves it; a smaller one stays in its middle.
void TopViewZoomPan::ClampPosition() {
    // Half of what sticks out is the way allowed to each side: an image of 1000 at zoom 1.5 in an
    // area of 900 may move by 300. At zoom 0.7 the value is negative and becomes 0, which holds it
    // in the middle.
    const Vector2 beyond = (_imageRect->Size() * _zoom - _containerRect->Size()) * 0.5f;
    const Vector2 most{std::max(beyond.X, 0.0f), std::max(beyond.Y, 0.0f)};
    const Vector2 place = _panContainerRect->AnchoredPosition();
    _panContainerRect->SetAnchoredPosition(
        {std::clamp(place.X, -most.X, most.X), std::clamp(place.Y, -most.Y, most.Y)});
}

Vector2 TopViewZoomPan::InContainer(const PointerEvent& event) const {
    return Engine::Canvas::ToLocal(*_containerRect, event.Position);
}

float TopViewZoomPan::PinchDistance() const {
    if (_activePointers.size() < 2) return 0;
    return (_activePointers.begin()->second - std::next(_activePointers.begin())->second).Length();
}

Vector2 TopViewZoomPan::PinchCenter() const {
    if (_activePointers.size() < 2) return {};
    return (_activePointers.begin()->second + std::next(_activePointers.begin())->second) * 0.5f;
}

}  // namespace Orvane::Race::TopView

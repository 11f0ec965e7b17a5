#pragma once

#include <map>

#include "engine/assets/Event.h"
#include "engine/ui/PointerEvent.h"
#include "engine/ui/RectTransform.h"
#include "game/core/timer/CountdownTimer.h"

namespace Orvane::Race::TopView {

/// One finger moves the map, two make it larger or smaller. Left alone, it follows a rider again.
class TopViewZoomPan final : public Engine::Component,
                             public Engine::IPointerDown,
                             public Engine::IPointerUp,
                             public Engine::IDrag {
public:
    float CurrentZoom() const { return _zoom; }
    /// One of the map's markers.
    void SetAutoFollowTarget(Engine::RectTransform& target);
    void EnableAutoFollow(bool value);
    void ResetZoom();
    /// The point lies in the container, from its middle, and stays where it is.
    void Zoom(Engine::Vector2 point, float delta);

    void OnCreated() override;
    void OnEnabled() override;
    void OnFrame() override;
    void OnPointerDown(const Engine::PointerEvent& event) override;
    void OnDrag(const Engine::PointerEvent& event) override;
    void OnPointerUp(const Engine::PointerEvent& event) override;

private:
    Engine::Vector2 InContainer(const Engine::PointerEvent& event) const;
    void Pan(Engine::Vector2 way);
    void ClampPosition();
    float PinchDistance() const;
    Engine::Vector2 PinchCenter() const;

    Engine::Ref<Engine::RectTransform> _containerRect;     // the visible area
    Engine::Ref<Engine::RectTransform> _panContainerRect;  // moves below fingers
    Engine::Ref<Engine::RectTransform> _imageRect;         // grows and shrinks
    float _minZoom = 0.5f;
    float _defaultZoom = 0.7f;
    float _maxZoom = 1.5f;
    float _zoomSensitivity = 1;
    float _panSensitivity = 1;
    float _autoFollowDelayWhenInactive = 5;  // s
    float _clickMoveThreshold = 10;          // of the container; a finger that goes further pans
    Engine::Event<> _onClickEvent;

    Engine::Share<Timer::CountdownTimer> _autoFollowDelayTimer;
    Engine::Ref<Engine::RectTransform> _transformToFollow;
    bool _autoFollow = true;
    float _zoom = 1;
    std::map<int, Engine::Vector2> _activePointers;
    Engine::Vector2 _touchStartPosition;
    bool _hasMovedOrZoomed = false;
    float _previousPinchDistance = 0;

    BOOST_DESCRIBE_CLASS(TopViewZoomPan, (Component), (ResetZoom), (),
                         (_containerRect, _panContainerRect, _imageRect, _minZoom, _defaultZoom,
                          _maxZoom, _zoomSensitivity, _panSensitivity, _autoFollowDelayWhenInactive,
                          _clickMoveThreshold, _onClickEvent))
};

}  // namespace Orvane::Race::TopView

#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

namespace Orvane {

/// The area over a showpiece on which a finger turns it.
class TouchRotationZoneEventRaiser final : public Engine::Component,
                                           public Engine::IPointerDown,
                                           public Engine::IPointerUp,
                                           public Engine::IDrag {
public:
    void OnPointerDown(const Engine::PointerEvent&) override { Raise({}, true); }
    void OnPointerUp(const Engine::PointerEvent&) override { Raise({}, false); }
    void OnDrag(const Engine::PointerEvent& event) override { Raise(event.Movement, true); }

private:
    void Raise(Engine::Vector2 movement, bool shouldRotate) const;

    float _sensitivity = 0.2f;  // of the event's way a pixel

    BOOST_DESCRIBE_CLASS(TouchRotationZoneEventRaiser, (Component), (), (), (_sensitivity))
};

}  // namespace Orvane

#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Vector2.h"

namespace Engine {

class Camera;

/// What a finger does to an element. Positions are pixels from the bottom left of the screen.
struct PointerEvent {
    int PointerId = 0;
    Vector2 Position;
    Vector2 Movement;  // since the last event of this finger
    Vector2 PressPosition;
    double PressTime = 0;  // by real time
    /// Of the canvas that was pressed; none for one that lies on the screen.
    Ref<Engine::Camera> Camera;
};

// Components that take part are told by these. An event goes to the nearest object, from the one
// that was met upwards, that handles its kind, and there to all of its components that do.

class IPointerDown {
public:
    virtual ~IPointerDown() = default;
    virtual void OnPointerDown(const PointerEvent& event) = 0;
};
/// Whoever got the press gets the release, wherever it happens.
class IPointerUp {
public:
    virtual ~IPointerUp() = default;
    virtual void OnPointerUp(const PointerEvent& event) = 0;
};
/// Pressed and released on the same object, without a drag.
class IPointerClick {
public:
    virtual ~IPointerClick() = default;
    virtual void OnPointerClick(const PointerEvent& event) = 0;
};
/// A finger was put down where it could drag this, whoever hears of the press itself. Everything
/// around the finger hears it, from the inside out.
class IPressBelow {
public:
    virtual ~IPressBelow() = default;
    virtual void OnPressBelow(const PointerEvent& event) = 0;
};
/// That finger has left the screen; a drag of it has ended by then.
class IReleaseBelow {
public:
    virtual ~IReleaseBelow() = default;
    virtual void OnReleaseBelow(const PointerEvent& event) = 0;
};
/// Can be dragged in some directions only; the others are for what lies around it, such as a list
/// of rows that scroll sideways. Without anybody around, it gets every drag.
class IDragDirection {
public:
    virtual ~IDragDirection() = default;
    virtual bool TakesDrag(Vector2 way) const = 0;
};
class IDragStart {
public:
    virtual ~IDragStart() = default;
    virtual void OnDragStart(const PointerEvent& event) = 0;
};
class IDrag {
public:
    virtual ~IDrag() = default;
    virtual void OnDrag(const PointerEvent& event) = 0;
};
class IDragEnd {
public:
    virtual ~IDragEnd() = default;
    virtual void OnDragEnd(const PointerEvent& event) = 0;
};

}  // namespace Engine

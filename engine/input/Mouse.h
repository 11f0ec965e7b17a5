#pragma once

#include <boost/describe/enum.hpp>

#include "engine/base/Signal.h"
#include "engine/base/Vector2.h"

namespace Engine {

enum class CursorLock {
    None,
    Locked,   // hidden and held in place: only its movement counts
    Confined  // to the window
};
BOOST_DESCRIBE_ENUM(CursorLock, None, Locked, Confined)

/// The mouse as something that turns a view. What its left button presses is a touch.
class Mouse {
public:
    /// Pixels since the last frame, also while the cursor is locked.
    static Vector2 Movement();
    /// The window, scripts and tests report it; it counts from the next frame on.
    static void Move(Vector2 way);

    /// Its wheel was turned with the cursor at a place, in pixels from the bottom left. The way is
    /// in notches, to the right and up.
    static Signal<Vector2, Vector2>& WheelTurned();

    static CursorLock Lock();
    static void SetLock(CursorLock lock);

    static void BeginFrame();
    static void Reset();
};

}  // namespace Engine

#pragma once

#include "engine/scene/Object.h"

namespace Engine {

/// Turns the touches of each frame into events for the elements below them.
class PointerEvents {
public:
    /// Pixels that a finger moves before it drags. Movement counts from the press.
    static constexpr float DragThreshold = 5;

    /// Whether a finger is dragging something else than this object.
    static bool IsDraggingOther(int pointerId, const Object& object);

    static void Run();
    /// Forgets all presses without telling anybody.
    static void Reset();
};

}  // namespace Engine

#pragma once

#include "engine/render/DrawList.h"

namespace Engine {

/// Also takes canvases that stand in the world.
class IPainter : public ICanvasPainter {
public:
    /// The list's space is the world's. Cameras that see the layer show it, and what is nearer
    /// hides it; but no canvas hides one of a higher order.
    virtual void DrawInWorld(const DrawList& list, int layer, int order) = 0;
};

}  // namespace Engine

#pragma once

namespace Engine {

class WorldLines;

/// A component with something to tell that no picture shows: where it steers, what it sees, how far
/// its zone reaches. Testers have it drawn.
class IDrawsLines {
public:
    virtual ~IDrawsLines() = default;
    /// In each frame while they look.
    virtual void DrawLines(WorldLines& lines) const = 0;
};

}  // namespace Engine

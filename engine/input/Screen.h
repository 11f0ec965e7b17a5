#pragma once

#include "engine/base/Vector2.h"

namespace Engine {

/// What the game is shown on, in pixels. Without a window it has the usual size, so that layout and
/// touches work all the same.
class Screen {
public:
    static constexpr Vector2 UsualSize{540, 960};

    static Vector2 Size() { return _size; }
    static void SetSize(Vector2 size) { _size = size; }

private:
    static inline Vector2 _size = UsualSize;
};

}  // namespace Engine

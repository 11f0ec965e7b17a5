#pragma once

#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Signal.h"
#include "engine/base/Vector2.h"

namespace Engine {

/// Plain text above everything else, for those who make the game. It is asked for anew in each
/// frame.
class Overlay {
public:
    enum class Side { Left, Middle, Right };
    struct Label {
        /// In pixels, counted from the top left of the screen.
        Vector2 Position;
        Vector2 Size;
        std::string Text;
        float FontSize = 40;  // pixels
        Engine::Color Color;
        Side Alignment = Side::Left;
    };

    /// The moment to draw, once a frame.
    static Signal<>& Drawing();
    static void Draw(Label label);

    /// Those of the last frame.
    static const std::vector<Label>& Labels();
};

}  // namespace Engine

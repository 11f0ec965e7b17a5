#pragma once

#include "engine/ui/text/TextPainter.h"

namespace Engine {

/// What the elements of the interface are drawn with.
class DrawingKit {
public:
    static Engine::Fonts& Fonts();
    static TextPainter& Texts();
};

}  // namespace Engine

#include "engine/ui/DrawingKit.h"

#include <memory>

#include "engine/render/Display.h"
#include "engine/scene/Application.h"

namespace Engine {

Fonts& DrawingKit::Fonts() {
    static auto& fonts = *new Engine::Fonts();
    return fonts;
}

TextPainter& DrawingKit::Texts() {
    static auto& painter = *new std::unique_ptr<TextPainter>();
    if (!painter) {
        painter = std::make_unique<TextPainter>(Fonts(), Display::Textures());
        // Its textures go with the display, which closes after this.
        Application::AddEndHook([] { painter.reset(); });
    }
    return *painter;
}

}  // namespace Engine

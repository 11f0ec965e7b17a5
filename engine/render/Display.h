#pragma once

#include <filesystem>

#include "engine/render/Painter.h"

namespace Engine {

/// The running game's own window and what is drawn in it. Unseen, it has neither, and all else
/// works.
class Display {
public:
    static bool IsOpen();

    /// Sizes only while there is no window.
    static ITextures& Textures();
    /// Takes the canvases of a frame, from the start of its drawing to the end of its overlays.
    /// None while there is no window.
    static IPainter* Painter();
    /// Something that a camera can draw into and a picture can show.
    static TextureId CreateTarget(TextureSize size);

    /// The driver lags, and the last frame was left out: fewer are seen than run.
    static bool IsBehind();
    /// Until all that was drawn is on the screen, for measurements.
    static void Wait();
    /// Writes the next frame as PNG. False without a window.
    static bool TakePicture(std::filesystem::path file);
};

}  // namespace Engine

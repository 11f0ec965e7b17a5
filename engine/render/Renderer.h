#pragma once

#include <filesystem>
#include <memory>

#include "engine/assets/Picture.h"
#include "engine/render/Painter.h"
#include "engine/render/World.h"

namespace Engine {

/// Shows the world and the canvases above it. Without a display it does everything but the picture.
class Renderer : public IPainter {
public:
    enum class Display { Window, None };

    explicit Renderer(Display display);
    ~Renderer() override;

    /// The system's own handle; none when the window is lost. What was made stays and shows again
    /// in the next window.
    void SetWindow(void* window, TextureSize size);
    TextureSize Size() const;

    ITextures& Textures();
    /// Something that a camera can draw into and a picture can show: View::Target.
    TextureId CreateTarget(TextureSize size);

    /// Collects a canvas for the next frame.
    void Draw(const DrawList& list, const Matrix4& toClip) override;
    void DrawInWorld(const DrawList& list, int layer, int order) override;
    /// Shows the world with the canvases collected since the last call.
    void ShowFrame(World& world);
    /// The same, waits for it, and gives the picture. Empty without a window.
    PictureFile ShowAndRead(World& world);
    /// The driver lags, and the last frame was left out: fewer are seen than shown.
    bool IsBehind() const;
    /// Until all that was asked for is on the screen, for measurements.
    void Wait();

private:
    struct Parts;
    void Show(World& world, PictureFile* read);
    void DrawFrame(Color behind, PictureFile* read);
    void Read(PictureFile& picture);
    /// To the system, once the driver has let go of what was destroyed.
    void GiveBackMemory();

    std::unique_ptr<Parts> _parts;
};

}  // namespace Engine

#pragma once

#include <utils/Entity.h>

#include "engine/render/World.h"

namespace filament {
class Camera;
class Engine;
class RenderTarget;
class Scene;
class Texture;
class View;
}  // namespace filament

namespace Engine::Gpu {

class GpuTextures;

/// One camera's picture. The last pass brings it to the screen, or a material shows it.
class GpuView {
public:
    GpuView(filament::Engine& engine, GpuTextures& textures, filament::Scene& scene);
    ~GpuView();
    GpuView(const GpuView&) = delete;
    GpuView& operator=(const GpuView&) = delete;

    /// `layer` is the bit that figures seen by this view carry.
    void Follow(const View& view, TextureSize screen, std::uint8_t layer);

    const filament::View& Drawn() const { return *_view; }
    /// Of its picture, width to height.
    float Aspect() const { return _aspect; }
    TextureId Picture() const { return _picture; }

private:
    void DrawInto(TextureId picture, TextureSize size);
    void FreePicture();

    filament::Engine& _engine;
    GpuTextures& _textures;
    utils::Entity _cameraEntity;
    filament::Camera* _camera;
    filament::View* _view;
    filament::RenderTarget* _target = nullptr;
    filament::Texture* _depth = nullptr;
    TextureId _picture = TextureId::None;     // what it draws into
    TextureId _ownPicture = TextureId::None;  // that, unless it was given
    TextureSize _size;
    float _aspect = 1;
};

}  // namespace Engine::Gpu

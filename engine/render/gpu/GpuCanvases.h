#pragma once

#include <utils/Entity.h>

#include <memory>
#include <vector>

#include "engine/render/gpu/GpuPrimitives.h"
#include "engine/render/gpu/GpuWorld.h"

namespace filament {
class Camera;
class Scene;
class View;
}  // namespace filament

namespace Engine::Gpu {

/// Draws what lies flat on the screen: the cameras' pictures, then the canvases.
class GpuCanvases {
public:
    GpuCanvases(filament::Engine& engine, GpuTextures& textures, GpuDrawLists& lists);
    ~GpuCanvases();

    void Add(const DrawList& list, const Matrix4& toClip);
    /// Whether a canvas that was added since the last call of Finish hides all of the world.
    bool HidesWorld() const { return _hidesWorld; }
    /// Puts together what was added since the last call.
    void Finish(const std::vector<GpuWorld::Shown>& pictures, TextureSize screen);
    void Draw(filament::Renderer& renderer);

private:
    filament::Engine& _engine;
    GpuTextures& _textures;
    GpuDrawLists& _lists;
    filament::Scene* _scene;
    filament::View* _view;
    utils::Entity _cameraEntity;
    filament::Camera* _camera;
    std::unique_ptr<GpuPrimitives> _shown;

    std::vector<Primitive> _primitives;  // of this frame
    DrawList _pictureQuads;
    bool _hidesWorld = false;
};

}  // namespace Engine::Gpu

/*
 * Gathers the canvases of a frame and draws them in one flat view above the cameras' pictures. Add
 * turns each draw list into primitives, Finish puts the pictures in front of them in the list and
 * hands it all to GpuPrimitives, and Draw renders the view. So all calls of Add come before
 * Finish, and Draw after it. Buffers and materials come from the GpuDrawLists that was passed in
 * and belong to it.
 */
#include "engine/render/gpu/GpuCanvases.h"

#include <filament/Camera.h>
#include <filament/Engine.h>
#include <filament/MaterialInstance.h>
#include <filament/Renderer.h>
#include <filament/Scene.h>
#include <filament/TextureSampler.h>
#include <filament/View.h>
#include <filament/Viewport.h>
#include <utils/EntityManager.h>

#include "engine/render/Covering.h"
#include "engine/render/Detail.h"
#include "engine/render/gpu/Border.h"
#include "engine/render/gpu/GpuTextures.h"

namespace Engine::Gpu {

GpuCanvases::GpuCanvases(filament::Engine& engine, GpuTextures& textures, GpuDrawLists& lists)
    : _engine(engine),
      _textures(textures),
      _lists(lists),
      _scene(engine.createScene()),
      _view(engine.createView()),
      _cameraEntity(utils::EntityManager::get().create()),
      _camera(engine.createCamera(_cameraEntity)),
      _shown(std::make_unique<GpuPrimitives>(engine, *_scene, lists)) {
    _view->setScene(_scene);
    _view->setCamera(_camera);
    // Lets what was rendered before show through where the canvases are clear.
    _view->setBlendMode(filament::View::BlendMode::TRANSLUCENT);
    // Colours then arrive as they were given.
    _view->setPostProcessingEnabled(false);
    _view->setShadowingEnabled(false);
}

GpuCanvases::~GpuCanvases() {
    // What was built on the scene goes before the scene, and so does the view that points to it.
    // The camera component goes before its entity.
    _shown.reset();
    _engine.destroy(_view);
    _engine.destroy(_scene);
    _engine.destroyCameraComponent(_cameraEntity);
    utils::EntityManager::get().destroy(_cameraEntity);
}

void GpuCanvases::Add(const DrawList& list, const Matrix4& toClip) {
    _lists.Add(list, toClip, GpuDrawLists::Depth::Ignored, _primitives);
    // One covering canvas is enough, and later ones can't take it back. Finish resets this, so
    // HidesWorld has to be asked before it.
    _hidesWorld = _hidesWorld || HidesAllBehind(list, toClip);
}

void GpuCanvases::Finish(const std::vector<GpuWorld::Shown>& pictures, TextureSize screen) {
    _view->setViewport({0, 0, std::uint32_t(screen.Width), std::uint32_t(screen.Height)});
    // The cameras' pictures lie below all canvases.
    std::vector<Primitive> canvases = std::exchange(_primitives, {});
    if (!pictures.empty()) {
        _pictureQuads.Clear();
        for (const GpuWorld::Shown& shown : pictures) {
            // Shares of 0 to 1 become -1 to 1: a picture on the right half has a min.X of 0 and a
            // max.X of 1.
            const Vector2 min = shown.Min * 2 - Vector2(1, 1), max = shown.Max * 2 - Vector2(1, 1);
            const auto corner = [](float x, float y, float u, float v) {
                return DrawVertex{.Position = {x, y, 0}, .TexCoord = {u, v}};
            };
            _pictureQuads.AddQuad({corner(min.X, min.Y, 0, 0), corner(min.X, max.Y, 0, 1),
                                   corner(max.X, max.Y, 1, 1), corner(max.X, min.Y, 1, 0)},
                                  {.Texture = shown.Picture});
        }
        const std::string_view package = Detail::Current().SmoothsEdges ? "outputSmooth" : "output";
        // All pictures share the edges of the first one, which exists as the list isn't empty.
        const Color edges = pictures.front().Edges;
        _lists.AddPlain(
            _pictureQuads,
            [&](const DrawBatch& batch) -> filament::MaterialInstance& {
                filament::MaterialInstance& material = _lists.Take(package);
                const TextureSize size = _textures.SizeOf(batch.Texture);
                material.setParameter("picture", _textures.Find(batch.Texture),
                                      _textures.SamplerOf(batch.Texture));
                // The size of one pixel in texture coordinates: 1/1920 across for a picture 1920
                // wide.
                material.setParameter(
                    "pixel", filament::math::float2(1.0f / size.Width, 1.0f / size.Height));
                material.setParameter("edges", Numbers(edges));
                return material;
            },
            _primitives);
    }
    _primitives.insert(_primitives.end(), canvases.begin(), canvases.end());
    // Called even when nothing was added, so that an empty frame is passed on as well.
    _shown->Show(_primitives);
    _primitives.clear();
    _hidesWorld = false;
}

void GpuCanvases::Draw(filament::Renderer& renderer) {
    renderer.render(_view);
}

}  // namespace Engine::Gpu

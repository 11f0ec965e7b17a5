#include "engine/render/gpu/GpuCanvases.h"

#include <filament/Camera.h>
#include <filament/Engine.h>
#include <filament/IndexBuffer.h>
#include <filament/Material.h>
#include <filament/MaterialInstance.h>
#include <filament/RenderableManager.h>
#include <filament/Renderer.h>
#include <filament/Scene.h>
#include <filament/TextureSampler.h>
#include <filament/VertexBuffer.h>
#include <filament/View.h>
#include <filament/Viewport.h>
#include <utils/EntityManager.h>

#include <cstddef>

#include "engine/render/Detail.h"
#include "engine/render/gpu/Border.h"
#include "engine/render/gpu/GpuMaterials.h"
#include "engine/render/gpu/GpuTextures.h"
#include "engine/render/gpu/Upload.h"

namespace Engine::Gpu {
namespace {

using filament::IndexBuffer;
using filament::VertexAttribute;
using filament::VertexBuffer;
using filament::math::float4;

constexpr int MostMasks = 4;  // around one element; further ones are left out

std::string_view PackageOf(DrawKind kind, bool isMasked) {
    switch (kind) {
        case DrawKind::Picture:
            return isMasked ? "canvasPictureMasked" : "canvasPicture";
        case DrawKind::Glyph:
            return isMasked ? "canvasGlyphMasked" : "canvasGlyph";
        case DrawKind::Solid:
            return isMasked ? "canvasSolidMasked" : "canvasSolid";
    }
    return "canvasPicture";
}

/// Two rows that lead from the canvas to -1 … 1 inside the mask.
std::array<float4, 2> RowsOf(const DrawClip& clip) {
    const Vector2 middle = (clip.Min + clip.Max) * 0.5f;
    const Vector2 half = (clip.Max - clip.Min) * 0.5f;
    const auto row = [&](int i, float center, float reach) {
        const std::array<float, 16>& m = clip.FromCanvas.M;
        const float factor = 1 / std::max(reach, 1e-6f);
        return float4{m[i], m[4 + i], m[8 + i], m[12 + i] - center} * factor;
    };
    return {row(0, middle.X, half.X), row(1, middle.Y, half.Y)};
}

}  // namespace

GpuCanvases::GpuCanvases(filament::Engine& engine, GpuTextures& textures, GpuMaterials& materials)
    : _engine(engine),
      _textures(textures),
      _materials(materials),
      _scene(engine.createScene()),
      _view(engine.createView()),
      _cameraEntity(utils::EntityManager::get().create()),
      _camera(engine.createCamera(_cameraEntity)),
      _entity(utils::EntityManager::get().create()) {
    _view->setScene(_scene);
    _view->setCamera(_camera);
    _view->setBlendMode(filament::View::BlendMode::TRANSLUCENT);
    // Colours then arrive as they were given.
    _view->setPostProcessingEnabled(false);
    _view->setShadowingEnabled(false);
}

GpuCanvases::~GpuCanvases() {
    _engine.destroy(_entity);
    _engine.destroy(_view);
    _engine.destroy(_scene);
    _engine.destroyCameraComponent(_cameraEntity);
    utils::EntityManager::get().destroy(_cameraEntity);
    utils::EntityManager::get().destroy(_entity);
    for (const Buffers& buffers : _buffers) {
        if (buffers.Vertices) _engine.destroy(buffers.Vertices);
        if (buffers.Indices) _engine.destroy(buffers.Indices);
    }
    for (const Pool& pool : _pools)
        for (filament::MaterialInstance* instance : pool.Instances)
            _engine.destroy(instance);
}

void GpuCanvases::Add(const DrawList& list, const Matrix4& toClip) {
    if (list.Batches.empty() || list.Indices.empty()) return;
    const std::size_t buffers = FillBuffers(list);
    for (const DrawBatch& batch : list.Batches) {
        if (batch.IndexCount == 0) continue;
        const std::string_view package = PackageOf(batch.Kind, batch.Clip >= 0);
        filament::MaterialInstance& material = Take(package);
        material.setParameter("toClip", Unmirrored(toClip));
        material.setParameter("picture", _textures.Find(batch.Texture),
                              _textures.SamplerOf(batch.Texture));
        if (batch.Kind == DrawKind::Picture)
            material.setParameter("effect",
                                  filament::math::float3(batch.Effect.Greyness, batch.Effect.Flash,
                                                         batch.Effect.Shine));
        if (batch.Clip >= 0) {
            std::array<float4, 2 * MostMasks> rows{};
            int count = 0;
            for (int i = batch.Clip; i >= 0 && count < MostMasks;
                 i = list.Clips[i].Outer, ++count) {
                const std::array<float4, 2> mask = RowsOf(list.Clips[i]);
                rows[2 * count] = mask[0];
                rows[2 * count + 1] = mask[1];
            }
            material.setParameter("masks", rows.data(), rows.size());
            material.setParameter("maskCount", count);
        }
        _batches.push_back({buffers, batch.FirstIndex, batch.IndexCount, &material});
    }
}

std::size_t GpuCanvases::FillBuffers(const DrawList& list) {
    if (_usedBuffers == _buffers.size()) _buffers.emplace_back();
    Buffers& buffers = _buffers[_usedBuffers];
    if (buffers.List == &list && buffers.ListId == list.Id && buffers.Revision == list.Revision &&
        buffers.Vertices)
        return _usedBuffers++;
    buffers.List = &list;
    buffers.ListId = list.Id;
    buffers.Revision = list.Revision;

    if (buffers.VertexRoom < list.Vertices.size()) {
        if (buffers.Vertices) _engine.destroy(buffers.Vertices);
        buffers.VertexRoom = RoomFor(list.Vertices.size());
        constexpr std::uint8_t Stride = sizeof(DrawVertex);
        constexpr std::uint32_t Extra = offsetof(DrawVertex, Edge);
        buffers.Vertices =
            VertexBuffer::Builder()
                .vertexCount(std::uint32_t(buffers.VertexRoom))
                .bufferCount(1)
                .attribute(VertexAttribute::POSITION, 0, VertexBuffer::AttributeType::FLOAT3,
                           offsetof(DrawVertex, Position), Stride)
                .attribute(VertexAttribute::UV0, 0, VertexBuffer::AttributeType::FLOAT2,
                           offsetof(DrawVertex, TexCoord), Stride)
                .attribute(VertexAttribute::COLOR, 0, VertexBuffer::AttributeType::UBYTE4,
                           offsetof(DrawVertex, Tint), Stride)
                .normalized(VertexAttribute::COLOR)
                .attribute(VertexAttribute::CUSTOM0, 0, VertexBuffer::AttributeType::FLOAT4, Extra,
                           Stride)
                .attribute(VertexAttribute::CUSTOM1, 0, VertexBuffer::AttributeType::FLOAT2,
                           Extra + offsetof(DrawEdge, Radius), Stride)
                .build(_engine);
    }
    if (buffers.IndexRoom < list.Indices.size()) {
        if (buffers.Indices) _engine.destroy(buffers.Indices);
        buffers.IndexRoom = RoomFor(list.Indices.size());
        buffers.Indices = IndexBuffer::Builder()
                              .indexCount(std::uint32_t(buffers.IndexRoom))
                              .bufferType(IndexBuffer::IndexType::UINT)
                              .build(_engine);
    }
    buffers.Vertices->setBufferAt(_engine, 0, Give(list.Vertices));
    buffers.Indices->setBuffer(_engine, Give(list.Indices));
    return _usedBuffers++;
}

filament::MaterialInstance& GpuCanvases::Take(std::string_view package) {
    auto pool = std::ranges::find(_pools, package, &Pool::Package);
    if (pool == _pools.end()) pool = _pools.insert(pool, Pool{package});
    if (pool->Used == pool->Instances.size())
        pool->Instances.push_back(_materials.Package(package).createInstance());
    return *pool->Instances[pool->Used++];
}

void GpuCanvases::Finish(const std::vector<GpuWorld::Shown>& pictures, TextureSize screen) {
    _view->setViewport({0, 0, std::uint32_t(screen.Width), std::uint32_t(screen.Height)});
    // The cameras' pictures lie below all canvases.
    std::vector<Batch> canvases = std::exchange(_batches, {});
    if (!pictures.empty()) {
        _pictureQuads.Clear();
        for (const GpuWorld::Shown& shown : pictures) {
            const Vector2 min = shown.Min * 2 - Vector2(1, 1), max = shown.Max * 2 - Vector2(1, 1);
            const auto corner = [](float x, float y, float u, float v) {
                return DrawVertex{.Position = {x, y, 0}, .TexCoord = {u, v}};
            };
            _pictureQuads.AddQuad({corner(min.X, min.Y, 0, 0), corner(min.X, max.Y, 0, 1),
                                   corner(max.X, max.Y, 1, 1), corner(max.X, min.Y, 1, 0)},
                                  {.Texture = shown.Picture});
        }
        const std::size_t buffers = FillBuffers(_pictureQuads);
        const std::string_view package = Detail::Current().SmoothsEdges ? "outputSmooth" : "output";
        for (const DrawBatch& batch : _pictureQuads.Batches) {
            filament::MaterialInstance& material = Take(package);
            const TextureSize size = _textures.SizeOf(batch.Texture);
            material.setParameter("picture", _textures.Find(batch.Texture),
                                  _textures.SamplerOf(batch.Texture));
            material.setParameter("pixel",
                                  filament::math::float2(1.0f / size.Width, 1.0f / size.Height));
            _batches.push_back({buffers, batch.FirstIndex, batch.IndexCount, &material});
        }
    }
    _batches.insert(_batches.end(), canvases.begin(), canvases.end());
    Build();
    _batches.clear();
    _usedBuffers = 0;
    for (Pool& pool : _pools)
        pool.Used = 0;
}

void GpuCanvases::Build() {
    _scene->remove(_entity);
    auto& renderables = _engine.getRenderableManager();
    renderables.destroy(_entity);
    if (_batches.empty()) return;
    filament::RenderableManager::Builder builder(_batches.size());
    builder.culling(false).castShadows(false).receiveShadows(false);
    for (std::size_t i = 0; i < _batches.size(); ++i) {
        const Batch& batch = _batches[i];
        const Buffers& buffers = _buffers[batch.Buffers];
        builder
            .geometry(i, filament::RenderableManager::PrimitiveType::TRIANGLES, buffers.Vertices,
                      buffers.Indices, batch.FirstIndex, batch.IndexCount)
            .material(i, batch.Material)
            .blendOrder(i, std::uint16_t(i));
    }
    builder.build(_engine, _entity);
    _scene->addEntity(_entity);
}

void GpuCanvases::Draw(filament::Renderer& renderer) {
    renderer.render(_view);
}

}  // namespace Engine::Gpu

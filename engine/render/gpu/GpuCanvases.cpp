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

#include <bit>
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

VertexBuffer* MakeVertices(filament::Engine& engine, std::size_t count) {
    constexpr std::uint8_t Stride = sizeof(DrawVertex);
    constexpr std::uint32_t Extra = offsetof(DrawVertex, Edge);
    return VertexBuffer::Builder()
        .vertexCount(std::uint32_t(count))
        .bufferCount(1)
        .attribute(VertexAttribute::POSITION, 0, VertexBuffer::AttributeType::FLOAT3,
                   offsetof(DrawVertex, Position), Stride)
        .attribute(VertexAttribute::UV0, 0, VertexBuffer::AttributeType::FLOAT2,
                   offsetof(DrawVertex, TexCoord), Stride)
        .attribute(VertexAttribute::COLOR, 0, VertexBuffer::AttributeType::UBYTE4,
                   offsetof(DrawVertex, Tint), Stride)
        .normalized(VertexAttribute::COLOR)
        .attribute(VertexAttribute::CUSTOM0, 0, VertexBuffer::AttributeType::FLOAT4, Extra, Stride)
        .attribute(VertexAttribute::CUSTOM1, 0, VertexBuffer::AttributeType::FLOAT2,
                   Extra + offsetof(DrawEdge, Radius), Stride)
        .build(engine);
}

IndexBuffer* MakeIndices(filament::Engine& engine, std::size_t count) {
    return IndexBuffer::Builder()
        .indexCount(std::uint32_t(count))
        .bufferType(IndexBuffer::IndexType::UINT)
        .build(engine);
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
      _entity(utils::EntityManager::get().create()),
      _nothing{.Vertices = MakeVertices(engine, 3), .Indices = MakeIndices(engine, 3)} {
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
    _engine.destroy(_nothing.Vertices);
    _engine.destroy(_nothing.Indices);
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
        if (buffers.Vertices) Destroy(buffers.Vertices);
        buffers.VertexRoom = RoomFor(list.Vertices.size());
        buffers.Vertices = MakeVertices(_engine, buffers.VertexRoom);
    }
    if (buffers.IndexRoom < list.Indices.size()) {
        if (buffers.Indices) Destroy(buffers.Indices);
        buffers.IndexRoom = RoomFor(list.Indices.size());
        buffers.Indices = MakeIndices(_engine, buffers.IndexRoom);
    }
    buffers.Vertices->setBufferAt(_engine, 0, Give(list.Vertices));
    buffers.Indices->setBuffer(_engine, Give(list.Indices));
    return _usedBuffers++;
}

template <class Buffer>
void GpuCanvases::Destroy(Buffer* buffer) {
    _engine.destroy(buffer);
    // The next one may lie at the same address, and would pass for this one.
    std::ranges::fill(_drawn, Primitive());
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
    if (_batches.size() > _drawn.size()) return Grow();
    auto& renderables = _engine.getRenderableManager();
    const auto renderable = renderables.getInstance(_entity);
    for (std::size_t i = 0; i < _drawn.size(); ++i) {
        const Primitive next = i < _batches.size() ? PrimitiveOf(_batches[i]) : _nothing;
        if (_drawn[i] == next) continue;
        _drawn[i] = next;
        renderables.setGeometryAt(renderable, i,
                                  filament::RenderableManager::PrimitiveType::TRIANGLES,
                                  next.Vertices, next.Indices, next.FirstIndex, next.IndexCount);
        renderables.setMaterialInstanceAt(renderable, i, next.Material);
    }
}

void GpuCanvases::Grow() {
    _scene->remove(_entity);
    auto& renderables = _engine.getRenderableManager();
    renderables.destroy(_entity);
    _nothing.Material = _batches.front().Material;
    _drawn.assign(std::bit_ceil(_batches.size()), _nothing);
    for (std::size_t i = 0; i < _batches.size(); ++i)
        _drawn[i] = PrimitiveOf(_batches[i]);
    filament::RenderableManager::Builder builder(_drawn.size());
    builder.culling(false).castShadows(false).receiveShadows(false);
    for (std::size_t i = 0; i < _drawn.size(); ++i) {
        const Primitive& drawn = _drawn[i];
        builder
            .geometry(i, filament::RenderableManager::PrimitiveType::TRIANGLES, drawn.Vertices,
                      drawn.Indices, drawn.FirstIndex, drawn.IndexCount)
            .material(i, drawn.Material)
            .blendOrder(i, std::uint16_t(i));
    }
    builder.build(_engine, _entity);
    _scene->addEntity(_entity);
}

GpuCanvases::Primitive GpuCanvases::PrimitiveOf(const Batch& batch) const {
    const Buffers& buffers = _buffers[batch.Buffers];
    return {buffers.Vertices, buffers.Indices, batch.FirstIndex, batch.IndexCount, batch.Material};
}

void GpuCanvases::Draw(filament::Renderer& renderer) {
    renderer.render(_view);
}

}  // namespace Engine::Gpu

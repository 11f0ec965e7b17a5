/*
 * Turns the quads of an `Effects` into renderables from scratch at each `Follow`, one for a batch
 * that has indices. The renderables of the last call go first, then the shared buffers are filled,
 * and then the new ones are built over ranges of them. Entities and buffers are kept between calls
 * and only grow in number or room.
 */
#include "engine/render/gpu/GpuEffects.h"

#include <filament/Engine.h>
#include <filament/IndexBuffer.h>
#include <filament/RenderableManager.h>
#include <filament/Scene.h>
#include <filament/VertexBuffer.h>
#include <utils/EntityManager.h>

#include <cstddef>

#include "engine/base/Box.h"
#include "engine/render/gpu/Border.h"
#include "engine/render/gpu/GpuMaterials.h"
#include "engine/render/gpu/Upload.h"

namespace Engine::Gpu {
namespace {

using filament::IndexBuffer;
using filament::VertexAttribute;
using filament::VertexBuffer;

// Counts on six indices to a quad, the first of them naming the lowest of four corners that lie in
// a row. Offsets aren't in the positions, so the longest one widens the box on each side: four
// corners at one point with offsets 0.5 long give a half size of 0.5 along each axis.
filament::Box BoundsOf(const Effects& effects, const Effects::Batch& batch) {
    Engine::Box bounds;
    float reach = 0.001f;  // Filament refuses a box without any size
    for (std::uint32_t i = 0; i < batch.IndexCount; i += 6) {
        const std::uint32_t first = effects.Indices[batch.FirstIndex + i];
        for (std::uint32_t corner = first; corner < first + 4; ++corner) {
            bounds.Add(effects.Vertices[corner].Position);
            reach = std::max(reach, effects.Vertices[corner].Offset.Length());
        }
    }
    const Vector3 half = bounds.Size() * 0.5f + Vector3::One * reach;
    // The centre has to be mirrored as the uploaded positions are, while half sizes stay the same
    // in a mirror.
    return {Mirrored(bounds.Center()), {half.X, half.Y, half.Z}};
}

}  // namespace

// The renderables refer to the buffers, so they go before them.
GpuEffects::~GpuEffects() {
    for (const utils::Entity entity : _entities) {
        _scene.remove(entity);
        _engine.destroy(entity);
        utils::EntityManager::get().destroy(entity);
    }
    if (_vertices) _engine.destroy(_vertices);
    if (_indices) _engine.destroy(_indices);
}

void GpuEffects::Follow(const Effects& effects,
                        const std::function<std::uint8_t(int layer)>& seenBy) {
    auto& renderables = _engine.getRenderableManager();
    // This comes before `FillBuffers`, which may destroy the buffers that these renderables still
    // draw from.
    for (const utils::Entity entity : _entities) {
        _scene.remove(entity);
        renderables.destroy(entity);
    }
    // With nothing to draw, the scene is left without effects, and buffers and entities wait for a
    // later call.
    if (effects.Indices.empty()) return;
    FillBuffers(effects);
    // Never shrinks: after 8 batches, a call with 5 leaves three entities idle and out of the
    // scene.
    while (_entities.size() < effects.Batches.size())
        _entities.push_back(utils::EntityManager::get().create());
    for (std::size_t i = 0; i < effects.Batches.size(); ++i) {
        const Effects::Batch& batch = effects.Batches[i];
        // Its entity stays unused for this call, so that entity and batch keep the same number.
        if (batch.IndexCount == 0) continue;
        filament::RenderableManager::Builder(1)
            .boundingBox(BoundsOf(effects, batch))
            .castShadows(false)
            .receiveShadows(false)
            .layerMask(0xff, seenBy(batch.Layer))
            .geometry(0, filament::RenderableManager::PrimitiveType::TRIANGLES, _vertices, _indices,
                      batch.FirstIndex, batch.IndexCount)
            .material(0, _materials.Shared(batch.Material))
            .build(_engine, _entities[i]);
        _scene.addEntity(_entities[i]);
    }
}

void GpuEffects::FillBuffers(const Effects& effects) {
    if (_vertexRoom < effects.Vertices.size()) {
        if (_vertices) _engine.destroy(_vertices);
        _vertexRoom = RoomFor(effects.Vertices.size());
        // The stride has eight bits, so `EffectVertex` must not grow beyond 255 bytes.
        constexpr std::uint8_t Stride = sizeof(EffectVertex);
        _vertices =
            VertexBuffer::Builder()
                .vertexCount(std::uint32_t(_vertexRoom))
                .bufferCount(1)
                .attribute(VertexAttribute::POSITION, 0, VertexBuffer::AttributeType::FLOAT3,
                           offsetof(EffectVertex, Position), Stride)
                .attribute(VertexAttribute::UV0, 0, VertexBuffer::AttributeType::FLOAT2,
                           offsetof(EffectVertex, TexCoord), Stride)
                .attribute(VertexAttribute::COLOR, 0, VertexBuffer::AttributeType::UBYTE4,
                           offsetof(EffectVertex, Tint), Stride)
                .normalized(VertexAttribute::COLOR)
                .attribute(VertexAttribute::CUSTOM0, 0, VertexBuffer::AttributeType::FLOAT2,
                           offsetof(EffectVertex, Offset), Stride)
                .build(_engine);
    }
    if (_indexRoom < effects.Indices.size()) {
        if (_indices) _engine.destroy(_indices);
        _indexRoom = RoomFor(effects.Indices.size());
        _indices = IndexBuffer::Builder()
                       .indexCount(std::uint32_t(_indexRoom))
                       .bufferType(IndexBuffer::IndexType::UINT)
                       .build(_engine);
    }
    // A copy, since `effects` is const and the positions change sign in X on their way to the
    // driver.
    std::vector<EffectVertex> vertices = effects.Vertices;
    for (EffectVertex& vertex : vertices)
        vertex.Position.X = -vertex.Position.X;
    _vertices->setBufferAt(_engine, 0, Give(std::move(vertices)));
    _indices->setBuffer(_engine, Give(effects.Indices));
}

}  // namespace Engine::Gpu

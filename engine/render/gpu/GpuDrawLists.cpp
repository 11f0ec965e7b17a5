/*
 * Turns draw lists into primitives that Filament can render, reusing buffers and material
 * instances from frame to frame. Add fills a pair of buffers through FillBuffers, then for each
 * batch that isn't empty picks a package with PackageOf, takes an instance with Take and sets its
 * parameters. Both stores are handed out in the order of the calls, with counters that EndFrame
 * sets back to zero. So EndFrame belongs after the frame's drawing: from then on the same
 * instances and buffers are given out again.
 */
#include "engine/render/gpu/GpuDrawLists.h"

#include <filament/Engine.h>
#include <filament/IndexBuffer.h>
#include <filament/Material.h>
#include <filament/MaterialInstance.h>
#include <filament/TextureSampler.h>
#include <filament/VertexBuffer.h>

#include <algorithm>
#include <array>
#include <cstddef>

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

std::string_view PackageOf(const DrawBatch& batch) {
    // Any index from 0 up names a clip; a negative one means that the batch has no mask.
    const bool isMasked = batch.Clip >= 0;
    switch (batch.Kind) {
        case DrawKind::Picture:
            // Without a texture the plain package wins, even if the batch is graded.
            if (batch.Texture == TextureId::None)
                return isMasked ? "canvasPlainMasked" : "canvasPlain";
            if (batch.Effect.IsGraded)
                return isMasked ? "canvasPictureGradedMasked" : "canvasPictureGraded";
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
        // The matrix is kept column by column, so the numbers of row i lie four apart. Subtracting
        // the centre from the last one works because a place on the canvas has 1 as its fourth
        // number.
        const std::array<float, 16>& m = clip.FromCanvas.M;
        // For a mask from 100 to 300 the centre is 200 and the reach 100, so 300 comes out as 1
        // and 100 as -1. The lower bound avoids a division by zero for a mask without any extent.
        const float factor = 1 / std::max(reach, 1e-6f);
        return float4{m[i], m[4 + i], m[8 + i], m[12 + i] - center} * factor;
    };
    return {row(0, middle.X, half.X), row(1, middle.Y, half.Y)};
}

VertexBuffer* MakeVertices(filament::Engine& engine, std::size_t count) {
    constexpr std::uint8_t Stride = sizeof(DrawVertex);
    // All attributes lie interleaved in one buffer, so this layout has to follow DrawVertex and
    // DrawEdge. CUSTOM0 takes the first four floats of the edge and CUSTOM1 two more from Radius
    // on. The tint's bytes arrive as 0 to 1.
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

GpuDrawLists::GpuDrawLists(filament::Engine& engine, GpuTextures& textures, GpuMaterials& materials)
    : _engine(engine),
      _textures(textures),
      _materials(materials),
      _noVertices(MakeVertices(engine, 3)),
      _noIndices(MakeIndices(engine, 3)),
      _noMaterial(materials.Package("canvasPlain").createInstance()) {
    // The placeholder draws with the texture for none, so that its picture parameter isn't left
    // unset.
    _noMaterial->setParameter("picture", textures.Find(TextureId::None),
                              textures.SamplerOf(TextureId::None));
}

GpuDrawLists::~GpuDrawLists() {
    for (const Buffers& buffers : _buffers) {
        if (buffers.Vertices) _engine.destroy(buffers.Vertices);
        if (buffers.Indices) _engine.destroy(buffers.Indices);
    }
    _engine.destroy(_noVertices);
    _engine.destroy(_noIndices);
    _engine.destroy(_noMaterial);
    for (const Pool& pool : _pools)
        for (filament::MaterialInstance* instance : pool.Instances)
            _engine.destroy(instance);
}

void GpuDrawLists::Add(const DrawList& list, const Matrix4& place, Depth depth,
                       std::vector<Primitive>& to) {
    // Leaves before a pair of buffers is taken, so empty lists don't shift the places of those
    // that follow.
    if (list.Batches.empty() || list.Indices.empty()) return;
    // Kept as an index, since the vector of buffers may move when it grows. All batches of the
    // list share this pair.
    const std::size_t buffers = FillBuffers(list);
    for (const DrawBatch& batch : list.Batches) {
        if (batch.IndexCount == 0) continue;
        const std::string_view package = PackageOf(batch);
        filament::MaterialInstance& material = Take(package, depth);
        // Instances are reused and still hold the values of their last batch, so each parameter
        // that a package has must be set anew here. Place and picture go to all packages, even
        // solid ones, which therefore have to declare them.
        material.setParameter("place", Unmirrored(place));
        material.setParameter("picture", _textures.Find(batch.Texture),
                              _textures.SamplerOf(batch.Texture));
        // This includes the plain packages, as they too are of the kind Picture.
        if (batch.Kind == DrawKind::Picture)
            material.setParameter("effect",
                                  filament::math::float3(batch.Effect.Greyness, batch.Effect.Flash,
                                                         batch.Effect.Shine));
        if (batch.Clip >= 0) {
            std::array<float4, 2 * MostMasks> rows{};
            int count = 0;
            // Walks from the innermost mask outwards until there is no outer one. With five nested
            // masks the outermost is the one left out.
            for (int i = batch.Clip; i >= 0 && count < MostMasks;
                 i = list.Clips[i].Outer, ++count) {
                const std::array<float4, 2> mask = RowsOf(list.Clips[i]);
                rows[2 * count] = mask[0];
                rows[2 * count + 1] = mask[1];
            }
            // The array is sent at its full length of eight rows; those that no mask filled are
            // zero, and maskCount tells how many masks count.
            material.setParameter("masks", rows.data(), rows.size());
            material.setParameter("maskCount", count);
        }
        to.push_back(PrimitiveOf(buffers, batch, material));
    }
}

std::size_t GpuDrawLists::FillBuffers(const DrawList& list) {
    // Pairs are matched by the order of the calls, not looked up by list. A list that comes at the
    // same place as in the frame before can keep its contents; if one is put in ahead of it, those
    // behind it are uploaded again.
    if (_usedBuffers == _buffers.size()) _buffers.emplace_back();
    Buffers& buffers = _buffers[_usedBuffers];
    // The address alone wouldn't do, as another list may come to lie there; Id and Revision have
    // to match too. The last test makes sure that the pair has been filled before.
    if (buffers.List == &list && buffers.ListId == list.Id && buffers.Revision == list.Revision &&
        buffers.Vertices)
        return _usedBuffers++;
    buffers.List = &list;
    buffers.ListId = list.Id;
    buffers.Revision = list.Revision;

    if (buffers.VertexRoom < list.Vertices.size()) {
        if (buffers.Vertices) _engine.destroy(buffers.Vertices);
        // A new Id stands for a new buffer. Uploading other contents into the same buffers leaves
        // it as it is, and so the Id says nothing about the contents.
        buffers.Id = ++_lastId;
        buffers.VertexRoom = RoomFor(list.Vertices.size());
        buffers.Vertices = MakeVertices(_engine, buffers.VertexRoom);
    }
    if (buffers.IndexRoom < list.Indices.size()) {
        if (buffers.Indices) _outgrown.push_back(buffers.Indices);
        buffers.Id = ++_lastId;
        buffers.IndexRoom = RoomFor(list.Indices.size());
        buffers.Indices = MakeIndices(_engine, buffers.IndexRoom);
    }
    // Reached when the list or its revision differs, whether or not the buffers had room. Rooms
    // only grow, so they may be larger than the list; the batches' index ranges decide what is
    // drawn.
    buffers.Vertices->setBufferAt(_engine, 0, Give(list.Vertices));
    buffers.Indices->setBuffer(_engine, Give(list.Indices));
    return _usedBuffers++;
}

Primitive GpuDrawLists::PrimitiveOf(std::size_t buffers, const DrawBatch& batch,
                                    filament::MaterialInstance& material) const {
    const Buffers& from = _buffers[buffers];
    return {from.Vertices, from.Indices, from.Id, batch.FirstIndex, batch.IndexCount, &material};
}

Primitive GpuDrawLists::Nothing() const {
    return {.Vertices = _noVertices, .Indices = _noIndices, .Material = _noMaterial};
}

filament::MaterialInstance& GpuDrawLists::Take(std::string_view package, Depth depth) {
    // The depth is part of the key because depth culling is set just once, when an instance is
    // made. An instance shared between both kinds would carry the wrong setting.
    auto pool = std::ranges::find_if(_pools, [&](const Pool& known) {
        return known.Package == package && known.Depth == depth;
    });
    if (pool == _pools.end()) pool = _pools.insert(pool, Pool{package, depth});
    // A pool grows when all its instances are in use in this frame and doesn't shrink before the
    // destructor. Its size is therefore the largest number of batches that one frame needed.
    if (pool->Used == pool->Instances.size()) {
        pool->Instances.push_back(_materials.Package(package).createInstance());
        if (depth == Depth::Tested) pool->Instances.back()->setDepthCulling(true);
    }
    // The reference stays good when the pools grow, as they hold pointers. It is the caller's
    // alone until EndFrame.
    return *pool->Instances[pool->Used++];
}

void GpuDrawLists::EndFrame() {
    for (IndexBuffer* indices : _outgrown)
        _engine.destroy(indices);
    _outgrown.clear();
    // Only the counters go back: the buffers keep their list, Id and revision, which is what lets
    // FillBuffers skip an upload in the next frame.
    _usedBuffers = 0;
    for (Pool& pool : _pools)
        pool.Used = 0;
}

}  // namespace Engine::Gpu

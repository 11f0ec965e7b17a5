/*
 * Keeps a vertex and an index buffer for each mesh, mirrored into Filament's space. Of hands out
 * the kept pair while the mesh's revision is the same, otherwise it frees the pair and lets Fill
 * build another. Whoever stored the old pointers has to ask again after a change. Each entry
 * shares its mesh, so an address used as key can't pass to another mesh until FreeUnused drops the
 * entry.
 */
#include "engine/render/gpu/GpuMeshes.h"

#include <filament/Engine.h>
#include <filament/IndexBuffer.h>
#include <filament/VertexBuffer.h>
#include <geometry/SurfaceOrientation.h>
#include <math/norm.h>

#include <memory>

#include "engine/render/gpu/Border.h"
#include "engine/render/gpu/Upload.h"

namespace Engine::Gpu {
namespace {

using filament::IndexBuffer;
using filament::VertexAttribute;
using filament::VertexBuffer;
using filament::math::float3;
using filament::math::quatf;
using filament::math::short4;

std::vector<float3> MirroredAll(const std::vector<Vector3>& vectors) {
    std::vector<float3> all;
    all.reserve(vectors.size());
    for (const Vector3 v : vectors)
        all.push_back(Mirrored(v));
    return all;
}

std::vector<short4> TangentsOf(const std::vector<Vector3>& normals) {
    const std::vector<float3> mirrored = MirroredAll(normals);
    // Filament takes no plain normals but whole tangent frames as quaternions. With normals alone
    // the builder chooses the tangents itself, so their direction around the normal means nothing.
    const std::unique_ptr<filament::geometry::SurfaceOrientation> orientation(
        filament::geometry::SurfaceOrientation::Builder()
            .vertexCount(mirrored.size())
            .normals(mirrored.data())
            .build());
    std::vector<short4> tangents(mirrored.size());
    orientation->getQuats(tangents.data(), tangents.size());
    return tangents;
}

template <class T>
std::vector<T> Filled(const std::vector<T>& list, std::size_t count, T value) {
    // A list of any other length is replaced as a whole: 4 positions with 3 colours give 4 default
    // colours, not 3 and a default.
    return list.size() == count ? list : std::vector<T>(count, value);
}

}  // namespace

GpuMeshes::~GpuMeshes() {
    for (auto& [mesh, buffers] : _buffers)
        Free(buffers);
}

const GpuMeshes::Buffers& GpuMeshes::Of(const Share<Mesh>& mesh) {
    // References into this map stay good when it grows, so a caller may keep one until its entry
    // is erased.
    Buffers& buffers = _buffers[mesh.Get()];
    if (buffers.Vertices && buffers.Revision == mesh->Revision) return buffers;
    Free(buffers);
    buffers.Mesh = mesh;
    buffers.Revision = mesh->Revision;
    Fill(buffers);
    return buffers;
}

void GpuMeshes::FreeUnused() {
    std::erase_if(_buffers, [&](auto& entry) {
        // The entry's own share is the one that remains when all others have let go.
        if (entry.second.Mesh->Shares() > 1) return false;
        Free(entry.second);
        return true;
    });
}

void GpuMeshes::Fill(Buffers& buffers) {
    const Mesh& mesh = *buffers.Mesh;
    // The positions set the number of vertices, and the lists passed through Filled are brought to
    // it. Joints and weights go in as they are, so they have to match it already.
    const std::size_t count = mesh.Positions.size();
    VertexBuffer::Builder builder;
    // The buffer numbers here have to agree with those given to setBufferAt below. Buffers 4 and 5
    // exist for skinned meshes alone.
    builder.vertexCount(std::uint32_t(count))
        .bufferCount(mesh.IsSkinned() ? 6 : 4)
        .attribute(VertexAttribute::POSITION, 0, VertexBuffer::AttributeType::FLOAT3)
        .attribute(VertexAttribute::TANGENTS, 1, VertexBuffer::AttributeType::SHORT4)
        .normalized(VertexAttribute::TANGENTS)
        .attribute(VertexAttribute::COLOR, 2, VertexBuffer::AttributeType::UBYTE4)
        .normalized(VertexAttribute::COLOR)
        .attribute(VertexAttribute::UV0, 3, VertexBuffer::AttributeType::FLOAT2);
    if (mesh.IsSkinned())
        builder.attribute(VertexAttribute::BONE_INDICES, 4, VertexBuffer::AttributeType::UBYTE4)
            .attribute(VertexAttribute::BONE_WEIGHTS, 5, VertexBuffer::AttributeType::FLOAT4);
    buffers.Vertices = builder.build(_engine);
    buffers.Vertices->setBufferAt(_engine, 0, Give(MirroredAll(mesh.Positions)));
    buffers.Vertices->setBufferAt(_engine, 1,
                                  Give(TangentsOf(Filled(mesh.Normals, count, Vector3::Up))));
    buffers.Vertices->setBufferAt(_engine, 2, Give(Filled(mesh.Colors, count, PackedColor())));
    buffers.Vertices->setBufferAt(_engine, 3, Give(Filled(mesh.TexCoords, count, Vector2())));
    if (mesh.IsSkinned()) {
        buffers.Vertices->setBufferAt(_engine, 4, Give(mesh.Joints));
        buffers.Vertices->setBufferAt(_engine, 5, Give(mesh.Weights));
    }

    // Mirrored triangles go round the other way.
    std::vector<std::uint32_t> indices = mesh.Indices;
    // The corners 0, 1, 2 become 0, 2, 1, in a copy, so the mesh keeps its own order. One or two
    // indices left over at the end stay untouched.
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3)
        std::swap(indices[i + 1], indices[i + 2]);
    buffers.Indices = IndexBuffer::Builder()
                          .indexCount(std::uint32_t(indices.size()))
                          .bufferType(IndexBuffer::IndexType::UINT)
                          .build(_engine);
    buffers.Indices->setBuffer(_engine, Give(std::move(indices)));
}

void GpuMeshes::Free(const Buffers& buffers) {
    // A new entry has no buffers yet. The pointers are not cleared here, so the caller has to fill
    // the entry anew or drop it.
    if (buffers.Vertices) _engine.destroy(buffers.Vertices);
    if (buffers.Indices) _engine.destroy(buffers.Indices);
}

}  // namespace Engine::Gpu

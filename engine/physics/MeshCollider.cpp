/*
 * Picks a mesh, from code or from an authored model's node, and builds the collision shape from
 * the triangles of one part or of all. MakeShape asks Mesh() anew each time, so it works with
 * whichever source is set at that moment.
 */
#include "engine/physics/MeshCollider.h"

#include "engine/base/Log.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(MeshCollider);

void MeshCollider::SetMesh(Share<Engine::Mesh> mesh, std::string part) {
    _mesh = std::move(mesh);
    // Mesh() prefers the model, so it has to go or it would hide the mesh set here.
    _model = nullptr;
    _part = std::move(part);
    Refresh();
}

Share<Engine::Mesh> MeshCollider::Mesh() const {
    if (!_model) return _mesh;
    const int node = _model->FindNode(_node);
    const int mesh = node < 0 ? -1 : _model->Nodes[node].Mesh;
    if (mesh >= 0) return _model->Meshes[mesh];
    // The node is missing or carries no mesh. MakeShape then gets null and returns no shape.
    Log::Error(GetObject().Path() + ": " + _model->Address() + " has no mesh at \"" + _node + "\"");
    return nullptr;
}

std::optional<ColliderShape> MeshCollider::MakeShape(Vector3 scale, bool isFree) const {
    const Share<Engine::Mesh> mesh = Mesh();
    if (!mesh) return std::nullopt;
    std::vector<std::uint32_t> corners;
    for (const MeshPart& part : mesh->Parts) {
        if (!_part.empty() && part.Material != _part) continue;
        const auto first = mesh->Indices.begin() + part.FirstIndex;
        corners.insert(corners.end(), first, first + part.IndexCount);
    }
    // Also reached when no part has the wanted material.
    if (corners.empty()) return std::nullopt;

    // All three conditions must hold for triangles; a free body, a convex setting or a trigger
    // leads to the hull.
    if (!isFree && !_isConvex && !IsTrigger())
        return ColliderShape::Triangles(
            std::make_shared<CollisionMesh>(mesh->Positions, corners, scale));
    std::vector<Vector3> points;
    // Corners shared by triangles come up repeatedly, which doesn't change the hull.
    for (const std::uint32_t corner : corners)
        points.push_back(mesh->Positions[corner] * scale);
    return ColliderShape::Convex(std::make_shared<ConvexHull>(points));
}

}  // namespace Engine

/*
 * Bends its own copy of a mesh and can undo that, as the first positions and normals are kept
 * beside it. Dent only moves vertices; bounds, revision and collider follow in Finalize, so
 * several dents can share one update. Straighten and Restore do nothing until there has been a
 * dent.
 */
#include "game/driving/damage/DamageMeshData.h"

#include "engine/base/Noise.h"
#include "engine/physics/Boxes.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scene/Object.h"

using Engine::Vector3;

namespace Zelvic {
namespace {

// What is pressed together more would turn the vehicle inside out.
constexpr float DeepestDent = 0.7f;  // m

}  // namespace

DamageMeshData::DamageMeshData(Engine::Object& node, const Engine::Mesh& mesh,
                               Engine::MeshCollider* collider)
    : _node(&node),
      _collider(collider),
      _mesh(Engine::MakeShare<Engine::Mesh>(mesh)),
      _initialVerts(mesh.Positions),
      _initialNormals(mesh.Normals) {}

void DamageMeshData::Dent(const DentForm& form) {
    if (!_node) return;
    const Vector3 point = _node->ToLocal(form.Point);
    if (!AreTouching(Grown(_mesh->Bounds(), form.Radius / 2), {point, point})) return;
    // Only the rotation is undone, so the push keeps its length.
    const Vector3 push = _node->Rotation().Inverse() * form.Push;
    const float squaredRadius = form.Radius * form.Radius;
    const auto size = static_cast<float>(form.NoiseSize);
    for (std::size_t i = 0; i < _initialVerts.size(); ++i) {
        Vector3& vertex = _mesh->Positions[i];
        // Squares are compared and also fed to the curve: at half the radius it is read at 0.25.
        const float squaredDistance = (vertex - point).SquaredLength();
        if (squaredDistance >= squaredRadius) continue;
        const float noise =
            size > 0 ? Engine::SmoothNoise({size * vertex.X, size * vertex.Y}) + 0.5f : 1;
        vertex += push * (form.Falloff.At(squaredDistance / squaredRadius) * noise);
        // Measured from the first form, so repeated blows cannot add up past the limit: a way of
        // 1.4 m is halved to 0.7 m.
        const Vector3 way = vertex - _initialVerts[i];
        if (const float depth = way.Length(); depth > DeepestDent)
            vertex = _initialVerts[i] + way * (DeepestDent / depth);
    }
    _isDamaged = _hasDents = true;
}

void DamageMeshData::Finalize(bool calculatesNormals) {
    if (!_isDamaged) return;
    _isDamaged = false;
    if (calculatesNormals) _mesh->RecomputeNormals();
    _mesh->RecomputeBounds();
    ++_mesh->Revision;
    ShapeCollider();
}

// The share counts from `dented`, not from the present form, so calls with a growing share do not
// compound. `dented` must not have more entries than the mesh has vertices.
void DamageMeshData::Straighten(const std::vector<Vector3>& dented, float share) {
    if (!_hasDents) return;
    for (std::size_t i = 0; i < dented.size(); ++i)
        _mesh->Positions[i] = dented[i] + (_initialVerts[i] - dented[i]) * share;
    ++_mesh->Revision;
    ShapeCollider();
}

void DamageMeshData::Restore() {
    if (!_hasDents) return;
    _mesh->Positions = _initialVerts;
    _mesh->Normals = _initialNormals;
    _mesh->RecomputeBounds();
    ++_mesh->Revision;
    _isDamaged = _hasDents = false;
    ShapeCollider();
}

void DamageMeshData::ShapeCollider() const {
    if (_collider) _collider->SetMesh(_mesh, _collider->Part());
}

}  // namespace Zelvic

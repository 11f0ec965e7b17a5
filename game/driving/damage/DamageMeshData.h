#pragma once

#include <vector>

#include "engine/assets/Mesh.h"
#include "engine/base/Curve.h"
#include "engine/base/Ref.h"
#include "engine/base/Share.h"

namespace Engine {
class MeshCollider;
class Object;
}  // namespace Engine

namespace Zelvic {

/// How a blow pushes in what lies around it.
struct DentForm {
    Engine::Vector3 Point;         // in the world
    Engine::Vector3 Push;          // m, in the world's axes, of what lies right there
    float Radius = 0;              // m
    const Engine::Curve& Falloff;  // over the squared share of the radius
    int NoiseSize = 0;             // hills a metre that roughen it; 0 is smooth
};

/// A mesh of one vehicle alone, which takes dents and gets its form back. The collider that is made
/// of it follows.
class DamageMeshData {
public:
    DamageMeshData(Engine::Object& node, const Engine::Mesh& mesh, Engine::MeshCollider* collider);

    const Engine::Share<Engine::Mesh>& Mesh() const { return _mesh; }
    const Engine::Object* Node() const { return _node.Get(); }

    void Dent(const DentForm& form);
    /// Shows the dents since the last call.
    void Finalize(bool calculatesNormals);
    /// From the form that `dented` holds, this share of the way back.
    void Straighten(const std::vector<Engine::Vector3>& dented, float share);
    /// To the last digit.
    void Restore();

private:
    void ShapeCollider() const;

    Engine::Ref<Engine::Object> _node;
    Engine::Ref<Engine::MeshCollider> _collider;
    Engine::Share<Engine::Mesh> _mesh;
    std::vector<Engine::Vector3> _initialVerts;
    std::vector<Engine::Vector3> _initialNormals;
    bool _hasDents = false;
    bool _isDamaged = false;  // since the last Finalize
};

}  // namespace Zelvic

#pragma once

#include "engine/assets/Model.h"
#include "engine/physics/Collider.h"

namespace Engine {

/// Triangles while nothing but the game moves it; their convex hull on a free body, as a trigger,
/// or when asked for. Rays see only the fronts of triangles, bodies are stopped by both sides.
class MeshCollider : public Collider {
public:
    /// With one of its parts, named after the part's material, or all of it. None clears it.
    void SetMesh(Share<Engine::Mesh> mesh, std::string part = {});
    Share<Engine::Mesh> Mesh() const;
    const std::string& Part() const { return _part; }
    bool IsConvex() const { return _isConvex; }
    void SetConvex(bool isConvex) { Change(_isConvex, isConvex); }

private:
    std::optional<ColliderShape> MakeShape(Vector3 scale, bool isFree) const override;
    Pose ShapePlace() const override { return {}; }

    Share<Model> _model;  // authored, with the node whose mesh it is
    std::string _node;
    std::string _part;
    bool _isConvex = false;
    Share<Engine::Mesh> _mesh;  // set by code

    BOOST_DESCRIBE_CLASS(MeshCollider, (Collider), (SetConvex), (),
                         (_model, _node, _part, _isConvex))
};

}  // namespace Engine

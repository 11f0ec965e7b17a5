#pragma once

#include <string>
#include <vector>

#include "engine/assets/Model.h"
#include "engine/render/DrawList.h"
#include "engine/render/DrawnPart.h"
#include "engine/render/World.h"
#include "engine/scene/Component.h"

namespace Engine {

/// A body that needs no model: a metre across and standing on its object, for stages and
/// placeholders.
enum class SimpleMesh { None, Box, Floor, Wall, Ball };
BOOST_DESCRIBE_ENUM(SimpleMesh, None, Box, Floor, Wall, Ball)

/// Shows a mesh where its object stands. Under a canvas the mesh is drawn with that, in sibling
/// order.
class MeshRenderer : public Component, public DrawnPart, public ICanvasPart {
public:
    bool CastsShadow = true;
    bool TakesShadow = true;
    float Opacity = 1;  // see Figure::Opacity

    const Share<Engine::Mesh>& Mesh() const { return _figure.Mesh; }
    void SetMesh(Share<Engine::Mesh> mesh);
    void SetForm(SimpleMesh form);
    /// The mesh of a model's node, with the model's materials where none are set.
    void SetModel(Share<Model> model, std::string node);

    /// One for each part of the mesh, in its order. A change to one of them shows wherever it is
    /// used.
    const std::vector<Share<Material>>& SharedMaterials() const { return _figure.Materials; }
    /// Copies that belong to this renderer alone, made at the first call.
    const std::vector<Share<Material>>& Materials();
    void SetMaterials(std::vector<Share<Material>> materials);

    /// Values that win over those of the materials and leave them as they are.
    const PropertyValues& Overrides() const { return _figure.Overrides; }
    void SetOverrides(PropertyValues overrides);

    /// Some camera showed it in the last frame. Always true when nothing is drawn at all.
    bool IsSeen() const { return _figure.IsSeen; }
    /// Right at any time, also while the renderer is switched off.
    Box WorldBounds() const;
    /// Around all renderers on the object and below it, inactive ones included. Empty when there
    /// are none.
    static Box WorldBoundsBelow(const Object& object);

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void Prepare() override;
    void AddTo(DrawList& list, const Matrix4& toCanvas, float opacity, int clip) const override;

protected:
    Engine::Figure& Figure() { return _figure; }
    const ModelFile* ShownModel() const { return _model.Get(); }
    int ShownNode() const;

private:
    friend class LodGroup;

    // What the level of detail wants of it.
    bool _isLevelShown = true;
    bool _isLevelShadow = true;
    bool _isLevelLit = true;  // takes shadows

    Engine::Figure _figure;
    bool _hasOwnMaterials = false;
    mutable bool _isOnCanvas = false;

    // Authored.
    SimpleMesh _form = SimpleMesh::None;
    Share<Model> _model;
    std::string _node;
    std::vector<Share<Material>> _materials;  // in place of the model's
    PropertyValues _overrides;

    BOOST_DESCRIBE_CLASS(MeshRenderer, (Component), (CastsShadow, TakesShadow), (),
                         (_form, _model, _node, _materials, _overrides))
};

}  // namespace Engine

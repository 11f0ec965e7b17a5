#pragma once

#include "engine/assets/Model.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Stands in a scene for a whole model: makes an object for each of its nodes, with renderers where
/// they have meshes. Nodes whose names end in _LOD0, _LOD1 … become levels of detail; those that
/// begin with "Collision" stay unseen.
class ModelInstance : public Component {
public:
    bool CastsShadow = true;
    bool TakesShadow = true;

    const Share<Model>& ShownModel() const { return _model; }
    /// For one that is put together by code; once.
    void Build(Share<Model> model);
    /// At once, if it hasn't been active yet: until then there is nothing to dress.
    void BuildEarly();

    void OnCreated() override;
    void OnStarted() override;

private:
    void AddLevels();

    Share<Model> _model;
    bool _isBuilt = false;  // a copy comes with the objects

    BOOST_DESCRIBE_CLASS(ModelInstance, (Component), (CastsShadow, TakesShadow), (),
                         (_model, _isBuilt))
};

}  // namespace Engine

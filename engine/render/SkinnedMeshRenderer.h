#pragma once

#include "engine/base/Ref.h"
#include "engine/render/MeshRenderer.h"

namespace Engine {

/// A mesh that bends with the objects that are its bones, whether or not those are active.
class SkinnedMeshRenderer : public MeshRenderer {
public:
    /// In the order of the model's skin.
    const std::vector<Ref<Object>>& Bones() const { return _bones; }
    void SetBones(std::vector<Ref<Object>> bones) { _bones = std::move(bones); }

    void Prepare() override;

private:
    std::vector<Ref<Object>> _bones;

    BOOST_DESCRIBE_CLASS(SkinnedMeshRenderer, (MeshRenderer), (), (), (_bones))
};

}  // namespace Engine

/*
 * Gives a mesh its bone matrices on top of what MeshRenderer prepares, which has to run first
 * because the figure's visibility is read right after it.
 */
#include "engine/render/SkinnedMeshRenderer.h"

#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(SkinnedMeshRenderer);

}  // namespace

void SkinnedMeshRenderer::Prepare() {
    MeshRenderer::Prepare();
    if (!Figure().IsShown && !Figure().CastsShadow) return;
    const int node = ShownNode();
    const int skin = node < 0 ? -1 : ShownModel()->Nodes[node].Skin;
    if (skin < 0) return;
    const std::vector<Matrix4>& toJoints = ShownModel()->Skins[skin].ToJoints;
    const Matrix4 fromWorld = GetObject().WorldMatrix().InversePose();
    std::vector<Matrix4>& bones = Figure().Bones;
    bones.resize(toJoints.size());
    // Read from the right: into the joint's space, out to the world with the bone, then back into
    // this object's space. A joint without a bone object keeps the matrix it had.
    for (std::size_t i = 0; i < std::min(toJoints.size(), _bones.size()); ++i)
        if (const Object* bone = _bones[i].Get())
            bones[i] = fromWorld * bone->WorldMatrix() * toJoints[i];
}

}  // namespace Engine

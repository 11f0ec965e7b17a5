/*
 * Makes a tree of objects from the nodes of a model. Build first creates the objects, then gives
 * renderers to those with visible meshes and bones to the skinned ones; at the end AddLevels sorts
 * the renderers into levels of detail by their objects' names. OnCreated starts this if a model is
 * already set, and other code can call Build with one. If nothing was built by OnStarted, a box
 * stands in.
 */
#include "engine/render/ModelInstance.h"

#include "engine/render/LodGroup.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(ModelInstance);

constexpr std::string_view LevelMark = "_LOD";
constexpr std::string_view UnseenMark =
    "Collision";  // begins the names of meshes that only bodies meet
constexpr float LevelHeights[] = {0.11f, 0.045f, 0.0f};  // shares of the screen's height

/// Level 2 for "Body_LOD2"; -1 for a node that belongs to all levels.
int LevelOf(std::string_view name) {
    const std::size_t mark = name.rfind(LevelMark);
    // Exactly one character has to follow the mark: "Body_LOD2" passes, as 4 + 4 + 1 is its length
    // of 9, but "Body_LOD12" has 10 and gives -1.
    if (mark == std::string_view::npos || mark + LevelMark.size() + 1 != name.size()) return -1;
    const int level = name.back() - '0';
    return level >= 0 && level < int(std::size(LevelHeights)) ? level : -1;
}

/// Ground and water have nothing below them to throw a shadow on.
bool IsGround(const Mesh& mesh, float scale) {
    constexpr float LeastWidth = 20;  // metres
    const Vector3 size = mesh.Bounds().Size() * scale;
    const float width = std::max(size.X, size.Z);
    // A mesh 100 m wide counts as ground if it is less than 15 m high.
    return width > LeastWidth && size.Y < 0.15f * width;
}

}  // namespace

void ModelInstance::OnCreated() {
    BuildEarly();
}

void ModelInstance::BuildEarly() {
    // This check is what prevents a second set of objects, since Build makes a new set at each
    // call with a model.
    if (_model && !_isBuilt) Build(_model);
}

void ModelInstance::OnStarted() {
    // The log says by now why there is none.
    if (!_isBuilt) GetObject().GetOrAdd<MeshRenderer>().SetForm(SimpleMesh::Box);
}

void ModelInstance::Build(Share<Model> model) {
    if (!model) return;
    _model = std::move(model);
    _isBuilt = true;
    std::vector<Object*> objects;
    // Parents have to come before their children in the list, because the parent's object is
    // looked up while the objects are still being made.
    for (const ModelNode& node : _model->Nodes) {
        Object& object =
            Object::Create(node.Name, node.Parent < 0 ? GetObject() : *objects[node.Parent]);
        object.SetLayer(GetObject().Layer());
        object.SetLocalPosition(node.Position);
        object.SetLocalRotation(node.Rotation);
        object.SetLocalScale(node.Scale);
        objects.push_back(&object);
    }
    // A second pass, because a skin's joints can be nodes further down the list and their objects
    // must exist before they become bones.
    for (std::size_t i = 0; i < objects.size(); ++i) {
        const ModelNode& node = _model->Nodes[i];
        if (node.Mesh < 0 || node.Name.starts_with(UnseenMark)) continue;
        MeshRenderer& renderer = node.Skin < 0 ? objects[i]->Add<MeshRenderer>()
                                               : objects[i]->Add<SkinnedMeshRenderer>();
        renderer.CastsShadow = CastsShadow && !IsGround(*_model->Meshes[node.Mesh], node.Scale.X);
        renderer.TakesShadow = TakesShadow;
        renderer.SetModel(_model, node.Name);
        if (node.Skin < 0) continue;
        std::vector<Ref<Object>> bones;
        for (const int joint : _model->Skins[node.Skin].Joints)
            bones.push_back(objects[joint]);
        static_cast<SkinnedMeshRenderer&>(renderer).SetBones(std::move(bones));
    }
    AddLevels();
}

void ModelInstance::AddLevels() {
    std::vector<LodLevel> levels(std::size(LevelHeights));
    for (std::size_t i = 0; i < levels.size(); ++i)
        levels[i].Height = LevelHeights[i];
    bool hasLevels = false;
    for (MeshRenderer* renderer : GetObject().GetAllBelow<MeshRenderer>(true)) {
        const int level = LevelOf(renderer->GetObject().Name());
        if (level < 0) continue;
        levels[level].Renderers.push_back(renderer);
        hasLevels = true;
    }
    // Without a single marked name there is no group at all. A level that got no renderers is
    // still handed over, empty.
    if (hasLevels) GetObject().Add<LodGroup>().SetLevels(std::move(levels));
}

}  // namespace Engine

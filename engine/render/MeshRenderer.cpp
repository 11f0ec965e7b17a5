/*
 * Puts a mesh on the screen, whether it was set directly, taken from a model's node or made as a
 * simple form. The setters fill _figure, OnCreated fills it from the authored fields, and Prepare
 * copies the object's place and layer into it. OnEnabled adds it to the main world and OnDisabled
 * takes it out. Under a canvas AddTo writes the mesh into the canvas's draw list, and _isOnCanvas
 * then keeps Prepare from showing it in the world as well.
 */
#include "engine/render/MeshRenderer.h"

#include <fmt/format.h>

#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/render/Display.h"
#include "engine/render/ModelMaterials.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(MeshRenderer);

// Gives one entry for each part, in the parts' order, found by name. An entry stays null where no
// name fits, and the last material wins where several have the same name.
std::vector<Share<Material>> MaterialsFor(const Mesh& mesh, const Share<Model>& model) {
    std::vector<Share<Material>> materials;
    for (const MeshPart& part : mesh.Parts) {
        materials.emplace_back();
        for (const Share<Material>& material : MaterialsOf(model))
            if (material->Name == part.Material) materials.back() = material;
    }
    return materials;
}

Share<Mesh> Make(SimpleMesh form) {
    Share<Mesh> mesh = MakeShare<Mesh>();
    const PackedColor white;
    // Replaces the texture coordinates as a whole, so it fits only a mesh that consists of this
    // one quad. The first corner gets {0, 1} and the one above it {0, 0}: V counts downwards.
    const auto addFace = [&](Vector3 right, Vector3 up, Vector3 corner) {
        mesh->AddQuad(corner, corner + up, corner + up + right, corner + right, white);
        mesh->TexCoords = {{0, 1}, {0, 0}, {1, 0}, {1, 1}};
    };
    switch (form) {
        case SimpleMesh::None:
            break;
        case SimpleMesh::Box:
            mesh->AddBox({0, 0.5f, 0}, Vector3::One, white);
            break;
        case SimpleMesh::Floor:
            addFace(Vector3::Right, Vector3::Forward, {-0.5f, 0, -0.5f});
            break;
        case SimpleMesh::Wall:
            addFace(Vector3::Right, Vector3::Up, {-0.5f, 0, 0});
            break;
        case SimpleMesh::Ball:
            mesh->AddBall({0, 0.5f, 0}, 0.5f, white);
            break;
    }
    return mesh;
}

// Renderers of the same form share one mesh, made when it is first asked for. References into the
// map stay valid while it grows, and the map is never destroyed.
const Share<Mesh>& MeshOf(SimpleMesh form) {
    static auto& meshes = *new std::unordered_map<SimpleMesh, Share<Mesh>>();
    Share<Mesh>& mesh = meshes[form];
    if (!mesh) mesh = Make(form);
    return mesh;
}

}  // namespace

void MeshRenderer::SetMesh(Share<Engine::Mesh> mesh) {
    _figure.Mesh = std::move(mesh);
}

void MeshRenderer::SetForm(SimpleMesh form) {
    _form = form;
    _figure.Mesh = MeshOf(form);
}

void MeshRenderer::SetModel(Share<Model> model, std::string node) {
    _model = std::move(model);
    _node = std::move(node);
    const int found = ShownNode();
    if (found < 0 || _model->Nodes[found].Mesh < 0) {
        Log::Warning(fmt::format("{}: the model {} has no mesh {}", GetObject().Path(),
                                 _model->Address(), _node));
        _figure.Mesh = MeshOf(SimpleMesh::Box);
        return;
    }
    // Materials that are already there stay, so those that OnCreated puts in first win over the
    // model's.
    _figure.Mesh = _model->Meshes[_model->Nodes[found].Mesh];
    if (_figure.Materials.empty()) _figure.Materials = MaterialsFor(*_figure.Mesh, _model);
}

int MeshRenderer::ShownNode() const {
    return _model ? _model->FindNode(_node) : -1;
}

const std::vector<Share<Material>>& MeshRenderer::Materials() {
    // Null entries stay null, and a material used by two parts becomes two separate copies.
    if (!_hasOwnMaterials)
        for (Share<Material>& material : _figure.Materials)
            if (material) material = material->Copy();
    _hasOwnMaterials = true;
    return _figure.Materials;
}

void MeshRenderer::SetMaterials(std::vector<Share<Material>> materials) {
    _figure.Materials = std::move(materials);
    _materials = _figure.Materials;  // a copy of the object has them too
    // Whoever gives a material knows whether it is to be shared.
    _hasOwnMaterials = true;
}

void MeshRenderer::SetOverrides(PropertyValues overrides) {
    _overrides = overrides;
    _figure.Overrides = std::move(overrides);
}

// Asks the object for its matrix, because _figure.Place is only as fresh as the last Prepare.
Box MeshRenderer::WorldBounds() const {
    return _figure.Mesh ? _figure.Mesh->Bounds().In(GetObject().WorldMatrix()) : Box();
}

Box MeshRenderer::WorldBoundsBelow(const Object& object) {
    Box bounds;
    for (const MeshRenderer* renderer : object.GetAllBelow<MeshRenderer>(true))
        bounds.Add(renderer->WorldBounds());
    return bounds;
}

void MeshRenderer::OnCreated() {
    // This has to come before SetModel, which fills in the model's materials only if there are
    // none yet.
    if (!_materials.empty()) _figure.Materials = _materials;
    _figure.Overrides = _overrides;
    if (_figure.Mesh) return;
    if (_model)
        SetModel(_model, _node);
    else if (_form != SimpleMesh::None || !_node.empty())
        SetForm(_form == SimpleMesh::None ? SimpleMesh::Box : _form);  // the model is missing
}

void MeshRenderer::OnEnabled() {
    World::Main().Figures.Add(_figure);
    Join();
}

void MeshRenderer::OnDisabled() {
    _figure.Unlink();
    // Otherwise Prepare would go on hiding the figure if the renderer were enabled again outside a
    // canvas.
    _isOnCanvas = false;
    Leave();
}

void MeshRenderer::Prepare() {
    _figure.Place = GetObject().WorldMatrix();
    _figure.Layer = GetObject().Layer();
    _figure.IsShown = _isLevelShown && !_isOnCanvas;
    // _isLevelShown doesn't count here, so a level that isn't shown can still be marked to cast a
    // shadow.
    _figure.CastsShadow = CastsShadow && _isLevelShadow && !_isOnCanvas && Opacity > 0;
    _figure.TakesShadow = TakesShadow && _isLevelLit;
    _figure.Opacity = Opacity;
}

void MeshRenderer::AddTo(DrawList& list, const Matrix4& toCanvas, float opacity, int clip) const {
    // Set before the early return, so that Prepare hides the figure in the world even if nothing
    // is added here.
    _isOnCanvas = true;
    if (!_figure.Mesh || !_isLevelShown) return;
    const Engine::Mesh& mesh = *_figure.Mesh;
    for (std::size_t i = 0; i < mesh.Parts.size(); ++i) {
        const MeshPart& part = mesh.Parts[i];
        // Parts beyond the last material use that last one: 3 parts with 2 materials get numbers
        // 0, 1 and 1.
        const Share<Material> material =
            _figure.Materials.empty()
                ? nullptr
                : _figure.Materials[std::min(i, _figure.Materials.size() - 1)];
        const Color base = _figure.Overrides.Shade("_BaseColor")
                               .value_or(material ? material->Shade("_BaseColor") : Color());
        // The batch goes in before its indices, since FirstIndex is the length of the index list
        // at this moment.
        list.Batches.push_back(
            {.Kind = DrawKind::Solid,
             .Texture = material ? Display::Textures().Of(material->ColorPicture(), true)
                                 : TextureId::None,
             .Clip = clip,
             .FirstIndex = std::uint32_t(list.Indices.size()),
             .IndexCount = part.IndexCount});
        // Vertices aren't shared here: a part with 6 indices adds 6 vertices, even if it has only
        // 4 corners.
        for (std::uint32_t k = part.FirstIndex; k < part.FirstIndex + part.IndexCount; ++k) {
            const std::uint32_t corner = mesh.Indices[k];
            DrawVertex vertex;
            vertex.Position = toCanvas.TransformPoint(mesh.Positions[corner]);
            if (!mesh.TexCoords.empty()) vertex.TexCoord = mesh.TexCoords[corner];
            const PackedColor own = mesh.Colors.empty() ? PackedColor() : mesh.Colors[corner];
            // The alpha is the given opacity alone; those of the base colour and of the mesh's own
            // colour are left out.
            vertex.Tint =
                Color{own.R / 255.0f, own.G / 255.0f, own.B / 255.0f, opacity} * base.WithAlpha(1);
            vertex.Normal = toCanvas.TransformVector(mesh.Normals[corner]).Normalized();
            list.Indices.push_back(std::uint32_t(list.Vertices.size()));
            list.Vertices.push_back(vertex);
        }
    }
}

}  // namespace Engine

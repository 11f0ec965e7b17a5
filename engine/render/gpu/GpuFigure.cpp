/*
 * Keeps one entity in step with a `Figure`, changing only what differs where that is cheap to
 * tell. `Follow` builds the renderable anew if the mesh, its revision or a larger number of bones
 * calls for it, then updates materials, layers, shadows, place and bones, in that order. Parts
 * show shared material instances unless the figure fades or has overrides; then it owns instances,
 * which are destroyed only after the renderable has let go of them.
 */
#include "engine/render/gpu/GpuFigure.h"

#include <filament/Engine.h>
#include <filament/MaterialInstance.h>
#include <filament/RenderableManager.h>
#include <filament/Scene.h>
#include <filament/TransformManager.h>
#include <utils/EntityManager.h>

#include "engine/render/gpu/Border.h"
#include "engine/render/gpu/GpuMaterials.h"
#include "engine/render/gpu/GpuMeshes.h"

namespace Engine::Gpu {
namespace {

using filament::RenderableManager;

constexpr std::size_t MostBones = 255;  // that Filament takes
// A skinned mesh reaches beyond the bounds that it has at rest.
constexpr float ReachOfPoses = 1.6f;

// Parts beyond the end of the list take its last material: with two materials, part 3 gets number
// 1. An empty list or a null entry gives the plain one, which is static because a reference to it
// is returned.
const Share<Material>& MaterialOf(const Figure& figure, std::size_t part) {
    static const Share<Material> plain = MakeShare<Material>();
    if (figure.Materials.empty()) return plain;
    const Share<Material>& material = figure.Materials[std::min(part, figure.Materials.size() - 1)];
    return material ? material : plain;
}

}  // namespace

GpuFigure::GpuFigure(filament::Engine& engine, filament::Scene& scene)
    : _engine(engine), _scene(scene), _entity(utils::EntityManager::get().create()) {}

// The renderable goes before the instances it shows.
GpuFigure::~GpuFigure() {
    _scene.remove(_entity);
    _engine.destroy(_entity);
    utils::EntityManager::get().destroy(_entity);
    FreeOwn();
}

void GpuFigure::Follow(const Figure& figure, std::uint8_t seenBy, bool isInShadowMap,
                       GpuMeshes& meshes, GpuMaterials& materials) {
    // `figure.Mesh` must not be null. Both bone counts are capped, so a figure with 300 bones is
    // built for 255 and not again each time. Fewer bones than before need no new build.
    if (!_isBuilt || _mesh != figure.Mesh || _meshRevision != figure.Mesh->Revision ||
        _bones < std::min(figure.Bones.size(), MostBones))
        Build(figure, meshes, materials);
    FollowMaterials(figure, materials);

    auto& renderables = _engine.getRenderableManager();
    // Looked up after `Build`, which can replace the component.
    const auto shown = renderables.getInstance(_entity);
    // After a build `_seenBy` is -1, which no mask of eight bits equals, so the mask is then set
    // in any case.
    if (_seenBy != seenBy) {
        renderables.setLayerMask(shown, 0xff, seenBy);
        _seenBy = seenBy;
    }
    renderables.setCastShadows(shown, figure.CastsShadow && isInShadowMap);
    renderables.setReceiveShadows(shown, figure.TakesShadow && isInShadowMap);
    if (!_isPlaced || !(_place == figure.Place)) {
        auto& transforms = _engine.getTransformManager();
        transforms.setTransform(transforms.getInstance(_entity), Mirrored(figure.Place));
        _place = figure.Place;
        _isPlaced = true;
    }
    if (_mesh->IsSkinned()) FollowBones(figure);
}

// The entity stays in the scene with an empty mask. Noting 0 makes further calls return at once
// and lets the next `Follow` with another mask show it again.
void GpuFigure::Hide() {
    if (!_isBuilt || _seenBy == 0) return;
    auto& renderables = _engine.getRenderableManager();
    renderables.setLayerMask(renderables.getInstance(_entity), 0xff, 0);
    _seenBy = 0;
}

void GpuFigure::Build(const Figure& figure, GpuMeshes& meshes, GpuMaterials& materials) {
    _mesh = figure.Mesh;
    _meshRevision = _mesh->Revision;
    const GpuMeshes::Buffers& buffers = meshes.Of(_mesh);
    const Box& bounds = _mesh->Bounds();
    // A skinned mesh 2 metres wide gets a half size of 1.6 instead of 1, plus the millimetre
    // below.
    const float reach = _mesh->IsSkinned() ? ReachOfPoses : 1.0f;
    // Filament refuses a box without any size.
    const Vector3 half = bounds.Size() * (0.5f * reach) + Vector3::One * 0.001f;

    // The old renderable still shows these until `build` replaces it, so they are freed after
    // that. An empty `_own` also tells `FollowMaterials` to create new ones if they are needed.
    const std::vector<filament::MaterialInstance*> earlier = std::exchange(_own, {});
    _shown.assign(_mesh->Parts.size(), nullptr);
    _materials.assign(_mesh->Parts.size(), nullptr);
    RenderableManager::Builder builder(_mesh->Parts.size());
    builder.boundingBox({Mirrored(bounds.Center()), {half.X, half.Y, half.Z}})
        .castShadows(figure.CastsShadow)
        .receiveShadows(figure.TakesShadow);
    // Shared instances serve as a start; `FollowMaterials` runs right after and swaps those that
    // should differ.
    for (std::size_t i = 0; i < _mesh->Parts.size(); ++i) {
        const MeshPart& part = _mesh->Parts[i];
        _materials[i] = MaterialOf(figure, i);
        _shown[i] = materials.Shared(_materials[i]);
        builder
            .geometry(i, RenderableManager::PrimitiveType::TRIANGLES, buffers.Vertices,
                      buffers.Indices, part.FirstIndex, part.IndexCount)
            .material(i, _shown[i]);
    }
    // At least one bone, even if the figure has none yet: 0 becomes 1, and 300 becomes 255.
    _bones = std::clamp<std::size_t>(figure.Bones.size(), 1, MostBones);
    if (_mesh->IsSkinned()) builder.skinning(_bones);
    builder.build(_engine, _entity);
    Free(earlier);
    // The entity remains in the scene through later builds, so it is added once.
    if (!_isBuilt) _scene.addEntity(_entity);
    _isBuilt = true;
    // The builder was given neither place nor layers, so `Follow` has to set both again.
    _isPlaced = false;
    _seenBy = -1;
}

void GpuFigure::FollowMaterials(const Figure& figure, GpuMaterials& materials) {
    auto& renderables = _engine.getRenderableManager();
    const auto shown = renderables.getInstance(_entity);
    const auto show = [&](std::size_t part, filament::MaterialInstance* instance) {
        if (_shown[part] == instance) return;
        renderables.setMaterialInstanceAt(shown, part, instance);
        _shown[part] = instance;
    };

    // One sum stands for the textures and the materials of each part, so a new revision of one of
    // them shows as another total.
    std::uint32_t revisions = materials.TextureGeneration();
    const bool isFading = figure.Opacity < 1;
    const bool needsOwn = isFading || !figure.Overrides.IsEmpty();
    // True if own instances are needed but absent, or there but not needed, or if fading starts or
    // ends. Going from opacity 1 to 0.5 creates new instances; from 0.5 to 0.4 the same ones are
    // only written again.
    bool hasChanged = needsOwn == _own.empty() || isFading != _opacity < 1;
    for (std::size_t i = 0; i < _materials.size(); ++i) {
        const Share<Material>& material = MaterialOf(figure, i);
        hasChanged |= material != _materials[i];
        _materials[i] = material;
        revisions += material->Revision();
    }
    // Hidden figures can still cast a shadow. The parts change over before their own instances are
    // freed.
    if (!figure.IsShown) {
        for (std::size_t i = 0; i < _materials.size(); ++i)
            show(i, materials.ShadowOnly());
        FreeOwn();
        return;
    }
    if (!needsOwn) {
        for (std::size_t i = 0; i < _materials.size(); ++i)
            show(i, materials.Shared(_materials[i]));
        FreeOwn();
        _opacity = 1;
        return;
    }
    // Own instances already hold these values, so nothing is written.
    if (!hasChanged && revisions == _materialRevisions &&
        _overrides == figure.Overrides.Revision() && _opacity == figure.Opacity)
        return;

    std::vector<filament::MaterialInstance*> earlier;
    if (hasChanged) earlier = std::exchange(_own, {});
    for (std::size_t i = 0; i < _materials.size(); ++i) {
        const Material& material = *_materials[i];
        if (hasChanged)
            _own.push_back(isFading ? materials.CreateFading(material)
                                    : materials.CreateOwn(material));
        // A null entry stays in `_own`, so that its index remains that of the part.
        if (!_own[i]) {  // visors and lamps go at once
            show(i, materials.ShadowOnly());
            continue;
        }
        materials.Write(*_own[i], material, figure.Overrides);
        if (isFading) _own[i]->setParameter("_Opacity", figure.Opacity);
        show(i, _own[i]);
    }
    // Only now has each part been given its new instance.
    Free(earlier);
    _opacity = figure.Opacity;
    _materialRevisions = revisions;
    _overrides = figure.Overrides.Revision();
}

// Without bones the pose stays as it was. The static list is shared by the figures, so two of them
// must not be followed on different threads at once. `Follow` has made sure that the renderable
// has room for this many.
void GpuFigure::FollowBones(const Figure& figure) {
    if (figure.Bones.empty()) return;
    static std::vector<filament::math::mat4f> bones;  // kept for its memory
    bones.clear();
    for (std::size_t i = 0; i < std::min(figure.Bones.size(), MostBones); ++i)
        bones.push_back(Mirrored(figure.Bones[i]));
    auto& renderables = _engine.getRenderableManager();
    renderables.setBones(renderables.getInstance(_entity), bones.data(), bones.size());
}

// Call this only when no part shows them any more. `_own` is left empty, which the other methods
// read as having none.
void GpuFigure::FreeOwn() {
    Free(std::exchange(_own, {}));
}

void GpuFigure::Free(const std::vector<filament::MaterialInstance*>& instances) {
    for (filament::MaterialInstance* instance : instances)
        if (instance) _engine.destroy(instance);
}

}  // namespace Engine::Gpu

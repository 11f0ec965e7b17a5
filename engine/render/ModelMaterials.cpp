/*
 * Makes materials from a model's description and keeps them, so that later callers get the same
 * ones. MaterialsOf looks the model up by its id and, on a miss, has MakeMaterials build the list,
 * with SurfaceOf choosing the surface. Building empties the model's list of pictures, so it must
 * happen only once for a model; the map sees to that.
 */
#include "engine/render/ModelMaterials.h"

#include <unordered_map>

#include "engine/base/Ref.h"

namespace Engine {
namespace {

// A file has no word for these, so their material's name tells.
struct NamedSurface {
    std::string_view NamePart;
    Surface Means;
};
constexpr NamedSurface NamedSurfaces[] = {
    {"Numbers", Surface::Number}, {"Asphalt", Surface::Track}, {"Light", Surface::Unlit}};

// Names go before transparency and the first row that fits wins: "Asphalt_Light" becomes Track,
// and a transparent "Light" becomes Unlit rather than Glass.
Surface SurfaceOf(const ModelMaterial& material) {
    for (const NamedSurface& named : NamedSurfaces)
        if (material.Name.find(named.NamePart) != std::string::npos) return named.Means;
    if (material.IsTransparent) return Surface::Glass;
    return material.Picture >= 0 ? Surface::Paint : Surface::World;
}

/// They take the model's pictures, which nobody else needs.
std::vector<Share<Material>> MakeMaterials(Model& model) {
    std::vector<Share<Picture>> pictures;
    for (PictureFile& picture : std::exchange(model.Pictures, {}))
        pictures.push_back(MakeShare<Picture>(std::move(picture)));
    std::vector<Share<Material>> materials;
    for (const ModelMaterial& material : model.Materials) {
        Share<Material> made = MakeShare<Material>(SurfaceOf(material), material.Name);
        made->Set("_BaseColor", material.BaseColor);
        made->Set("_EmissionColor", material.Emission);
        // A picture of the roughness says it all.
        made->Set("_Gloss", material.SurfacePicture >= 0 ? 1 : 1 - material.Roughness);
        if (material.Picture >= 0) made->SetColorPicture(pictures[material.Picture]);
        if (material.SurfacePicture >= 0)
            made->SetSurfacePicture(pictures[material.SurfacePicture]);
        materials.push_back(std::move(made));
    }
    return materials;
}

struct Made {
    Ref<Model> Model;
    std::vector<Share<Material>> Materials;
};

}  // namespace

const std::vector<Share<Material>>& MaterialsOf(const Share<Model>& model) {
    static auto& all = *new std::unordered_map<std::uint64_t, Made>();
    const auto found = all.find(model->Id());
    if (found != all.end()) return found->second.Materials;
    // Entries whose model is gone are dropped at each miss, before the new one goes in. The others
    // stay where they are, so references handed out for living models remain valid.
    std::erase_if(all, [](const auto& entry) { return !entry.second.Model; });
    return all.emplace(model->Id(), Made{model.Get(), MakeMaterials(*model)})
        .first->second.Materials;
}

}  // namespace Engine

#pragma once

#include <string_view>
#include <unordered_map>

#include "engine/render/Material.h"

namespace filament {
class Engine;
class Material;
class MaterialInstance;
}  // namespace filament

namespace Engine::Gpu {

class GpuTextures;

/// Filament can neither copy a material instance nor read its values, so the values stay with
/// Material and are written over from here.
class GpuMaterials {
public:
    GpuMaterials(filament::Engine& engine, GpuTextures& textures)
        : _engine(engine), _textures(textures) {}
    ~GpuMaterials();

    /// From a file in materials/, by its name in CMakeLists.txt.
    filament::Material& Package(std::string_view name);

    filament::Material& PackageOf(const Material& material);

    /// One for all figures that show the material as it is.
    filament::MaterialInstance* Shared(const Share<Material>& material);
    /// For figures that are not shown.
    filament::MaterialInstance* ShadowOnly();
    /// One for a single figure, which frees it.
    filament::MaterialInstance* CreateOwn(const Material& material);
    /// The same for one that others are to be seen through. None where the surface has no such
    /// form.
    filament::MaterialInstance* CreateFading(const Material& material);
    void Write(filament::MaterialInstance& instance, const Material& material,
               const PropertyValues& overrides);
    std::uint32_t TextureGeneration() const;
    /// Once every figure has taken the instances of this frame, and what has gone is destroyed.
    void FreeUnused();

private:
    struct Instance {
        Share<Engine::Material> Material;
        filament::MaterialInstance* Shown = nullptr;
        std::uint32_t Revision = 0;
        std::uint32_t Textures = 0;
    };

    filament::Engine& _engine;
    GpuTextures& _textures;
    std::unordered_map<std::string_view, filament::Material*> _packages;
    std::unordered_map<const Material*, Instance> _shared;
    std::vector<filament::MaterialInstance*> _retired;
    filament::MaterialInstance* _shadowOnly = nullptr;
};

}  // namespace Engine::Gpu

/*
 * Turns the engine's materials into Filament material instances. The surface of a material picks a
 * package name, Package builds that package once, and instances made from it get their values from
 * Write. Shared keeps one instance for each material and writes it again when the material's
 * revision or the texture generation has changed. An instance that no longer fits its package
 * waits in _retired until FreeUnused, which has to run after the figures have taken the new ones.
 */
#include "engine/render/gpu/GpuMaterials.h"

#include <filament/Engine.h>
#include <filament/Material.h>
#include <filament/MaterialInstance.h>
#include <filament/TextureSampler.h>

#include <string>

#include "engine/render/gpu/Border.h"
#include "engine/render/gpu/GpuTextures.h"
#include "engine/render/gpu/Packages.h"

namespace Engine::Gpu {
namespace {

std::string_view PackageNameOf(const Material& material) {
    switch (material.Surface()) {
        case Surface::World:
            return material.ColorPicture() || material.Texture() != TextureId::None ? "worldPicture"
                                                                                    : "world";
        case Surface::Paint:
            return "paint";
        case Surface::Number:
            return "number";
        case Surface::Pack:
            return "pack";
        case Surface::Glass:
            return "glass";
        case Surface::Track:
            // Wetness is read at each call, so a track that turns from 0 to 0.1 changes from
            // "track" to "trackWet", and Shared then replaces its instance.
            return material.Number("_Wetness") > 0 ? "trackWet" : "track";
        case Surface::Unlit:
        case Surface::Element:  // canvases draw it by themselves
            return "unlit";
        case Surface::Decal:
            return "decal";
        case Surface::Screen:
            return "screen";
        case Surface::FillLines:
            return "fillLines";
        case Surface::Particle:
            return "particle";
        case Surface::Sky:
            return "sky";
    }
    return "world";
}

}  // namespace

GpuMaterials::~GpuMaterials() {
    // Instances go before their packages, since Filament doesn't let a material be destroyed while
    // instances of it are alive. FreeUnused also needs a package itself, so it can't come after
    // the last loop.
    FreeUnused();
    for (auto& [material, instance] : _shared)
        _engine.destroy(instance.Shown);
    if (_shadowOnly) _engine.destroy(_shadowOnly);
    for (auto& [name, package] : _packages)
        _engine.destroy(package);
}

filament::Material& GpuMaterials::Package(std::string_view name) {
    // The map keeps the view and not the characters, so a name has to outlive this object, as
    // literals do.
    filament::Material*& package = _packages[name];
    if (!package) {
        const std::span<const std::uint8_t> bytes = Gpu::PackageOf(name);
        package = filament::Material::Builder().package(bytes.data(), bytes.size()).build(_engine);
    }
    return *package;
}

filament::Material& GpuMaterials::PackageOf(const Material& material) {
    return Package(PackageNameOf(material));
}

filament::MaterialInstance* GpuMaterials::Shared(const Share<Material>& material) {
    Instance& instance = _shared[material.Get()];
    // A picture that is added or taken away may call for another package.
    if (instance.Shown && instance.Shown->getMaterial() != &PackageOf(*material)) {
        // Renderables may still point to the old instance, so it is put aside and not destroyed
        // here.
        _retired.push_back(instance.Shown);
        instance = {};
    }
    if (!instance.Shown) {
        instance.Material = material;
        instance.Shown = CreateOwn(*material);
    }
    // An instance holds its own textures and samplers, so a freed texture or another anisotropy
    // calls for writing even where the material is unchanged.
    if (instance.Revision != material->Revision() || instance.Textures != _textures.Generation()) {
        Write(*instance.Shown, *material, {});
        instance.Revision = material->Revision();
        instance.Textures = _textures.Generation();
    }
    return instance.Shown;
}

filament::MaterialInstance* GpuMaterials::ShadowOnly() {
    if (!_shadowOnly) _shadowOnly = Package("shadow").createInstance();
    return _shadowOnly;
}

filament::MaterialInstance* GpuMaterials::CreateOwn(const Material& material) {
    return PackageOf(material).createInstance();
}

filament::MaterialInstance* GpuMaterials::CreateFading(const Material& material) {
    constexpr std::pair<std::string_view, std::string_view> Forms[] = {
        {"world", "worldFading"},
        {"worldPicture", "worldPictureFading"},
        {"paint", "paintFading"},
        {"number", "numberFading"},
    };
    for (const auto& [usual, fading] : Forms)
        if (PackageNameOf(material) == usual) return Package(fading).createInstance();
    // A material with a picture goes from "worldPicture" to "worldPictureFading", but one on
    // glass, for instance, has no pair here and the caller gets null.
    return nullptr;
}

void GpuMaterials::Write(filament::MaterialInstance& instance, const Material& material,
                         const PropertyValues& overrides) {
    for (const SurfaceProperty& property : PropertiesOf(material.Surface())) {
        const std::string name(property.Name);
        if (!instance.getMaterial()->hasParameter(name.c_str())) continue;  // an Element on a mesh
        // An override wins over the material's own value, property by property, so an empty set of
        // overrides writes the material as it is.
        if (property.IsColor)
            instance.setParameter(
                name.c_str(),
                Numbers(overrides.Shade(property.Name).value_or(material.Shade(property.Name))));
        else
            instance.setParameter(
                name.c_str(),
                overrides.Number(property.Name).value_or(material.Number(property.Name)));
    }
    const auto show = [&](const char* name, TextureId texture) {
        if (instance.getMaterial()->hasParameter(name))
            instance.setParameter(name, _textures.Find(texture), _textures.SamplerOf(texture));
    };
    // A texture set by its id goes before the picture. With neither, the id is None and Find gives
    // the white pixel, which leaves colours as they are when multiplied.
    show("picture", material.Texture() != TextureId::None
                        ? material.Texture()
                        : _textures.Of(material.ColorPicture(), true));
    show("surface", material.SurfacePicture() ? _textures.Of(material.SurfacePicture(), true)
                                              : _textures.Clear());
}

std::uint32_t GpuMaterials::TextureGeneration() const {
    return _textures.Generation();
}

void GpuMaterials::FreeUnused() {
    for (filament::MaterialInstance* instance : _retired)
        _engine.destroy(instance);
    _retired.clear();
    std::erase_if(_shared, [&](auto& entry) {
        // The entry itself holds one share, so a count of 1 means that nobody else has the
        // material. Its instance is destroyed at once, so no renderable may use it any more.
        if (entry.second.Material->Shares() > 1) return false;
        _engine.destroy(entry.second.Shown);
        return true;
    });
    // Mesa's drivers forget which buffer takes values when another one goes, and Filament, which
    // doesn't notice, would send the next values nowhere. After this one both know of none.
    _engine.destroy(Package("canvasPlain").createInstance());
}

}  // namespace Engine::Gpu

#include "engine/render/Material.h"

namespace Engine {

bool Material::Has(std::string_view property) const {
    return Find(property) != nullptr;
}

float Material::Number(std::string_view property) const {
    const SurfaceProperty* found = Find(property);
    if (!found || found->IsColor) return 0;
    return _values.Number(property).value_or(found->Default.R);
}

Color Material::Shade(std::string_view property) const {
    const SurfaceProperty* found = Find(property);
    if (!found || !found->IsColor) return {};
    return _values.Shade(property).value_or(found->Default);
}

void Material::Set(std::string_view property, float value) {
    const SurfaceProperty* found = Find(property);
    if (found && !found->IsColor) _values.Set(property, value);
}

void Material::Set(std::string_view property, Color value) {
    const SurfaceProperty* found = Find(property);
    if (found && found->IsColor) _values.Set(property, value);
}

void Material::SetColorPicture(Share<Picture> picture) {
    _colorPicture = std::move(picture);
    ++_revision;
}

void Material::SetSurfacePicture(Share<Picture> picture) {
    _surfacePicture = std::move(picture);
    ++_revision;
}

void Material::SetTexture(TextureId texture) {
    _texture = texture;
    ++_revision;
}

const SurfaceProperty* Material::Find(std::string_view property) const {
    for (const SurfaceProperty& known : PropertiesOf(_surface))
        if (known.Name == property) return &known;
    return nullptr;
}

}  // namespace Engine

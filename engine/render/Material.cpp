/*
 * Loads materials from JSON and guards access to their properties. The surface decides which
 * properties exist and whether each is a colour or a number; every named read or write looks that
 * up first. A material stores only the values that were set, and the surface's defaults fill in
 * for the rest.
 */
#include "engine/render/Material.h"

#include "engine/assets/Assets.h"
#include "engine/assets/DataReference.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"

namespace Engine {
namespace {

// What a file may contain, under these member names. One that names no surface gets World.
struct MaterialFile {
    Engine::Surface Surface = Engine::Surface::World;
    Share<Engine::Picture> Picture;
    Share<Engine::Picture> SurfacePicture;
    PropertyValues Values;

    BOOST_DESCRIBE_CLASS(MaterialFile, (), (Surface, Picture, SurfacePicture, Values), (), ())
};

Share<Material> MakeMaterial(const std::string& text, const std::filesystem::path& path) {
    MaterialFile file;
    JsonReader reader;
    // A misspelt member thus fails the load instead of being passed over.
    reader.RejectsUnknownMembers = true;
    ReadJson(file, ParseContent(text, path.string()), reader);
    Share<Material> material = MakeShare<Material>(file.Surface, path.stem().string());
    for (const PropertyValues::Entry& entry : file.Values.All()) {
        // Checked here because Set ignores unknown names without a word.
        if (!material->Has(entry.Name)) reader.Fail("the surface has no " + entry.Name);
        // An entry holds a plain number in the red channel of its value.
        if (entry.IsColor)
            material->Set(entry.Name, entry.Value);
        else
            material->Set(entry.Name, entry.Value.R);
    }
    material->SetColorPicture(file.Picture);
    material->SetSurfacePicture(file.SurfacePicture);
    return material;
}

// Only the text is read on another thread: the pictures that it names are assets too.
const bool isRegistered = Assets::Register(
    std::string(Material::Kind), [](const std::filesystem::path& path) -> Assets::Finish {
        // The returned function carries its own copies of text and path, as it runs after this one
        // has ended.
        return [text = Files::Read(path), path] { return MakeMaterial(text, path); };
    });

}  // namespace

// The values are the copy's own, so setting one later leaves the original as it was; both hold the
// same pictures until one is given another.
Share<Material> Material::Copy() const {
    Share<Material> copy = MakeShare<Material>(_surface, Name);
    copy->_values = _values;
    copy->_colorPicture = _colorPicture;
    copy->_surfacePicture = _surfacePicture;
    copy->_texture = _texture;
    return copy;
}

bool Material::Has(std::string_view property) const {
    return Find(property) != nullptr;
}

// A name that is unknown or belongs to a colour gives 0; a number that was never set gives the
// surface's default.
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

// Does nothing if the surface lacks the property or has it as a colour, so code can set a value
// without knowing the surface.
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
    // Counts up even when the same picture is set again.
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

// Null if the surface has no such property. Names must match exactly, case included.
const SurfaceProperty* Material::Find(std::string_view property) const {
    for (const SurfaceProperty& known : PropertiesOf(_surface))
        if (known.Name == property) return &known;
    return nullptr;
}

}  // namespace Engine

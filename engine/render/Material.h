#pragma once

#include <string>

#include "engine/assets/Picture.h"
#include "engine/base/Share.h"
#include "engine/render/PropertyValues.h"
#include "engine/render/Surface.h"
#include "engine/render/Textures.h"

namespace Engine {

/// What a part of a mesh is made of. Its values stay readable whether or not anything is drawn. A
/// file says
///     { "Surface": "Paint", "Picture": "models/bike/liveries/Emberline", "Values": { "_Gloss": 0.7
///     } }
class Material : public Asset {
public:
    static constexpr std::string_view Kind = "Material";

    explicit Material(Engine::Surface surface = Engine::Surface::World, std::string name = {})
        : Name(std::move(name)), _surface(surface) {}

    std::string Name;  // liveries, tyres and numbers are found by parts of it

    Engine::Surface Surface() const { return _surface; }
    Share<Material> Copy() const;

    /// Whether the surface has such a property at all.
    bool Has(std::string_view property) const;
    /// 0 and white when it has none of this name.
    float Number(std::string_view property) const;
    Color Shade(std::string_view property) const;
    /// A property that the surface does not have is left out.
    void Set(std::string_view property, float value);
    void Set(std::string_view property, Color value);

    const Share<Picture>& ColorPicture() const { return _colorPicture; }
    void SetColorPicture(Share<Picture> picture);
    /// Roughness in green, metal share in blue.
    const Share<Picture>& SurfacePicture() const { return _surfacePicture; }
    void SetSurfacePicture(Share<Picture> picture);
    /// In place of the colour picture: what a camera draws, for one.
    TextureId Texture() const { return _texture; }
    void SetTexture(TextureId texture);

    const PropertyValues& Values() const { return _values; }
    std::uint32_t Revision() const { return _revision + _values.Revision(); }

private:
    const SurfaceProperty* Find(std::string_view property) const;

    Engine::Surface _surface;
    PropertyValues _values;  // where they differ from the surface's own
    Share<Picture> _colorPicture;
    Share<Picture> _surfacePicture;
    TextureId _texture = TextureId::None;
    std::uint32_t _revision = 1;
};

}  // namespace Engine

#pragma once

#include <boost/describe/enum.hpp>
#include <cstdint>
#include <vector>

#include "engine/assets/Mesh.h"
#include "engine/base/LinkedList.h"
#include "engine/base/Share.h"
#include "engine/render/Effects.h"
#include "engine/render/Material.h"
#include "engine/render/PropertyValues.h"

namespace Engine {

/// One mesh that stands in the world while it is in World::Figures.
class Figure : public Link {
public:
    Share<Engine::Mesh> Mesh;
    std::vector<Share<Material>>
        Materials;             // one a part of the mesh; the last one serves further parts
    PropertyValues Overrides;  // win over the materials
    Matrix4 Place;
    std::vector<Matrix4> Bones;  // of a skinned mesh: from rest to the pose, in the mesh's space
    int Layer = 0;               // 0 to 31
    bool IsShown =
        true;  // off, it can still cast its shadow: a simple body for one with many triangles
    bool CastsShadow = true;
    bool TakesShadow = true;
    float Opacity = 1;  // less lets through what lies behind, as through a fine grid

    /// Drawn by some camera in the last frame. Stays true when nothing is drawn at all.
    bool IsSeen = true;

    std::uint64_t Id() const { return _id; }
    Box WorldBounds() const { return Mesh ? Mesh->Bounds().In(Place) : Box(); }

private:
    static std::uint64_t NextId();
    std::uint64_t _id = NextId();
};

constexpr float UsualAspect = 9.0f / 16;  // width to height

/// How far a lens sees up from its middle, a metre away. Its angle in degrees, from top to bottom,
/// is meant for a picture of one shape: a narrower one shows as much from side to side.
float LensReach(float fieldOfView, float aspect, float meantAspect = UsualAspect);

/// What a camera sees and where it is shown.
class View : public Link {
public:
    Matrix4 Place;
    float FieldOfView = 60;  // degrees, for pictures of this shape: see LensReach
    float MeantAspect = UsualAspect;
    float Focus = 0;    // metres ahead, where that stands which it looks at
    float Near = 0.1f;  // metres
    float Far = 1000;
    std::uint32_t SeesLayers = ~0u;  // a bit a layer; 0 draws nothing
    Vector2 ViewportMin{0, 0};       // shares of the screen, from the bottom left
    Vector2 ViewportMax{1, 1};
    int Order = 0;  // later ones are drawn over earlier ones
    bool DrawsShadows = true;
    /// Shown there in place of the screen, if set. Made by Renderer::CreateTarget.
    TextureId Target = TextureId::None;

    Vector3 FocusPoint() const { return Place.Position() + Place.Column(2).Normalized() * Focus; }
    /// From the world to -1 … 1, y up.
    Matrix4 ToClip(float aspect) const;
};

/// A small light: a lamp, a screen's glow. The two that matter most in a frame are shown.
class Lamp : public Link {
public:
    Vector3 Position;
    Color Shade;
    float Intensity = 1;  // how light a white surface a metre away gets
};

struct SunLight {
    Quaternion Rotation = Quaternion::Euler(38, -130, 0);  // shines forward
    float Temperature = 5000;                              // kelvin
    float Intensity = 1;
    float ShadowStrength = 0.85f;  // 0 to 1
    bool CastsShadows = true;
};

enum class FogMode { None, Linear, Exponential, ExponentialSquared };
BOOST_DESCRIBE_ENUM(FogMode, None, Linear, Exponential, ExponentialSquared)

struct FogSettings {
    FogMode Mode = FogMode::None;
    Color Shade{0.80f, 0.80f, 0.80f, 1};
    float Density = 0.002f;  // a metre, for the exponential ones
    float Start = 0;         // metres, for the linear one
    float End = 600;
};

/// All that cameras can see. Plain values: they are the same whether or not there is a display.
class World {
public:
    LinkedList<Figure> Figures;
    LinkedList<View> Views;
    LinkedList<Lamp> Lamps;
    Engine::Effects Effects;
    SunLight Sun;
    FogSettings Fog;
    Share<Material> Sky;  // of Surface::Sky; none shows the fog's colour
    Color AmbientFromAbove{0.52f, 0.58f, 0.68f, 1};
    Color AmbientFromBelow{0.40f, 0.36f, 0.34f, 1};
    /// How light two long lamps are that only paint, metal and glass mirror. Without them they
    /// mirror trees and the sky.
    float StudioLamps = 0;
    Color Edges{0, 0, 0, 0};  // laid over the left and the right of the screen's pictures

    /// The game's own.
    static World& Main();
};

/// The colour of something that glows at this temperature, the brightest channel at 1.
Color ColorOfTemperature(float kelvin);

}  // namespace Engine

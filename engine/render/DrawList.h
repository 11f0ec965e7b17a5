#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Matrix4.h"
#include "engine/base/PackedColor.h"
#include "engine/base/Vector2.h"
#include "engine/render/Textures.h"

namespace Engine {

/// How a batch is drawn. What the last fields of its vertices mean depends on it.
enum class DrawKind : std::uint8_t {
    /// A picture, or a plain area without one, with edges that are smooth in any pose: see Edge.
    Picture,
    /// From a distance field in an R8 texture: 0.5 is the outline, more is inside.
    Glyph,
    /// A body with depth, lit softly from above: see Normal.
    Solid,
};

/// The outline of a box with round corners, so that panels, buttons and their shadows are sharp at
/// any size without art. Let the corners reach a unit beyond the box, and `FromCenter` with them,
/// or the outer half of the smooth edge is lost. A slanted box has slanted positions only.
struct DrawEdge {
    Vector2 FromCenter;  // of this vertex, in canvas units
    Vector2 HalfSize;    // of the box; 0 has no outline and fills its triangles
    float Radius = 0;    // of the corners
    float Softness = 0;  // width of the fade across the outline; 0 is one pixel, as for cards
};

/// Of a Glyph, in shares of the field's spread.
struct DrawStroke {
    float Weight = 0;    // above 0 bolder, below 0 lighter, -1 to 1
    float Softness = 0;  // 0 is one pixel; more gives shadows and glows
};

/// One corner. Its colour is as seen on the screen, opacity included. A gradient is a colour per
/// corner; for more than two keys, cut the area at the keys.
struct DrawVertex {
    Vector3 Position;  // canvas space
    Vector2 TexCoord;  // 0 to 1, from the picture's top left
    PackedColor Tint;
    union {
        DrawEdge Edge{};
        DrawStroke Stroke;
        Vector3 Normal;
    };
};

/// A mask. What lies outside its rectangle is not drawn, however mask and content are turned.
struct DrawClip {
    Matrix4 FromCanvas;  // canvas space to the mask's own
    Vector2 Min;
    Vector2 Max;
    int Outer = -1;  // the mask around this one, in DrawList::Clips; both clip
};

/// What a material makes of a Picture: see Surface::Element. Numbers go from 0, which changes
/// nothing, to 1.
struct DrawEffect {
    float Greyness = 0;
    float Flash = 0;        // towards white
    float Shine = 0;        // where a slanted light is on its way over the picture
    bool IsGraded = false;  // what a camera drew looks as on the screen: materials/grade.glsl

    friend bool operator==(const DrawEffect&, const DrawEffect&) = default;
};

/// Triangles that are drawn together. A new one is needed only where one of these fields changes.
struct DrawBatch {
    DrawKind Kind = DrawKind::Picture;
    TextureId Texture = TextureId::None;
    int Clip = -1;  // in DrawList::Clips
    DrawEffect Effect;
    std::uint32_t FirstIndex = 0;
    std::uint32_t IndexCount = 0;

    bool LooksLike(const DrawBatch& other) const {
        return Kind == other.Kind && Texture == other.Texture && Clip == other.Clip &&
               Effect == other.Effect;
    }
};

/// What one canvas shows: triangles seen from both sides, later ones over earlier ones.
struct DrawList {
    std::vector<DrawVertex> Vertices;
    std::vector<std::uint32_t> Indices;  // three a triangle
    std::vector<DrawBatch> Batches;      // in drawing order
    std::vector<DrawClip> Clips;
    /// Count up after every change; a list that stays the same is not sent to the screen again.
    std::uint64_t Revision = 0;
    /// Tells it from lists that stood at the same address before.
    std::uint64_t Id = NextId();

    void Clear() {
        Vertices.clear();
        Indices.clear();
        Batches.clear();
        Clips.clear();
        ++Revision;
    }
    /// Continues the last batch, or begins one where something changes. `corners` go round.
    void AddQuad(const DrawVertex (&corners)[4], const DrawBatch& look);

private:
    static std::uint64_t NextId();
};

/// Takes the canvases of a frame, the lowest first. The list may change or go after the call.
class ICanvasPainter {
public:
    virtual ~ICanvasPainter() = default;

    /// `toClip` leads from canvas space to -1 … 1 on the screen, y up, with the perspective of the
    /// canvas's camera if it has one; PixelsToClip serves a canvas that lies on the screen.
    virtual void Draw(const DrawList& list, const Matrix4& toClip) = 0;
};

/// From screen pixels, counted from the bottom left.
Matrix4 PixelsToClip(float width, float height);

/// A component that is drawn with the canvas it stands under, in sibling order: meshes, particles.
class ICanvasPart {
public:
    virtual ~ICanvasPart() = default;
    virtual void AddTo(DrawList& list, const Matrix4& toCanvas, float opacity, int clip) const = 0;
};

}  // namespace Engine

/*
 * Judges by the first batch and the first four vertices alone whether a canvas covers the screen.
 * The quad must be untextured, unmasked, opaque and sharp-edged, and its box, without the margin
 * around it, must reach both ends of each axis in clip space. Whatever does not meet these tests
 * counts as not covering.
 */
#include "engine/render/Covering.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr float Tolerance = 1e-3f;  // of half the screen: about half a pixel

bool IsFull(const DrawVertex& corner) {
    return corner.Tint.A == 255 && corner.Edge.Radius == 0 && corner.Edge.Softness == 0;
}

/// Of a box's side, how much lies within its edge: the corners reach a little beyond it.
float ShareInside(float halfSize, float fromCenter) {
    // For a half size of 100 and a corner at 101 this gives about 0.99. Without an outline the
    // triangles are filled to their corners, hence 1.
    return halfSize > 0 ? halfSize / std::abs(fromCenter) : 1;
}

}  // namespace

bool HidesAllBehind(const DrawList& canvas, const Matrix4& toClip) {
    // These entries make w depend on the position, which is perspective; PixelsToClip leaves them
    // at 0.
    const bool hasDepth = toClip.M[3] != 0 || toClip.M[7] != 0 || toClip.M[11] != 0;
    if (hasDepth || canvas.Batches.empty() || canvas.Vertices.size() < 4) return false;
    const DrawBatch& lowest = canvas.Batches.front();
    const bool isPlain = lowest.Kind == DrawKind::Picture && lowest.Texture == TextureId::None;
    if (!isPlain || lowest.Clip >= 0) return false;
    if (!std::all_of(canvas.Vertices.begin(), canvas.Vertices.begin() + 4, IsFull)) return false;

    const auto place = [&](int i) { return toClip.TransformPoint(canvas.Vertices[i].Position); };
    const Vector3 low = place(0), high = place(2);
    // A turned quad can span the screen from corner to corner and still leave gaps.
    const bool isUpright =
        std::abs(place(3).X - low.X) < Tolerance && std::abs(place(1).Y - low.Y) < Tolerance;
    const DrawEdge& edge = canvas.Vertices[2].Edge;
    const auto fills = [](float from, float to, float share) {
        const float middle = (from + to) / 2;
        const float half = (to - from) / 2 * share;
        // From -1.01 to 1.01 with a share of 0.99, half is about 1, which passes. A mirrored quad
        // has a negative half and fails.
        return middle - half < Tolerance - 1 && middle + half > 1 - Tolerance;
    };
    return isUpright && fills(low.X, high.X, ShareInside(edge.HalfSize.X, edge.FromCenter.X)) &&
           fills(low.Y, high.Y, ShareInside(edge.HalfSize.Y, edge.FromCenter.Y));
}

}  // namespace Engine

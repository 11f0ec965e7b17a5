/*
 * Collects coloured lines and shows each as a thin quad turned towards the main camera. The shapes
 * are broken up into calls of AddLine, and Prepare writes the whole list into
 * World::Main().Effects without emptying it, so a line goes on showing until Clear. Disabling the
 * component clears the list too, so lines have to be added again afterwards.
 */
#include "engine/render/WorldLines.h"

#include <cmath>
#include <numbers>

#include "engine/render/Camera.h"
#include "engine/render/EffectMaterials.h"
#include "engine/render/World.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(WorldLines);

}  // namespace

void WorldLines::OnDisabled() {
    Leave();
    Clear();
}

void WorldLines::AddSphere(Vector3 center, float radius, Color color) {
    constexpr int Sides = 12;
    const Vector3 axes[] = {Vector3::Right, Vector3::Up, Vector3::Forward};
    // Each ring lies in the plane of two neighbouring axes, the last one wrapping round to the
    // first. A sphere costs 3 × 12 = 36 lines, and side 12 comes back to side 0 to close the ring.
    for (int ring = 0; ring < 3; ++ring) {
        const auto place = [&](int side) {
            const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(side) / Sides;
            return center +
                   (axes[ring] * std::cos(angle) + axes[(ring + 1) % 3] * std::sin(angle)) * radius;
        };
        for (int side = 0; side < Sides; ++side)
            AddLine(place(side), place(side + 1), color);
    }
}

void WorldLines::AddBox(const Pose& place, const Box& box, Color color) {
    const Vector3 half = box.Size() * 0.5f;
    const Vector3 axes[] = {Vector3::Right * half.X, Vector3::Up * half.Y,
                            Vector3::Forward * half.Z};
    // Four edges run along each axis; the two signs pick which, by moving the middle along the
    // other two axes. That makes twelve lines. The ends are worked out in the box's own space and
    // only then moved by `place`, so a turned box keeps its shape.
    for (int axis = 0; axis < 3; ++axis)
        for (const float first : {-1.0f, 1.0f})
            for (const float second : {-1.0f, 1.0f}) {
                const Vector3 middle =
                    box.Center() + axes[(axis + 1) % 3] * first + axes[(axis + 2) % 3] * second;
                AddLine(place.ToWorld(middle - axes[axis]), place.ToWorld(middle + axes[axis]),
                        color);
            }
}

void WorldLines::AddCube(Vector3 center, float edge, Color color) {
    const Vector3 half = Vector3{edge, edge, edge} * 0.5f;
    AddBox({.Position = center}, {-half, half}, color);
}

void WorldLines::Prepare() {
    const Camera* camera = Camera::Main();
    if (_lines.empty() || !camera) return;
    Effects& effects = World::Main().Effects;
    effects.Begin(TrailMaterial(), GetObject().Layer());
    const Vector3 viewer = camera->GetObject().Position();
    for (const Line& line : _lines) {
        // The side is at right angles both to the line and to the way to the viewer, measured from
        // the line's start. Half the width goes to either side.
        const Vector3 side =
            Cross(line.To - line.From, viewer - line.From).Normalized() * (Width / 2);
        // Only v changes, from 0 to 1 across the line; u stays in the middle, so the texture
        // doesn't vary along it.
        const auto corner = [&](Vector3 place, float v) {
            return EffectVertex{
                .Position = place, .TexCoord = {0.5f, v}, .Tint = line.Tint, .Offset = {}};
        };
        effects.AddQuad({corner(line.From - side, 0), corner(line.From + side, 1),
                         corner(line.To + side, 1), corner(line.To - side, 0)});
    }
}

}  // namespace Engine

/*
 * The arithmetic behind the world's plain values: numbers for figures, the matrix from the world
 * to a view's picture, the one shared World and the colour of a glowing body. View::ToClip takes
 * its scale from LensReach, so both agree on how narrow pictures widen.
 */
#include "engine/render/World.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Angle.h"

namespace Engine {

std::uint64_t Figure::NextId() {
    static std::uint64_t last = 0;
    return ++last;
}

float LensReach(float fieldOfView, float aspect, float meantAspect) {
    // At half the meant aspect the reach doubles, so the width seen, reach times aspect, stays the
    // same. Wider pictures keep the height instead.
    return std::tan(fieldOfView * 0.5f * RadiansPerDegree) * std::max(meantAspect / aspect, 1.0f);
}

Matrix4 View::ToClip(float aspect) const {
    const float height = 1 / LensReach(FieldOfView, aspect, MeantAspect);
    const float depth = Far - Near;
    Matrix4 lens;
    // Written column by column. The 1 puts the distance ahead into w; after the division by it,
    // Near lands at -1 and Far at 1.
    lens.M = {height / aspect,
              0,
              0,
              0,  //
              0,
              height,
              0,
              0,  //
              0,
              0,
              (Far + Near) / depth,
              1,  //
              0,
              0,
              -2 * Far * Near / depth,
              0};
    // Only where the camera stands and looks counts, not its size.
    const Vector3 right = Place.Column(0).Normalized();
    const Vector3 up = Place.Column(1).Normalized();
    const Vector3 forward = Place.Column(2).Normalized();
    const Vector3 at = Place.Position();
    Matrix4 fromWorld;
    // The axes have length 1 and stand at right angles, so laying them out as rows undoes the
    // rotation, and the dot products undo the position.
    fromWorld.M = {right.X,         up.X,         forward.X,         0,  //
                   right.Y,         up.Y,         forward.Y,         0,  //
                   right.Z,         up.Z,         forward.Z,         0,  //
                   -Dot(right, at), -Dot(up, at), -Dot(forward, at), 1};
    return lens * fromWorld;
}

World& World::Main() {
    static World world;
    return world;
}

Color ColorOfTemperature(float kelvin) {
    // A fit to the colours of a glowing body, as seen on the screen.
    const float hundreds = std::clamp(kelvin, 1000.0f, 40000.0f) / 100;
    const auto share = [](float value) { return std::clamp(value / 255, 0.0f, 1.0f); };
    Color color;
    color.R = hundreds <= 66 ? 1 : share(329.698727f * std::pow(hundreds - 60, -0.1332047592f));
    color.G = hundreds <= 66 ? share(99.4708026f * std::log(hundreds) - 161.1195682f)
                             : share(288.1221695f * std::pow(hundreds - 60, -0.0755148492f));
    // Up to 1900 K blue is 0, which also keeps the logarithm away from 0 at 1000 K. At 5000 K the
    // result is about 1, 0.89, 0.81.
    color.B = hundreds >= 66   ? 1
              : hundreds <= 19 ? 0
                               : share(138.5177312f * std::log(hundreds - 10) - 305.0447927f);
    return color;
}

}  // namespace Engine

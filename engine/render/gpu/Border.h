#pragma once

#include <math/mat4.h>
#include <math/vec3.h>
#include <math/vec4.h>

#include "engine/base/Color.h"
#include "engine/base/Matrix4.h"

// The game has x to the right, Filament to the left. Here, and only here, the one becomes the
// other.
namespace Engine::Gpu {

inline filament::math::float3 Mirrored(Vector3 v) {
    return {-v.X, v.Y, v.Z};
}

inline filament::math::mat4f Unmirrored(const Matrix4& m) {
    filament::math::mat4f result;
    for (int column = 0; column < 4; ++column)
        for (int row = 0; row < 4; ++row)
            result[column][row] = m.M[column * 4 + row];
    return result;
}

inline filament::math::mat4f Mirrored(const Matrix4& m) {
    filament::math::mat4f result = Unmirrored(m);
    for (int i = 1; i < 4; ++i) {
        result[0][i] = -result[0][i];
        result[i][0] = -result[i][0];
    }
    return result;
}

inline filament::math::float4 Numbers(Color c) {
    return {c.R, c.G, c.B, c.A};
}

/// The light that a colour on the screen stands for; see materials/light.glsl.
inline filament::math::float3 Light(Color c) {
    return {c.R * c.R, c.G * c.G, c.B * c.B};
}

}  // namespace Engine::Gpu

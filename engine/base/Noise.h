#pragma once

#include "engine/base/Vector2.h"

namespace Engine {

/// Smooth noise over the plane, from 0 to 1 and mostly near 0.5; its hills are about one unit wide.
/// The same point always gives the same value, and whole coordinates give 0.5.
float SmoothNoise(Vector2 point);

}  // namespace Engine

#pragma once

#include "engine/base/Vector3.h"

namespace Engine {

/// Which way the device is held: what it feels of gravity, in g. X points to the right of the
/// screen and Y to its top, so that a phone held upright feels (0, -1, 0). A computer has none and
/// reports nothing; scripts and tests tilt one.
class Accelerometer {
public:
    static Vector3 Acceleration() { return _acceleration; }
    static void Report(Vector3 acceleration) { _acceleration = acceleration; }

private:
    static inline Vector3 _acceleration;
};

}  // namespace Engine

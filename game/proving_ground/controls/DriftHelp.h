#pragma once

#include <cmath>

#include "game/driving/controllers/CarController.h"

namespace Zelvic {

/// How far a car that slides forward is steered toward where it goes, -1 to 1.
inline float DriftHelp(const CarController* car) {
    constexpr float LeastSpeed = 1;  // m/s
    if (!car || car->CurrentSpeed() <= LeastSpeed || std::abs(car->VelocityAngle()) >= 90) return 0;
    return car->VelocityAngle() / 90;
}

}  // namespace Zelvic

#pragma once

namespace Engine {

constexpr float StandardGravity = 9.81f;   // m/s²
constexpr float KilometresPerHour = 3.6f;  // in a m/s

}  // namespace Engine

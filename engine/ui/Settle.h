#pragma once

namespace Engine {

/// A value on its way to another: it starts fast and settles, on unscaled time. `seconds` is when
/// two thirds of the way are done.
float Settle(float from, float to, float seconds);

}  // namespace Engine

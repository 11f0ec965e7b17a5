#pragma once

#include <string_view>

#include "engine/base/Color.h"

namespace Orvane::Utils {

/// "#RGB", "RRGGBB" or "RRGGBBAA", with or without the sign; what follows doesn't count. Fails for
/// any other text.
Engine::Color HexToColor(std::string_view hex);

}  // namespace Orvane::Utils

#pragma once

#include <string_view>

#include "engine/ui/RectTransform.h"

namespace Orvane {

/// Of any open scene, by a path that begins with the name of an object at its top. None when it is
/// not there.
Engine::RectTransform* FindElement(std::string_view path);

}  // namespace Orvane

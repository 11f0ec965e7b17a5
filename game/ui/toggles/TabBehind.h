#pragma once

#include "engine/scene/Object.h"
#include "game/ui/toggles/BetterToggle.h"

namespace Orvane {

/// Which tab an object with a CanvasGroup hides at a point of the screen; or none.
BetterToggle* TabBehind(const Engine::Object& cover, Engine::Vector2 place);

}  // namespace Orvane

#pragma once

#include "engine/scene/Object.h"
#include "engine/ui/PointerEvent.h"

namespace Orvane {

/// Hands a tap on to what an object with a CanvasGroup hides there: a tab of the page, or a button
/// of the menu's header or footer. Nothing else of the page hears it.
void TapBehind(const Engine::Object& cover, const Engine::PointerEvent& event);

}  // namespace Orvane

#pragma once

#include "engine/ui/ScrollView.h"

namespace Orvane::Utils {

/// The child of the content that is nearest to the middle of the view; none without children.
Engine::Object* GetClosestItemToCenter(const Engine::ScrollView& scrollView);

/// Brings the target to the middle of the view, or as near as the list's ends let it. Nothing
/// happens without a target, or when everything is seen already.
void ScrollTo(Engine::ScrollView& scrollView, const Engine::Object* target, float scrollDuration);

}  // namespace Orvane::Utils

#pragma once

#include "engine/ui/ScrollView.h"

namespace Orvane::Utils {

/// Its own rectangle when it names none.
const Engine::RectTransform& ViewportOf(const Engine::ScrollView& scrollView);

/// The vertical position at which the target's upper edge stands at the top of the view. One near
/// the end may be below 0, where no list gets to.
float VerticalPositionOf(const Engine::ScrollView& scrollView, const Engine::RectTransform& target);

/// The child of the content that is nearest to the middle of the view. None without children that
/// can be seen.
Engine::Object* GetClosestItemToCenter(const Engine::ScrollView& scrollView);

/// Brings the target to the middle of the view, or as near as the list's ends let it. Nothing
/// happens without a target, or when everything is seen already. Whatever moves the list meanwhile,
/// a finger or another scrolling, takes over.
void ScrollTo(Engine::ScrollView& scrollView, const Engine::Object* target, float scrollDuration);

}  // namespace Orvane::Utils

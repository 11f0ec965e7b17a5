/*
 * Finds the middle of an element in pixels of the screen and asks the canvases what a finger would
 * meet there.
 */
#include "engine/ui/Aim.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/input/Screen.h"
#include "engine/ui/Canvas.h"

namespace Engine {
namespace {

Vector2 MiddleOf(const Object& element) {
    const auto* rect = element.Get<RectTransform>();
    if (!rect) throw Error(fmt::format("{} is no element of the interface", element.Path()));
    return Canvas::ToScreen(*rect, rect->Rect().Center());
}

bool IsOnScreen(Vector2 place) {
    return Rect{{}, Screen::Size()}.Contains(place);
}

}  // namespace

Aim::Aim(const Object& element) : Place(MiddleOf(element)) {
    Met = Engine::IsOnScreen(Place) ? Canvas::HitTest(Place) : nullptr;
    // Something below the element counts as the element, such as a label on a button. A graphic
    // that covers it from elsewhere doesn't.
    IsReached = Met && (&Met->GetObject() == &element || Met->GetObject().IsBelow(element));
}

bool Aim::IsOnScreen(const Object& element) {
    return Engine::IsOnScreen(MiddleOf(element));
}

}  // namespace Engine

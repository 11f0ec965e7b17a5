#include "engine/ui/Aim.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/input/Screen.h"
#include "engine/ui/Canvas.h"

namespace Engine {

Aim::Aim(const Object& element) {
    const auto* rect = element.Get<RectTransform>();
    if (!rect) throw Error(fmt::format("{} is no element of the interface", element.Path()));
    Place = Canvas::ToScreen(*rect, rect->Rect().Center());
    // No finger gets to what has slid off the screen.
    const Vector2 end = Screen::Size();
    const bool isOnScreen = Place.X >= 0 && Place.Y >= 0 && Place.X <= end.X && Place.Y <= end.Y;
    Met = isOnScreen ? Canvas::HitTest(Place) : nullptr;
    IsReached = Met && (&Met->GetObject() == &element || Met->GetObject().IsBelow(element));
}

}  // namespace Engine

#include "engine/ui/Aim.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/ui/Canvas.h"

namespace Engine {

Aim::Aim(const Object& element) {
    const auto* rect = element.Get<RectTransform>();
    if (!rect) throw Error(fmt::format("{} is no element of the interface", element.Path()));
    Place = Canvas::ToScreen(*rect, rect->Rect().Center());
    Met = Canvas::HitTest(Place);
    IsReached = Met && (&Met->GetObject() == &element || Met->GetObject().IsBelow(element));
}

}  // namespace Engine

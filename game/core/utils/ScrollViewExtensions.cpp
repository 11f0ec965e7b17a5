#include "game/core/utils/ScrollViewExtensions.h"

#include <limits>

#include "game/core/timer/CountdownTimer.h"
#include "game/core/utils/MathExtensions.h"

namespace Orvane::Utils {
namespace {

using namespace Engine;

const RectTransform& ViewportOf(const ScrollView& scrollView) {
    return scrollView.Viewport ? *scrollView.Viewport
                               : *scrollView.GetObject().Get<RectTransform>();
}

}  // namespace

Object* GetClosestItemToCenter(const ScrollView& scrollView) {
    const RectTransform& viewport = ViewportOf(scrollView);
    const Vector2 middle = viewport.Rect().Center();
    const Vector3 center = viewport.GetObject().ToWorld({middle.X, middle.Y, 0});

    Object* closest = nullptr;
    float shortest = std::numeric_limits<float>::max();
    for (const Share<Object>& child : scrollView.Content->GetObject().Children()) {
        const Vector3 way = child->Position() - center;
        const float distance = Dot(way, way);
        if (distance >= shortest) continue;
        shortest = distance;
        closest = child.Get();
    }
    return closest;
}

void ScrollTo(ScrollView& scrollView, const Object* target, float scrollDuration) {
    if (!target) return;
    const Rect content = scrollView.Content->Rect();
    const float viewHeight = ViewportOf(scrollView).Size().Y;
    const float hidden = content.Size().Y - viewHeight;
    if (hidden <= 0) return;

    const Vector3 place = scrollView.Content->GetObject().ToLocal(target->Position());
    const float belowTop = content.Max.Y - place.Y;
    const float goal = 1 - Clamp((belowTop - viewHeight / 2) / hidden);
    const float start = scrollView.NormalisedPosition().Y;
    const auto timer = MakeShare<Timer::CountdownTimer>(scrollView, scrollDuration);
    timer->OnTimerUpdate.Add(scrollView, [&scrollView, timer = timer.Get(), start, goal] {
        const float passed = 1 - timer->Progress();
        const float eased = passed * passed * (3 - 2 * passed);
        scrollView.SetVerticalPosition(start + eased * (goal - start));
    });
    timer->Start();
}

}  // namespace Orvane::Utils

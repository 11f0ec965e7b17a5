#include "game/core/utils/ScrollViewExtensions.h"

#include <limits>

#include "game/core/timer/CountdownTimer.h"
#include "game/core/utils/MathExtensions.h"

namespace Orvane::Utils {

using namespace Engine;

const RectTransform& ViewportOf(const ScrollView& scrollView) {
    return scrollView.Viewport ? *scrollView.Viewport
                               : *scrollView.GetObject().Get<RectTransform>();
}

float VerticalPositionOf(const ScrollView& scrollView, const RectTransform& target) {
    const RectTransform& content = *scrollView.Content;
    const float hidden = content.Size().Y - ViewportOf(scrollView).Size().Y;
    if (hidden <= 0) return 1;
    const Vector3 top = target.GetObject().ToWorld({0, target.Rect().Max.Y, 0});
    return 1 - (content.Rect().Max.Y - content.GetObject().ToLocal(top).Y) / hidden;
}

Object* GetClosestItemToCenter(const ScrollView& scrollView) {
    const RectTransform& viewport = ViewportOf(scrollView);
    const Vector2 middle = viewport.Rect().Center();
    const Vector3 center = viewport.GetObject().ToWorld({middle.X, middle.Y, 0});

    Object* closest = nullptr;
    float shortest = std::numeric_limits<float>::max();
    for (const Share<Object>& child : scrollView.Content->GetObject().Children()) {
        if (!child->IsActive()) continue;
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

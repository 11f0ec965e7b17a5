/*
 * Works out where things stand in a scroll view and moves it there. Points are carried through
 * world space between the target, the viewport and the content, and then turned into a vertical
 * position where 1 is the top and 0 the bottom. The part of the content that doesn't fit the view
 * is the divisor, so each calculation leaves early when there is none.
 */
#include "game/core/utils/ScrollViewExtensions.h"

#include <cmath>
#include <limits>

#include "engine/animation/Tweens.h"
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
    // With content 1000 high, a view of 400 and the target's edge 150 below the top, 600 is hidden
    // and the result is 1 - 150 / 600 = 0.75.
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
        // The squared distance orders the children just as well and needs no root.
        const float distance = Dot(way, way);
        if (distance >= shortest) continue;
        shortest = distance;
        closest = child.Get();
    }
    return closest;
}

void ScrollTo(ScrollView& scrollView, const Object* target, float scrollDuration) {
    if (!target) return;
    // An earlier scroll and leftover velocity must end first, or they could pass for somebody
    // else's move in the check below.
    Tweens::Stop(scrollView);
    scrollView.Velocity = {};
    const Rect content = scrollView.Content->Rect();
    const float viewHeight = ViewportOf(scrollView).Size().Y;
    const float hidden = content.Size().Y - viewHeight;
    if (hidden <= 0) return;

    const Vector3 place = scrollView.Content->GetObject().ToLocal(target->Position());
    const float belowTop = content.Max.Y - place.Y;
    // Half the view is taken off to centre the target: 500 below the top, with a view of 400 and
    // 600 hidden, gives 1 - 300 / 600 = 0.5. The clamp keeps targets near an end within the list.
    const float goal = 1 - Clamp((belowTop - viewHeight / 2) / hidden);
    if (scrollDuration <= 0) return scrollView.SetVerticalPosition(goal);
    const float start = scrollView.NormalisedPosition().Y;
    Tweens::Change(scrollView, start, goal, scrollDuration,
                   [&scrollView, last = start, isTakenOver = false](float position) mutable {
                       constexpr float Rounding = 0.0001f;
                       // A position other than the one left by the last step means something else
                       // moved the list. The flag stays set, so the remaining steps do nothing.
                       isTakenOver |= std::abs(scrollView.NormalisedPosition().Y - last) > Rounding;
                       if (isTakenOver) return;
                       scrollView.SetVerticalPosition(position);
                       // Read back rather than copied from the argument, so that the comparison
                       // uses what the view really reports.
                       last = scrollView.NormalisedPosition().Y;
                   },
                   {.Ease = [](float t) { return t * t * (3 - 2 * t); }, .IsUnscaled = true});
}

}  // namespace Orvane::Utils

/*
 * Scrolls a vertical list smoothly to a given section, first ending any earlier glide and the
 * list's own coasting so that neither competes for the position.
 */
#include "game/ui/scroll/ScrollToCategory.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/core/utils/ScrollViewExtensions.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(ScrollToCategory);

constexpr float Top = 1;

}  // namespace

void ScrollToCategory::ScrollTo(Engine::Ref<Engine::Object> target) {
    if (!target || !_scrollRect || !_scrollRect->Content) return;
    _way.Stop();
    _scrollRect->Velocity = {};
    const float viewHeight = Utils::ViewportOf(*_scrollRect).Size().Y;
    // Content that fits has no way to travel, so it goes straight to the top.
    if (_scrollRect->Content->Size().Y <= viewHeight) return _scrollRect->SetVerticalPosition(Top);
    // The glide takes 1 / _scrollSpeed seconds however far the section is: 0.1 at a speed of 10.
    _way = Engine::Tweens::Change(
        *_scrollRect, _scrollRect->NormalisedPosition().Y,
        Utils::Clamp(Utils::VerticalPositionOf(*_scrollRect, Engine::RectTransform::Of(*target))),
        1 / _scrollSpeed,
        [view = _scrollRect](float position) { view->SetVerticalPosition(position); },
        {.Ease = [](float t) { return t * t * (3 - 2 * t); }, .Owner = this});
}

}  // namespace Orvane

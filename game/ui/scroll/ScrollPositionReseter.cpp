/*
 * Glides a vertical list from wherever it is to its top, replacing a glide already under way.
 */
#include "game/ui/scroll/ScrollPositionReseter.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "engine/ui/Layout.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(ScrollPositionReseter);

}  // namespace

void ScrollPositionReseter::ResetScrollPosition() {
    if (!_scrollRect || !_scrollRect->Content) return;
    // The starting position is a share of the content's height, so the layout has to be up to date
    // before it is read.
    Engine::Layout::Rebuild(*_scrollRect->Content);
    _scrollRect->Velocity = {};
    _way.Stop();
    _way = Engine::Tweens::Change(
        *_scrollRect, _scrollRect->NormalisedPosition().Y, 1.0f, _transitionDuration,
        [view = _scrollRect](float position) { view->SetVerticalPosition(position); },
        {.Owner = this});
}

}  // namespace Orvane

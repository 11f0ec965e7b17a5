/*
 * Makes a list seem endless by moving the item at one end to the other while the player scrolls.
 * Initialize must have found a scroll view with one direction before anything happens; it then
 * hooks OnScroll to the view's changes. Each change compares the outermost items with the view's
 * edges and moves at most one of them, keeping child order in step with position. Apart from that,
 * each frame checks whether a coasting list has a new item nearest to the middle.
 */
#include "game/ui/scroll/InfiniteScroll.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "engine/ui/LayoutGroup.h"
#include "game/core/utils/ScrollViewExtensions.h"

namespace Orvane {

using Engine::Along;
using Engine::Axis;
using Engine::Object;
using Engine::RectTransform;
using Engine::Vector2;

namespace {

REGISTER_COMPONENT(InfiniteScroll);

}  // namespace

void InfiniteScroll::OnStarted() {
    if (InitializeOnStart) Initialize();
}

void InfiniteScroll::Initialize() {
    _scrollRect = GetObject().Get<Engine::ScrollView>();
    // The flag keeps a second call from adding the OnScroll handler twice. The early returns leave
    // it unset, so a call made once the view is ready still works.
    if (_isInitialized || !_scrollRect || !_scrollRect->Content) return;
    if (_scrollRect->IsHorizontal && _scrollRect->IsVertical) {
        Engine::Log::Error(
            "InfiniteScroll does not support both horizontal and vertical scrolling. Please "
            "choose one direction.");
        return;
    }
    _axis = _scrollRect->IsHorizontal ? Axis::X : Axis::Y;
    if (const auto* line = Content().Get<Engine::LineLayout>()) _itemSpacing = line->Spacing;
    // The content drifts on as items are moved around it, so a limit at its ends would stop the
    // list.
    _scrollRect->Movement = Engine::ScrollMovement::Unrestricted;
    _lastScrollPosition = Along(_scrollRect->Content->AnchoredPosition(), _axis);
    _scrollRect->Changed.Add(*this, &InfiniteScroll::OnScroll);
    _isInitialized = true;
}

void InfiniteScroll::DisableLayoutGroup() {
    _isLayoutGroupDisabled = true;
    if (auto* line = Content().Get<Engine::LineLayout>()) return line->SetEnabled(false);
    Engine::Log::Warning(GetObject().Path() +
                         ": the content of this InfiniteScroll has no row or column");
}

void InfiniteScroll::OnScroll(Vector2) {
    // The row or column arranges the items until the first scroll. After that it has to be off, or
    // its next pass would undo the places set here.
    if (!_isLayoutGroupDisabled) DisableLayoutGroup();
    const float position = Along(_scrollRect->Content->AnchoredPosition(), _axis);
    const bool movesUp = position > std::exchange(_lastScrollPosition, position);
    if (Content().Children().size() < 2) return;
    // Along y, the first item is the upper one.
    Object& first = *Content().Children().front();
    Object& last = *Content().Children().back();
    Object& left = _axis == Axis::X ? first : last;  // or lower
    Object& right = _axis == Axis::X ? last : first;
    const auto& own = RectTransform::Of(GetObject());
    const float half = Along(own.Size(), _axis) / 2;
    // Only an item wholly out of view is moved. With a view 400 long, half is 200: moving up the
    // axis, the right item goes once its near edge passes 200; moving down, the left one goes once
    // its far edge is below -200.
    if (movesUp && SpanOf(right).Begin > half) {
        PutBefore(right, left);
    } else if (!movesUp && SpanOf(left).End < -half) {
        PutAfter(left, right);
    } else {
        return;
    }
    // Who was first is now last, or the reverse.
    if (movesUp == (_axis == Axis::X)) {
        // Front and back are read as the two ends on the next scroll, so child order has to follow
        // the move. Along x, a list moving right has just had its last item put before the first;
        // along y, one moving down has had its lowest put above the top.
        last.MoveFirst();
    } else {
        first.MoveLast();
    }
}

InfiniteScroll::Span InfiniteScroll::SpanOf(const Object& item) const {
    // Corners pass through world space into this object's space, so items and view share one
    // measure. Subtracting the centre makes the result independent of the view's pivot.
    const auto corners = item.Get<RectTransform>()->WorldCorners();
    const Vector2 middle = RectTransform::Of(GetObject()).Rect().Center();
    const auto place = [&](Engine::Vector3 corner) {
        const Engine::Vector3 local = GetObject().ToLocal(corner);
        return Along(Vector2{local.X, local.Y} - middle, _axis);
    };
    return {place(corners[0]), place(corners[2])};
}

void InfiniteScroll::PutBefore(Object& item, const Object& first) const {
    // The moved item's own length counts here, but in PutAfter that of the item already there.
    // This fits positions that mark where an item begins, or items of equal length. With the first
    // at 0, a length of 100 and a spacing of 10, the item goes to -110.
    const float length = Along(item.Get<RectTransform>()->Size(), _axis);
    Put(item, Along(first.Get<RectTransform>()->AnchoredPosition(), _axis) - length - _itemSpacing);
}

void InfiniteScroll::PutAfter(Object& item, const Object& last) const {
    const float length = Along(last.Get<RectTransform>()->Size(), _axis);
    Put(item, Along(last.Get<RectTransform>()->AnchoredPosition(), _axis) + length + _itemSpacing);
}

void InfiniteScroll::Put(Object& item, float place) const {
    auto& rect = *item.Get<RectTransform>();
    rect.SetAnchoredPosition(With(rect.AnchoredPosition(), _axis, place));
}

void InfiniteScroll::DetectPassedItem() {
    // A drag leaves the previous item as it was, so the first coasting frame after it reports a
    // change that happened under the finger.
    if (!_isInitialized || _isDragged || _scrollRect->Velocity == Vector2{}) return;
    Object* closest = Utils::GetClosestItemToCenter(*_scrollRect);
    if (!closest || _previousClosestItem.Get() == closest) return;
    _previousClosestItem = closest;
    OnItemPassed.Raise();
}

}  // namespace Orvane

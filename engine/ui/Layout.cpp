/*
 * Sizes and places elements whose groups or fitters depend on one another. Mark notes the topmost
 * element that a change can affect, and RebuildMarked later arranges the noted ones from the top
 * down. IsArranging is shared state that keeps the resizing done here from marking elements again.
 */
#include "engine/ui/Layout.h"

#include <vector>

#include "engine/scene/FrameLoop.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {
namespace {

struct LayoutState {
    std::vector<Ref<RectTransform>> Marked;
    bool IsArranging = false;
};
LayoutState& TheLayout() {
    // Never freed, so it can still be used while other statics are destroyed at exit.
    static auto& state = *new LayoutState();
    return state;
}

// Content may change its size by being laid out, and so mark what stands around it.
constexpr int MostRounds = 4;

template <class T>
T* WorkingPart(const RectTransform& rect) {
    // A part that is switched off counts as missing.
    T* part = rect.GetObject().Get<T>();
    return part && part->IsEnabled() ? part : nullptr;
}

bool IsLaidOut(const RectTransform& rect) {
    return WorkingPart<LayoutGroup>(rect) || WorkingPart<ContentFitter>(rect);
}

}  // namespace

// Climbs while the parent is laid out and stops below the first that isn't: for a list in a fitted
// panel on a plain screen, that is the panel.
RectTransform& Layout::RootOf(RectTransform& rect) {
    RectTransform* root = &rect;
    for (RectTransform* above = rect.ParentRect(); above && IsLaidOut(*above);
         above = above->ParentRect())
        root = above;
    return *root;
}

void Layout::Mark(RectTransform& rect) {
    if (TheLayout().IsArranging) return;
    RectTransform& root = RootOf(rect);
    // Neither the element nor its parent is laid out, so there is nothing to arrange.
    if (&root == &rect && !IsLaidOut(rect)) return;
    std::vector<Ref<RectTransform>>& marked = TheLayout().Marked;
    for (const Ref<RectTransform>& other : marked)
        if (other == &root) return;
    marked.push_back(&root);
}

void Layout::SizeChanged(RectTransform& rect) {
    if (!TheLayout().IsArranging && rect.GetObject().IsActiveInScene()) Mark(rect);
}

void Layout::Rebuild(RectTransform& rect) {
    // Restoring the old value lets a Rebuild within another one end without lifting the outer
    // guard.
    const bool wasArranging = TheLayout().IsArranging;
    TheLayout().IsArranging = true;
    // Widths are settled through the whole tree before heights, since a wrapped text gets its
    // height from its width.
    Arrange(rect, Axis::X);
    Arrange(rect, Axis::Y);
    TheLayout().IsArranging = wasArranging;
}

void Layout::RebuildMarked() {
    for (int round = 0; round < MostRounds; ++round) {
        LayoutGroup::MarkChanged();
        // Emptied before the work, so new marks go to the next round; any left after the last
        // round wait for the next call.
        const std::vector<Ref<RectTransform>> marked = std::exchange(TheLayout().Marked, {});
        if (marked.empty()) return;
        for (const Ref<RectTransform>& rect : marked)
            if (rect) Rebuild(*rect);
    }
}

float Layout::WantedSize(RectTransform& rect, Axis axis) {
    if (auto* group = WorkingPart<LayoutGroup>(rect)) return group->ContentSize(axis);
    if (auto* content = rect.GetObject().Get<IContentSize>()) return content->ContentSize(axis);
    return Along(rect.Size(), axis);
}

void Layout::Arrange(RectTransform& rect, Axis axis) {
    const auto* fitter = WorkingPart<ContentFitter>(rect);
    // The own size comes first, as the group then places its children by it, and they are arranged
    // last.
    if (fitter && fitter->Fits(axis)) rect.SetSize(With(rect.Size(), axis, WantedSize(rect, axis)));
    if (auto* group = WorkingPart<LayoutGroup>(rect)) group->Arrange(axis);
    for (const Share<Object>& child : rect.GetObject().Children()) {
        if (!child->IsActive()) continue;
        if (auto* inner = child->Get<RectTransform>()) Arrange(*inner, axis);
    }
}

}  // namespace Engine

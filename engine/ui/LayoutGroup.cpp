/*
 * Turns the active children of a group into rows, columns or grids, and tells how large the group
 * would like to be. Children() sums up each child as a scale, a length and a share of the room;
 * ContentSize adds these up, and Arrange turns them into a start and a length that Put writes to
 * the rectangle. Starts count from the left or the top edge until Put converts them to the upward
 * y of the rectangles. Enabled groups stand in one shared list, which MarkChanged goes through to
 * mark those whose look or arrangement differs from the last one seen.
 */
#include "engine/ui/LayoutGroup.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/ElementTree.h"
#include "engine/ui/LookHash.h"

namespace Engine {
namespace {

// Allocated once and never destroyed, so a group that is disabled while the program shuts down can
// still take itself out.
std::vector<LayoutGroup*>& WorkingGroups() {
    static auto& groups = *new std::vector<LayoutGroup*>();
    return groups;
}

}  // namespace

void LayoutGroup::OnEnabled() {
    WorkingGroups().push_back(this);
    ElementTree::PartsChanged();
    Layout::Mark(RectTransform::Of(GetObject()));
}

void LayoutGroup::OnDisabled() {
    std::erase(WorkingGroups(), this);
}

void LayoutGroup::MarkChanged() {
    for (LayoutGroup* group : WorkingGroups()) {
        const std::uint32_t arrangement = group->GetObject().ArrangementVersion();
        const std::size_t look = group->Look();
        if (arrangement == group->_arrangement && look == group->_look) continue;
        // Stored before marking, so one change marks the group once and not again on the next
        // call.
        group->_arrangement = arrangement;
        group->_look = look;
        Layout::Mark(group->Rect());
    }
}

std::size_t LayoutGroup::Look() const {
    return LookHash::Of(Padding, Align, FillsRoom, CountsScale);
}

std::vector<LayoutGroup::Child> LayoutGroup::Children(Axis axis) const {
    std::vector<Child> children;
    for (const Share<Object>& object : GetObject().Children()) {
        auto* rect = object->IsActive() ? object->Get<RectTransform>() : nullptr;
        if (!rect) continue;
        const Vector3 scale = object->LocalScale();
        const auto* fitter = object->Get<ContentFitter>();
        const bool isFitted = fitter && fitter->IsEnabled() && fitter->Fits(axis);
        // The distance between the anchors is the share: 0.25 to 0.75 gives 0.5, equal anchors
        // give 0, a size of its own. A working fitter on this axis overrules the anchors.
        const float share = isFitted ? 0 : Along(rect->AnchorMax() - rect->AnchorMin(), axis);
        Child child{rect, CountsScale ? Along(Vector2{scale.X, scale.Y}, axis) : 1, 0, share};
        if (isFitted) {
            child.Length = Layout::WantedSize(*rect, axis);
        } else if (share == 0) {
            child.Length = Along(rect->Size(), axis);
        } else if (object->Get<IContentSize>()) {
            // A share gets its length from Arrange later; until then its content counts, so that
            // ContentSize leaves room for it. Without content it counts as 0.
            child.Length = Layout::WantedSize(*rect, axis);
        }
        // Length stays as it is, so the group's wanted size still includes a child that fills the
        // room.
        if (FillsRoom && share == 0) child.Share = 1;
        children.push_back(child);
    }
    return children;
}

float LayoutGroup::Longest(const std::vector<Child>& children) {
    float longest = 0;
    for (const Child& child : children)
        longest = std::max(longest, child.Length * child.Scale);
    return longest;
}

float LayoutGroup::PaddingAlong(Axis axis) const {
    return axis == Axis::X ? Padding.Left + Padding.Right : Padding.Top + Padding.Bottom;
}

float LayoutGroup::Room(Axis axis) const {
    return Along(Rect().Size(), axis) - PaddingAlong(axis);
}

// With a left padding of 10, room for 300, a length of 100 and a share of 0.5, the start is 10 +
// 200 * 0.5 = 110. Vertical shares count from the bottom but starts from the top, hence 1 - Y. A
// length beyond the room makes the spare negative, and a centred line then sticks out evenly on
// both sides.
float LayoutGroup::Begin(Axis axis, float length) const {
    const float spare = Room(axis) - length;
    return axis == Axis::X ? Padding.Left + spare * Align.Share.X
                           : Padding.Top + spare * (1 - Align.Share.Y);
}

// In a width of 400, a start of 10 with a length of 100 becomes 290. The start already holds the
// left padding, which therefore ends up on the right.
float LayoutGroup::Mirrored(Axis axis, float begin, float length) const {
    return Along(Rect().Size(), axis) - begin - length;
}

void LayoutGroup::Put(const Child& child, Axis axis, float begin, float length) {
    RectTransform& rect = *child.Rect;
    // A share keeps its anchors, which tell that it is one; all others get the same, at the top
    // left.
    if (child.Share == 0) {
        const float anchor = axis == Axis::X ? 0 : 1;
        rect.SetAnchors(With(rect.AnchorMin(), axis, anchor), With(rect.AnchorMax(), axis, anchor));
    }
    rect.SetSize(With(rect.Size(), axis, length));

    const Engine::Rect outer = rect.ParentRect()->Rect();
    // The local position is that of the pivot, so this is its distance from the left or bottom
    // edge, in scaled units.
    const float pivot = Along(rect.Pivot(), axis) * length * child.Scale;
    const Vector3 place = rect.GetObject().LocalPosition();
    if (axis == Axis::X) {
        rect.GetObject().SetLocalPosition({outer.Min.X + begin + pivot, place.Y, place.Z});
    } else {
        // The start counts down from the top while y runs up: a top of 50, a start of 10 and a
        // length of 20 put the bottom at 20, and a pivot of 0.5 puts y at 30.
        const float bottom = outer.Max.Y - begin - length * child.Scale;
        rect.GetObject().SetLocalPosition({place.X, bottom + pivot, place.Z});
    }
}

void LayoutGroup::ArrangeAcross(Axis axis) {
    for (const Child& child : Children(axis)) {
        // Put takes unscaled lengths, so the scale is divided out: half of a room of 200 at scale
        // 2 is a length of 50, which covers 100.
        const float length =
            child.Share > 0 ? Room(axis) * child.Share / child.Scale : child.Length;
        Put(child, axis, Begin(axis, length * child.Scale), length);
    }
}

std::size_t LineLayout::Look() const {
    return LookHash::Of(LayoutGroup::Look(), Spacing);
}

float LineLayout::ContentSize(Axis axis) {
    const std::vector<Child> children = Children(axis);
    if (axis != Direction()) return Longest(children) + PaddingAlong(axis);
    float sum = PaddingAlong(axis);
    for (const Child& child : children)
        sum += child.Length * child.Scale;
    // The count is raised to 1 before the subtraction, because an unsigned 0 - 1 would wrap round
    // to a huge number of gaps.
    return sum + Spacing * static_cast<float>(std::max<std::size_t>(children.size(), 1) - 1);
}

void LineLayout::Arrange(Axis axis) {
    if (axis != Direction()) return ArrangeAcross(axis);
    std::vector<Child> children = Children(axis);
    if (children.empty()) return;

    float room = Room(axis) - Spacing * static_cast<float>(children.size() - 1);
    float shares = 0;
    for (const Child& child : children) {
        if (child.Share == 0) room -= child.Length * child.Scale;
        shares += child.Share;
    }
    // Where fixed children already overflow the room, shares shrink to 0 instead of going
    // negative.
    const float spare = std::max(room, 0.0f);
    float sum = Spacing * static_cast<float>(children.size() - 1);
    for (Child& child : children) {
        // Shares that add up to less than 1 leave room over for Align: two of 0.25 in 200 get 50
        // each and 100 stays free. Above 1 they are scaled down: two of 1 get 100 each.
        if (child.Share > 0)
            child.Length = spare * child.Share / std::max(shares, 1.0f) / child.Scale;
        sum += child.Length * child.Scale;
    }
    float begin = Begin(axis, sum);
    for (const Child& child : children) {
        const float length = child.Length * child.Scale;
        // Only the written place is mirrored; the running start goes on from the left.
        Put(child, axis, IsMirrored() ? Mirrored(axis, begin, length) : begin, child.Length);
        begin += length + Spacing;
    }
}

std::size_t HorizontalLayout::Look() const {
    // Hashes the outcome instead of FollowsReading, so a change of reading direction marks the
    // rows that follow it and no others.
    return LookHash::Of(LineLayout::Look(), IsMirrored());
}

bool HorizontalLayout::IsMirrored() const {
    return FollowsReading && Localisation::ReadsFromTheRight();
}

std::size_t GridLayout::Look() const {
    return LookHash::Of(LayoutGroup::Look(), CellSize, Spacing, Columns,
                        Localisation::ReadsFromTheRight());
}

// Gives at least 1, as callers divide by it. A row of n cells has n - 1 gaps, so one spacing is
// added to the room: 320 wide with cells of 100 and gaps of 10 gives 330 / 110 = 3. The 0.01 keeps
// rounding from losing a column that just fits.
int GridLayout::ColumnCount() const {
    if (Columns > 0) return Columns;
    const float step = CellSize.X + Spacing.X;
    return step <= 0 ? 1
                     : std::max(1, static_cast<int>((Room(Axis::X) + Spacing.X + 0.01f) / step));
}

float GridLayout::ContentSize(Axis axis) {
    const int count = static_cast<int>(Children(axis).size());
    const int columns = ColumnCount();
    // Rows are rounded up: 7 children in 3 columns need (7 + 2) / 3 = 3.
    const int cells = axis == Axis::X ? std::min(columns, count) : (count + columns - 1) / columns;
    const float gaps = Along(Spacing, axis) * static_cast<float>(std::max(cells - 1, 0));
    return PaddingAlong(axis) + Along(CellSize, axis) * static_cast<float>(cells) + gaps;
}

void GridLayout::Arrange(Axis axis) {
    const std::vector<Child> children = Children(axis);
    const int columns = ColumnCount();
    float cell = Along(CellSize, axis);
    // The column count still comes from CellSize, and the cells are then stretched: 3 columns with
    // gaps of 10 in a room of 335 become 105 wide. Heights keep CellSize.
    if (axis == Axis::X && FillsRoom)
        cell = (Room(axis) - Spacing.X * static_cast<float>(columns - 1)) /
               static_cast<float>(columns);

    const float step = cell + Along(Spacing, axis);
    const int count = static_cast<int>(children.size());
    // A row has no gap after its last cell, so one spacing is taken off.
    const auto begin = [&](int cells) {
        return Begin(axis, step * static_cast<float>(cells) - Along(Spacing, axis));
    };
    const float top = begin((count + columns - 1) / columns);
    const bool isMirrored = axis == Axis::X && Localisation::ReadsFromTheRight();
    for (int i = 0; i < count; ++i) {
        const int row = i / columns;
        const int inRow = std::min(columns, count - row * columns);  // fewer in the last one
        // Across, each row is aligned by its own number of cells, which places a short last row;
        // down, the block of rows is aligned as a whole.
        float start = axis == Axis::X ? begin(inRow) + step * static_cast<float>(i % columns)
                                      : top + step * static_cast<float>(row);
        if (isMirrored) start = Mirrored(axis, start, cell);
        Put(children[static_cast<std::size_t>(i)], axis, start, cell);
    }
}

namespace {

REGISTER_COMPONENT(HorizontalLayout);
REGISTER_COMPONENT(VerticalLayout);
REGISTER_COMPONENT(GridLayout);

}  // namespace

}  // namespace Engine

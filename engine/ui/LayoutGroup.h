#pragma once

#include <vector>

#include "engine/ui/Layout.h"
#include "engine/ui/Placing.h"

namespace Engine {

/// Places the rectangles below its object. They keep their sizes, but for those that are a share of
/// the parent: they fill the group across and share what room is left along. Switched off, it
/// leaves its children where they are.
class LayoutGroup : public Component, public IContentSize {
public:
    Insets Padding;
    /// Where the children stand when there is room to spare.
    Placing Align{{0, 1}};
    /// Every child fills the group across and shares its room along, as if its size were "100%".
    bool FillsRoom = false;
    /// Whether the size that a child takes up follows its scale.
    bool CountsScale = false;

    /// Places the children along one axis. Widths are settled before heights.
    virtual void Arrange(Axis axis) = 0;

    void OnEnabled() override;
    void OnDisabled() override;

    /// Marks the groups whose values or children have changed.
    static void MarkChanged();

protected:
    struct Child {
        RectTransform* Rect;
        float Scale;   // along the axis
        float Length;  // unscaled
        float Share;   // of the room that is left; 0 for a size of its own
    };

    std::vector<Child> Children(Axis axis) const;
    /// In any case it gives the largest length, for the axis across.
    static float Longest(const std::vector<Child>& children);
    /// Where a length begins in the room between the paddings, from the left or the top.
    float Begin(Axis axis, float length) const;
    /// Where it begins when all stand the other way round.
    float Mirrored(Axis axis, float begin, float length) const;
    float PaddingAlong(Axis axis) const;
    float Room(Axis axis) const;
    /// `begin` counts from the left or the top edge.
    static void Put(const Child& child, Axis axis, float begin, float length);
    void ArrangeAcross(Axis axis);

    virtual std::size_t Look() const;
    RectTransform& Rect() const { return *GetObject().Get<RectTransform>(); }

private:
    std::uint32_t _arrangement = 0;
    std::size_t _look = 0;

    BOOST_DESCRIBE_CLASS(LayoutGroup, (Component), (Padding, Align, FillsRoom, CountsScale), (), ())
};

/// A row or a column.
class LineLayout : public LayoutGroup {
public:
    float Spacing = 0;

    float ContentSize(Axis axis) override;
    void Arrange(Axis axis) override;

protected:
    virtual Axis Direction() const = 0;
    virtual bool IsMirrored() const { return false; }
    std::size_t Look() const override;

private:
    BOOST_DESCRIBE_CLASS(LineLayout, (LayoutGroup), (Spacing), (), ())
};

/// From left to right.
class HorizontalLayout final : public LineLayout {
public:
    /// One thing after another, as in a list: from where the language begins to read.
    bool FollowsReading = false;

protected:
    Axis Direction() const override { return Axis::X; }
    bool IsMirrored() const override;
    std::size_t Look() const override;

private:
    BOOST_DESCRIBE_CLASS(HorizontalLayout, (LineLayout), (FollowsReading), (), ())
};

/// From top to bottom.
class VerticalLayout final : public LineLayout {
protected:
    Axis Direction() const override { return Axis::Y; }

private:
    BOOST_DESCRIBE_CLASS(VerticalLayout, (LineLayout), (), (), ())
};

/// Cells of one size, row by row, each from where the language begins to read. Where they fill the
/// room, columns share the width. `Align` also places a last row that isn't full.
class GridLayout final : public LayoutGroup {
public:
    Vector2 CellSize{100, 100};
    Vector2 Spacing;
    /// 0: as many as there is room for.
    int Columns = 0;

    float ContentSize(Axis axis) override;
    void Arrange(Axis axis) override;

protected:
    std::size_t Look() const override;

private:
    int ColumnCount() const;

    BOOST_DESCRIBE_CLASS(GridLayout, (LayoutGroup), (CellSize, Spacing, Columns), (), ())
};

}  // namespace Engine

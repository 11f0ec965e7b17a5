#pragma once

#include <array>

#include "engine/scene/Object.h"
#include "engine/ui/Rect.h"

namespace Engine {

/// The rectangle of an element of the interface, tied to its parent's rectangle by two anchors. Its
/// position is the object's own: whatever moves the object moves the rectangle, and the reverse.
///
/// In files it is the object's key "rect":
///
///     "rect": "stretch"                                     // fills the parent
///     "rect": { "stretch": 24 }                             // the same, with a margin
///     "rect": { "stretch": [48, 160, 48, 0] }               // left, top, right, bottom
///     "rect": { "size": [880, 560] }                        // in the middle
///     "rect": { "at": "top", "size": ["100% - 96", 120], "offset": [0, -48] }
///     "rect": { "at": "right", "size": ["50%", "100%"] }
///     "rect": { "size": ["100%", "fit"] }                   // as high as its text or its children
///
/// A size is a length, a share of the parent with or without a length, or "fit": as large as the
/// content. Below a layout group, shares are those of the room that the others leave.
///
/// "at" is a side, a corner or a point as shares [x, y]: the same point of parent and child lie on
/// each other, then "offset" moves the child. "pivot" and "anchors": [left, bottom, right, top] set
/// what "at" would choose. An element without "rect" fills its parent.
class RectTransform final : public Component {
public:
    /// The anchors are shares of the parent. Position relative to them and size difference stay.
    Vector2 AnchorMin() const { return _anchorMin; }
    Vector2 AnchorMax() const { return _anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max);
    /// The point of the rectangle where the object stands and turns, in shares.
    Vector2 Pivot() const { return _pivot; }
    void SetPivot(Vector2 pivot);

    /// From the anchors' point to the pivot.
    Vector2 AnchoredPosition() const;
    void SetAnchoredPosition(Vector2 position);
    /// What the rectangle is larger than the room between its anchors.
    Vector2 SizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(Vector2 delta);
    /// From the parent's anchored corners to the own ones: bottom left and top right.
    Vector2 OffsetMin() const;
    Vector2 OffsetMax() const;
    void SetOffsets(Vector2 min, Vector2 max);

    /// Keeps the anchors.
    Vector2 Size() const { return _size; }
    void SetSize(Vector2 size);
    void SetWidth(float width) { SetSize({width, _size.Y}); }
    void SetHeight(float height) { SetSize({_size.X, height}); }

    void StretchToFill();

    /// Around the pivot, unscaled.
    Engine::Rect Rect() const { return {-_pivot * _size, (Vector2{1, 1} - _pivot) * _size}; }
    /// Bottom left, top left, top right, bottom right.
    std::array<Vector3, 4> WorldCorners() const;

    /// The nearest rectangle, on the parent object only.
    RectTransform* ParentRect() const;
    /// Counts up whenever size or pivot changed.
    std::uint32_t Version() const { return _version; }

    /// The object's rectangle, added when it has none.
    static RectTransform& Of(Object& object) { return object.GetOrAdd<RectTransform>(); }

    void OnCreated() override { Follow(); }
    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged() override { Follow(); }

private:
    friend class RectKey;

    // Takes up the parent's present rectangle.
    void Follow();
    void Changed();

    Vector2 _anchorMin{0.5f, 0.5f};
    Vector2 _anchorMax{0.5f, 0.5f};
    Vector2 _pivot{0.5f, 0.5f};
    Vector2 _sizeDelta{100, 100};
    Vector2 _size{100, 100};
    Vector2 _anchorPoint;  // in the parent's space; the object stands this far from it
    std::uint32_t _version = 1;

    BOOST_DESCRIBE_CLASS(RectTransform, (Component), (), (),
                         (_anchorMin, _anchorMax, _pivot, _sizeDelta, _size, _anchorPoint))
};

}  // namespace Engine

#pragma once

#include <boost/describe/enum.hpp>
#include <string_view>

#include "engine/assets/Event.h"
#include "engine/ui/PointerEvent.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

enum class ScrollMovement {
    Elastic,       // gives a little beyond the ends, and springs back
    Clamped,       // stops at the ends
    Unrestricted,  // goes on
};
BOOST_DESCRIBE_ENUM(ScrollMovement, Elastic, Clamped, Unrestricted)

/// Moves a content larger than its viewport with a finger, and lets it coast. It runs on unscaled
/// time, so that lists work in a paused game.
class ScrollView final : public Component,
                         public IPressBelow,
                         public IDragDirection,
                         public IDragStart,
                         public IDrag,
                         public IDragEnd {
public:
    static constexpr std::string_view Optional[] = {"Viewport"};

    /// None: the object's own rectangle.
    Ref<RectTransform> Viewport;
    Ref<RectTransform> Content;
    bool IsHorizontal = false;
    bool IsVertical = true;
    ScrollMovement Movement = ScrollMovement::Elastic;
    /// In units of the content a second.
    Vector2 Velocity;
    /// With the normalised position, whenever the content has moved, whatever moved it.
    Event<Vector2> Changed;

    /// From 0 to 1: left to right, and bottom to top. Content that fits reads 1.
    Vector2 NormalisedPosition() const;
    /// Tells of the change inside the call.
    void SetNormalisedPosition(Vector2 position);
    void SetHorizontalPosition(float position) {
        SetNormalisedPosition({position, NormalisedPosition().Y});
    }
    void SetVerticalPosition(float position) {
        SetNormalisedPosition({NormalisedPosition().X, position});
    }

    void OnPressBelow(const PointerEvent& event) override;
    bool TakesDrag(Vector2 way) const override;
    void OnDragStart(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override;
    void OnEnabled() override;
    void OnDisabled() override;

    /// Coasting of all working views, once a frame.
    static void AdvanceAll();
    /// A wheel turns the list under it, and one that lies across where no other does.
    static void TurnWheel(Vector2 place, Vector2 notches);

private:
    const RectTransform& View() const;
    /// The content's rectangle in the viewport's space, at least as large as that.
    Rect Bounds() const;
    /// How far the content has to move to lie within its ends.
    Vector2 WayBack(Vector2 movement = {}) const;
    void Advance(float seconds);
    void Tell();
    void Push(Vector2 notches);

    Vector2 _dragFrom;     // in the viewport's space
    Vector2 _contentFrom;  // anchored position at the start of the drag
    Vector2 _before;       // anchored position in the last frame
    Rect _told;            // bounds that listeners know of
    bool _isDragged = false;

    BOOST_DESCRIBE_CLASS(ScrollView, (Component),
                         (Viewport, Content, IsHorizontal, IsVertical, Movement, Changed,
                          SetHorizontalPosition, SetVerticalPosition),
                         (), ())
};

}  // namespace Engine

/*
 * Moves a content behind its viewport by finger, wheel or code. A drag places the content relative
 * to where finger and content began, while the wheel only adds to Velocity. Once a frame
 * AdvanceAll lets the working views advance: during a drag the content's speed is measured,
 * otherwise that speed is spent in coasting, or the content returns to an end that it has passed.
 * Bounds gives the content's rectangle in the viewport's space, and WayBack measures from it. Tell
 * raises Changed, either at once from SetNormalisedPosition or when Advance finds bounds that
 * differ from _told.
 */
#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/base/Time.h"
#include "engine/input/Mouse.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"

namespace Engine {
namespace {

constexpr float SpeedKept = 0.1f;    // after one second of coasting
constexpr float WheelStep = 220;     // units that a notch of the wheel moves
constexpr float SlowestSpeed = 1;    // units a second; below it the view stands
constexpr float SpringTime = 0.06f;  // seconds in which two thirds of the way back are done
constexpr float ElasticReach =
    0.55f;  // how much of a finger's way the content follows beyond its end
constexpr float VelocityMemory =
    10;  // a second; higher follows the finger's latest speed more closely

// Made with new and never deleted, so that a view disabled while statics are destroyed still finds
// its list.
std::vector<ScrollView*>& WorkingViews() {
    static auto& views = *new std::vector<ScrollView*>();
    return views;
}

// The further beyond its end, the less a content follows; it never leaves the view.
float Stretched(float beyond, float viewSize) {
    if (viewSize <= 0) return 0;
    // 100 units beyond the end of a view of 500 give 1 - 1 / 1.11, about 0.099 of the view, so
    // 49.5 units. The share approaches 1 but stays below it.
    const float share = 1 - 1 / (std::abs(beyond) * ElasticReach / viewSize + 1);
    return std::copysign(share * viewSize, beyond);
}

}  // namespace

const RectTransform& ScrollView::View() const {
    return Viewport ? *Viewport : RectTransform::Of(GetObject());
}

Rect ScrollView::Bounds() const {
    const Rect view = View().Rect();
    if (!Content) return view;
    const Matrix4 toView =
        View().GetObject().WorldMatrix().InversePose() * Content->GetObject().WorldMatrix();
    const Rect rect = Content->Rect();
    const Vector3 a = toView.TransformPoint({rect.Min.X, rect.Min.Y, 0});
    const Vector3 b = toView.TransformPoint({rect.Max.X, rect.Max.Y, 0});
    // A negative scale or a half turn swaps the corners, hence the sorting.
    Rect bounds{{std::min(a.X, b.X), std::min(a.Y, b.Y)}, {std::max(a.X, b.X), std::max(a.Y, b.Y)}};
    // A smaller content stays where its pivot holds it.
    const Vector2 spare = view.Size() - bounds.Size();
    const Vector2 missing{std::max(spare.X, 0.0f), std::max(spare.Y, 0.0f)};
    // A content of 60 in a view of 100 misses 40. With its pivot at the top, all 40 are added
    // below, so WayBack holds its upper edge to that of the view.
    bounds.Min -= missing * Content->Pivot();
    bounds.Max += missing * (Vector2{1, 1} - Content->Pivot());
    return bounds;
}

Vector2 ScrollView::NormalisedPosition() const {
    const Rect view = View().Rect();
    const Rect bounds = Bounds();
    const Vector2 hidden = bounds.Size() - view.Size();
    const auto share = [](float passed, float all) { return all > 0.01f ? passed / all : 1; };
    return {share(view.Min.X - bounds.Min.X, hidden.X), share(view.Min.Y - bounds.Min.Y, hidden.Y)};
}

void ScrollView::SetNormalisedPosition(Vector2 position) {
    if (!Content) return;
    const Rect view = View().Rect();
    const Rect bounds = Bounds();
    const Vector2 hidden = bounds.Size() - view.Size();
    // With a view from 0 to 100 and a content of 300, 200 are hidden; position 0.25 puts the lower
    // bound at -50. Positions outside 0 to 1 are not clamped here: unless Movement is
    // Unrestricted, later frames bring the content back along the axes that scroll.
    Vector2 movement = view.Min - position * hidden - bounds.Min;
    if (hidden.X <= 0.01f) movement.X = 0;
    if (hidden.Y <= 0.01f) movement.Y = 0;
    Content->SetAnchoredPosition(Content->AnchoredPosition() + movement);
    Tell();
}

// Measures as if the content had already moved by `movement`. Since Bounds is at least as large as
// the view, a gap can open at one end of an axis only, and the first test that fits decides.
Vector2 ScrollView::WayBack(Vector2 movement) const {
    if (Movement == ScrollMovement::Unrestricted) return {};
    const Rect view = View().Rect();
    Rect bounds = Bounds();
    bounds = {bounds.Min + movement, bounds.Max + movement};
    const auto way = [](float viewMin, float viewMax, float min, float max) {
        if (min > viewMin) return viewMin - min;
        return max < viewMax ? viewMax - max : 0;
    };
    return {IsHorizontal ? way(view.Min.X, view.Max.X, bounds.Min.X, bounds.Max.X) : 0,
            IsVertical ? way(view.Min.Y, view.Max.Y, bounds.Min.Y, bounds.Max.Y) : 0};
}

void ScrollView::OnPressBelow(const PointerEvent&) {
    Velocity = {};
}

bool ScrollView::TakesDrag(Vector2 way) const {
    // A tie counts as vertical.
    return std::abs(way.X) > std::abs(way.Y) ? IsHorizontal : IsVertical;
}

void ScrollView::OnDragStart(const PointerEvent& event) {
    if (!Content) return;
    _isDragged = true;
    _dragFrom = Canvas::ToLocal(View(), event.Position);
    _contentFrom = Content->AnchoredPosition();
}

void ScrollView::OnDrag(const PointerEvent& event) {
    if (!Content || !_isDragged) return;
    const Vector2 way = Canvas::ToLocal(View(), event.Position) - _dragFrom;
    // Counted from the start of the drag, not from the last event, so the resistance beyond an end
    // doesn't add up and the content returns with the finger.
    const Vector2 target = _contentFrom + Vector2{IsHorizontal ? way.X : 0, IsVertical ? way.Y : 0};
    Vector2 movement = target - Content->AnchoredPosition();
    // First the content is set back to its end, then a stretched part of the overshoot is given
    // again. For a finger 100 beyond in a view of 500, `back` is -100 and the content ends 49.5
    // beyond.
    const Vector2 back = WayBack(movement);
    movement += back;
    if (Movement == ScrollMovement::Elastic) {
        const Vector2 size = View().Rect().Size();
        movement -= Vector2{Stretched(back.X, size.X), Stretched(back.Y, size.Y)};
    }
    Content->SetAnchoredPosition(Content->AnchoredPosition() + movement);
}

void ScrollView::OnDragEnd(const PointerEvent&) {
    _isDragged = false;
}

void ScrollView::OnEnabled() {
    WorkingViews().push_back(this);
    if (Content) _before = Content->AnchoredPosition();
    // Taken as known, so that enabling alone doesn't raise Changed.
    _told = Bounds();
}

void ScrollView::OnDisabled() {
    std::erase(WorkingViews(), this);
    _isDragged = false;
    Velocity = {};
}

void ScrollView::AdvanceAll() {
    // Listeners of Changed may enable or disable views, which alters the list; hence the walk over
    // a copy, and the test of IsWorking just before each turn.
    const std::vector<ScrollView*> views = WorkingViews();
    for (ScrollView* view : views)
        if (view->IsWorking() && view->Content) view->Advance(Time::UnscaledFrameTime());
}

void ScrollView::TurnWheel(Vector2 place, Vector2 notches) {
    // Climbs from the graphic under the pointer to the first view that scrolls along the turn.
    // Only if none does, the innermost one passed on the way gets the turn with its axes swapped,
    // so a plain wheel moves a horizontal list.
    const Graphic* const met = Canvas::HitTest(place);
    ScrollView* across = nullptr;
    for (Object* object = met ? &met->GetObject() : nullptr; object; object = object->Parent()) {
        auto* const view = object->Get<ScrollView>();
        if (!view || !view->IsWorking() || !view->Content) continue;
        if (view->TakesDrag(notches)) return view->Push(notches);
        if (!across) across = view;
    }
    if (across) across->Push({notches.Y, notches.X});
}

void ScrollView::Push(Vector2 notches) {
    // Speed v fades as v * SpeedKept^t, which covers v / -ln(SpeedKept) in all. Multiplying by
    // that logarithm, about 2.3, makes a notch start at some 507 units a second and coast for
    // about WheelStep units.
    const Vector2 push = notches * (WheelStep * -std::log(SpeedKept));
    Velocity += Vector2{IsHorizontal ? push.X : 0, IsVertical ? -push.Y : 0};
}

void ScrollView::Advance(float seconds) {
    if (seconds > 0 && _isDragged) {
        const Vector2 speed = (Content->AnchoredPosition() - _before) * (1 / seconds);
        // At 60 frames a second the latest speed weighs a sixth. The cap keeps a long frame from
        // overshooting it.
        Velocity = Lerp(Velocity, speed, std::min(seconds * VelocityMemory, 1.0f));
    } else if (seconds > 0) {
        const Vector2 back = WayBack();
        const float kept = std::pow(SpeedKept, seconds);
        // Powers of the frame's time make coasting and springing nearly independent of the frame
        // rate. A sixtieth of a second does about 24% of the way back.
        const float sprung = 1 - std::exp(-seconds / SpringTime);
        const auto advance = [&](float& velocity, float wayBack) {
            if (wayBack != 0) {
                velocity = 0;
                // The spring alone would only approach the end, so the last half unit is done in
                // one step.
                return Movement == ScrollMovement::Elastic && std::abs(wayBack) > 0.5f
                           ? wayBack * sprung
                           : wayBack;
            }
            velocity *= kept;
            if (std::abs(velocity) < SlowestSpeed) velocity = 0;
            return velocity * seconds;
        };
        Vector2 movement{advance(Velocity.X, back.X), advance(Velocity.Y, back.Y)};
        // Cuts the step at the end within the same frame; an elastic content may coast past it and
        // is fetched back from the next frame on.
        if (Movement == ScrollMovement::Clamped) movement += WayBack(movement);
        if (movement != Vector2{})
            Content->SetAnchoredPosition(Content->AnchoredPosition() + movement);
    }
    _before = Content->AnchoredPosition();
    if (Bounds() != _told) Tell();
}

void ScrollView::Tell() {
    // Noted before listeners run: if one of them moves the content, the next Advance still sees a
    // difference.
    _told = Bounds();
    if (IsWorking()) Changed.Raise(NormalisedPosition());
}

namespace {

REGISTER_COMPONENT(ScrollView);

// After tweens and animators.
[[maybe_unused]] const bool isScrollViewInFrame =
    AddToFrame(FramePhase::Animation, {"Scroll views", &ScrollView::AdvanceAll}, 1000);
[[maybe_unused]] const bool hearsWheel = Application::AddStartHook(StartPhase::Parts, "Wheel", [] {
    static Subscription subscription;
    // Without this, a repeated start would leave two subscriptions, and a notch would count twice.
    subscription.Remove();
    subscription = Mouse::WheelTurned().Add(&ScrollView::TurnWheel);
});

}  // namespace

}  // namespace Engine

/*
 * Turns the touches of a frame into events for the objects under the fingers. Run passes each
 * touch through Begin, Move and End, which follow one HeldPress per finger from press to release.
 * Targets are found by walking up from the element that was hit, and Tell then calls the working
 * components there that handle the event. Handlers may change the scene or the presses while they
 * run, so the code works on copies and looks things up again afterwards.
 */
#include "engine/ui/PointerEvents.h"

#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/input/Touches.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerEvent.h"
#include "engine/ui/PointerSlide.h"
#include "engine/ui/Selection.h"

namespace Engine {
namespace {

/// One finger from its press to its release.
struct HeldPress {
    int Id;
    PointerEvent Event;
    Ref<Object> Down;   // who heard of the press
    Ref<Object> Click;  // who would hear of a click
    Ref<Object> Hit;    // the element that was met
    Ref<Object> Drag;   // who could be dragged, then who is
    Ref<Object> Over;   // who knows that the finger is on it
    bool IsDragging = false;
};

std::vector<HeldPress>& Presses() {
    static auto& presses = *new std::vector<HeldPress>();
    return presses;
}

HeldPress* FindPress(int id) {
    for (HeldPress& press : Presses())
        if (press.Id == id) return &press;
    return nullptr;
}

// Locked objects are passed over; what stands above the lock hears the event.
Object* SkipLocked(Object* object) {
    // The walk goes on to the root after it has met a lock, so the outermost locked group decides.
    // If that one has no parent, nobody hears the event.
    for (Object* above = object; above; above = above->Parent()) {
        const auto* group = above->Get<CanvasGroup>();
        if (group && group->IsWorking() && !group->IsInteractable) object = above->Parent();
    }
    return object;
}

template <class Handler>
bool Handles(const Object& object) {
    // The handler interfaces are not related to Component, so only a dynamic_cast finds them on
    // the real object.
    for (const Share<Component>& component : object.Components())
        if (component->IsWorking() && dynamic_cast<Handler*>(component.Get())) return true;
    return false;
}

template <class... Handlers>
Object* FindHandler(Object* object) {
    // One of the interfaces is enough. Press and release are looked up together, so an object that
    // handles only the release is still found at the press.
    for (object = SkipLocked(object); object; object = object->Parent())
        if ((Handles<Handlers>(*object) || ...)) return object;
    return nullptr;
}

Object* FindDraggable(Object* object) {
    return FindHandler<IDragStart, IDrag, IDragEnd>(object);
}

bool TakesDrag(const Object& object, Vector2 way) {
    const auto* direction = object.Get<IDragDirection>();
    return !direction || direction->TakesDrag(way);
}

// For a row that scrolls sideways within a list that scrolls up and down, an upward drag is
// refused by the row and goes to the list. If nobody takes the direction, the nearest one gets the
// drag anyway.
Object* FindDragged(Object* hit, Vector2 way) {
    Object* nearest = FindDraggable(hit);
    for (Object* object = nearest; object; object = FindDraggable(object->Parent()))
        if (TakesDrag(*object, way)) return object;
    return nearest;
}

template <class Handler>
void Tell(const Ref<Object>& target, void (Handler::*hear)(const PointerEvent&),
          const PointerEvent& event) {
    if (!target) return;
    // A copy, because a handler may add or remove components during the loop; the shares keep them
    // alive until it ends.
    const std::vector<Share<Component>> components = target->Components();
    for (const Share<Component>& component : components) {
        if (!component->IsWorking()) continue;
        auto* handler = dynamic_cast<Handler*>(component.Get());
        if (!handler) continue;
        try {
            (handler->*hear)(event);
        } catch (...) {
            // Caught for each component, so one that throws doesn't keep the others from hearing
            // the event.
            Log::Exception(component->GetObject().Path());
        }
    }
}

template <class Handler>
void TellAllDraggable(const Ref<Object>& hit, void (Handler::*hear)(const PointerEvent&),
                      const PointerEvent& event) {
    // Collected before anybody is told, as a handler may move objects to another parent and so
    // change the way up.
    std::vector<Ref<Object>> draggable;
    for (Object* object = FindDraggable(hit.Get()); object;
         object = FindDraggable(object->Parent()))
        draggable.emplace_back(object);
    for (const Ref<Object>& object : draggable)
        Tell(object, hear, event);
}

Object* ObjectAt(Vector2 position) {
    const Graphic* graphic = Canvas::HitTest(position);
    return graphic ? &graphic->GetObject() : nullptr;
}

void Slide(HeldPress& press, Object* hit) {
    Object* over = FindHandler<IPointerEnter, IPointerExit>(hit);
    // Moving between two children of the same handler changes nothing for it, so it gets neither
    // an exit nor an enter.
    if (over == press.Over.Get()) return;
    // Over already names the new object while the old one hears of its exit.
    Tell(std::exchange(press.Over, over), &IPointerExit::OnPointerExit, press.Event);
    Tell(press.Over, &IPointerEnter::OnPointerEnter, press.Event);
}

void Begin(const Touch& touch) {
    Object* hit = ObjectAt(touch.Position);
    Selection::PressedAt(hit);
    HeldPress press{.Id = touch.Id,
                    .Event = {.PointerId = touch.Id,
                              .Position = touch.Position,
                              .PressPosition = touch.Position,
                              .PressTime = Time::RealTime(),
                              .Camera = Canvas::CameraOf(hit)},
                    .Down = FindHandler<IPointerDown, IPointerUp>(hit),
                    .Click = FindHandler<IPointerClick>(hit),
                    .Hit = hit,
                    .Drag = FindDraggable(hit)};
    Slide(press, hit);
    // Listed before the press is told, so a handler that calls Reset removes this press too.
    Presses().push_back(press);
    TellAllDraggable(press.Hit, &IPressBelow::OnPressBelow, press.Event);
    Tell(press.Down, &IPointerDown::OnPointerDown, press.Event);
}

void Move(HeldPress& press, const Touch& touch) {
    if (touch.Position == press.Event.Position) return;
    press.Event.Movement = touch.Position - press.Event.Position;
    press.Event.Position = touch.Position;
    Slide(press, ObjectAt(touch.Position));
    if (!press.IsDragging) {
        // Measured from where the finger was pressed, not from the last event, so a slow movement
        // adds up to a drag as well.
        const Vector2 way = touch.Position - press.Event.PressPosition;
        if (!press.Drag || way.Length() <= PointerEvents::DragThreshold) return;
        press.IsDragging = true;
        // The direction is known only now, so the target found at the press may be replaced. From
        // here on it stays the same until the release.
        if (press.Hit) press.Drag = FindDragged(press.Hit.Get(), way);
        Tell(press.Drag, &IDragStart::OnDragStart, press.Event);
    }
    // The movement that passes the threshold is told twice: as the start of the drag and as its
    // first step.
    Tell(press.Drag, &IDrag::OnDrag, press.Event);
}

// Takes a copy, as the press has left the list by now. The drag ends before the release is told,
// and the exit comes before the click.
void End(HeldPress press) {
    press.Event.Movement = {};
    if (press.IsDragging) Tell(press.Drag, &IDragEnd::OnDragEnd, press.Event);
    TellAllDraggable(press.Hit, &IReleaseBelow::OnReleaseBelow, press.Event);
    Tell(press.Down, &IPointerUp::OnPointerUp, press.Event);
    Slide(press, nullptr);
    if (press.IsDragging || !press.Click) return;
    // Whoever was hidden or locked by now, or by the release itself, gets no click.
    const bool isStillThere =
        FindHandler<IPointerClick>(ObjectAt(press.Event.Position)) == press.Click.Get();
    if (isStillThere) Tell(press.Click, &IPointerClick::OnPointerClick, press.Event);
}

}  // namespace

void PointerEvents::Run() {
    const std::vector<Touch> touches = Touches::All();
    for (const Touch& touch : touches) {
        if (touch.HasBegun) Begin(touch);
        // Whoever hears of an event may change what is pressed.
        if (HeldPress* found = FindPress(touch.Id)) {
            // Handlers may add or clear presses, which would leave a pointer into the list
            // dangling. Move therefore works on a copy, which is written back only if the finger
            // is still listed.
            HeldPress press = *found;
            Move(press, touch);
            found = FindPress(touch.Id);
            if (found && touch.IsPressed) *found = press;
            if (touch.IsPressed) continue;
            // Taken out before End, so handlers of the release no longer find this finger as
            // dragging. A touch that begins and ends within one frame passes through all three
            // steps in this one turn.
            std::erase_if(Presses(), [&](const HeldPress& other) { return other.Id == touch.Id; });
            End(press);
        }
    }
}

bool PointerEvents::IsDraggingOther(int pointerId, const Object& object) {
    const HeldPress* press = FindPress(pointerId);
    // False for a finger that isn't pressed or hasn't moved far enough to drag.
    return press && press->IsDragging && press->Drag != &object;
}

void PointerEvents::Reset() {
    Presses().clear();
}

namespace {

// Registered while statics are initialised, so nobody has to call it; a step that returns false
// skips the ones after it. The start hook empties touches, presses and selection, so nothing held
// before carries over.
[[maybe_unused]] const bool arePointerEventsInFrame =
    AddToFrame(FramePhase::Input, {"Touches", &Touches::BeginFrame}, -10) &&
    AddToFrame(FramePhase::Input, {"Pointer events", &PointerEvents::Run}) &&
    Application::AddStartHook(StartPhase::Parts, "Touches", [] {
        Touches::Reset();
        PointerEvents::Reset();
        Selection::Clear();
    });

}  // namespace

}  // namespace Engine

/*
 * Brings a slow list to rest with one item in the middle. Each frame looks for a list that still
 * coasts but has become slow, and starts a timed movement towards the requested item or else the
 * nearest one. When its timer stops, StopMagnetisation remembers the resting item and tells the
 * listeners. A press or a drag ends a running movement early. While an item rests, a change in the
 * shape of the view puts it back in the middle.
 */
#include "game/ui/scroll/MagneticScroll.h"

#include "engine/scene/Register.h"
#include "game/core/utils/ScrollViewExtensions.h"

namespace Orvane {

using Engine::Object;
using Engine::RectTransform;
using Engine::Vector2;

namespace {

REGISTER_COMPONENT(MagneticScroll);

}  // namespace

void MagneticScroll::OnCreated() {
    _scrollRect = GetObject().Get<Engine::ScrollView>();
}

void MagneticScroll::OnFrame() {
    if (NeedMagnetisation()) StartMagnetisation(true);
    if (_scrollRect && _scrollRect->Content) FollowShape();
}

// A window may change its shape, and the item that rests would leave the middle.
void MagneticScroll::FollowShape() {
    const std::uint32_t version = RectTransform::Of(GetObject()).Version();
    // The version is stored even when nothing rests, so an earlier change of shape does not shift
    // an item that comes to rest later.
    if (std::exchange(_shapeVersion, version) == version || !_restingItem) return;
    Place(PositionWith(*_restingItem));
}

bool MagneticScroll::IsSlow() const {
    return _scrollRect && _scrollRect->Velocity.Length() <= _magnetMinScrollSpeed;
}

bool MagneticScroll::NeedMagnetisation() const {
    // IsSlow goes first because it checks _scrollRect. A list with no speed is left alone;
    // otherwise one that has just arrived would be caught again on the next frame.
    return IsSlow() && _scrollRect->Velocity != Vector2{} && !_isDragged && !_magnetTransition;
}

void MagneticScroll::StartMagnetisationTo(RectTransform& target, bool transition) {
    // A movement under way forgets its target when it ends.
    StopTransitionMagnetisation();
    _specificTarget = &target;
    StartMagnetisation(transition);
}

void MagneticScroll::StartMagnetisation(bool transition) {
    if (!_scrollRect || !_scrollRect->Content) return;
    // Stopping the old movement clears _specificTarget, so the request is held here and put back
    // afterwards.
    const Engine::Ref<RectTransform> asked = _specificTarget;
    StopTransitionMagnetisation();
    _specificTarget = asked;
    _scrollRect->Velocity = {};
    if (!transition) {
        Place(GetMagnetPosition());
        return StopMagnetisation();
    }
    // It starts anew from where it has got to, so it gains speed and then settles.
    _magnetTransition = std::make_unique<Snap>(
        _magnetisationDuration, [this] { return ContentPosition(); },
        [this] { return GetMagnetPosition(); }, [this](Vector2 position) { Place(position); },
        [](Vector2 a, Vector2 b, float t) { return Lerp(a, b, t); });
    _magnetTransition->Start(false);
    _magnetTransition->Timer().OnTimerStop.Add(*this, &MagneticScroll::StopMagnetisation);
}

Vector2 MagneticScroll::GetMagnetPosition() {
    // Without a requested item, the nearest is looked up on each call. An empty list yields its
    // present position, so it stays where it is.
    _currentTarget = _specificTarget;
    if (!_currentTarget) {
        if (Object* closest = Utils::GetClosestItemToCenter(*_scrollRect))
            _currentTarget = &RectTransform::Of(*closest);
    }
    return _currentTarget ? PositionWith(*_currentTarget) : ContentPosition();
}

Vector2 MagneticScroll::PositionWith(const RectTransform& item) const {
    // Moving the content carries the item along, so the content shifts by the item's distance from
    // _offset. With an offset of 0, an item at x = 120 and the content at -300, the result is
    // -420. A direction that the list does not scroll in keeps its coordinate.
    const Engine::Vector3 place = GetObject().ToLocal(item.GetObject().Position());
    const Vector2 way = _offset - Vector2{place.X, place.Y};
    return ContentPosition() +
           Vector2{_scrollRect->IsHorizontal ? way.X : 0, _scrollRect->IsVertical ? way.Y : 0};
}

void MagneticScroll::StopMagnetisation() {
    // The target is copied because the fields are cleared before anyone is told. The transition,
    // too, lives until this call ends, since the call may come from its own timer.
    const Engine::Ref<RectTransform> target = _currentTarget;
    // Whoever hears of it may already ask for the next item.
    const std::unique_ptr<Snap> done = std::move(_magnetTransition);
    _currentTarget = nullptr;
    _specificTarget = nullptr;
    _restingItem = target;
    OnMagnetised(target.Get());
    OnMagnetisation.Raise(target);
}

void MagneticScroll::StopTransitionMagnetisation() {
    // Moved out before it is disposed of, so that whatever runs in answer to its end finds no
    // movement under way.
    if (const std::unique_ptr<Snap> running = std::move(_magnetTransition)) running->Dispose(true);
    _specificTarget = nullptr;
    _currentTarget = nullptr;
}

void MagneticScroll::OnPressBelow(const Engine::PointerEvent&) {
    OnUserInteraction.Raise();
    StopTransitionMagnetisation();
}

void MagneticScroll::OnReleaseBelow(const Engine::PointerEvent&) {
    // A press can leave the list without speed, and OnFrame ignores such a list, so the release
    // has to start the movement.
    if (!_isDragged && IsSlow()) StartMagnetisation(true);
}

void MagneticScroll::OnDragStart(const Engine::PointerEvent&) {
    OnUserInteraction.Raise();
    _isDragged = true;
    StopTransitionMagnetisation();
}

void MagneticScroll::OnDisabled() {
    // A drag flag left set would keep NeedMagnetisation false after the object is enabled again.
    _isDragged = false;
    _magnetTransition = nullptr;
}

}  // namespace Orvane

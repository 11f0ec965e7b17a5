/*
 * Keeps an on/off state and shows it by an object and an animator. A tap, taken on press or on
 * release, ends in HandleClick, which leaves the choice to the group or, without one, flips the
 * state itself. Both ways lead to SetState, which updates the look and raises the events. Until
 * InitializeIfNeeded is done, taps are ignored.
 */
#include "game/ui/toggles/BetterToggle.h"

#include "engine/assets/DataReference.h"
#include "engine/scene/Register.h"
#include "engine/ui/PointerEvents.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(BetterToggle);

}  // namespace

void BetterToggle::InitializeIfNeeded() {
    if (_initialized) return;
    _isActive = false;  // a copy has the state of its original
    // The group is looked up only afterwards. If none was set beforehand, a toggle that starts off
    // also gets its look and raises its events here.
    SetState(_activeByDefault, true);
    if (!_group) _group = GetObject().GetAbove<BetterToggleGroup>();
    // The state has to be set by now: the group reads it to learn which toggle is on.
    if (_group) _group->RegisterToggle(*this);
    _initialized = true;
}

void BetterToggle::SetState(bool active, bool fireEvents) {
    if (active == _isActive && _group) return;
    _isActive = active;
    ApplyVisualState();
    if (fireEvents) FireEvents();
}

void BetterToggle::ApplyVisualState() {
    if (_visualObject) _visualObject->SetActive(_isActive);
    PlayState();
}

void BetterToggle::PlayState() {
    if (!_animator) return;
    // With the default triggers, a locked toggle that is on plays "Disabled", not "Activated".
    const bool isShownLocked = !IsInteractable && !_disabledTrigger.empty();
    _animator->Play(isShownLocked ? _disabledTrigger
                    : _isActive   ? _activateTrigger
                                  : _deactivateTrigger);
}

void BetterToggle::FireEvents() {
    (_isActive ? OnActivated : OnDeactivated).Raise();
    OnValueChanged.Raise(_isActive);
}

void BetterToggle::HandleClick() {
    if (!IsInteractable || !_initialized) return;
    if (_data) _data->Play();
    OnClicked.Raise();
    if (_group) {
        _group->OnToggleClicked(*this);
    } else {
        SetState(!_isActive, true);
    }
}

void BetterToggle::SetInteractable(bool isInteractable) {
    Control::SetInteractable(isInteractable);
    PlayState();
}

void BetterToggle::OnPointerDown(const Engine::PointerEvent& event) {
    Control::OnPointerDown(event);
    if (!_usePointerUp) HandleClick();
}

void BetterToggle::OnPointerUp(const Engine::PointerEvent& event) {
    Control::OnPointerUp(event);
    // A release comes at the end of a drag, too.
    const float way = (event.Position - event.PressPosition).Length();
    if (_usePointerUp && way <= Engine::PointerEvents::DragThreshold) HandleClick();
}

void BetterToggle::OnEnabled() {
    Control::OnEnabled();
    ApplyVisualState();
}

}  // namespace Orvane

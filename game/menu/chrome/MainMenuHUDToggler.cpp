/*
 * Brings the menu's header and footer into the state that an event last asked for. OnHUDEvent
 * stores the state and calls Change, of which one run at a time does the moving; a call that comes
 * meanwhile just leaves its callback in _waiting. A second component raises such events with a
 * state set in its scene.
 */
#include "game/menu/chrome/MainMenuHUDToggler.h"

#include "engine/scene/Register.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/events/EventBus.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuHUDToggler);
REGISTER_COMPONENT(MainMenuHUDVisibilityChanger);

namespace {

// The values serve as bit flags, so one state can name both parts.
bool Has(MainMenuHUDEnum state, MainMenuHUDEnum part) {
    return (static_cast<int>(state) & static_cast<int>(part)) != 0;
}

/// Whether it had to move.
Engine::Task<bool> Bring(Engine::Ref<UIVisibilityToggle> part, bool isVisible) {
    if (!part || part->IsVisible() == isVisible) co_return false;
    co_await (isVisible ? part->ShowAsync() : part->HideAsync());
    co_return true;
}

}  // namespace

void MainMenuHUDToggler::OnCreated() {
    EventBus<MainMenuHUDEvent>::Register(*this, &MainMenuHUDToggler::OnHUDEvent);
}

void MainMenuHUDToggler::OnHUDEvent(const MainMenuHUDEvent& event) {
    if (!_header || !_footer) {
        Debugger::OrvaneLogger::Log(
            "The HUD Handler needs a reference to both the header and the footer.");
        return;
    }
    if (event.HUDState == _currentHUDState) return;
    _currentHUDState = event.HUDState;
    Change(event.OnStateChanged).Forget("moving the menu's header and footer");
}

Engine::Task<> MainMenuHUDToggler::Change(std::function<void()> onStateChanged) {
    if (onStateChanged) _waiting.push_back(std::move(onStateChanged));
    if (_isChanging) co_return;

    _isChanging = true;
    const Engine::Ref self = this;
    // A request that came while they moved counts too: the latest one is where they end.
    bool hasMoved = true;
    // If Both is asked for while the footer is leaving, the second pass brings it back, and the
    // third finds nothing to move and ends the loop.
    while (hasMoved) {
        Engine::Task<bool> header = Bring(_header, Has(_currentHUDState, MainMenuHUDEnum::Header));
        Engine::Task<bool> footer = Bring(_footer, Has(_currentHUDState, MainMenuHUDEnum::Footer));
        const bool headerMoved = co_await header;
        const bool footerMoved = co_await footer;
        // The component may have gone during the waits, and its members with it.
        if (!self) co_return;
        hasMoved = headerMoved || footerMoved;
    }
    _isChanging = false;
    // The list is emptied before the calls, so a callback that asks for another state can queue a
    // new one without disturbing this loop.
    for (const auto& callback : std::exchange(_waiting, {}))
        callback();
}

void MainMenuHUDVisibilityChanger::RaiseEvent() {
    EventBus<MainMenuHUDEvent>::Raise({.HUDState = _hudState});
}

}  // namespace Orvane

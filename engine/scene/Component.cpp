/*
 * Keeps a component's own switches and hands what follows from them to Lifecycle.
 */
#include "engine/scene/Component.h"

#include "engine/scene/Lifecycle.h"
#include "engine/scene/Object.h"

namespace Engine {

void RoutineFrame::Join(Component& component) {
    component._routines.Add(*this);
}

Component::Component() = default;
Component::~Component() = default;

void Component::SetEnabled(bool isEnabled) {
    if (isEnabled == _enabled) return;
    _enabled = isEnabled;
    // Before its creation only the flag changes, and no hook is due yet.
    if (_isCreated && IsAlive()) Lifecycle::Switched(*this);
}

void Component::Destroy() {
    Lifecycle::Destroy(*this);
}

CancellationToken Component::DestructionToken() {
    // The source is made on first demand. A token asked for after the destruction must come out
    // cancelled, or its task would wait for an end that has already passed.
    if (!_destruction) {
        _destruction = std::make_unique<CancellationSource>();
        if (!IsAlive()) _destruction->Cancel();
    }
    return _destruction->Token();
}

}  // namespace Engine

/*
 * Looks up the checkpoint above it on creation and passes trigger entries on to it; without one it
 * logs an error and switches its own object off.
 */
#include "game/race/track/ChildColliderForwarder.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(ChildColliderForwarder);

void ChildColliderForwarder::OnCreated() {
    _checkpoint = GetObject().GetAbove<Checkpoint>();
    if (_checkpoint) return;
    Engine::Log::Error("ChildColliderForwarder must be a child of a Checkpoint object.");
    GetObject().SetActive(false);
}

void ChildColliderForwarder::OnTriggerEntered(Engine::Collider& other) {
    if (_checkpoint) _checkpoint->OnChildTriggerEnter(other);
}

}  // namespace Orvane::Race

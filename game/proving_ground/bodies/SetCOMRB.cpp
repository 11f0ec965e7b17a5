/*
 * Sets a body's centre of mass once at the start, so later changes to ComPos have no effect;
 * without a body it logs an error and removes itself.
 */
#include "game/proving_ground/bodies/SetCOMRB.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(SetCOMRB);

void SetCOMRB::OnStarted() {
    if (auto* body = GetObject().Get<Engine::RigidBody>()) {
        body->CenterOfMass = ComPos;
        return;
    }
    Engine::Log::Error(fmt::format("{}: SetCOMRB misses its RigidBody", GetObject().Path()));
    Destroy();
}

}  // namespace Zelvic
